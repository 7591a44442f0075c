import type { UserInfo, UserLevel } from '@/common/api/user'
import { aboveZero, isValue } from '@/common/utils/loose'
import { maskPhone } from '@/common/utils/texts'

const holds = (level: UserLevel | undefined, type: 1 | 2) => aboveZero(level?.id) && isValue(level?.level_type, type)

/** The line under the user's name: how far he is to the next level, or else his phone number. */
export function lineUnderName({ level, mobile }: UserInfo): { growth?: UserLevel; phone?: string } {
  if (level && holds(level, 1)) return { growth: level }
  return mobile ? { phone: maskPhone(mobile) } : {}
}

const frames: Record<string, string> = { 1: 'icon_level_header', 2: 'icon_level_header2' }

/** The picture around the avatar of who has bought a level: gold, or silver once it is to be renewed. */
export const avatarFrame = ({ level }: UserInfo) => (level && holds(level, 2) ? frames[level.status] : undefined)

const offers: Record<string, string> = { 1: '丨已享会员', 2: '丨续费会员享' }

/** What the member banner says. */
export function memberOffer(level?: UserLevel) {
  if (!level || !aboveZero(level.id)) return { title: '会员中心', words: '丨开通会员立享专项特权 >' }
  const offer = offers[level.status]
  return { title: level.level_name, words: offer ? `${offer}${level.level}专项特权 >` : '' }
}
