import type { NumberedPage } from '@/common/api/records'
import { usePagedList } from '@/common/hooks/usePagedList'
import { goPageWithLogin, type PageParams } from '@/common/utils/goPage'
import { showModal } from '@/platform/dialogs'
import { onPageShow } from '@/platform/pages'

/** The list of either view. It loads when its view is chosen, and again on a return: the viewer can take questions out. */
export function useCollection<Answer, Row>(
  load: (paging: { page: number }) => Promise<Answer>,
  numbered: (answer: NonNullable<Answer>) => NumberedPage<Row>,
) {
  const list = usePagedList(load, {
    limit: null,
    keepRows: true,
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
