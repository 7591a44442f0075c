import type { ArticleComment } from '@/common/api/article'
import { listOf } from '@/common/utils/loose'

/** Lists the comments in reading order: each comment is followed by all its replies, depth first. */
export const flattenComments = (comments?: ArticleComment[]): ArticleComment[] =>
  listOf(comments).flatMap(({ replies, ...comment }) => [comment, ...flattenComments(replies)])
