import { dayText } from '@/common/utils/dates'

export interface Cell {
  /** 2025-03-05 */
  day: string
  /** False for the neighbouring months' days, which fill the first and the last week. */
  isCurM: boolean
}

/** The weeks that a month (1 to 12) touches, each opened by the weekday `weekstart`, 0 or 7 for Sunday. */
export function monthDay(year: number, month: number, weekstart = 0): Cell[] {
  const lead = (new Date(year, month - 1, 1).getDay() - weekstart + 7) % 7
  const length = new Date(year, month, 0).getDate()
  // a month that ends with a week is followed by a whole one
  const trail = 7 - ((lead + length) % 7)
  return Array.from({ length: lead + length + trail }, (_, i) => ({
    day: dayText(new Date(year, month - 1, i - lead + 1)),
    isCurM: i >= lead && i < lead + length,
  }))
}
