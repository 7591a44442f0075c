/*
 * Tests the way from a preview to an order, its payment and what the buyer gets, as requests by
 * two users against one in-memory world. A preview sets the price and the coupon, an order
 * reserves what it needs, and a payment then reaches the world through receivePayment with the
 * text that the order answered. Later tests expect the starting values again, such as a balance of
 * 86.50 after a test that spent 44.91, so they rely on a renewed world. Gifts, exchanges for
 * points and the address book are tested here too, because they end in orders or feed them.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import type { OrderPreview } from '../../src/common/api/order'
import type { GiftRecord, HeldCoupon, Order } from '../../src/common/api/user'
import { receivePayment } from '../rules/cashier.ts'
import { newcomer, owner, world } from './testWorld.ts'

type Person = typeof owner

const book = { type: 'normal', product_id: 102, attr_id: 1021, number: 2 }
const course = { type: 'normal', product_id: 309, attr_id: 3091, number: 1 }
/**
 * The ids of the chosen cart entries travel as one string, joined by commas.
 */
const cart = { type: 'cart', cart_ids: '4001,4003' }

const preview = (user: Person, wanted: object): Promise<OrderPreview> => user('/order/sure', wanted)
/**
 * pay_type comes last in the spread, so the argument wins over a pay_type in wanted. With the
 * default 'wx' an order that costs something stays unpaid until receivePayment gets its payment
 * text.
 */
const order = (user: Person, wanted: object, pay_type = 'wx') => user('/order/create', { ...wanted, pay_type })
const orders = (user: Person): Promise<Order[]> => user('/user/orderList', { status: 'all', limit: 100 })
/**
 * The balance is text with two decimals, such as '86.50', so the tests compare strings and not
 * numbers.
 */
const balance = async (user: Person) => (await user('/wallet/myWallet')).user_money
/** Whether the user still has the coupon that the order of the cart uses. */
const isCouponLeft = async () =>
  ((await owner('/user/myCoupon', { status: 'wait' })) as HeldCoupon[]).some((held) => held.coupon_id === 2)
const points = async (user: Person) => (await user('/user/personalTalentData')).base.integral

const address = { name: '陈默', phone: '13800000002', region: '云南省-昆明市-五华区', address: '学府路1号' }
/**
 * The newcomer's own address, created anew before each test. The owner uses 6001 and 6002, which
 * the newcomer must not be able to use.
 */
let address_id: number
beforeEach(async () => {
  address_id = (await newcomer('/address/editAddress', { ...address, default: 1 })).id
})

describe('an order', () => {
  it('empties the cart, and reserves stock and coupon until it is cancelled', async () => {
    const { priceData, coupon_id } = await preview(owner, cart)
    // The order passes on the coupon that the preview has picked, since the cart itself names
    // none.
    const { order_id } = await order(owner, { ...cart, coupon_id, address_id: 6001 })

    const [latest] = await orders(owner)
    expect(latest).toMatchObject({ id: order_id, status: 0, pay_price: priceData.payAmount })
    expect(latest.user_address).toMatchObject({ region: '云南省-昆明市-五华区' })
    expect(await owner('/cart/list')).toHaveLength(4)
    // Each of the two entries takes one piece: 150 becomes 149 and 260 becomes 259. This happens
    // at the order, before any payment.
    expect([world.stock.get(1021), world.stock.get(1011)]).toEqual([149, 259])
    expect(await isCouponLeft()).toBe(false)

    await owner('/user/cancelOrder', { order_id })
    expect([world.stock.get(1021), world.stock.get(1011)]).toEqual([150, 260])
    expect(await isCouponLeft()).toBe(true)
    // A second cancellation must fail, or the same pieces would go back into the stock twice.
    await expect(owner('/user/cancelOrder', { order_id })).rejects.toThrow('状态已变化')
  })

  it('of a course opens it at once when the balance pays', async () => {
    const earned = await points(owner)
    // The balance falls from 86.50 by 44.91 to 41.59 within this call, so no receivePayment
    // follows.
    const { order_id, pay_status } = await order(owner, course, 'yue')
    expect(pay_status).toBe('done')
    // 49.90 less 10% for members
    expect(await balance(owner)).toBe('41.59')
    // The points rise by 49 although only 44.91 was paid, so they don't follow the price after the
    // discount.
    expect(await points(owner)).toBe(earned + 49)
    expect(await owner('/user/orderDetail', { id: order_id })).toMatchObject({ status: 4, pay_price: '44.91' })
  })

  // The cart, stock and coupon would all change in a successful order, so each is checked to have
  // kept its starting value.
  it('changes nothing when the balance is too low', async () => {
    await expect(order(owner, { ...cart, address_id: 6001 }, 'yue')).rejects.toThrow('余额不足')
    expect(await balance(owner)).toBe('86.50')
    expect(await owner('/cart/list')).toHaveLength(6)
    expect(world.stock.get(1021)).toBe(150)
    expect(await isCouponLeft()).toBe(true)
    // The newest order comes first. This shows that nothing was stored only as long as new orders
    // get ids of 20,000 or more.
    expect((await orders(owner))[0].id).toBeLessThan(20_000)
  })

  // Each row changes one thing that makes the order fail. The ids of the address, coupon and cart
  // entries in it belong to the owner, while the newcomer sends the order.
  it.each([
    [
      'more pieces than the stock has',
      { ...book, attr_id: 1033, product_id: 103, number: 4 },
      '库存不足，最多可购买3件',
    ],
    ["another user's address", { ...book, address_id: 6001 }, '收货地址不存在'],
    ['goods but no address', { ...book, address_id: 0 }, '请选择收货地址'],
    ["another user's coupon", { ...book, coupon_id: 4102 }, '优惠券不可用'],
    ["another user's cart", cart, '记录不存在'],
    ['a level that is not on offer', { ...course, level_id: 5 }, '会员优惠已失效'],
    ['a period that is over', { product_id: 902, attr_id: 9021, number: 1 }, '不在报名时间'],
  ])('with %s is refused', async (_, wanted, message) => {
    // wanted is spread after the valid address, so that a row can replace it, as address_id: 0
    // does. Rows without an address_id keep the valid one and fail for their own reason.
    await expect(order(newcomer, { address_id, ...wanted })).rejects.toThrow(message)
    // The newcomer starts without orders, so an empty list proves that the refusal left none
    // behind.
    expect(await orders(newcomer)).toEqual([])
  })

  it('follows its preview, even if that has left out the chosen coupon', async () => {
    // The order of the three calls matters. The same request is refused before the preview and
    // accepted after it, because the preview has answered coupon_id 0 and the order then goes by
    // that answer.
    const wanted = { ...course, coupon_id: 4101 }
    await expect(order(owner, wanted)).rejects.toThrow('优惠券不可用')
    expect((await preview(owner, wanted)).coupon_id).toBe(0)
    await order(owner, wanted)
  })
})

