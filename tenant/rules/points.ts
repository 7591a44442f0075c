import type { ProductSummary } from '../../src/common/api/records'
import type { ShopOrder } from '../state/order.ts'
import type { User } from '../state/user.ts'
import { now } from './dates.ts'
import { subjectOf } from './orders.ts'

/** The user's points. They are the sum of the log. */
export const pointsOf = ({ has }: User) =>
  has.points.reduce((total, { type, integral }) => total + Number(integral) * (type === 'add' ? 1 : -1), 0)

/** How many points a buyer earns with one piece. */
export const pointsFor = ({ sale_price }: ProductSummary) => Math.floor(Number(sale_price))

/** Adds an entry to the log of points. `name` is the kind of entry, and `remark` is the text that describes it. */
export const bookPoints = (
  { has }: User,
  type: 'add' | 'minus',
  integral: number,
  name: string,
  remark: string,
  create_time = now(),
) => has.points.unshift({ type, integral, name, remark, create_time })

/** Gives the buyer the points for an order. */
export function earnPoints(user: User, { detail }: ShopOrder, create_time?: string) {
  const points = detail.reduce((sum, { product, num }) => sum + pointsFor(product) * Number(num), 0)
  if (points) bookPoints(user, 'add', points, '购物赠送', `购买${subjectOf(detail)}`, create_time)
}
