import type { ProductDetail } from '@/common/api/productDetail'
import { cannotPayOnIos, noIosPay } from '@/common/purchase/openOrderPage'
import { listOf } from '@/common/utils/loose'

interface Device {
  isIos: boolean
  isIosPay: boolean
}

/** The text of the main button, and what a tap starts. If the user isn't signed in, `buy` opens the sign-in page first. */
export function mainButton(
  { power, specs }: Pick<ProductDetail, 'power' | 'specs'>,
  isLogin: boolean,
  device: Device,
): { text: string; to?: 'buy' | 'study' } {
  if (isLogin && Number(power)) return { text: '去学习', to: 'study' }
  if (isLogin && cannotPayOnIos(device)) return { text: noIosPay }
  if (isLogin && !listOf(specs).length) return { text: '暂不可购买' }
  return { text: '立即抢购', to: 'buy' }
}
