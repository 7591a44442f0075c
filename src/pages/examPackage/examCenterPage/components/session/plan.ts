import type { ExtractPropTypes } from 'vue'
import type { GivenAnswer, LastPracticeRecord, PracticeHandle } from '@/common/api/question'
import type { Loose } from '@/common/api/records'
import { RequestError } from '@/common/api/request'
import type { EntrySeed, QuestionItem } from '@/common/practice/entry'
import type { Settings } from '@/common/practice/practiceSettings'
import { asNumber, sameId, unlessEmpty } from '@/common/utils/loose'
import type { Situation } from '../../../store/kinds'
import type { PracticeFacts } from '../../../store/practiceState'

/** A practice as its page has drawn, resumed or been given it. */
export interface Opened extends PracticeFacts {
  questions: (Loose | EntrySeed)[]
  /** The answers of a resumed practice. */
  detail?: GivenAnswer[]
  /** Makes a new practice on the server. Called for one that begins at its first question and isn't finished. */
  create?(): Promise<PracticeFacts>
}

type Question = Pick<QuestionItem, 'state' | 'input' | 'material_id' | 'question_voice'>

/** How a page behaves while the user moves through it. */
export interface SessionRules {
  /** Whether a forward swipe sends the answer to the question that it leaves, be it unchanged or empty. */
  recordsOnSwipe(situation: Situation, left: Question, arrived: Question): boolean
  showsAnalysis(situation: Situation, question: Question): boolean
  /** Whether the answer sheet opens by itself, when the user arrives at the last question or pulls beyond it. */
  opensSheet(situation: Situation, last: Question, by: 'arrival' | 'pull'): boolean
  /** Whether a question that is shown again is asked for again. It always is after the user has been away. */
  reloads(situation: Situation, isForward: boolean): boolean
  /** Whether a material group's question counts as settled once the user has swiped past it. */
  settlesPassed?: boolean
}

/** All that the frame has to be told of a page. */
export interface SessionPlan extends SessionRules {
  /** What the page's parameters say. */
  facts: PracticeFacts
  open(settings: Settings): Promise<Opened>
  /** Whether the user's settings have the practice recited. */
  recites?(settings: Settings): boolean
  /** What becomes of a load whose settings can't be had: the error state, a modal and the way back, or they aren't asked for. */
  settings?: 'retried' | 'fatal' | 'unused'
  /** The same for a question that can't be had. */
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

/** What those parameters say. */
export const factsOf = (props: { chooseQindex?: number; mode?: string; state?: string }): PracticeFacts => ({
  current: Math.max(0, Math.trunc(asNumber(props.chooseQindex))),
  mode: props.mode === 'lianti' ? 'BEITI_MODE' : 'LIANTIM_MODE',
  state: props.state === 'complate' ? 'COMPLETE' : 'NOTHING',
})

/** The parameters of the pages whose set is named by who opens them. */
export const setProps = {
  ...sessionProps,
  /** The bank or product. */
  id: [Number, String],
  practice_title: String,
  isCollects: Number,
  aiopen: [Number, String],
}

export const setFactsOf = (props: ExtractPropTypes<typeof setProps>): PracticeFacts => ({
  ...factsOf(props),
  topname: props.practice_title,
  isCollects: props.isCollects,
  aiopen: props.aiopen,
})

/** What the server says of a practice that it has just made. Asked without a `version`, it says the id alone. */
export const handleFacts = (handle: PracticeHandle | number): PracticeFacts =>
  typeof handle === 'object' ? { testResId: handle.practice_id, aiopen: handle.is_ai_btn } : { testResId: handle }

/** An answer without which the page has nothing to open. */
export function required<Answer>(answer: Answer) {
  const present = unlessEmpty(answer)
  if (!present) throw new RequestError('请刷新后重试')
  return present
}

/** Ids that have travelled as one text. */
export const splitIds = (text?: string) =>
  String(text ?? '')
    .split(',')
    .filter(Boolean)

/** A finished practice, by the parameters that its report passes. */
export const reviewed = (props: { practice_id?: Loose; question_ids?: string }): Opened => ({
  questions: splitIds(props.question_ids),
  testResId: props.practice_id,
  isReview: true,
})

/** Where a resumed practice stands: on the question that was answered last, or after it. None when it isn't among them. */
export function resumePosition(
  { question_ids, last_question_id }: Pick<LastPracticeRecord<Loose[]>, 'question_ids' | 'last_question_id'>,
  where: 'on' | 'after',
) {
  const position = question_ids.findIndex((id) => sameId(id, last_question_id))
  if (position < 0) return undefined
  return where === 'on' ? position : Math.min(position + 1, question_ids.length - 1)
}

/** An unfinished practice, as the server has kept it. */
export function resumed(last: LastPracticeRecord, where: 'on' | 'after'): Opened {
  const question_ids = last.question_ids ?? []
  return {
    questions: question_ids,
    detail: last.detail,
    current: resumePosition({ ...last, question_ids }, where),
    testResId: last.practice_id,
    topname: last.name,
  }
}
