import { family, type Untyped } from './endpoint'

export interface AssessAnalysisPaths {
  '/AssessAnalysis/viewResult': Untyped
  '/AssessAnalysis/log': Untyped
  '/AssessAnalysis/info': Untyped
  '/AssessAnalysis/sharePoster': Untyped
}

const endpoint = family<AssessAnalysisPaths>()

export const apiAssessAnalysisViewResult = endpoint('/AssessAnalysis/viewResult', { login: false })
export const apiAssessAnalysisLog = endpoint('/AssessAnalysis/log')
export const apiAssessAnalysisInfo = endpoint('/AssessAnalysis/info')
export const apiAssessAnalysisSharePoster = endpoint('/AssessAnalysis/sharePoster', { login: false })
