/** The preview of an order, and the order itself. Both get their sums from `basketOf`, so that they always agree. */
import type { OrderAmounts, OrderPaths, OrderPreview, OrderRequest, PreviewLine } from '../../src/common/api/order'
import type { Loose } from '../../src/common/api/records'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { destinationFor } from './addresses.ts'
import { checkStock } from './carts.ts'
import { usableCoupons } from './coupons.ts'
import { giftsOf, goodsIn } from './gifts.ts'
import { addedMembership, memberTerms, offerFor } from './joining.ts'
import { createOrder } from './orders.ts'
import { holdingOf } from './ownership.ts'
import { isOnSale, isPeriod } from './periods.ts'
import { openOrder } from './payments.ts'
import { inYuan, priceOrder, type OrderSums } from './pricing.ts'
import { isGoods, wareOf } from './products.ts'
import { lineOf } from './quotes.ts'
import { isAmong, isSame, Refused, rowOf } from './rows.ts'

type Line = ReturnType<typeof lineOf>

/** The limit for products that have no stock. */
const mostAtOnce = 10

/**
 * Runs for every line of a preview as well as of an order, because both build their lines through
 * `basketOf`. The first check that fails decides the message.
 */
function checkLine(world: World, user: User, { ware, spec, pieces }: Line) {
  checkStock(world, spec.id, pieces, `“${ware.product.name}”`)
  // `checkStock` lets a product without a stock entry pass in any quantity, so this cap is what
  // limits it: 10 pieces pass, 11 are refused.
  if (!isGoods(ware) && pieces > mostAtOnce) throw new Refused(`一次最多购买${mostAtOnce}件`)
  if (!isOnSale(spec)) throw new Refused('该营期不在报名时间内')
  if (isPeriod(spec) && (pieces > 1 || holdingOf(user, ware.id, spec.id))) throw new Refused('每个营期只能报名一次')
  // A free product can be claimed once. Otherwise each order would extend its time.
  if (!spec.price && holdingOf(user, ware.id)) throw new Refused('您已拥有该商品，无需再领取')
}

/**
 * Builds the lines from the user's own cart if cart ids were sent, otherwise from the single
 * product in the request. Repeated and empty ids are dropped, so "12,12,15," gives two lines and
 * nothing is charged twice.
 */
function linesOf(world: World, user: User, { cart_ids, ...single }: OrderRequest) {
  const entries = [...new Set(String(cart_ids || '').split(','))].filter(Boolean).map((id) => rowOf(user.has.cart, id))
  const asked = entries.map(({ product_id, spec_id, number }) => ({ product_id, attr_id: spec_id, number }))
  const lines = (asked.length ? asked : [single]).map((line) => lineOf(world, line))
  for (const line of lines) checkLine(world, user, line)
  return lines
}

/** The products, membership, coupon and sums of an order. */
function basketOf(world: World, user: User, request: OrderRequest) {
  const lines = linesOf(world, user, request)
  const offer = offerFor(world, user)
  const added = addedMembership(offer, request)
  const coupons = usableCoupons(user, lines)
  // A requested coupon that isn't usable is silently replaced by the first usable one, and without
  // a request that one applies too. The preview relies on this; for an order, `checkChoices`
  // compares the result with the request.
  const coupon = coupons.find(({ id }) => isSame(id, request.coupon_id)) ?? coupons.at(0)
  // Takes the membership that is being bought along with this order, so its terms can already
  // count here.
  const terms = memberTerms(world, user, added?.membership)
  const sums = priceOrder(lines, { ...added, ...terms, coupon: coupon?.coupon })
  return { lines, offer, membership: added?.membership, coupons, coupon, discount: terms.discount, sums }
}

/**
 * `sale_price` defaults to the unit price of the line. `previewGift` passes '0' instead to show
 * the product as free.
 */
const rowFor = (world: World, line: Line, sale_price = inYuan(line.each)): PreviewLine => {
  const { product_type, name, img, background_color, sub_title } = line.product
  return {
    ...{ product_type, name, img, background_color, sub_title },
    specs: [{ name: line.spec.name, sale_price, number: line.pieces }],
    gift: line.ware.gifts.map((id) => wareOf(world, id).product),
  }
}

/**
 * The sums arrive in fen and leave in yuan. `vipDiscount` isn't an amount of money, so it is
 * passed on unconverted.
 */
