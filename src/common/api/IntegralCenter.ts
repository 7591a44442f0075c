import { family } from './endpoint'
import type { Loose } from './records'

/** A day in the row of past and coming sign-ins. */
export interface SignDay {
  sign_integral: Loose
  is_sign: Loose
  /** The text below the day. */
  show_day: string
}

/** A task that earns points, once or each day. */
export interface IntegralTask {
  id: Loose
  /** A code for what the user has to do. */
  source: Loose
  name: string
  /** Rich text. */
  desc: string
  integral: Loose
  /** 1 if the task is done and the user can claim the points. `is_revieve` is 0 until they have. */
  can_revieve: Loose
  is_revieve: Loose
  /** Only for a task that the user does by scanning this code. */
  integral_array?: { qr_code: string }
}

export interface IntegralCenterInfo {
  user_integral: Loose
  /** Rich text. */
  integral_rule: string
  /** 1 while signing in each day earns points. */
  open_sign_task: Loose
  sign_info: {
    /** 1 if the user hasn't signed in today. */
    anto_sign: Loose
    continuous_day: Loose
    sign_tip: string
    date_array: SignDay[]
  }
  /** 1 if the user is reminded to sign in. */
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
  /** Turns the reminder on or off, and returns its new state. */
  '/IntegralCenter/signNotice': () => Loose
}

const endpoint = family<IntegralCenterPaths>()

export const apiIntegralCenterIndex = endpoint('/IntegralCenter/index')
export const apiIntegralCenterReceive = endpoint('/IntegralCenter/receive', { changes: true })
export const apiIntegralCenterSetShareLog = endpoint('/IntegralCenter/setShareLog', {
  changes: false,
  login: false,
  mask: false,
})
export const apiIntegralCenterSign = endpoint('/IntegralCenter/sign', { changes: true })
export const apiIntegralCenterSignNotice = endpoint('/IntegralCenter/signNotice', { changes: true })
