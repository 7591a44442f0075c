/*
 * Answers with a user's totals for a question bank and with the trend over a chosen time. Both
 * look the bank up first, so the rules receive its stored id, not the value sent.
 */
import type { QuestionStatisticPaths } from '../../src/common/api/QuestionStatistic'
import { rowOf } from '../rules/rows.ts'
import { totalsOf, trendOf } from '../rules/statistics.ts'
import type { Handlers } from './handlers.ts'

export const questionStatistic: Handlers<QuestionStatisticPaths> = {
  '/QuestionStatistic/index': ({ product_id }, { me, world: { library } }) =>
    totalsOf(library, me(), rowOf(library.banks, product_id).id),
  '/QuestionStatistic/detailStatistic': ({ product_id, type, time_type }, { me, world: { library } }) =>
    trendOf(library, me(), rowOf(library.banks, product_id).id, type, time_type),
}
