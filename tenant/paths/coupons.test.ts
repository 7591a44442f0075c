import { expect, it } from 'vitest'
import type { OrderPreview } from '../../src/common/api/order'
import type { CouponTab, HeldCoupon } from '../../src/common/api/user'
import { findByMobile } from '../rules/accounts.ts'
import { day } from '../rules/dates.ts'
import { newcomer, owner, world } from './testWorld.ts'

const tab = (status: CouponTab): Promise<HeldCoupon[]> => owner('/user/myCoupon', { status, limit: 100 })
const namesIn = async (status: CouponTab) => (await tab(status)).map(({ coupon_name }) => coupon_name)
const heldNamed = (name: string) =>
  findByMobile(world, '13800000001')!.has.coupons.find(({ coupon_name }) => coupon_name === name)!

/** With a class, whose price reaches every threshold but one. */
async function usable() {
  const { user_coupon }: OrderPreview = await owner('/order/sure', { product_id: 401, attr_id: 4011, number: 1 })
  return user_coupon!.map(({ coupon }) => coupon.name)
}

it('a coupon moves to the expired ones when its last day has passed; without an end it stays', async () => {
  const endless = heldNamed('老学员回馈券')
  expect(endless.valid_end_time).toBe('0')
  expect(await usable()).toEqual(['100元报班抵扣券', '老学员回馈券', '备考满减券'])

  endless.valid_end_time = day()
  heldNamed('备考满减券').valid_end_time = day(-1)
  expect(await usable()).toEqual(['100元报班抵扣券', '老学员回馈券'])
  expect(await namesIn('wait')).not.toContain('备考满减券')
  expect(await tab('expire')).toContainEqual(
    expect.objectContaining({ coupon_name: '备考满减券', tab_type: 'expire', status_str: '已过期' }),
  )
})

it('bought coupons lead to their order, which its buyer alone sees', async () => {
  const bought = [...(await tab('wait')), ...(await tab('expire'))].filter(({ coupon_id }) => !coupon_id)
  const orders = await Promise.all(bought.map(({ order_id }) => owner('/productCoupon/orderDetail', { id: order_id })))
  expect(orders.map(({ status }) => status)).toEqual([1, 1, 3])
  for (const [place, { detail }] of orders.entries())
    expect(detail.map(({ name }: { name: string }) => name)).toContain(bought[place].coupon_name)
  await expect(newcomer('/productCoupon/orderDetail', { id: orders[0].id })).rejects.toThrow('记录不存在')
})
