import type { ChapterQuery } from '@/common/api/questionBank'
import type { NumberedPage } from '@/common/api/records'
import { usePagedList } from '@/common/hooks/usePagedList'

/**
 * Loads one page of a chapter's sub-chapters. The answer is a list with up to ten rows, or an object that says which page is the
 * last.
 */
export type SubChapterLoader<Row> = (query: Required<ChapterQuery>) => Promise<Row[] | NumberedPage<Row>>

/** Loads the sub-chapters of an expanded chapter page by page. */
export function useSubChapters<Row>(load: SubChapterLoader<Row>, product_id: number, pid: number) {
  async function loadPage({ page }: { page: number }): Promise<NumberedPage<Row>> {
    const answer = await load({ product_id, pid, page })
    if (!Array.isArray(answer)) return answer
    return { data: answer, current_page: page, last_page: answer.length < 10 ? page : page + 1 }
  }

  return usePagedList(loadPage, { numbered: (page) => page })
}
