import type { Loose } from '@/common/api/records'
import { aboveZero } from '@/common/utils/loose'
import {
  bareEntry,
  hasAnswer,
  isTouched,
  stateOfLoaded,
  takeOver,
  type EarlierEntries,
  type EntrySeed,
  type QuestionItem,
} from './entry'
import { findPractice, type KeptAnswer } from './keptPractices'
import { askAbout, outboxOf, sendWaiting } from './outboxes'

interface Practice {
  /** The server's id of the practice. */
  testResId: Loose
  /** True for a finished practice and for a viewer. */
  isReview: boolean
  handInState: 'open' | 'underWay' | 'done'
  /** The time is up, and the user has read that their answers were handed in. */
  owesHandIn?: boolean
  /** The user's hand-in has failed, and they can't continue the practice after they have left the page. */
  hasFailedToHandIn?: boolean
  /** The position in `list` of the question that the user sees. */
  current: number
  list: QuestionItem[]
  earlier: EarlierEntries
}

interface Options {
  /**
   * Whether the user had confirmed an answer that came from the server. An assessment leaves this out: its result doesn't list the
   * answers, so the phone must keep all of them.
   */
  wasConfirmed?: (question: QuestionItem) => boolean
  /** Called if the user has handed in the practice on another device. */
  showReport: () => unknown
}

/** Like the `beginLoad` of the practice's outbox. In a finished practice, no answer of the phone is newer than the server's. */
export const beginLoad = ({ isReview, testResId }: Pick<Practice, 'isReview' | 'testResId'>) =>
  isReview ? () => false : outboxOf(testResId).beginLoad()

/**
 * The questions of a practice and the user's answers. The server's record of them is right. The phone adds what the server doesn't
 * have.
 */
export function questionsOf(practice: Practice, { wasConfirmed, showReport }: Options) {
  /** Fills the practice with its questions, and with what the phone has kept if the practice goes on. */
  async function setQuestions(questions: (Loose | EntrySeed)[]) {
    const kept = practice.isReview ? undefined : await findPractice(practice.testResId)
    const earlier: EarlierEntries = new Map()
    for (const { id, input, state, has_input } of kept?.answers ?? []) {
      // The outbox may be sending this answer. It recognises the answer by its array.
      const unsent = outboxOf(practice.testResId).find({ id })
      earlier.set(String(id), bareEntry({ id, input: unsent?.input ?? input, earlierState: state, has_input }))
    }
    practice.earlier = earlier
    practice.list = questions.map((seed) => bareEntry(typeof seed === 'object' ? seed : { id: seed }, earlier))
    practice.current = Math.max(0, Math.min(practice.current, questions.length - 1))
  }

  /** Takes over what the user has done on other devices. */
  async function catchUp() {
    if (practice.isReview || practice.handInState !== 'open' || !aboveZero(practice.testResId)) return
    const keepIfNewer = beginLoad(practice)
    const outcomes = await askAbout(practice.testResId)
    if (practice.handInState !== 'open') return
    if (!outcomes) return showReport()

    void sendWaiting(practice.testResId)
    for (const entry of practice.list) {
      const outcome = outcomes.get(String(entry.id))
      // A group that has loaded follows its questions.
      if (!outcome || entry.materials.length || keepIfNewer(entry, outcome.answer_arr)) continue
      const { answer_arr, is_correct, qmain } = outcome
      // The answer sheet needs these of an answered question, even if the question hasn't loaded.
      if (hasAnswer(answer_arr))
        Object.assign(entry, { type: Number(qmain.type), material_id: Number(qmain.material_id) })
      const state = takeOver(entry, answer_arr, { wasConfirmed })
      Object.assign(entry, { is_correct, [entry.state ? 'state' : 'earlierState']: state })
    }
  }

  /** What the user has done with the questions and the server doesn't know, for the phone to keep. */
  function answersToKeep(): KeptAnswer[] {
    const outbox = outboxOf(practice.testResId)
    const entries = practice.list.flatMap((entry) => (entry.materials.length ? entry.materials : entry))
    const answers = [...entries, ...practice.earlier.values()].flatMap((entry) => {
      const { id, input, state = entry.earlierState ?? 'NOTHING', has_input } = entry
      const unsent = outbox.find(entry)
      const isKnown = wasConfirmed ? state === stateOfLoaded(entry, wasConfirmed(entry)) : !isTouched(entry)
      if (isKnown && !unsent && !has_input) return []
      return [{ id, input, state, has_input, isUnsent: !!unsent, isDraft: unsent?.isDraft, older: unsent?.older }]
    })
    // Keep them in the order in which the user gave them. The server continues the practice at the answer that it gets last.
    const changed = (answer: KeptAnswer) => outbox.find(answer)?.changed ?? 0
    return answers.sort((a, b) => changed(a) - changed(b))
  }

  return { setQuestions, catchUp, answersToKeep }
}

export type PracticeQuestions = Practice & ReturnType<typeof questionsOf>
