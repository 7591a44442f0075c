import { apiQuestionDetail } from '@/common/api/question'
import type { CallOptions } from '@/common/api/endpoint'
import type { Loose } from '@/common/api/records'
import { RequestError, SignedOut } from '@/common/api/request'
import { unlessEmpty } from '@/common/utils/loose'
import type { QuestionItem } from './entry'

/** Loads the question of an entry. If the server no longer has it, this marks the entry, because nobody can answer it. */
export async function fetchQuestion(
  entry: QuestionItem,
  sent: { practice_id?: Loose; mode: string },
  options?: CallOptions,
) {
  try {
    const record = await apiQuestionDetail({ question_id: entry.id, ...sent }, options)
    if (!unlessEmpty(record)) throw new RequestError('题目不存在')
    return record
  } catch (error) {
    entry.isGone = error instanceof RequestError && !(error instanceof SignedOut)
    throw error
  }
}
