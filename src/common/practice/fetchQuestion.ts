import { apiQuestionDetail } from '@/common/api/question'
import type { CallOptions } from '@/common/api/endpoint'
import type { Loose } from '@/common/api/records'
import { RequestError, SignedOut } from '@/common/api/request'
import { unlessEmpty } from '@/common/utils/loose'
import { bareEntry, type QuestionItem } from './entry'

/** What the server wants to know besides the question's id. It returns the user's answer only if it gets the practice's id. */
interface Sent {
  practice_id: Loose
  mode: string
}

export const isRefusal = (failure: unknown) => failure instanceof RequestError && !(failure instanceof SignedOut)

/** Loads the question of an entry. If the server no longer has it, this marks the entry, because nobody can answer it. */
export async function fetchQuestion(entry: QuestionItem, sent: Sent, options?: CallOptions) {
  entry.isGone = false
  try {
    const record = await apiQuestionDetail({ question_id: entry.id, ...sent }, options)
    if (!unlessEmpty(record)) throw new RequestError('题目不存在')
    return record
  } catch (error) {
    entry.isGone = isRefusal(error)
    throw error
  }
}

/**
 * For an answer that the server has refused: whether its question no longer exists. The server may also have refused it for another
 * reason, for example because it was busy.
 */
export async function isDeleted(id: Loose, refusal: unknown, sent: Sent) {
  const question = bareEntry({ id })
  if (isRefusal(refusal)) await fetchQuestion(question, sent, { mask: false, quiet: true }).catch(() => {})
  return !!question.isGone
}
