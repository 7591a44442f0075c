import { apiArticleCommentLike, apiArticleDetail, apiArticleGetComments, LikeTarget } from '@/common/api/article'
import type { Loose } from '@/common/api/records'
import { useRequest } from '@/common/hooks/useRequest'
import { oneAtATime } from '@/common/utils/oneAtATime'
import { showToast } from '@/platform/dialogs'
import { onPageShow, usePage } from '@/platform/pages'
import { flattenComments } from './flattenComments'

/**
 * An article and its comments. They load each time the page is shown, because the reader may have signed in or become a member.
 */
export function useArticle(id?: Loose) {
  const page = usePage()
  const comments = useRequest(apiArticleGetComments, { auto: false, transform: flattenComments })
  const article = useRequest(apiArticleDetail, {
    auto: false,
    defaultParam: { id },
    tellsFailure: true,
    successCallBack(record) {
      if (!record) return
      if (record.title) page.setTitle(record.title)
      void comments.run({ article_id: record.id })
    },
  })
  onPageShow(article.refresh)

  // Runs until the icon shows the new state. A second tap before that would take the like back, and the user wouldn't notice.
  const sendLike = oneAtATime(async (target: number, type: number) => {
    await apiArticleCommentLike({ id: target, type })
    // This is intended: the text is the same when the user takes a like back.
    showToast('点赞成功')
    if (type === LikeTarget.comment) await comments.refresh()
    // This loads the comments again, too.
    const reloading = article.refresh()
    if (type === LikeTarget.article) await reloading
  })

  return { article, comments, sendLike }
}
