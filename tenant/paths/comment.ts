import type { CommentPaths } from '../../src/common/api/comment'
import { pageOf } from '../rules/rows.ts'
import { reviewsOf } from '../seeds/buyers.ts'
import type { Handlers } from './handlers.ts'

export const comment: Handlers<CommentPaths> = {
  '/comment/list': ({ product_id, ...page }) => {
    const reviews = reviewsOf(product_id)
    return { count: reviews.length, data: pageOf(reviews, page) }
  },
}