const amountsOf = (sums: OrderSums, vipDiscount: Loose = 10): OrderAmounts => ({
  price: inYuan(sums.price),
  shippingFee: inYuan(sums.shippingFee),
  vipAmount: inYuan(sums.vipAmount),
  savingAmount: inYuan(sums.savingAmount),
  activityAmount: inYuan(sums.activityAmount),
  vipDiscount,
  vipDiscountAmount: inYuan(sums.vipDiscountAmount),
  couponFee: inYuan(sums.couponFee),
  payAmount: inYuan(sums.payAmount),
})

export function previewOrder(world: World, user: User, request: OrderRequest): OrderPreview {
  const { lines, offer, coupons, coupon, discount, sums } = basketOf(world, user, request)
  // Kept in fen for `checkChoices`. Each preview overwrites it, so an order is compared with the
  // latest one.
  user.shownAmount = sums.payAmount
  return {
    info: lines.map((line) => rowFor(world, line)),
    priceData: amountsOf(sums, discount),
    user_coupon: coupons,
    coupon_id: coupon?.id ?? 0,
    vip_recommend: offer,
  }
}

/** The preview of a gift that the user is about to claim. */
export function previewGift(world: World, request: OrderRequest): OrderPreview {
  return { info: [rowFor(world, lineOf(world, request), '0')], priceData: amountsOf(priceOrder([])), coupon_id: 0 }
}

/**
 * Refuses the order if a chosen membership or coupon isn't valid any more, or if the price has risen. Nobody pays more
 * than the preview showed.
 */
function checkChoices({ has, shownAmount }: User, asked: OrderRequest, found: ReturnType<typeof basketOf>) {
  const { coupon, membership, sums } = found
  // Only a rise is refused: after a preview of 5000 fen, 5200 is refused and 4800 goes through.
  // Without a preview there is nothing to compare.
  if (shownAmount !== undefined && sums.payAmount > shownAmount) throw new Refused('订单金额已变化，请重新确认订单')
  if ((Number(asked.level_id) || Number(asked.card_id)) && !membership)
    throw new Refused('会员优惠已失效，请重新确认订单')
  if (!Number(asked.coupon_id) || isSame(asked.coupon_id, coupon?.id)) return
  // Reached only if the requested coupon isn't the one in the basket.
  const isOwn = has.coupons.some(({ id }) => isSame(id, asked.coupon_id))
  // If the preview offers no coupon, older versions of the app still send the chosen one. Accept that, without the coupon.
  if (!isOwn || coupon || shownAmount !== sums.payAmount) throw new Refused('优惠券不可用，请重新确认订单')
}

/**
 * Calculates the basket afresh instead of relying on the preview. The cart and the shown amount
 * change only after `openOrder` has returned, so a refusal leaves both as they were and the user
 * can try again.
 */
export function placeOrder(world: World, user: User, request: Parameters<OrderPaths['/order/create']>[0]) {
  const basket = basketOf(world, user, request)
  checkChoices(user, request, basket)
  const { lines, coupon, membership, sums } = basket
  const products = lines.map(({ product }) => product)
  const wanted = lines.map((line) => ({ ...line, num: line.pieces, sale_price: inYuan(line.each) }))
  const user_address = destinationFor(user, products, request.address_id)
  // Goods that come with a spec cost nothing extra and follow its quantity: 3 pieces bring 3 of
  // each, in the first spec of each.
  const bundled = lines.flatMap(({ spec, pieces: num }) =>
    goodsIn(world, spec).map(({ product, specs }) => ({ product, spec: specs[0], num, sale_price: 0 })),
  )
  const order = createOrder(world.newId(), user_address ? [...wanted, ...bundled] : wanted, { user_address, sums })
  // With an address the bundled goods are lines of the order. Without one they become gifts to
  // claim, so they are never granted both ways.
  const toClaim = user_address ? [] : bundled.map(({ product }) => product.id)
  order.gifts = giftsOf(world, [...lines.flatMap(({ ware }) => ware.gifts), ...toClaim])
  Object.assign(order, { coupon: coupon?.id, membership })

  const result = openOrder(world, user, order, request.pay_type)
  // The amount belongs to this order alone. If it stayed, a later order could be measured against
  // it.
  user.shownAmount = undefined
  user.has.cart = user.has.cart.filter(({ id }) => !isAmong(id, request.cart_ids))
  return result
}
