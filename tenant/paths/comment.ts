/*
 * Lists the reviews of a product, those stored in the world before the seeded ones. The count
 * covers both and isn't limited to the page.
 */
import type { CommentPaths } from '../../src/common/api/comment'
import { reviewsBy } from '../rules/reviews.ts'
import { pageOf } from '../rules/rows.ts'
import { reviewsOf } from '../seeds/buyers.ts'
import type { Handlers } from './handlers.ts'

export const comment: Handlers<CommentPaths> = {
  '/comment/list': ({ product_id, ...page }, { world }) => {
    const reviews = [...reviewsBy(world, product_id), ...reviewsOf(product_id)]
    return { count: reviews.length, data: pageOf(reviews, page) }
  },
}
