/*
 * Stores a buyer's reviews on the order itself, and collects them again by product. There is no
 * separate list of reviews: `reviewsBy` walks the orders of all users, keeps the entries of one
 * product, and joins them with the author's public profile, whose nickname passes through
 * `masked`.
 */
import type { ProductReview } from '../../src/common/api/comment'
import type { Loose } from '../../src/common/api/records'
import type { UserPaths } from '../../src/common/api/user'
import type { ShopOrder } from '../state/order.ts'
import type { World } from '../state/world.ts'
import { publicProfileOf } from './accounts.ts'
import { now } from './dates.ts'
import { expectStatus } from './orders.ts'
import { isSame, Refused } from './rows.ts'

/** Hides the middle of a name from other users. */
export function masked(name: string) {
  // Skips the second character and keeps the last: "Anna" becomes "A**a". With two characters
  // nothing is left for the end, so "Al" becomes "A**".
  const [first = '', , ...rest] = name
  return `${first}**${rest.at(-1) ?? ''}`
}

/** Saves the reviews of an order, once. Each of its lines needs one. */
export function reviewOrder(order: ShopOrder, texts: Parameters<UserPaths['/user/creatEvaluate']>[0]['content']) {
  expectStatus(order, 'done')
  if (order.is_comment) throw new Refused('订单已评价')
  // The list is assigned only after all lines have passed, so one blank text refuses the request
  // and leaves the order unchanged. A line that `texts` doesn't mention counts as blank.
  order.reviews = order.detail.map(({ od_id, product }) => {
    const { descscore = 5, content = '' } = texts.find((each) => each.od_id === od_id) ?? {}
    if (!content.trim()) throw new Refused('请填写评价内容哦')
    return { product_id: product.id, score: descscore, content, create_time: now().slice(0, 16) }
  })
  Object.assign(order, { is_comment: 1, cancomment: 0 })
  for (const line of order.detail) line.cancomment = 0
}

/** The users' reviews of a product, latest first. */
export const reviewsBy = ({ users }: World, productId?: Loose) =>
  users
    .flatMap((user) => {
      const { avatar, nickname_two } = publicProfileOf(user)
      const reviews = user.has.orders.flatMap(({ reviews }) => reviews)
      return reviews
        .filter(({ product_id }) => isSame(product_id, productId))
        .map((review): ProductReview => ({ ...review, avatar, nickname_two: masked(nickname_two) }))
    })
    .sort((a, b) => b.create_time.localeCompare(a.create_time))
