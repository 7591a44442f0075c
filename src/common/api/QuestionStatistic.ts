import { family } from './endpoint'
import type { Loose } from './records'

/** The user's totals in a question bank. */
export interface BankTotals {
  correct_rate: Loose
  quetion_num: Loose
  /** The number of days on which the user has practised. */
  total_day: Loose
  total_time: Loose
  total_time_unit: string
  exam_max_score: Loose
  exam_avg_score: Loose
  exam_count: Loose
}

/** The values that a chart can show: the correct rate, the number of answers, or the scores of papers. */
export type TrendType = 'rate' | 'qnumber' | 'exam'

/** The last seven days, or the last seven weeks. */
export type TrendPeriod = 'week' | 'sevenweek'

/** A value for each date. */
export interface TrendSeries {
  date: string[]
  data: Loose[]
}

export interface QuestionStatisticPaths {
  '/QuestionStatistic/detailStatistic': (sent: {
    product_id: Loose
    type: TrendType
    time_type: TrendPeriod
  }) => TrendSeries
  '/QuestionStatistic/index': (sent: { product_id: Loose }) => BankTotals
}

const endpoint = family<QuestionStatisticPaths>()

export const apiQuestionStatisticDetailStatistic = endpoint('/QuestionStatistic/detailStatistic')
export const apiQuestionStatisticIndex = endpoint('/QuestionStatistic/index')
