import { watch, type Ref } from 'vue'
import { apiQuestionLastPractice } from '@/common/api/question'
import type { PaperRecord } from '@/common/api/questionBank'
import { useRequest } from '@/common/hooks/useRequest'
import { unfinishedExam } from './mockExam'

/** The unfinished mock exam among these papers, which the user can continue. It loads again each time the papers do. */
export function useUnfinishedExam(papers: Ref<PaperRecord[]>) {
  async function find() {
    const listed = papers.value
    const target_ids = listed.map(({ id }) => id).join()
    const last = await apiQuestionLastPractice({ target_ids, mode: 'sort', practice_type: 'exam' }, { mask: false })
    return unfinishedExam(listed, last)
  }

  const { data, run, clear } = useRequest(find, { auto: false, tellsFailure: true })
  // When the user changes the bank, the list is emptied first. Remove the old bank's exam then, too.
  watch(papers, ({ length }) => (length ? run() : clear()), { flush: 'sync' })
  return data
}
