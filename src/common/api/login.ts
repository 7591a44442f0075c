import { family } from './endpoint'

/** What a text message's code is good for. */
export type CodePurpose = 'LOGIN' | 'RESETPWD' | 'BIND'

export interface LoginPaths {
  '/login/sendCode': (sent: { mobile: string; scene: CodePurpose }) => unknown
  /** Signs in by code or by password; both fields travel with whatever was typed. A code signs an unknown number up. */
  '/login/appLogin': (sent: {
    mobile: string
    yzcode: string
    password: string
    gzh_openid: ''
    login_type: 'CAPTCHA' | 'PWD'
  }) => { token: string }
  /** Staff (1) sign in by password, visitors (2) by code. */
  '/login/collegeLogin': (sent: { mobile: string; password: string; yzcode: string; type: 1 | 2 }) => {
    token: string
    user_table: string
  }
  /** Signs in with the authorisation code of a chat account. */
  '/login/byCode': (sent: { code: string }) => { token: string } | null
  /** Deletes the account. */
  '/login/logoff': () => unknown
}

const endpoint = family<LoginPaths>()

export const apiLoginSendCode = endpoint('/login/sendCode', { login: false })
export const apiLoginAppLogin = endpoint('/login/appLogin', { login: false })
export const apiLoginCollegeLogin = endpoint('/login/collegeLogin', { login: false })
export const apiLoginLogoff = endpoint('/login/logoff')
export const apiLoginByCode = endpoint('/login/byCode', { login: false })
