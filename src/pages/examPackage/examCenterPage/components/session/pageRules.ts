import { hasAnswer, isTouched } from '@/common/practice/entry'
import { PracticeMode } from '@/common/practice/practiceSettings'
import { chosenMode, has, practisesWith, type Situation } from '../../../store/kinds'
import { isAnswering } from '../../../store/rules'
import type { SessionRules } from './plan'

const modeOf = ({ sessionInfo }: Situation) => sessionInfo.practicemode
const isReciting = ({ mode }: Situation) => mode === 'BEITI_MODE'

/** The rules of a chapter. The other pages start from them and change some. */
export const chapterRules: SessionRules = {
  recordsOnSwipe(situation, _, arrived) {
    if (arrived.state === 'COMPLETE') return false
    if (isAnswering(situation)) return modeOf(situation) !== PracticeMode.practise
    return isReciting(situation) && modeOf(situation) === PracticeMode.recite
  },
  showsAnalysis: (situation, { state }) =>
    isReciting(situation) || (modeOf(situation) === PracticeMode.practise && state === 'COMPLETE'),
  opensSheet(situation, last) {
    if (isReciting(situation)) return true
    return modeOf(situation) === PracticeMode.exam ? hasAnswer(last.input) : isAnswering(situation) && isTouched(last)
  },
}

/** For the daily set, the likely-wrong questions, and the repeat of wrong questions. */
export const dayRules: SessionRules = {
  ...chapterRules,
  recordsOnSwipe: (situation, left) => isAnswering(situation) && !left.material_id,
  showsAnalysis: (situation, { state }) =>
    isReciting(situation) || (practisesWith(situation, 'explainsAtOnce') && state === 'COMPLETE'),
  opensSheet(situation, last) {
    if (has(situation, 'endsLikeExam') || chosenMode(situation) === PracticeMode.exam) return hasAnswer(last.input)
    return isReciting(situation) || isTouched(last)
  },
}

/** For the targeted trainings. The user takes them like an exam, or recites them. */
export const trainingRules: SessionRules = {
  ...dayRules,
  showsAnalysis: isReciting,
  opensSheet: (situation, last) => chosenMode(situation) === PracticeMode.recite || hasAnswer(last.input),
}

export const clockRules: SessionRules = {
  ...chapterRules,
  recordsOnSwipe: (situation, _, arrived) => isAnswering(situation) && arrived.state !== 'COMPLETE',
}

export const campRules: SessionRules = {
  ...chapterRules,
  recordsOnSwipe: isAnswering,
  showsAnalysis: isReciting,
}

export const packRules: SessionRules = {
  ...chapterRules,
  opensSheet: (situation, last, by) =>
    (by === 'pull' || !!last.question_voice) && chapterRules.opensSheet(situation, last, by),
}

/** In every mode, an exam shows no analysis while the user answers, and every swipe forward sends the answer. */
export const examProductRules: SessionRules = {
  ...chapterRules,
  recordsOnSwipe: isAnswering,
  showsAnalysis: isReciting,
}

export const paperRules: SessionRules = {
  ...examProductRules,
  recordsOnSwipe: dayRules.recordsOnSwipe,
  opensSheet: (situation, last) =>
    modeOf(situation) === PracticeMode.exam ? hasAnswer(last.input) : last.state === 'COMPLETE',
  // This is intended: a question of a material group counts as done once the user has swiped past it, even without an answer.
  completesOnSwipe: true,
}

/** For pages that only show questions. */
export const viewerRules: SessionRules = {
  recordsOnSwipe: () => false,
  showsAnalysis: isReciting,
  opensSheet: () => false,
}
