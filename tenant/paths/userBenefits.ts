import type { UserPaths } from '../../src/common/api/user'
import { holdCoupon, incomeOf } from '../rules/benefits.ts'
import { asOfToday } from '../rules/coupons.ts'
import { now } from '../rules/dates.ts'
import { admit } from '../rules/joining.ts'
import { grant } from '../rules/ownership.ts'
import { isSame, pageOf, Refused, rowOf } from '../rules/rows.ts'
import { products } from '../seeds/products.ts'
import type { Handlers } from './handlers.ts'

/** Coupons, redeem codes, points, and what sharing brings in. */
export const userBenefits: Handlers<UserPaths> = {
  '/user/myCoupon': ({ status, ...page }, { me }) => {
    const rows = me()
      .has.coupons.map(asOfToday)
      .filter(({ tab_type }) => tab_type === status)
    return pageOf(rows, page)
  },
  '/user/receiveCoupon': ({ coupon_id }, { me, world }) => {
    const { coupons } = me().has
    const coupon = rowOf(world.coupons, coupon_id)
    if (coupons.some((held) => isSame(held.coupon_id, coupon_id))) throw new Refused('您已领取过该优惠券')
    coupons.unshift(holdCoupon(world.newId(), coupon))
  },
  '/user/markingCode': ({ code }, { me, world }) => {
    const given = world.redeemCodes.get(code)
    if (!given) throw new Refused('兑换码无效或已被使用')
    world.redeemCodes.delete(code)
    me().has.redeemed.unshift({ ...given, use_time: now() })
    if ('course' in given) for (const { product } of given.course) grant(world, me(), product.id)
    else admit(world, me(), given)
  },
  '/user/codeLog': ({ type, ...page }, { me }) => {
    const rows = me().has.redeemed.filter((row) => row.type === type)
    return pageOf(rows, page)
  },
  '/user/integralLog': ({ type, ...page }, { me }) => {
    const rows = me().has.points.filter((row) => row.type === type)
    return pageOf(rows, page)
  },

  '/user/sharerUserApply': (_, { me }) => {
    if (me().isSharer) throw new Refused('您已提交过申请')
    me().isSharer = true
  },
  '/user/myPromotion': ({ product_type }) => {
    const share_rate = 10
    return products
      .filter((product) => isSame(product.product_type, product_type) && +product.sale_price)
      .map((product) => ({
        ...product,
        share_rate,
        share_money: ((+product.sale_price * share_rate) / 100).toFixed(2),
      }))
  },
  '/user/incomeIndex': (_, { me }) => incomeOf(me()),
  '/user/incomeLog': (page, { me }) => pageOf(me().has.income, page),
  '/user/incomeWithdrawalLog': (page, { me }) => pageOf(me().has.withdrawals, page),
  '/user/incomeWithdrawal': ({ name, extra_info, amount }, { me, world }) => {
    const price = Number(amount)
    if (!(price > 0)) throw new Refused('请输入提现金额')
    if (price > Number(incomeOf(me()).amount)) throw new Refused('提现金额不能大于可提现金额')
    me().alipay = { real_name: name, alipay_no: extra_info }
    me().has.withdrawals.unshift({
      id: world.newId(),
      audit_status: 0,
      remark: '',
      create_time: now(),
      price: price.toFixed(2),
    })
  },
}
