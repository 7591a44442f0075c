import type { DiscountActivity, SalePeriod } from '@/common/api/product'
import { aboveZero, asNumber, isOne, isValue, listOf } from '@/common/utils/loose'

/** Where the user stands in a discount activity. */
export interface PeriodChoice {
  /** The position of the period that he has picked, if any. */
  picked?: number
  /** What the countdown runs to, in seconds since the epoch; 0 where there is nothing to count. */
  end: number
}

const isRunning = (period?: SalePeriod) => isOne(period?.type)

export const periodsOf = (activity?: DiscountActivity) => listOf(activity?.period_time_attr)

/** An activity as it opens: a range counts to its end, periods to that of the last running one, else of the first. */
export function openingChoice(activity?: DiscountActivity): PeriodChoice {
  if (isOne(activity?.type)) return { end: asNumber(activity?.end_time) }
  const periods = periodsOf(activity)
  return { end: asNumber((periods.filter(isRunning).pop() ?? periods[0])?.end) }
}

/** A coming period is counted to its end too. A running one is never picked: it leads back to no pick. */
export function afterTap(choice: PeriodChoice, periods: SalePeriod[], place: number): PeriodChoice {
  const end = asNumber(periods[place]?.end)
  if (!isRunning(periods[place])) return { picked: place, end }
  return choice.picked === undefined ? choice : { end }
}

/** Without a pick the running periods stand out; where none runs, the first, which is being counted. */
export function isHighlighted({ picked }: PeriodChoice, periods: SalePeriod[], place: number) {
  if (picked !== undefined) return place === picked
  return periods.some(isRunning) ? isRunning(periods[place]) : place === 0
}

export function stateText(period: SalePeriod) {
  const discount = aboveZero(period.discount) ? `(${period.discount}折)` : ''
  if (isRunning(period)) return `抢购中${discount}`
  return isValue(period.type, 2) ? `即将开抢${discount}` : '抢购结束'
}
