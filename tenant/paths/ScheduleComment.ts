/*
 * Lists the reviews of a target and adds a review to a user's order.
 */
import type { ScheduleCommentPaths } from '../../src/common/api/ScheduleComment'
import { classReviewsOf, reviewClass } from '../rules/classReviews.ts'
import { pageOf } from '../rules/rows.ts'
import type { Handlers } from './handlers.ts'

export const scheduleComment: Handlers<ScheduleCommentPaths> = {
  '/ScheduleComment/list': ({ target_id, type, ...page }, { world }) => {
    const reviews = classReviewsOf(world, type, target_id)
    // The total counts all the reviews, not those on this page, so the client knows when to stop
    // loading.
    return { total: reviews.length, data: pageOf(reviews, page) }
  },
  '/ScheduleComment/add': ({ order_id, content }, { me }) => reviewClass(me(), order_id, content),
}
