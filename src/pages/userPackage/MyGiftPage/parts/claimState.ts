import type { GiftRecord } from '@/common/api/user'
import { isOne } from '@/common/utils/loose'

/** Says whether the user has claimed a gift, or still can. */
export function claimState({ is_receive, can_receive }: Pick<GiftRecord, 'is_receive' | 'can_receive'>) {
  if (isOne(is_receive)) return '已领取'
  return isOne(can_receive) ? '未领取' : '超时未领取'
}
