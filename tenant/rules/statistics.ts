/*
 * Calculates a user's study figures for one bank: totals over the whole time, and a trend over
 * seven spans of time. Both start from the same two sources, the attempts at single questions and
 * the exams handed in, and reduce them to rates, counts and average scores. Nothing is stored, so
 * the figures follow the user's practices at each call.
 */
import type { BankTotals, TrendPeriod, TrendSeries, TrendType } from '../../src/common/api/QuestionStatistic'
import type { Library } from '../state/library.ts'
import type { User } from '../state/user.ts'
import { day } from './dates.ts'
import { paperOf } from './practices.ts'
import { attemptsOf, rateOf } from './progress.ts'
import { scoreOf, sum } from './results.ts'

const toTenths = (number: number) => Math.round(number * 10) / 10

/** The mock exams and past papers of a bank that the user has handed in. */
const handedInExams = (library: Library, { has }: User, bank: number) =>
  has.practices
    .filter((practice) => practice.sub_time && paperOf(library, practice)?.product === bank)
    .map((practice) => ({ day: practice.sub_time.slice(0, 10), score: scoreOf(library, practice).score }))

/**
 * Without exams the result is 0, because the length itself is returned before the division by it.
 */
const averageOf = (exams: { score: number }[]) =>
  exams.length && toTenths(sum(exams.map(({ score }) => score)) / exams.length)

export function totalsOf(library: Library, user: User, bank: number): BankTotals {
  const attempts = attemptsOf(library, user, bank)
  const exams = handedInExams(library, user, bank)
  // Many attempts can come from one practice. The set keeps each practice object once, so that its
  // seconds aren't added for each answer.
  const practices = [...new Set(attempts.map(({ practice }) => practice))]
  // Rounds up to whole minutes before choosing the unit: 61 seconds are 2 minutes, and 5400
  // seconds are 90 minutes, shown as 1.5 hours.
  const minutes = Math.ceil(sum(practices.map(({ seconds }) => seconds)) / 60)
  return {
    correct_rate: rateOf(attempts),
    quetion_num: attempts.length,
    total_day: new Set(attempts.map(({ day }) => day)).size,
    ...(minutes < 60
      ? { total_time: minutes, total_time_unit: '分钟' }
      : { total_time: toTenths(minutes / 60), total_time_unit: '小时' }),
    exam_max_score: Math.max(0, ...exams.map(({ score }) => score)),
    exam_avg_score: averageOf(exams),
    exam_count: exams.length,
  }
}

/** The user's results in seven days or seven weeks, up to today. Each is labelled with its last day. */
export function trendOf(library: Library, user: User, bank: number, type: TrendType, period: TrendPeriod): TrendSeries {
  const days = period === 'sevenweek' ? 7 : 1
  // `after` is outside the span and `last` is inside, so neighbouring spans share no day. With
  // weeks, the oldest span runs from 48 to 42 days ago and the newest from 6 days ago to today.
  // The days are compared as text, which works because year, month and day have fixed lengths in
  // that order.
  const spans = [6, 5, 4, 3, 2, 1, 0].map((ago) => ({ after: day(-(ago + 1) * days), last: day(-ago * days) }))
  const bySpan = <Row extends { day: string }>(rows: Row[]) =>
    spans.map(({ after, last }) => rows.filter(({ day }) => day > after && day <= last))

  const data =
    type === 'exam'
      ? bySpan(handedInExams(library, user, bank)).map(averageOf)
      : bySpan(attemptsOf(library, user, bank)).map((attempts) =>
          type === 'rate' ? rateOf(attempts) : attempts.length,
        )
  return { date: spans.map(({ last }) => last.slice(5)), data }
}