describe('a payment', () => {
  it('gives everything once, even if it comes late or twice', async () => {
    // The newcomer needs a coupon before the preview, which applies it by itself: wanted has no
    // coupon_id, yet the fee is 20.00.
    await newcomer('/user/receiveCoupon', { coupon_id: 1, number: 1 })
    const wanted = { ...book, address_id, level_id: 4, valid_date: 365 }
    const { vip_recommend, priceData } = await preview(newcomer, wanted)
    expect(vip_recommend).toMatchObject({ id: 4, user_info: { open: 0 }, checked: { price: 99, valid_date: 365 } })
    // Two books at 45 and the level, less the coupon.
    expect(priceData).toMatchObject({ vipAmount: '99.00', couponFee: '20.00', payAmount: '177.00' })

    const { order_id, payment } = await order(newcomer, wanted)
    // Asking to pay again gives a second payment text for the same order, so two valid texts are
    // now in use. This path calls the id orderid, without an underscore.
    const again = await newcomer('/order/payAgainOrder', { orderid: order_id, pay_type: 'ali' })
    expect(again).toMatchObject({ order_id, pay_status: 'paying' })
    // The newer text arrives first and the older one after it. Both must be accepted, but the
    // second may not add anything to what the first one gave.
    for (const text of [again.payment, payment]) expect(receivePayment(world, text)).toBe(true)

    expect(await orders(newcomer)).toMatchObject([{ status: 1, gifts: [{ id: 108 }, { id: 107 }] }])
    expect(await newcomer('/user/myGift')).toHaveLength(2)
    // 90 is the price of the two books, 2 x 45. The 99 for the level adds no points, and a payment
    // counted twice would show here as 180.
    expect(await points(newcomer)).toBe(90)
    expect((await newcomer('/user/personalTalentData')).level).toMatchObject({ level_name: '黄金会员' })
    await expect(newcomer('/order/payAgainOrder', { orderid: order_id, pay_type: 'wx' })).rejects.toThrow('已支付')
  })

  // Each row has a way to end an order before its first payment text arrives. The functions take
  // the id because the order is only created inside the test.
  it.each([
    ['paid from the balance', (orderid: number) => owner('/order/payAgainOrder', { orderid, pay_type: 'yue' })],
    ['cancelled', (order_id: number) => owner('/user/cancelOrder', { order_id })],
  ])('is refused for an order that has already been %s', async (_, end) => {
    const { order_id, payment } = await order(owner, course)
    await end(order_id)
    // Read after end, because paying from the balance earns points itself. Only a change caused by
    // the late payment would fail the test.
    const earned = await points(owner)
    expect(receivePayment(world, payment)).toBe(false)
    expect(await points(owner)).toBe(earned)
  })

  // The order uses the default 'wx', but there is nothing to pay, so it is done without
  // receivePayment.
  it('of 0 yuan is done at once, with any payment method', async () => {
    expect(await order(newcomer, { product_id: 504, attr_id: 5041, number: 1 })).toMatchObject({ pay_status: 'done' })
    expect(await newcomer('/user/myProduct', { type: 5 })).toMatchObject([{ product_id: 504 }])
  })
})

