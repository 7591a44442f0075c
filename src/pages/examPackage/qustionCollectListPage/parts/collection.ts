import type { NumberedPage } from '@/common/api/records'
import { usePagedList } from '@/common/hooks/usePagedList'
import { goPageWithLogin, type PageParams } from '@/common/utils/goPage'
import { showModal } from '@/platform/dialogs'
import { onPageShow } from '@/platform/pages'

/** The list for both views. It reloads when the user returns, because they can remove questions in the viewer. */
export function useCollection<Answer, Row>(
  load: (paging: { page: number }) => Promise<Answer>,
  numbered: (answer: NonNullable<Answer>) => NumberedPage<Row>,
) {
  const list = usePagedList(load, {
    limit: null,
    numbered,
    onError: (content) => showModal({ content }),
  })
  onPageShow((reason) => reason !== 'open' && list.retry())
  return list
}

export const viewCollected = (bank: number, questions: PageParams) =>
  goPageWithLogin({
    url: '/pages/examPackage/examCenterPage/singleQuestionPage',
    params: { ...questions, id: bank, title: '我的收藏', comeform: 'collect', chooseQindex: 0 },
  })
