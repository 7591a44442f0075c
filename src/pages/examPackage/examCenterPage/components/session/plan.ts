import type { ExtractPropTypes } from 'vue'
import type { LastPracticeRecord, PracticeHandle } from '@/common/api/question'
import type { Loose, WatermarkRecord } from '@/common/api/records'
import { RequestError } from '@/common/api/request'
import type { EntrySeed, QuestionItem } from '@/common/practice/entry'
import type { Settings } from '@/common/practice/practiceSettings'
import { asNumber, sameId, unlessEmpty } from '@/common/utils/loose'
import type { Situation } from '../../../store/kinds'
import type { PracticeFacts } from '../../../store/practiceState'

/**
 * What a session page opens: a new practice, a resumed one or a finished one. The phone keeps it as JSON, without `create`, so that
 * a reload can open it again.
 */
export interface Opened extends PracticeFacts {
  questions: (Loose | EntrySeed)[]
  /** Creates the practice on the server. Only called if the session starts at the first question and isn't finished. */
  create?(): Promise<PracticeFacts>
}

type Question = Pick<QuestionItem, 'state' | 'input' | 'material_id' | 'question_voice'>

/** How a session page behaves when the user moves to another question. */
export interface SessionRules {
  /** Whether a swipe forward sends the answer to the question that the user leaves, even if it is empty. */
  recordsOnSwipe(situation: Situation, left: Question, arrived: Question): boolean
  showsAnalysis(situation: Situation, question: Question): boolean
  /** Whether the answer sheet opens by itself when the user arrives at the last question or tries to swipe beyond it. */
  opensSheet(situation: Situation, last: Question, by: 'arrival' | 'pull'): boolean
  /** Whether a swipe makes the answer to a question of a material group final. */
  completesOnSwipe?: boolean
}

/** What a session page passes to `useSession`. */
export interface SessionPlan extends SessionRules {
  /** What the page knows about the practice from its parameters. */
  facts: PracticeFacts
  open(settings: Settings): Promise<Opened>
  /** Whether the user's settings ask for recite mode. */
  recites?(settings: Settings): boolean
  /**
   * What happens if the settings fail to load. `retried` shows a retry button, `fatal` shows the error and closes the page. With
   * `unused` they aren't loaded.
   */
  settings?: 'retried' | 'fatal' | 'unused'
  /** The same for a question that fails to load. */
  question?: 'retried' | 'fatal'
}

/** The parameters of every page that a report can open for review. */
export const sessionProps = {
  chooseQindex: Number,
  practice_id: [Number, String],
  question_ids: String,
  mode: String,
  state: String,
}

/** Reads the facts from these parameters. */
export const factsOf = (props: { chooseQindex?: number; mode?: string; state?: string }): PracticeFacts => ({
  current: Math.max(0, Math.trunc(asNumber(props.chooseQindex))),
  mode: props.mode === 'lianti' ? 'BEITI_MODE' : 'LIANTIM_MODE',
  state: props.state === 'complate' ? 'COMPLETE' : 'NOTHING',
})

/** The parameters of pages that get the title of the question set from the page that opens them. */
export const setProps = {
  ...sessionProps,
  /** The bank or product. */
  id: [Number, String],
  practice_title: String,
  aiopen: [Number, String],
}

export const setFactsOf = (props: ExtractPropTypes<typeof setProps>): PracticeFacts => ({
  ...factsOf(props),
  topname: props.practice_title,
  aiopen: props.aiopen,
})

/** Reads the answer to `apiQuestionCreatePractice`. If the request had no `version`, the answer is only the id. */
export const handleFacts = (handle: PracticeHandle | number): PracticeFacts =>
  typeof handle === 'object' ? { testResId: handle.practice_id, aiopen: handle.is_ai_btn } : { testResId: handle }

/** The watermark in a record that has more than that. */
export const watermarkOf = ({ open_watermark, watermark_text }: WatermarkRecord = {}) => ({
  open_watermark,
  watermark_text,
})

/** Throws an error if the answer is empty, because the page then has nothing to show. */
export function required<Answer>(answer: Answer) {
  const present = unlessEmpty(answer)
  if (!present) throw new RequestError('请刷新后重试')
  return present
}

/** Splits a text of ids that are joined with commas. */
export const splitIds = (text?: string) =>
  String(text ?? '')
    .split(',')
    .filter(Boolean)

/** A finished practice, from the parameters that its report passes. */
export const reviewed = (props: { practice_id?: Loose; question_ids?: string }): Opened => ({
  questions: splitIds(props.question_ids),
  testResId: props.practice_id,
  isReview: true,
})

/**
 * Where a resumed practice starts: `on` the question that was answered last, or at the one `after` it. Undefined if the practice
 * doesn't contain that question.
 */
export function resumePosition(
  { question_ids, last_question_id }: Pick<LastPracticeRecord<Loose[]>, 'question_ids' | 'last_question_id'>,
  where: 'on' | 'after',
) {
  const position = question_ids.findIndex((id) => sameId(id, last_question_id))
  if (position < 0) return undefined
  return where === 'on' ? position : Math.min(position + 1, question_ids.length - 1)
}

/** An unfinished practice, from the server's record. */
export function resumed(last: LastPracticeRecord, where: 'on' | 'after'): Opened {
  const question_ids = last.question_ids ?? []
  return {
    questions: question_ids,
    current: resumePosition({ ...last, question_ids }, where),
    testResId: last.practice_id,
    topname: last.name,
  }
}
