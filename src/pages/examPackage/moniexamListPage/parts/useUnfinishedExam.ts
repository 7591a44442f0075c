import { watch, type Ref } from 'vue'
import { apiQuestionLastPractice } from '@/common/api/question'
import type { PaperRecord } from '@/common/api/questionBank'
import { useRequest } from '@/common/hooks/useRequest'
import { unfinishedExam } from './mockExam'

/** The mock exam that can be continued among these papers. It is looked for anew whenever they have been loaded. */
export function useUnfinishedExam(papers: Ref<PaperRecord[]>) {
  async function find() {
    const listed = papers.value
    const target_ids = listed.map(({ id }) => id).join()
    const last = await apiQuestionLastPractice({ target_ids, mode: 'sort', practice_type: 'exam' }, { mask: false })
    return unfinishedExam(listed, last)
  }

  const { data, run, clear } = useRequest(find, { auto: false, tellsFailure: true })
  // a change of bank empties the list first, and the other bank's exam goes with its rows
  watch(papers, ({ length }) => (length ? run() : clear()), { flush: 'sync' })
  return data
}
