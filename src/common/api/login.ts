import { family } from './endpoint'

/** What the code in a text message is for. */
export type CodePurpose = 'LOGIN' | 'RESETPWD' | 'BIND'

/** The `user_table` of a staff account. */
export const staffTable = 'cvn_work_weixin_department_user'

export interface LoginPaths {
  '/login/sendCode': (sent: { mobile: string; scene: CodePurpose }) => unknown
  /**
   * Signs in with a code or a password. Both fields are sent as the user typed them. A code also creates an account for a new
   * number.
   */
  '/login/appLogin': (sent: {
    mobile: string
    yzcode: string
    password: string
    gzh_openid: ''
    login_type: 'CAPTCHA' | 'PWD'
  }) => { token: string }
  /** `type` 1: staff, who sign in with a password, 2: visitors, who sign in with a code. */
  '/login/collegeLogin': (sent: { mobile: string; password: string; yzcode: string; type: 1 | 2 }) => {
    token: string
    user_table: string
  }
  /** Signs in with the authorisation code of the user's chat account. */
  '/login/byCode': (sent: { code: string }) => { token: string } | null
  /** Deletes the account. */
  '/login/logoff': () => unknown
}

const endpoint = family<LoginPaths>()

/** A code works only once, even if the answer to the sign-in was lost. */
const signInAgain = '请重新登录，如用验证码需重新获取'

export const apiLoginSendCode = endpoint('/login/sendCode', { changes: false, login: false })
export const apiLoginAppLogin = endpoint('/login/appLogin', { advice: signInAgain, login: false })
export const apiLoginCollegeLogin = endpoint('/login/collegeLogin', { advice: signInAgain, login: false })
export const apiLoginLogoff = endpoint('/login/logoff', { advice: '账号可能已经注销，请稍后再试' })
export const apiLoginByCode = endpoint('/login/byCode', { login: false })
