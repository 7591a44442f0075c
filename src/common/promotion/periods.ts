import type { DiscountActivity, SalePeriod } from '@/common/api/product'
import { aboveZero, asNumber, isOne, isValue, listOf } from '@/common/utils/loose'

/** The user's choice in a discount activity. */
export interface PeriodChoice {
  /** The index of the period that the user has picked, if any. */
  picked?: number
  /** The time at which the countdown ends, in seconds since the epoch. 0 if there is no countdown. */
  end: number
}

const isRunning = (period?: SalePeriod) => isOne(period?.type)

export const periodsOf = (activity?: DiscountActivity) => listOf(activity?.period_time_attr)

/**
 * The choice with which an activity opens. An activity without periods counts down to its own end. One with periods counts down
 * to the end of the last running period, or of the first period if none is running.
 */
export function openingChoice(activity?: DiscountActivity): PeriodChoice {
  if (isOne(activity?.type)) return { end: asNumber(activity?.end_time) }
  const periods = periodsOf(activity)
  return { end: asNumber((periods.filter(isRunning).pop() ?? periods[0])?.end) }
}

/**
 * The choice after a tap on a period. The countdown runs to the end of that period, even if it hasn't begun. A running period
 * can't be picked: a tap on it only removes the current pick.
 */
export function afterTap(choice: PeriodChoice, periods: SalePeriod[], place: number): PeriodChoice {
  const end = asNumber(periods[place]?.end)
  if (!isRunning(periods[place])) return { picked: place, end }
  return choice.picked === undefined ? choice : { end }
}

/**
 * Without a pick, the running periods are highlighted. If none is running, the first one is, because the countdown runs to its
 * end.
 */
export function isHighlighted({ picked }: PeriodChoice, periods: SalePeriod[], place: number) {
  if (picked !== undefined) return place === picked
  return periods.some(isRunning) ? isRunning(periods[place]) : place === 0
}

export function stateText(period: SalePeriod) {
  const discount = aboveZero(period.discount) ? `(${period.discount}折)` : ''
  if (isRunning(period)) return `抢购中${discount}`
  return isValue(period.type, 2) ? `即将开抢${discount}` : '抢购结束'
}
