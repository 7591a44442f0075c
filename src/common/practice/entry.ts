import { shallowReactive } from 'vue'
import type { Answer, GivenAnswer, PracticeType, QuestionOption, QuestionRecord } from '@/common/api/question'
import type { Loose } from '@/common/api/records'
import { asNumber, sameId, unlessEmpty } from '@/common/utils/loose'

/** Not answered, an answer is being entered, or it is settled. */
export type AnswerState = 'NOTHING' | 'DOING' | 'COMPLETE'

/** Answering; reciting or reviewing, with the answers shown; a timed exam that has ended. */
export type SessionMode = 'LIANTIM_MODE' | 'BEITI_MODE' | 'END_MODE'

/** What a question says, and what the user has made of it outside this practice. */
const contentOf = (record: QuestionRecord, group?: QuestionRecord) => ({
  type: asNumber(record.type),
  title: (isGroup(record) ? record.material : record.question) ?? '',
  options: record.options ?? ([] as QuestionOption[]),
  answer: record.answer ?? ([] as Answer),
  analysis: record.analyze ?? '',
  rightRate: Math.max(0, asNumber(record.right_rate)),
  answerCount: Math.max(0, asNumber(record.answer_count)),
  // the rights to a group hold for its questions
  analyze_power: record.analyze_power ?? group?.analyze_power,
  power: record.power ?? group?.power,
  material_id: asNumber(record.material_id),
  question_voice: record.question_voice ?? '',
  is_collect: record.is_collect,
  is_prvent_forget: record.is_prvent_forget,
  ai_like_num: asNumber(record.ai_like_num),
  ai_user_like_log: record.ai_user_like_log,
})

/** One question of a practice with the user's answer. It is little more than its id until it is first shown. */
export interface QuestionItem extends Partial<ReturnType<typeof contentOf>> {
  id: Loose
  /** None until the question has been loaded. */
  state?: AnswerState
  /** Replaced by each change, never changed in place: the outbox tells answers apart by that. */
  input: Answer
  /** The server's verdict on `input`, 1 for right; none until it has judged. */
  is_correct?: Loose
  /** 1 once it has been recited, or when a resumed practice knows it. */
  has_input?: 1
  /** The questions of a material group. */
  materials: QuestionItem[]
  /** The kind of practice that it was collected in, where a list mixes them. */
  practice_type?: PracticeType
  /** The practice whose answer it shows, where its viewer has none of its own. */
  practice_id?: Loose
}

export const isGroup = ({ type }: { type?: Loose }) => asNumber(type) === 9

/** An emptied text box and a row of empty blanks are no answer. */
export const hasAnswer = (input: Answer | undefined) => !!input?.some((part) => part !== '')

export const isTouched = ({ state, input }: Pick<QuestionItem, 'state' | 'input'>) =>
  state === 'DOING' || state === 'COMPLETE' || hasAnswer(input)

/** Right is what holds the keys of the answer and no other, in any order. */
export const checkYesOrNo = ({ input, answer = [] }: Pick<QuestionItem, 'input' | 'answer'>) =>
  input.length === answer.length && answer.every((key) => input.includes(key))

/** The answers that a resumed practice has been given, by their questions' ids. */
export type GivenAnswers = Map<string, GivenAnswer>

export const givenAnswers = (detail: GivenAnswer[] = []): GivenAnswers =>
  new Map(detail.map((given) => [String(given.question_id), given]))

export type EntrySeed = Pick<QuestionItem, 'id'> & Partial<QuestionItem>

/** An entry that hasn't been loaded yet. It takes its answer out of `given`. */
export function bareEntry(seed: EntrySeed, given?: GivenAnswers): QuestionItem {
  const earlier = given?.get(String(seed.id))
  given?.delete(String(seed.id))
  return shallowReactive({
    input: [],
    materials: [],
    ...seed,
    ...(earlier && { input: earlier.answer_arr ?? [], is_correct: earlier.is_correct, has_input: 1 }),
  })
}

/** Fills an entry with its question. Only the first load sets state and answer: later ones would undo the user's work. */
export function completeEntry(
  entry: QuestionItem,
  record: QuestionRecord,
  given?: GivenAnswers,
  group?: QuestionRecord,
) {
  Object.assign(entry, contentOf(record, group))
  if (!entry.state) {
    const held = unlessEmpty(record.user_answer)?.answer
    entry.state = held ? 'COMPLETE' : 'NOTHING'
    if (held && !hasAnswer(entry.input)) entry.input = held
  }
  if (!isGroup(record)) return entry

  entry.materials = (record.children ?? []).map((child) => {
    const known = entry.materials.find(({ id }) => sameId(id, child.id))
    return completeEntry(known ?? bareEntry({ id: child.id }, given), child, given, record)
  })
  markGroup(entry)
  return entry
}

/** A group carries the mark of an answer for as long as all its questions are answered. */
export function markGroup(group: QuestionItem) {
  if (!group.materials.length) return
  const isDone = group.materials.every(isTouched)
  Object.assign(group, { state: isDone ? 'COMPLETE' : 'NOTHING', input: isDone ? [1] : [], is_correct: isDone ? 1 : 0 })
}
