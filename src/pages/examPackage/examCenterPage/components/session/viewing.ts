import type { ExtractPropTypes } from 'vue'
import type { apiQuestionMyWrong } from '@/common/api/question'
import type { PracticeFacts } from '../../../store/practiceState'
import { factsOf, required, type Opened } from './plan'

/** The facts of every viewer: it shows the right answers, and sends none to the server. */
export const viewerFacts: PracticeFacts = { mode: 'BEITI_MODE', state: 'COMPLETE', isReview: true }

/** The parameters of the viewers of collected and of wrong questions. */
export const viewerProps = {
  id: [Number, String],
  /** "collect" shows collected questions. Any other value shows wrong ones. */
  comeform: String,
  title: { type: String, default: '' },
  chooseQindex: Number,
}

export const viewerFactsOf = (props: ExtractPropTypes<typeof viewerProps>): PracticeFacts => ({
  ...factsOf(props),
  ...viewerFacts,
  qId: props.id,
  comeform: props.comeform,
})

/** Shows a list of wrong questions. The answers are those of the practice that the first question belongs to. */
export function wrongQuestions(rows: Awaited<ReturnType<typeof apiQuestionMyWrong>>): Opened {
  const { practice_id, practice_type } = required(rows)[0]!
  const questions = rows.map(({ question_id }) => ({ id: question_id, is_collect: 0 }))
  return { questions, topname: '查看错题集合', testResId: practice_id, practice_type }
}
