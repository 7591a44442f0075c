import { shallowReactive } from 'vue'
import { completeEntry, type QuestionItem } from '@/common/practice/entry'
import { fetchQuestion } from '@/common/practice/fetchQuestion'
import type { AssessState } from './assessState'

/** Loads the questions of a test, each only once. */
export function assessLoading(test: AssessState) {
  const underWay = new Map<QuestionItem, Promise<void>>()
  const failed = shallowReactive(new Set<QuestionItem>())

  async function load(entry: QuestionItem) {
    failed.delete(entry)
    // The server returns the user's answer only if it gets the practice's id.
    const view = test.isReview ? { practice_id: test.testResId, mode: 'assess' } : { practice_id: 0, mode: '' }
    try {
      const record = await fetchQuestion(entry, view, { mask: false })
      // In a new test, drop `user_answer`: it may be from an earlier test.
      completeEntry(entry, test.isReview ? record : { ...record, user_answer: null })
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
