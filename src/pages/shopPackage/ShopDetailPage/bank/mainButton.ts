import type { ProductDetail } from '@/common/api/productDetail'
import { noIosPay } from '@/common/purchase/openOrderPage'
import { listOf } from '@/common/utils/loose'

interface Device {
  isIos: boolean
  isIosPay: boolean
}

/** It holds for every bank, a free one too. */
export const isRefusedOnIos = ({ isIos, isIosPay }: Device) => isIos && !isIosPay

/** What the bar's button says, and what it leads to. To buy, a visitor is sent to sign in first. */
export function mainButton(
  { power, specs }: Pick<ProductDetail, 'power' | 'specs'>,
  isLogin: boolean,
  device: Device,
): { text: string; to?: 'buy' | 'study' } {
  if (isLogin && Number(power)) return { text: '去学习', to: 'study' }
  if (isLogin && isRefusedOnIos(device)) return { text: noIosPay }
  if (isLogin && !listOf(specs).length) return { text: '暂不可购买' }
  return { text: '立即抢购', to: 'buy' }
}
