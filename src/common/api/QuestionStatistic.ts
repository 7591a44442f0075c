import { family, type Untyped } from './endpoint'

export interface QuestionStatisticPaths {
  '/QuestionStatistic/detailStatistic': Untyped
  '/QuestionStatistic/index': Untyped
}

const endpoint = family<QuestionStatisticPaths>()

export const apiQuestionStatisticDetailStatistic = endpoint('/QuestionStatistic/detailStatistic')
export const apiQuestionStatisticIndex = endpoint('/QuestionStatistic/index')
