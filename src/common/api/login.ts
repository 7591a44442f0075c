import { family, type Untyped } from './endpoint'

export interface LoginPaths {
  '/login/sendCode': Untyped
  '/login/appLogin': Untyped
  '/login/collegeLogin': Untyped
  '/login/logoff': Untyped
  '/login/byCode': Untyped
}

const endpoint = family<LoginPaths>()

export const apiLoginSendCode = endpoint('/login/sendCode', { login: false })
export const apiLoginAppLogin = endpoint('/login/appLogin', { login: false })
export const apiLoginCollegeLogin = endpoint('/login/collegeLogin', { login: false })
export const apiLoginLogoff = endpoint('/login/logoff')
export const apiLoginByCode = endpoint('/login/byCode', { login: false })
