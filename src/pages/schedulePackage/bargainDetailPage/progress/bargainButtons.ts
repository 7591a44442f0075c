import type { HaggleProgress } from '@/common/api/ScheduleHaggle'
import { ScheduleOrderStatus } from '@/common/api/statuses'
import { aboveZero, isOne, isValue } from '@/common/utils/loose'

export interface BargainButton {
  text: string
  /** What the button does. Without it, the button is disabled. */
  act?: 'pay' | 'invite' | 'cut' | 'start'
  /** A less important button, which doesn't cut the price. */
  isSecondary?: boolean
}

/** The buttons of a bargain, for its owner or for a friend. */
export function bargainButtons({
  is_my,
  is_haggle,
  haggle_rate,
  order,
}: Pick<HaggleProgress, 'is_my' | 'is_haggle' | 'haggle_rate' | 'order'>): BargainButton[] {
  if (!isOne(is_my)) {
    return [
      aboveZero(is_haggle) ? { text: '已砍过此商品' } : { text: '帮Ta砍一刀', act: 'cut' },
      { text: '我也要砍价拿', act: 'start', isSecondary: true },
    ]
  }
  if (isValue(order.status, ScheduleOrderStatus.paid)) return [{ text: '当前价购买' }, { text: '邀请帮砍' }]
  if (isValue(haggle_rate, 100)) return [{ text: '（已砍至最低）立即购买', act: 'pay' }]
  return [
    { text: '当前价购买', act: 'pay', isSecondary: true },
    { text: '邀请帮砍', act: 'invite' },
  ]
}
