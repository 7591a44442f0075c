import type { ProductSummary } from '../../src/common/api/records'
import type { ShopOrder } from '../state/order.ts'
import type { User } from '../state/user.ts'
import { now } from './dates.ts'
import { subjectOf } from './orders.ts'

/** The balance of points is what the log adds up to. */
export const pointsOf = ({ has }: User) =>
  has.points.reduce((total, { type, integral }) => total + Number(integral) * (type === 'add' ? 1 : -1), 0)

/** What a piece earns its buyer. */
export const pointsFor = ({ sale_price }: ProductSummary) => Math.floor(Number(sale_price))

/** `name` is the kind of movement, `remark` what its row in the log says. */
export const bookPoints = (
  { has }: User,
  type: 'add' | 'minus',
  integral: number,
  name: string,
  remark: string,
  create_time = now(),
) => has.points.unshift({ type, integral, name, remark, create_time })

/** Gives what an order's pieces earn. */
export function earnPoints(user: User, { detail }: ShopOrder, create_time?: string) {
  const points = detail.reduce((sum, { product, num }) => sum + pointsFor(product) * Number(num), 0)
  if (points) bookPoints(user, 'add', points, '购物赠送', `购买${subjectOf(detail)}`, create_time)
}
