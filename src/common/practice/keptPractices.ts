import type { Answer } from '@/common/api/question'
import type { Loose } from '@/common/api/records'
import { userStore } from '@/common/store/user_store'
import { sameId } from '@/common/utils/loose'
import { storage } from '@/platform/storage'
import type { QuestionItem } from './entry'

/** An answer, as the phone keeps it. */
export interface KeptAnswer extends Pick<QuestionItem, 'id' | 'input' | 'state' | 'has_input'> {
  /** The server doesn't have it yet. */
  isUnsent?: boolean
  /** The user must still confirm it. Until then, only the hand-in sends it. */
  isDraft?: boolean
  /** As in the outbox. */
  older?: string[]
}

/** An unfinished practice, as the phone keeps it. */
interface KeptPractice {
  /** The server's id of the practice. */
  id: Loose
  user_id: Loose
  /** What the page needs to show the practice again after a reload, besides the answers. */
  opened: { owesHandIn?: boolean }
  answers: KeptAnswer[]
  /** The server has the practice as handed in. */
  isHandedIn?: boolean
}

/** The phone writes all of them together, so it keeps only the latest ones. */
const mostPractices = 10

const all = () => (storage.get('practices') ?? []) as KeptPractice[]
const save = (practices: KeptPractice[]) => storage.setSoon('practices', practices)

const allExcept = (id: Loose) => all().filter((practice) => !sameId(practice.id, id))

export const keepPractice = (practice: KeptPractice) =>
  save([practice, ...allExcept(practice.id)].slice(0, mostPractices))

/**
 * Marks a practice as handed in, and forgets its answers. The practice itself stays, because its page may still be open below
 * others, or in another window. If the phone loads the app again, that page finds the practice here and opens the report. Otherwise
 * it would begin a new practice. It comes last, so that it never replaces an unfinished one.
 */
export function noteHandedIn(id: Loose) {
  const handedIn = all().filter((practice) => sameId(practice.id, id))
  save([...allExcept(id), ...handedIn.map((practice) => ({ ...practice, answers: [], isHandedIn: true }))])
}

/** Notes that the server has an answer. The page of the practice may have closed by then. */
export function noteSent(practice_id: Loose, question_id: Loose, sent: Answer) {
  const note = (answer: KeptAnswer) =>
    sameId(answer.id, question_id) && String(answer.input) === String(sent)
      ? { ...answer, isUnsent: false, isDraft: false }
      : answer
  save(
    all().map((practice) =>
      sameId(practice.id, practice_id) ? { ...practice, answers: practice.answers.map(note) } : practice,
    ),
  )
}

/** The practices of the signed-in user. Somebody else may have used this phone before. */
export const ownPractices = () => all().filter(({ user_id }) => sameId(user_id, userStore().userId))

/** Whether the user has read that this practice was handed in, and the server doesn't have it yet. */
export const owesHandIn = (id: Loose) =>
  ownPractices().some((practice) => sameId(practice.id, id) && practice.opened.owesHandIn && !practice.isHandedIn)

/** Whether the phone has kept this practice, but can't tell yet whose it is, because the user's record hasn't arrived. */
export const awaitsOwner = (id: Loose | undefined) =>
  userStore().userId === undefined && all().some((practice) => sameId(practice.id, id))

export async function findPractice(id: Loose | undefined) {
  if (awaitsOwner(id)) await userStore().awaitUserInfo()
  return ownPractices().find((practice) => sameId(practice.id, id))
}
