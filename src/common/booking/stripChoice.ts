import type { ScheduleCalendarDay } from '@/common/api/ScheduleCourse'

/** The choice in a strip of days. */
export interface StripChoice {
  /** The first day of the strip. */
  from: string
  /** The position of the chosen day in the strip. */
  place: number
}

/** Lets the strip begin with today if its first days are over. The chosen day stays, unless it is over, too. */
export function keepUpWithToday(
  choice: StripChoice,
  today: string,
  days: Pick<ScheduleCalendarDay, 'full_date'>[],
): StripChoice {
  if (choice.from >= today) return choice
  const passed = days.filter(({ full_date }) => full_date < today).length
  return { from: today, place: Math.max(0, choice.place - passed) }
}