it('turns a gift into an order, once', async () => {
  const goods = { id: 8004, address_id: 6002 }
  // The refusal must not use up the gift, because the next call receives the same one.
  await expect(owner('/user/receiveGift', { ...goods, address_id: 0 })).rejects.toThrow('请选择收货地址')
  await owner('/user/receiveGift', goods)
  await expect(owner('/user/receiveGift', goods)).rejects.toThrow('已领取')
  // This gift needs no address, as it turns into a course and not into a parcel.
  await owner('/user/receiveGift', { id: 8003, address_id: 0 })
  await expect(owner('/user/receiveGift', { id: 8001, address_id: 6002 })).rejects.toThrow('已超过领取时间')

  // The newest order comes first, so the lesson, received last, stands before the parcel.
  const [lesson, parcel] = await orders(owner)
  expect(lesson).toMatchObject({ status: 4, pay_price: '0.00', detail: [{ product: { id: 314 } }] })
  expect(parcel).toMatchObject({ status: 1, pay_price: '0.00', user_address: { name: '李建国' } })
  expect(((await owner('/user/myGift')) as GiftRecord[]).filter(({ can_receive }) => can_receive)).toEqual([])
})

describe('points', () => {
  // An address is sent with every exchange, though only some items are goods, so a missing address
  // can't be the reason for a refusal.
  const exchange = (id: number, number = 1) => owner('/IntegralProduct/exchange', { id, number, address_id: 6001 })

  // A row holds the item, its price in points, a function that looks up what was bought, and the
  // expected match. The lookup is a function because it may only run after the exchange.
  it.each([
    [
      9,
      200,
      async () => (await orders(owner))[0],
      { status: 1, pay_price: '0.00', detail: [{ product: { id: 104 } }] },
    ],
    [4, 200, async () => (await owner('/user/myCoupon', { status: 'wait' }))[0], { coupon_name: '新学员立减券' }],
    [12, 1000, async () => (await owner('/user/myProduct', { type: 3 }))[0], { product_id: 309 }],
    [15, 1000, async () => (await owner('/user/personalTalentData')).level, { level_name: '钻石会员' }],
  ])('buy item %i for %i', async (id, price, find, found) => {
    // Points and stock are read before the exchange, so that the test checks the differences and
    // doesn't depend on the starting numbers.
    const [before, { stock_num }] = [await points(owner), await owner('/IntegralProduct/detail', { id })]
    await exchange(id)
    expect(await find()).toMatchObject(found)
    expect(await points(owner)).toBe(before - price)
    expect(await owner('/IntegralProduct/detail', { id })).toMatchObject({ stock_num: stock_num - 1 })
  })

  it.each([
    ['sold out', 14, 1, '库存不足'],
    ['too expensive', 16, 1, '积分不足'],
    ['above its limit', 9, 3, '每人限兑2件'],
  ])('do not buy what is %s', async (_, id, number, message) => {
    const before = await points(owner)
    await expect(exchange(id, number)).rejects.toThrow(message)
    expect(await points(owner)).toBe(before)
  })

  // Two pieces reach the limit exactly and are allowed. One more is refused although 1 alone is
  // below the limit of 2.
  it('count earlier exchanges towards the limit', async () => {
    await exchange(9, 2)
    await expect(exchange(9)).rejects.toThrow('每人限兑2件')
  })
})

describe('addresses', () => {
  // In each pair the second number is 1 for the default address and 2 for any other. The newest
  // address comes first.
  const list = async () =>
    ((await newcomer('/address/list')) as { id: number; default: number }[]).map((each) => [each.id, each.default])

  it('have one default at a time, and belong to one user only', async () => {
    const { id } = await newcomer('/address/editAddress', { ...address, name: '陈静', default: 2 })
    expect(await list()).toEqual([
      [id, 2],
      [address_id, 1],
    ])
    // Only the id and the flag are sent. Making this address the default must also set the earlier
    // default to 2.
    await newcomer('/address/editAddress', { id, default: 1 })
    expect(await list()).toEqual([
      [id, 1],
      [address_id, 2],
    ])
    await newcomer('/address/deleteAddress', { id })
    // Deleting the default doesn't promote the address that is left: it keeps its 2.
    expect(await list()).toEqual([[address_id, 2]])
    // The owner gets the same message as for a missing record, so the answer doesn't tell that the
    // address exists.
    for (const path of ['idAddress', 'editAddress', 'deleteAddress'])
      await expect(owner(`/address/${path}`, { id: address_id, default: 1 })).rejects.toThrow('记录不存在')
  })

  // The values cover a name of spaces only, a phone number with ten digits instead of eleven, an
  // empty text and a field that isn't set.
  it.each([
    ['name', ' ', '姓名'],
    ['phone', '1380000000', '手机号'],
    ['region', '', '地区'],
    ['address', undefined, '详细地址'],
  ])('need a %s', async (field, value, message) => {
    await expect(newcomer('/address/editAddress', { ...address, [field]: value })).rejects.toThrow(message)
  })
})
