/*
 * Creates the wallet's top-up packages: what each costs, and which points and coupons come with
 * it. Three coupons are made on each call and granted in different numbers across the rows, which
 * are then turned into full packages with ids by position.
 */
import type { GrantedCoupon, Loose } from '../../src/common/api/records'
import type { RechargePackage } from '../../src/common/api/wallet'
import { couponOf, grantedCoupon } from './benefits.ts'

const rules = '储值金额实时到账，可用于购买本店的全部商品。\n储值金额不可提现，也不可转赠他人。'
const withCoupons = `${rules}\n赠送的优惠券在“我的优惠券”里查看，请在有效期内使用。`

/** The packages for topping up the wallet. */
export function createRechargePackages() {
  const forAll = couponOf([21, '储值专享满减券', 10, 99, 30])
  const noThreshold = couponOf([22, '储值专享立减券', 5, 0, 30])
  const forStudy = couponOf([23, '储值专享备考券', 30, 199, 60, [101, 301, 402, 501, 901]])
  // Prices may be numbers or strings, as '300' shows. `Number(price)` later gives both the same
  // form in the product id.
  const rows: [price: Loose, gift_integral: number, coupons: GrantedCoupon[], is_default?: number][] = [
    [50, 50, []],
    [100, 100, [grantedCoupon(2, forAll)]],
    ['300', 400, [grantedCoupon(3, forAll), grantedCoupon(2, forStudy)], 1],
    [500, 800, [grantedCoupon(5, noThreshold), grantedCoupon(5, forAll), grantedCoupon(3, forStudy)]],
    [1000, 2000, [grantedCoupon(10, noThreshold), grantedCoupon(10, forAll), grantedCoupon(8, forStudy)]],
  ]
  // `coupon_num` counts single coupons, not kinds: grants with `num` 3 and 2 give 5. Packages
  // without coupons get the shorter notice.
  return rows.map(([price, gift_integral, coupons, is_default = 0], index): RechargePackage => ({
    id: index + 1,
    price,
    ios_product_id: `pellora.wallet.${Number(price)}`,
    is_default,
    coupons,
    coupon_num: coupons.reduce((sum, { num }) => sum + Number(num), 0),
    gift_integral,
    use_notice: coupons.length ? withCoupons : rules,
  }))
}
