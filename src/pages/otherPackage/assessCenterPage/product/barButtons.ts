import { AssessPayMode } from '@/common/api/AssessAnalysis'
import type { ProductDetail } from '@/common/api/productDetail'
import { aboveZero, asNumber, isValue, listOf } from '@/common/utils/loose'

export interface AssessButton {
  text: string
  to: 'signIn' | 'buy' | 'reports' | 'start'
}

interface Visit {
  isShop: boolean
  isCollege: boolean
  isLogin: boolean
}

/** The buttons of the bar, from left to right. If the tenant has neither a shop nor a college, there are none, and no bar. */
export function barButtons(
  { power, specs, assess_info }: Pick<ProductDetail, 'power' | 'specs' | 'assess_info'>,
  { isShop, isCollege, isLogin }: Visit,
): AssessButton[] {
  if (!isShop && !isCollege) return []
  if (!isLogin) return [{ text: isShop ? '立即抢购' : '去学习', to: 'signIn' }]
  if (isShop && isValue(assess_info?.pay_mode, AssessPayMode.before) && !asNumber(power)) {
    return [{ text: aboveZero(listOf(specs)[0]?.sale_price) ? '立即抢购' : '免费领取', to: 'buy' }]
  }
  const start: AssessButton = { text: '开始测评', to: 'start' }
  return asNumber(assess_info?.answer_count) ? [{ text: '查看报告', to: 'reports' }, start] : [start]
}
