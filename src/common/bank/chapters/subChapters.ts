import type { ChapterQuery } from '@/common/api/questionBank'
import type { NumberedPage } from '@/common/api/records'
import { usePagedList } from '@/common/hooks/usePagedList'

/** Fetches a page of a chapter's sub-chapters: bare rows, ten a page, or a page that knows which is the last. */
export type SubChapterLoader<Row> = (query: Required<ChapterQuery>) => Promise<Row[] | NumberedPage<Row>>

/** The sub-chapters of one chapter, for as long as it is expanded. */
export function useSubChapters<Row>(load: SubChapterLoader<Row>, product_id: number, pid: number) {
  async function loadPage({ page }: { page: number }): Promise<NumberedPage<Row>> {
    const answer = await load({ product_id, pid, page })
    if (!Array.isArray(answer)) return answer
    return { data: answer, current_page: page, last_page: answer.length < 10 ? page : page + 1 }
  }

  return usePagedList(loadPage, { numbered: (page) => page })
}
