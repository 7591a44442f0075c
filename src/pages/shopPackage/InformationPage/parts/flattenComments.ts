import type { ArticleComment } from '@/common/api/article'
import { listOf } from '@/common/utils/loose'

/** The comments as they are read: each is followed by all the answers below it, depth first. */
export const flattenComments = (comments?: ArticleComment[]): ArticleComment[] =>
  listOf(comments).flatMap(({ replies, ...comment }) => [comment, ...flattenComments(replies)])
