import { dayText } from '@/common/utils/dates'

export interface Cell {
  /** 2025-03-05 */
  day: string
  /** False for days of the previous and the next month. They fill the first and the last week. */
  isCurM: boolean
}

/** All days of the weeks that the month (1 to 12) is part of. Weeks start on weekday `weekstart`: 0 or 7 is Sunday. */
export function monthDay(year: number, month: number, weekstart = 0): Cell[] {
  const lead = (new Date(year, month - 1, 1).getDay() - weekstart + 7) % 7
  const length = new Date(year, month, 0).getDate()
  // If the last week ends together with the month, another whole week follows.
  const trail = 7 - ((lead + length) % 7)
  return Array.from({ length: lead + length + trail }, (_, i) => ({
    day: dayText(new Date(year, month - 1, i - lead + 1)),
    isCurM: i >= lead && i < lead + length,
  }))
}
