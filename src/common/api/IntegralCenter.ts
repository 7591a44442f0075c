import { family } from './endpoint'
import type { Loose } from './records'

/** A day in the strip of signed and coming days. */
export interface SignDay {
  sign_integral: Loose
  is_sign: Loose
  /** As it reads below the day. */
  show_day: string
}

/** What earns points once, or once a day. */
export interface IntegralTask {
  id: Loose
  /** What is to be done. */
  source: Loose
  name: string
  /** Rich text. */
  desc: string
  integral: Loose
  /** 1 when it is done and its points can be claimed; `is_revieve` is 0 until they are. */
  can_revieve: Loose
  is_revieve: Loose
  /** For what is done by scanning a code. */
  integral_array?: { qr_code: string }
}

export interface IntegralCenterInfo {
  user_integral: Loose
  /** Rich text. */
  integral_rule: string
  /** 1 while signing in each day earns points. */
  open_sign_task: Loose
  sign_info: {
    /** 1 while today's sign-in is due. */
    anto_sign: Loose
    continuous_day: Loose
    sign_tip: string
    date_array: SignDay[]
  }
  /** 1 for who is reminded to sign in. */
  integral_sign_notice: Loose
  task_once: IntegralTask[]
  task_daily: IntegralTask[]
}

export interface IntegralCenterPaths {
  '/IntegralCenter/index': () => IntegralCenterInfo
  /** Claims a task's points. */
  '/IntegralCenter/receive': (sent: { task_id: Loose }) => unknown
  '/IntegralCenter/setShareLog': () => unknown
  /** Signs in for today. */
  '/IntegralCenter/sign': () => unknown
  /** Turns the reminder on or off, and answers how it then stands. */
  '/IntegralCenter/signNotice': () => Loose
}

const endpoint = family<IntegralCenterPaths>()

export const apiIntegralCenterIndex = endpoint('/IntegralCenter/index')
export const apiIntegralCenterReceive = endpoint('/IntegralCenter/receive')
export const apiIntegralCenterSetShareLog = endpoint('/IntegralCenter/setShareLog', { login: false, mask: false })
export const apiIntegralCenterSign = endpoint('/IntegralCenter/sign')
export const apiIntegralCenterSignNotice = endpoint('/IntegralCenter/signNotice')
