import { hasAnswer, isTouched } from '@/common/practice/entry'
import { PracticeMode } from '@/common/practice/practiceSettings'
import type { Situation } from '../../../store/kinds'
import { isAnswering } from '../../../store/rules'
import type { SessionRules } from './plan'

const modeOf = ({ sessionInfo }: Situation) => sessionInfo.practicemode

/** A chapter's rules, which the other pages take and change. */
export const chapterRules: SessionRules = {
  recordsOnSwipe(situation, _, arrived) {
    if (arrived.state === 'COMPLETE') return false
    if (isAnswering(situation)) return modeOf(situation) !== PracticeMode.practise
    return situation.mode === 'BEITI_MODE' && modeOf(situation) === PracticeMode.recite
  },
  showsAnalysis: (situation, { state }) =>
    situation.mode === 'BEITI_MODE' || (modeOf(situation) === PracticeMode.practise && state === 'COMPLETE'),
  opensSheet(situation, last) {
    if (situation.mode === 'BEITI_MODE') return true
    return modeOf(situation) === PracticeMode.exam ? hasAnswer(last.input) : isAnswering(situation) && isTouched(last)
  },
  reloads: (situation) => !isAnswering(situation),
}
