import type { GivenAnswer } from '@/common/api/question'
import type { Loose } from '@/common/api/records'
import { bareEntry, isTouched, type EarlierEntries, type EntrySeed, type QuestionItem } from './entry'
import { findPractice, type KeptAnswer } from './keptPractices'
import type { createOutbox } from './outbox'

interface Practice {
  /** The server's id of the practice. */
  testResId: Loose
  /** The position in `list` of the question that the user sees. */
  current: number
  list: QuestionItem[]
  earlier: EarlierEntries
}

/** Fills a practice with its questions and with the answers that the user had given before they came back to it. */
export function questionsOf(practice: Practice, outbox: ReturnType<typeof createOutbox>) {
  /** `given` are the answers that the server has. This adds those that the phone has kept. */
  async function setQuestions(questions: (Loose | EntrySeed)[], given: GivenAnswer[] = []) {
    const kept = await findPractice(practice.testResId)
    const earlier: EarlierEntries = new Map()
    for (const { question_id, answer_arr, is_correct } of given) {
      const entry = bareEntry({ id: question_id, input: answer_arr ?? [], is_correct, has_input: 1 })
      earlier.set(String(question_id), entry)
    }
    for (const { state, isUnsent, ...answer } of kept?.answers ?? []) {
      const known = earlier.get(String(answer.id))
      // The user may have continued on another phone. So the server's answer is newer, unless this one was never sent.
      const entry = known && !isUnsent ? known : bareEntry(answer)
      entry.earlierState = state
      earlier.set(String(answer.id), entry)
      if (isUnsent) outbox.markUnsent(entry)
    }
    practice.earlier = earlier
    practice.list = questions.map((seed) => bareEntry(typeof seed === 'object' ? seed : { id: seed }, earlier))
    practice.current = Math.max(0, Math.min(practice.current, questions.length - 1))
  }

  /** What the user has done with the questions, for the phone to keep. */
  function answersToKeep(): KeptAnswer[] {
    const unsent = new Set(outbox.unsent())
    const entries = practice.list.flatMap((entry) => [entry, ...entry.materials])
    return [...entries, ...practice.earlier.values()].flatMap((entry) => {
      const { id, type, material_id, input, state = entry.earlierState, is_correct, has_input } = entry
      if (!isTouched({ state, input }) && !has_input) return []
      return [{ id, type, material_id, input, state, is_correct, has_input, isUnsent: unsent.has(entry) }]
    })
  }

  return { setQuestions, answersToKeep }
}

export type PracticeQuestions = Practice & ReturnType<typeof questionsOf>
