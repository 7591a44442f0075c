/*
 * Tests coupons from the moment a user gets them to their use at the checkout. A user may receive
 * them for free, buy them in an order of their own, or hold them from the start. The tests compare
 * three views: the tabs of the user's coupons, the coupons that a preview offers, and the orders
 * that bought them. Bought copies exist only after receivePayment, so the order of the calls
 * matters.
 */
import { expect, it } from 'vitest'
import type { OrderPreview } from '../../src/common/api/order'
import type { CouponTab, HeldCoupon } from '../../src/common/api/user'
import { findByMobile } from '../rules/accounts.ts'
import { receivePayment } from '../rules/cashier.ts'
import { day } from '../rules/dates.ts'
import { newcomer, owner, visitor, world } from './testWorld.ts'

/**
 * The limit is high so that a tab comes back in one page.
 */
const tab = (status: CouponTab): Promise<HeldCoupon[]> => owner('/user/myCoupon', { status, limit: 100 })
const namesIn = async (status: CouponTab) => (await tab(status)).map(({ coupon_name }) => coupon_name)
/**
 * Gives the record in the world itself and not an answer to a request, so a test can change the
 * last day and see the effect in the next request.
 */
const heldNamed = (name: string) =>
  findByMobile(world, '13800000001')!.has.coupons.find(({ coupon_name }) => coupon_name === name)!

/** The coupons that the owner can use for a class. Its price reaches every minimum amount but one. */
async function usable() {
  const { user_coupon }: OrderPreview = await owner('/order/sure', { product_id: 401, attr_id: 4011, number: 1 })
  return user_coupon!.map(({ coupon }) => coupon.name)
}

it('a coupon expires after its last day, and never if it has none', async () => {
  const endless = heldNamed('老学员回馈券')
  // '0' stands for no last day, and such a coupon stays usable.
  expect(endless.valid_end_time).toBe('0')
  expect(await usable()).toEqual(['100元报班抵扣券', '老学员回馈券', '备考满减券'])

  // A last day of today still counts, one of yesterday doesn't. So the first coupon stays usable
  // and the second moves from the waiting tab to the expired one.
  endless.valid_end_time = day()
  heldNamed('备考满减券').valid_end_time = day(-1)
  expect(await usable()).toEqual(['100元报班抵扣券', '老学员回馈券'])
  expect(await namesIn('wait')).not.toContain('备考满减券')
  expect(await tab('expire')).toContainEqual(
    expect.objectContaining({ coupon_name: '备考满减券', tab_type: 'expire', status_str: '已过期' }),
  )
})

it('bought coupons link to their order, which only the buyer can open', async () => {
  // A bought coupon has coupon_id 0 and is known by its order_id instead.
  const bought = [...(await tab('wait')), ...(await tab('expire'))].filter(({ coupon_id }) => !coupon_id)
  const orders = await Promise.all(bought.map(({ order_id }) => owner('/productCoupon/orderDetail', { id: order_id })))
  expect(orders.map(({ status }) => status)).toEqual([1, 1, 3])
  // Promise.all keeps the order of its input, so the order at each place belongs to the coupon at
  // the same place.
  for (const [place, { detail }] of orders.entries())
    expect(detail.map(({ name }: { name: string }) => name)).toContain(bought[place].coupon_name)
  await expect(newcomer('/productCoupon/orderDetail', { id: orders[0].id })).rejects.toThrow('记录不存在')
})

it.each([
  ['in the coupon centre', 6, 2],
  ['only by its link', 61, 2],
])('a coupon that is offered %s gives all its copies, once', async (_, coupon_id, copies) => {
  // The poster path takes the id as text, while receiving takes a number.
  const poster = (user = newcomer) => user('/coupon/poster', { coupon_id: String(coupon_id) })
  expect(await poster(visitor)).toMatchObject({ is_receive: 0, user_receive_number: copies })
  // The user asks for 99 and still gets only the 2 copies on offer, as the last check shows.
  await newcomer('/user/receiveCoupon', { coupon_id, number: 99 })
  await expect(newcomer('/user/receiveCoupon', { coupon_id, number: copies })).rejects.toThrow('已领取过')
  expect(await poster()).toMatchObject({ is_receive: 1 })
  const held: (HeldCoupon & { id: number })[] = await newcomer('/user/myCoupon', { status: 'wait' })
  // Copies of one coupon need ids of their own, or using one would also affect the other. The set
  // would shrink if two shared an id.
  expect(new Set(held.map(({ id }) => id)).size).toBe(copies)
})

