import { shallowReactive } from 'vue'
import type { Answer, PracticeType, QuestionOption, QuestionRecord } from '@/common/api/question'
import type { Loose } from '@/common/api/records'
import { asNumber, sameId, unlessEmpty } from '@/common/utils/loose'

/**
 * `DOING`: the user has begun to answer. `COMPLETE`: the user has completed the answer, but some kinds of practice still let them
 * change it.
 */
export type AnswerState = 'NOTHING' | 'DOING' | 'COMPLETE'

/**
 * `LIANTIM_MODE`: the user answers. `BEITI_MODE`: the user recites or reviews, and sees the right answers. `END_MODE`: the time is
 * up, or the user has handed in a timed exam. They can't answer any more.
 */
export type SessionMode = 'LIANTIM_MODE' | 'BEITI_MODE' | 'END_MODE'

/** The content of a question, and what the user has done with it outside this practice. */
const contentOf = (record: QuestionRecord, group?: Pick<QuestionRecord, 'analyze_power' | 'power'>) => ({
  type: asNumber(record.type),
  title: (isGroup(record) ? record.material : record.question) ?? '',
  options: unlessEmpty(record.options) ?? ([] as QuestionOption[]),
  answer: record.answer ?? ([] as Answer),
  analysis: record.analyze ?? '',
  rightRate: Math.max(0, asNumber(record.right_rate)),
  answerCount: Math.max(0, asNumber(record.answer_count)),
  // The rights of a group also apply to its questions.
  analyze_power: record.analyze_power ?? group?.analyze_power,
  power: record.power ?? group?.power,
  material_id: asNumber(record.material_id),
  question_voice: record.question_voice ?? '',
  is_collect: record.is_collect,
  is_prvent_forget: record.is_prvent_forget,
  ai_like_num: asNumber(record.ai_like_num),
  ai_user_like_log: record.ai_user_like_log,
})

/** One question of a practice, with the user's answer. Until it is first shown, it has little more than its id. */
export interface QuestionItem extends Partial<ReturnType<typeof contentOf>> {
  id: Loose
  /** Undefined until the question has loaded. */
  state?: AnswerState
  /** The state in which the user left the answer before they came back to the practice. Undefined if this phone doesn't know it. */
  earlierState?: AnswerState
  /** Replace this array at each change. The outbox wouldn't notice a change in place. */
  input: Answer
  /** 1 if `input` is right. Undefined until the server has checked it. */
  is_correct?: Loose
  /** 1 if the user has seen the question while reciting. */
  has_input?: 1
  /** The server no longer has this question. */
  isGone?: boolean
  /** The questions of a material group. */
  materials: QuestionItem[]
  /** The material group that contains this question. */
  group?: QuestionItem
  /** The kind of practice in which the user collected the question, for lists that mix several kinds. */
  practice_type?: PracticeType
  /** The practice that has the answer, if the page that shows the question has no practice itself. */
  practice_id?: Loose
}

export const isGroup = ({ type }: { type?: Loose }) => asNumber(type) === 9

/** An empty text box or a row of empty blanks doesn't count as an answer. */
export const hasAnswer = (input: Answer | undefined) => !!input?.some((part) => part !== '')

/** The types whose answer is chosen from options. The others also work without options. */
const choiceTypes = [1, 2, 3, 8]

/** Whether nobody can answer the question: the server no longer has it, or its options were lost in an import. */
export const isUnanswerable = ({ isGone, type = 0, options }: Partial<QuestionItem>) =>
  !!isGone || (choiceTypes.includes(type) && options?.length === 0)

/** Whether the user has begun to answer the question, or can't answer it. */
export const isTouched = (question: Pick<QuestionItem, 'state' | 'input'> & Partial<QuestionItem>) =>
  question.state === 'DOING' || question.state === 'COMPLETE' || hasAnswer(question.input) || isUnanswerable(question)

/** An answer is right if it has all the right keys and no others, in any order. */
export const checkYesOrNo = ({ input, answer = [] }: Pick<QuestionItem, 'input' | 'answer'>) =>
  input.length === answer.length && answer.every((key) => input.includes(key))

/** The questions that the user had answered before they came back to the practice, by their ids. */
export type EarlierEntries = Map<string, QuestionItem>

export type EntrySeed = Pick<QuestionItem, 'id'> & Partial<QuestionItem>

/** Returns the entry of a question that hasn't loaded yet. Takes it out of `earlier`, or creates it. */
export function bareEntry(seed: EntrySeed, earlier?: EarlierEntries): QuestionItem {
  const key = String(seed.id)
  const entry = earlier?.get(key) ?? shallowReactive({ id: seed.id, input: [], materials: [] })
  earlier?.delete(key)
  return Object.assign(entry, seed)
}

interface Completing {
  earlier?: EarlierEntries
  /** Returns true if the phone's answer is newer than the server's, which is `held`. Otherwise drops it. */
  keepIfNewer?: (question: QuestionItem, held?: Answer) => boolean
  /** Whether the user had confirmed the answer in `input`. Asked only if this phone doesn't know it. */
  wasConfirmed?: (question: QuestionItem) => boolean
}

const isSame = (one: Answer, other: Answer) => (hasAnswer(one) ? String(one) === String(other) : !hasAnswer(other))

/** The state of an answer that came from the server. The server itself doesn't know it. */
export function stateOfLoaded({ input }: QuestionItem, isConfirmed: boolean): AnswerState {
  if (isConfirmed) return 'COMPLETE'
  return hasAnswer(input) ? 'DOING' : 'NOTHING'
}

/**
 * Replaces the phone's answer by the one that the server has, unless the phone's is newer. The user may have answered the question
 * on another device. Returns the state of the answer. It stays if both answers are the same.
 */
export function takeOver(entry: QuestionItem, held: Answer | undefined, completing: Completing): AnswerState {
  const { keepIfNewer = () => false, wasConfirmed = () => true } = completing
  const isOld = !keepIfNewer(entry, held) && !isSame(entry.input, held ?? [])
  if (isOld) Object.assign(entry, { input: held ?? [], is_correct: undefined })
  const known = isOld ? undefined : (entry.state ?? entry.earlierState)
  return known ?? stateOfLoaded(entry, (!!held || hasAnswer(entry.input)) && wasConfirmed(entry))
}

/** Puts the loaded question into its entry, with the user's answer. */
export function completeEntry(entry: QuestionItem, record: QuestionRecord, completing: Completing = {}) {
  Object.assign(entry, contentOf(record, entry.group))
  entry.state = takeOver(entry, unlessEmpty(record.user_answer)?.answer, completing)
  if (!isGroup(record)) return entry

  entry.materials = (record.children ?? []).map((child) => {
    const known = entry.materials.find(({ id }) => sameId(id, child.id))
    return completeEntry(known ?? bareEntry({ id: child.id, group: entry }, completing.earlier), child, completing)
  })
  markGroup(entry)
  return entry
}

/** Marks a group as answered if all its questions are answered. */
export function markGroup(group: QuestionItem) {
  if (!group.materials.length) return
  const isDone = group.materials.every(isTouched)
  Object.assign(group, { state: isDone ? 'COMPLETE' : 'NOTHING', input: isDone ? [1] : [], is_correct: isDone ? 1 : 0 })
}
