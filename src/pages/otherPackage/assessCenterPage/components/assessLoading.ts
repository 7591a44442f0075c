import { shallowReactive } from 'vue'
import { completeEntry, type QuestionItem } from '@/common/practice/entry'
import { fetchQuestion } from '@/common/practice/fetchQuestion'
import { beginLoad } from '@/common/practice/practiceQuestions'
import type { AssessState } from './assessState'

/** The request for a question, besides its id. The server returns the user's answer only if it gets the practice's id. */
export const detailFields = ({ testResId, isReview }: AssessState) => ({
  practice_id: testResId,
  mode: isReview ? 'assess' : '',
})

/** Loads the questions of a test, each only once. */
export function assessLoading(test: AssessState) {
  const underWay = new Map<QuestionItem, Promise<void>>()
  const failed = shallowReactive(new Set<QuestionItem>())

  async function load(entry: QuestionItem) {
    failed.delete(entry)
    const keepIfNewer = beginLoad(test)
    try {
      completeEntry(entry, await fetchQuestion(entry, detailFields(test), { mask: false }), { keepIfNewer })
    } catch (error) {
      failed.add(entry)
      throw error
    } finally {
      underWay.delete(entry)
    }
  }

  /** Resolves when the question has loaded. Rejects if it can't be loaded. */
  async function getTestPaperData(entry: QuestionItem) {
    if (entry.state) return
    if (!underWay.has(entry)) underWay.set(entry, load(entry))
    await underWay.get(entry)
  }

  return { getTestPaperData, isLoading: (entry: QuestionItem) => !entry.state && !failed.has(entry) }
}