it('a sold coupon gives its copies after the payment, costs members less, and works at the checkout', async () => {
  // This id is text, while the free coupon below sends a number. The path accepts both.
  const sale = { coupon_id: '1410', pay_type: 'wx', paymethod: 'wx', isgzh: 0 }
  for (const [user, due] of [
    [newcomer, '15.00'],
    [owner, '13.50'],
  ] as const) {
    const { order_id, payment, pay_status } = await user('/productCoupon/couponCreateOrder', sale)
    // Filtered by the order, since the owner already holds other coupons.
    const copies = async () =>
      ((await user('/user/myCoupon', { status: 'wait', limit: 100 })) as HeldCoupon[]).filter(
        (held) => held.order_id === order_id,
      )
    // The payment text can be read as a query string, and its amount is what the user has to pay:
    // 15.00, or 13.50 for the owner, which is 10% less. No copy exists yet.
    expect([pay_status, new URLSearchParams(payment).get('amount'), await copies()]).toEqual(['paying', due, []])
    // The payment arrives twice and is accepted both times, but the order still gives three copies
    // and not six.
    for (let time = 0; time < 2; time++) expect(receivePayment(world, payment)).toBe(true)
    expect(await copies()).toMatchObject(Array(3).fill({ coupon_id: 0, valid_end_time: day(180) }))
    expect(await user('/productCoupon/orderDetail', { id: order_id })).toMatchObject({ status: 1, pay_price: due })
  }

  const bank = { product_id: 501, attr_id: 5011, number: 1 }
  const { user_coupon }: OrderPreview = await newcomer('/order/sure', bank)
  expect(user_coupon).toHaveLength(3)
  // The checkout wants the id of the held copy, not the coupon_id, which is 0 for bought copies.
  const order = { ...bank, coupon_id: user_coupon![0].id, address_id: 0, pay_type: 'wx' }
  expect(await newcomer('/order/sure', order)).toMatchObject({ priceData: { couponFee: '50.00' } })
})

it('a user gets a free coupon at once, but only one time', async () => {
  const sale = { coupon_id: 1403, pay_type: 'wx', paymethod: 'wx', isgzh: 0 }
  // Nothing has to be paid, so the two copies arrive with the order itself and receivePayment
  // isn't needed.
  expect(await newcomer('/productCoupon/couponCreateOrder', sale)).toMatchObject({ pay_status: 'done' })
  await expect(newcomer('/productCoupon/couponCreateOrder', sale)).rejects.toThrow('限领一次')
  expect(await newcomer('/user/myCoupon', { status: 'wait' })).toHaveLength(2)
})

// Each row expects just the first three ids, because the page holds three. The last keyword starts
// with a space, which the search has to ignore.
it.each([
  [{ keyword: '', sortType: 'sort', pricesort: 'desc' }, [1401, 1402, 1403]],
  [{ keyword: '', sortType: 'create_time', pricesort: 'desc' }, [1412, 1411, 1410]],
  [{ keyword: '', sortType: 'real_sales', pricesort: 'asc' }, [1407, 1404, 1411]],
  [{ keyword: '', sortType: 'price', pricesort: 'desc' }, [1407, 1404, 1409]],
  [{ keyword: ' 题库券', sortType: 'price', pricesort: 'asc' }, [1410]],
])('lists the coupons for sale by %o', async (query, ids) => {
  const rows: { id: number }[] = await newcomer('/productCoupon/list', { ...query, page: 1, limit: 3 })
  expect(rows.map(({ id }) => id)).toEqual(ids)
})
