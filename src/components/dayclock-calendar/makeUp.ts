import type { PracticeDayEntry } from '@/common/api/questionBank'
import { parseDay } from '@/common/utils/dates'
import type { DayClick } from '../month-calendar/calendars'

export interface PracticeDayClick extends DayClick, Partial<Pick<PracticeDayEntry, 'done' | 'practice_id'>> {
  /** 0 when the day is too far from today to be practised. */
  status: 0 | 1
  /** The new value for the calendar's `monthDayData`. Only with status 1. */
  monthDayData?: PracticeDayEntry[]
}

const makeUpDays = 7

/** Whether a day is at most a week before or after today. Rounded, because the clocks may change in between. */
export const isWithinReach = (day: string, today: string) =>
  Math.round(Math.abs(+parseDay(day) - +parseDay(today)) / 86_400_000) <= makeUpDays

export const entryOf = (entries: PracticeDayEntry[] | null | undefined, day: string) =>
  entries?.find(({ full_date }) => full_date === day)

/** Returns the list with the make-up mark on this day only. */
export function withMakeUpMark(entries: PracticeDayEntry[], day: string): PracticeDayEntry[] {
  const marked = entries.map((entry) => ({ ...entry, replacement: Number(entry.full_date === day) }))
  return entryOf(entries, day) ? marked : [...marked, { full_date: day, done: 0, replacement: 1, practice_id: '' }]
}
