import type { CouponPoster } from '../../src/common/api/coupon'
import { DiscountType, type CouponSummary, type Loose, type UsableCoupon } from '../../src/common/api/records.ts'
import type { Ware } from '../state/catalogue.ts'
import type { CouponInHand, User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { couponStateOf, giveCoupons } from './benefits.ts'
import { day } from './dates.ts'
import { coveredBy, priceLine, savingOf, toFen, totalOf, type CouponValue, type PricedLine } from './pricing.ts'
import { isGoods } from './products.ts'
import { isSame, Refused, rowOf } from './rows.ts'

const heldBy = (user: User | undefined, { id }: CouponSummary) =>
  user?.has.coupons.filter(({ coupon_id }) => isSame(coupon_id, id)) ?? []

/** A coupon without an end is valid for ever. */
const isOver = ({ valid_end_time }: CouponInHand) => valid_end_time !== '0' && valid_end_time < day()

/** The coupon with its current status. The saved status doesn't change when an unused coupon expires. */
export const asOfToday = (held: CouponInHand) =>
  held.tab_type === 'wait' && isOver(held) ? { ...held, ...couponStateOf('expire') } : held

const isUnused = (held: CouponInHand) => asOfToday(held).tab_type === 'wait'

/**
 * A coupon, and whether the user has claimed it. Used and expired copies count as claimed, so nobody can claim it
 * twice.
 */
export const offeredTo = (user: User | undefined, coupon: CouponSummary) => ({
  ...coupon,
  is_receive: Number(heldBy(user, coupon).length > 0),
})

const findCoupon = ({ coupons, sharedCoupons }: World, id: Loose) => rowOf([...coupons, ...sharedCoupons], id)

/** For each kind of coupon, the condition on the coupon's own page, and what the coupon does for an order. */
const texts: Record<DiscountType, (amount: Loose, from: Loose) => { condition: string; effect: string }> = {
  [DiscountType.noThreshold]: (amount) => ({ condition: '无门槛立减', effect: `立减${amount}元` }),
  [DiscountType.threshold]: (amount, from) => ({ condition: `满${from}元可用`, effect: `立减${amount}元` }),
}

export const textsOf = ({ discount_type, discount_amount, min_pay_amount }: CouponSummary) =>
  texts[Number(discount_type) as DiscountType](discount_amount, min_pay_amount)

/** A coupon as its own page shows it. */
export function posterOf(world: World, user: User | undefined, id: Loose): CouponPoster {
  const coupon = findCoupon(world, id)
  const { consume_desc, user_receive_number, valid_end_time } = coupon
  const isEndless = valid_end_time === '0'
  return {
    ...offeredTo(user, coupon),
    coupon_desc: `${consume_desc}，每人可领${user_receive_number}张`,
    price_desc: textsOf(coupon).condition,
    receive_begin_time: day(-3),
    receive_end_time: isEndless ? day(90) : valid_end_time,
  }
}

/** Gives the user all copies that come with one claim. */
export function claimCoupon(world: World, user: User, id: Loose) {
  const coupon = findCoupon(world, id)
  if (heldBy(user, coupon).length) throw new Refused('您已领取过该优惠券')
  giveCoupons(world, user, [{ num: coupon.user_receive_number, detail: coupon }])
}

/**
 * The coupons that are valid for these lines, best first. The minimum amount is compared with the prices for everybody,
 * not with the member's.
 */
const holdingFor = <Coupon extends CouponValue & Pick<CouponSummary, 'products' | 'min_pay_amount'>>(
  lines: PricedLine[],
  coupons: Coupon[],
) =>
  coupons
    .map((coupon) => ({ coupon, due: totalOf(coveredBy(coupon, lines)) }))
    .filter(({ coupon, due }) => due > 0 && due >= toFen(coupon.min_pay_amount))
    .sort((a, b) => savingOf(b.coupon, b.due) - savingOf(a.coupon, a.due))
    .map(({ coupon }) => coupon)

/** The user's coupons that are valid for an order of these lines, best first. */
export const usableCoupons = (user: User | undefined, lines: PricedLine[]) =>
  holdingFor(lines, user?.has.coupons.filter(isUnused) ?? []).map((held): UsableCoupon => {
    const { id, discount_type, discount_amount, min_pay_amount, products, valid_end_time } = held
    const terms = { discount_type, discount_amount, min_pay_amount }
    const coupon: CouponSummary = {
      id: held.coupon_id,
      name: held.coupon_name,
      ...terms,
      consume_desc: held.rang_name,
      valid_end_time,
      is_receive: 1,
      user_receive_number: 1,
      range_type: products ? 1 : 2,
      products,
    }
    return { id, ...terms, coupon }
  })

/**
 * The coupons on a product's page: those whose minimum amount the user can reach. With goods they can reach any, by
 * buying more pieces.
 */
export function couponsOn({ coupons: all }: World, user: User | undefined, ware: Ware) {
  const { product } = ware
  const lines = ware.specs.map((spec) => ({ product, pieces: 1, ...priceLine(spec, ware) }))
  const most = isGoods(ware) ? Infinity : Math.max(...lines.map(({ due }) => due))
  const offered = holdingFor([{ product, pieces: 1, each: most, due: most }], all)
  const coupons = offered.map((coupon) => offeredTo(user, coupon))
  const isHeld = (coupon: CouponSummary) => heldBy(user, coupon).some(isUnused)
  const open = coupons.filter((coupon) => !coupon.is_receive || isHeld(coupon))
  return {
    coupons,
    coupon: open.find(({ products }) => products) ?? open[0] ?? null,
    noreceive_coupons: coupons.filter(({ is_receive }) => !is_receive),
    receive_coupons: coupons.filter(isHeld),
    user_coupon: usableCoupons(user, lines.slice(0, 1)),
  }
}
