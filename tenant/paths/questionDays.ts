/*
 * Builds the calendar and the log of daily practices from the user's done days, a map from the
 * full date to the practice of that day. Days are compared as text, so each one must be written
 * with two-digit months and days, as `daysOf` does.
 */
import type { QuestionBankPaths } from '../../src/common/api/questionBank'
import { day } from '../rules/dates.ts'
import { doneDaysOf, isOpenDay, streakOf } from '../rules/days.ts'
import { pageOf, rowOf } from '../rules/rows.ts'
import type { Handlers } from './handlers.ts'

function daysOf(month: string) {
  const [year, number] = month.split('-').map(Number)
  // Months count from 0 in `Date`, so `number` points to the next month, and its day 0 is the last
  // day of the wanted one: '2024-02' gives day 0 of March, the 29th.
  const length = new Date(year, number, 0).getDate()
  return Array.from({ length }, (_, index) => `${month}-${String(index + 1).padStart(2, '0')}`)
}

/** The paths of the question family for the calendar of daily practices. */
export const questionDays: Handlers<QuestionBankPaths> = {
  '/question/dayPracticeInfoV2': ({ id, month }, { me, world }) => {
    const done = doneDaysOf(me(), rowOf(world.library.banks, id).id)
    // Read once, so that the whole answer agrees on today even if midnight passes meanwhile.
    const today = day()
    return {
      continuous_clock_num: streakOf(done),
      total_clock_num: done.size,
      today_practice_count: Number(done.has(today)),
      practice_id: done.get(today)?.id ?? '',
      monthDayData: daysOf(month || today.slice(0, 7)).map((full_date) => ({
        full_date,
        done: Number(done.has(full_date)),
        replacement: 0,
        practice_id: done.get(full_date)?.id ?? '',
        is_today: Number(full_date === today),
      })),
    }
  },
  '/question/checkDayPractice': ({ day }, { me }) => {
    me()
    return { canPractice: Number(isOpenDay(day)) }
  },
  '/question/dayPracticeLog': ({ id, ...page }, { me }) => {
    // The dates sort correctly as text, and `b` before `a` puts the latest first. Sorting has to
    // come before the paging.
    const rows = [...doneDaysOf(me(), Number(id))]
      .filter(([day]) => isOpenDay(day))
      .map(([day, { id, name, questions }]) => ({ id, name, q_number: questions.length, day }))
      .sort((a, b) => b.day.localeCompare(a.day))
    return pageOf(rows, page)
  },
}
