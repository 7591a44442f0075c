/*
 * Builds the `Situation` that the tests of cells, rules and writing run in, so that they name a
 * kind and a mode instead of raw settings.
 */
import type { PracticeType } from '@/common/api/question'
import { PracticeMode, readSettings, TrainingMode } from '@/common/practice/practiceSettings'
import type { Situation } from '../../store/kinds'

export type RunMode = keyof typeof PracticeMode | 'review' | 'ended'

/** A practice of this kind in one of the three modes, under review, or with its time up. */
export function situation(practice_type: PracticeType, mode: RunMode): Situation {
  // A review or an ended practice has no setting of its own, so both keep the `practise` setting
  // and differ only in `mode` and `isReview`.
  const chosen = PracticeMode[mode === 'review' || mode === 'ended' ? 'practise' : mode]
  const modes = {
    recite: 'BEITI_MODE',
    review: 'BEITI_MODE',
    ended: 'END_MODE',
    exam: 'LIANTIM_MODE',
    practise: 'LIANTIM_MODE',
  } as const
  const setting =
    practice_type === 'fallibility'
      ? { wrongPracticemode: chosen, practicemode: 0 }
      : { practicemode: chosen, weakPracticemode: mode === 'recite' ? TrainingMode.recite : TrainingMode.exam }
  return { practice_type, mode: modes[mode], sessionInfo: readSettings(setting), isReview: mode === 'review' }
}
