import type { ProductDetail } from '@/common/api/productDetail'
import { noIosPay } from '@/common/purchase/openOrderPage'
import { listOf } from '@/common/utils/loose'

interface Device {
  isIos: boolean
  isIosPay: boolean
}

/** Whether the user can't buy a bank on this device, not even a free one. */
export const isRefusedOnIos = ({ isIos, isIosPay }: Device) => isIos && !isIosPay

/** The text of the main button, and what a tap starts. If the user isn't signed in, `buy` opens the sign-in page first. */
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
