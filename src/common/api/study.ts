import { family, type Untyped } from './endpoint'

export interface StudyPaths {
  '/study/source': Untyped
  '/study/log': Untyped
  '/study/getStudyStatistics': Untyped
  '/study/lastProcess': Untyped
}

const endpoint = family<StudyPaths>()

export const apiStudySource = endpoint('/study/source', { login: false })
export const apiStudyLog = endpoint('/study/log')
export const apiStudyGetStudyStatistics = endpoint('/study/getStudyStatistics')
export const apiStudyLastProcess = endpoint('/study/lastProcess')
