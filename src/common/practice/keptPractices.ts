import type { Answer } from '@/common/api/question'
import type { Loose } from '@/common/api/records'
import { userStore } from '@/common/store/user_store'
import { sameId } from '@/common/utils/loose'
import { storage } from '@/platform/storage'
import type { QuestionItem } from './entry'

/** An answer, as the phone keeps it. */
export interface KeptAnswer extends Pick<
  QuestionItem,
  'id' | 'type' | 'material_id' | 'input' | 'state' | 'is_correct' | 'has_input'
> {
  /** The server doesn't have it yet. */
  isUnsent: boolean
}

/** An unfinished practice, as the phone keeps it. */
interface KeptPractice {
  /** The server's id of the practice. */
  id: Loose
  user_id: number
  /** What the page needs to show the practice again after a reload, besides the answers. */
  opened: object
  answers: KeptAnswer[]
}

/** The phone writes all of them at each answer, so it keeps only the latest ones. */
const mostPractices = 10

const all = () => (storage.get('practices') ?? []) as KeptPractice[]
const allExcept = (id: Loose) => all().filter((practice) => !sameId(practice.id, id))

function save(practices: KeptPractice[]) {
  try {
    storage.set('practices', practices.slice(0, mostPractices))
  } catch (error) {
    // The storage is full. The user can still answer and hand in.
    console.error(error)
  }
}

export const keepPractice = (practice: KeptPractice) => save([practice, ...allExcept(practice.id)])

/** Call this when a practice is handed in. */
export const forgetPractice = (id: Loose) => save(allExcept(id))

/** Finds a practice of the signed-in user. Somebody else may have used this phone before. */
export async function findPractice(id: Loose | undefined) {
  const practice = all().find((each) => sameId(each.id, id))
  const user = practice && (await userStore().awaitUserInfo())
  return sameId(practice?.user_id, user?.id) ? practice : undefined
}

/** For an outbox: notes that the server has an answer. The page of the practice may have closed by then. */
export const noteSentIn = (practice: { testResId: Loose }) => (question: QuestionItem, sent: Answer) => {
  const practices = all()
  const answers = practices.find(({ id }) => sameId(id, practice.testResId))?.answers
  const answer = answers?.find(({ id }) => sameId(id, question.id))
  if (!answer || String(answer.input) !== String(sent)) return
  answer.isUnsent = false
  save(practices)
}
