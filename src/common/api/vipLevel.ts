import { family, type Untyped } from './endpoint'

export interface VipLevelPaths {
  '/vipLevel/list': Untyped
  '/vipLevel/detail': Untyped
  '/vipLevel/createOrder': Untyped
  '/VipLevel/changeWeek': Untyped
  '/VipLevel/reciveSavingCoupon': Untyped
  '/VipLevel/createSavingCardOrder': Untyped
}

const endpoint = family<VipLevelPaths>()

export const apiVipLevelList = endpoint('/vipLevel/list', { login: false, delay: 2000 })
export const apiVipLevelDetail = endpoint('/vipLevel/detail', { delay: 2000 })
export const apiVipLevelCreateOrder = endpoint('/vipLevel/createOrder', { delay: 2000 })
export const apiVipLevelChangeWeek = endpoint('/VipLevel/changeWeek', { login: false })
export const apiVipLevelReciveSavingCoupon = endpoint('/VipLevel/reciveSavingCoupon')
export const apiVipLevelCreateSavingCardOrder = endpoint('/VipLevel/createSavingCardOrder')
