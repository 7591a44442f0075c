import type { MemberLevel } from '@/common/api/vipLevel'
import type { Loose } from '@/common/api/records'
import { asNumber, isOne } from '@/common/utils/loose'

/** The user's progress towards a level that they reach with growth points. */
export function growthTo({ growth_value, user_info }: MemberLevel, user_exp?: Loose) {
  const [has, needs] = [asNumber(user_exp), asNumber(growth_value)]
  const isReached = has >= needs || isOne(user_info?.open)
  return {
    percent: isReached ? 100 : Number(((has / needs) * 100).toFixed(2)),
    words: isReached ? `${has}/${needs}成长值` : `还需${Math.trunc(needs - has)}成长值解锁`,
    score: `${Math.min(has, needs)}/${needs}`,
    toReach: !isReached,
  }
}
