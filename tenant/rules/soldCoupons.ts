/** Coupons that are sold. One purchase gives several copies, which are valid from the day of the payment. */
import type { ProductCouponPaths } from '../../src/common/api/productCoupon'
import type { CouponSummary, Loose } from '../../src/common/api/records'
import { CouponOrderStatus } from '../../src/common/api/statuses.ts'
import type { SoldCoupon } from '../state/coupons.ts'
import type { CouponInHand, CouponOrder, User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { holdCoupon } from './benefits.ts'
import { sell } from './cashier.ts'
import { dayAfter, now } from './dates.ts'
import { memberTerms } from './joining.ts'
import { orderNumber } from './orders.ts'
import { inYuan, toFen } from './pricing.ts'
import { isNamed, rowOf, sorted } from './rows.ts'

/**
 * The first argument that the API declares for a path, so the parameters here follow that
 * declaration.
 */
type Sent<Path extends keyof ProductCouponPaths> = Parameters<ProductCouponPaths[Path]>[0]

/** Any other sort type keeps the tenant's own order. */
const sortKeys: Record<string, ((coupon: SoldCoupon) => Loose) | undefined> = {
  // Sorts by id in place of a time, which gives the order of creation only as long as later
  // coupons have higher ids.
  create_time: ({ id }) => id,
  real_sales: ({ virtual_sales }) => virtual_sales,
  price: ({ price }) => price,
}

export function searchCoupons({ soldCoupons }: World, { keyword, sortType, pricesort }: Sent<'/productCoupon/list'>) {
  const found = soldCoupons.filter(({ name }) => isNamed(name, keyword))
  return sorted(found, sortKeys[sortType], pricesort)
}

/** A paid order. `discount` is in fen. */
export function createCouponOrder(
  id: number,
  coupons: SoldCoupon[],
  { create_time = now(), payment_time = now(), discount = 0 } = {},
): CouponOrder {
  // Adds up in fen and turns the sums back into yuan below, because adding fractions of a yuan
  // would bring rounding errors.
  const price = coupons.reduce((sum, { price }) => sum + toFen(price), 0)
  return {
    id,
    order_no: orderNumber(id, create_time),
    status: CouponOrderStatus.paid,
    detail: coupons.map(({ id, name, img, price, discount_type, discount_amount, min_pay_amount }) => ({
      ...{ id, name, img, discount_type, discount_amount, min_pay_amount },
      sale_price: price,
      product_type: 0,
      product_type_name: '商品券',
    })),
    price: inYuan(price),
    discount_price: inYuan(discount),
    pay_price: inYuan(price - discount),
    create_time,
    payment_time,
    refund_time: '',
  }
}

/** The copies of a coupon that an order gives. Their coupon id is 0, and they link to the order instead. */
export function copiesFrom({ id, payment_time }: CouponOrder, coupon: SoldCoupon, newId: () => number): CouponInHand[] {
  const { canproduct: products, user_receive_number, valid_duration } = coupon
  // The fields after the spread replace the coupon's own, so the id 0 has to come after it. The
  // validity counts from the date in `payment_time`, not from the day of the order.
  const given: CouponSummary = {
    ...coupon,
    id: 0,
    products,
    consume_desc: products ? '指定商品可用' : '全店商品可用',
    valid_end_time: dayAfter(payment_time.slice(0, 10), Number(valid_duration)),
    is_receive: 1,
  }
  // Calls `newId` once per copy, so that each copy can be told from the others although their
  // coupon id is the same. A `user_receive_number` of 3 gives three copies, and 0 gives an empty
  // list.
  return Array.from({ length: Number(user_receive_number) }, () => ({ ...holdCoupon(newId(), given), order_id: id }))
}

/** Sells a coupon. Members may pay less. */
export function sellCoupon(
  world: World,
  user: User,
  { coupon_id, pay_type }: Sent<'/productCoupon/couponCreateOrder'>,
) {
  const coupon = rowOf(world.soldCoupons, coupon_id)
  const { name, price, is_member_discount } = coupon
  const { discount: tenths = 10 } = Number(is_member_discount) ? memberTerms(world, user) : {}
  // The discount is in tenths of the price, and 10 means the full price. For example, 990 fen at
  // 8.5 tenths is 841.5, which is rounded to 842 fen.
  const due = Math.round((toFen(price) * Number(tenths)) / 10)
  const id = world.newId()
  const create_time = now()
  // Looks for the coupon's id in the rows of earlier orders, since the copies in hand have the id
  // 0. The limit applies just when nothing is due, so a coupon that costs something can be bought
  // again. As a function, it checks the orders at the moment of the call.
  const isFreeAndHad = () =>
    !due && user.has.couponOrders.some(({ detail }) => detail.some((row) => row.id === coupon.id))

  return sell(world, user, pay_type, {
    order: id,
    subject: name,
    price: inYuan(due),
    obstacle: () => (isFreeAndHad() ? '该商品券每人限领一次' : undefined),
    grant() {
      // The order has to exist before the copies, which take its id and payment time. Its
      // `create_time` was noted before the sale, while `payment_time` defaults to the moment of
      // this call. In the example above, the discount is 990 - 842 = 148 fen.
      const order = createCouponOrder(id, [coupon], { create_time, discount: toFen(price) - due })
      user.has.couponOrders.unshift(order)
      // `newId` is handed over without its object, so it must work without `this`.
      user.has.coupons.unshift(...copiesFrom(order, coupon, world.newId))
    },
  })
}
