import type { Specification } from '../state/catalogue.ts'
import { day } from './dates.ts'

/** Enrolment begins and ends this many days before a period of a camp opens. */
const enrolment = { begins: 30, ends: 2 }

const stageNames = { 1: '开始报名', 2: '报名中', 3: '即将开营', 4: '进行中', 5: '已结束' }

export const isPeriod = ({ opensIn }: Specification) => opensIn !== undefined

function stageOf({ opensIn = 0, days = 0 }: Specification) {
  if (opensIn > enrolment.begins) return 1
  if (opensIn >= enrolment.ends) return 2
  if (opensIn > 0) return 3
  return opensIn + days > 0 ? 4 : 5
}

/** Whether users can buy a specification now. Only periods of camps are limited in time. */
export const isOnSale = (spec: Specification) => !isPeriod(spec) || stageOf(spec) === 2

export function scheduleOf(period: Specification) {
  const before = (days: number) => day(period.opensIn! - days)
  const short = (date: string) => date.slice(5).replace('-', '.')
  const stage = stageOf(period)
  return {
    stage,
    stage_str: stageNames[stage],
    enroll_start_short: short(before(enrolment.begins)),
    enroll_end_str: `${before(enrolment.ends)} 23:59`,
    open_start_short: short(before(0)),
    open_start_str: `${before(0)} 08:00`,
  }
}
