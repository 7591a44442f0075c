import { apiQuestionAddCollect, apiQuestionPreventForget } from '@/common/api/question'
import type { QuestionItem } from '@/common/practice/entry'
import { isOne } from '@/common/utils/loose'
import type { PracticeState } from './practiceState'

/** Changes an entry's flag after the server has. The same request sets and clears it, so a second tap would undo the first. */
function toggleOf(flag: 'is_collect' | 'is_prvent_forget') {
  const underWay = new Set<QuestionItem>()
  return async (entry: QuestionItem, send: () => Promise<unknown>) => {
    // If the question hasn't loaded, we can't tell whether the request sets or clears the flag.
    if (underWay.has(entry) || !entry.state) return
    const turned = isOne(entry[flag]) ? 0 : 1
    underWay.add(entry)
    await send().finally(() => underWay.delete(entry))
    entry[flag] = turned
  }
}

/** Adds questions to the user's collection and anti-forgetting list, and removes them. */
export function markingOf(practice: PracticeState) {
  const collected = toggleOf('is_collect')
  const remembered = toggleOf('is_prvent_forget')

  const toggleCollect = (entry: QuestionItem) =>
    collected(entry, () =>
      apiQuestionAddCollect({
        question_id: entry.id,
        practice_type: entry.practice_type ?? practice.practice_type,
        target_id: practice.setId,
        product_id: practice.qId,
        practice_id: practice.testResId,
      }),
    )

  const togglePreventForget = (entry: QuestionItem) =>
    remembered(entry, () => apiQuestionPreventForget({ question_id: entry.id, lib_id: practice.qId }))

  return { toggleCollect, togglePreventForget }
}
