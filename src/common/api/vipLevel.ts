import { family, type Untyped } from './endpoint'
import type { Loose } from './records'

export interface MemberLevel {
  id: number
  name: string
  /** 1 reached by growth, 2 paid. */
  type: Loose
  growth_value: Loose
}

export interface VipLevelPaths {
  '/vipLevel/list': () => { list: MemberLevel[]; cards: { id: number; name: string }[] }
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
