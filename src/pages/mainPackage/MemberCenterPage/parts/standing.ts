import type { UserInfo, UserLevel } from '@/common/api/user'
import { aboveZero, isValue, unlessEmpty } from '@/common/utils/loose'
import { maskPhone } from '@/common/utils/texts'

/** The user's level, if it is one of those that are reached by growth (1), or of those that are paid (2). */
function heldLevel({ level }: UserInfo, type: 1 | 2) {
  const held = unlessEmpty(level)
  return aboveZero(held?.id) && isValue(held?.level_type, type) ? held : undefined
}

/** The line under the user's name: how far he is to the next level, or else his phone number. */
export function lineUnderName(user: UserInfo): { growth?: UserLevel; phone?: string } {
  const growth = heldLevel(user, 1)
  if (growth) return { growth }
  const { mobile } = user
  return mobile ? { phone: maskPhone(mobile) } : {}
}

const frames: Record<string, string> = { 1: 'icon_level_header', 2: 'icon_level_header2' }

/** The picture around the avatar of who has bought a level: gold, or silver once it is to be renewed. */
export const avatarFrame = (user: UserInfo) => frames[heldLevel(user, 2)?.status ?? '']

const offers: Record<string, string> = { 1: '丨已享会员', 2: '丨续费会员享' }

/** What the member banner says. */
export function memberOffer(held: UserInfo['level']) {
  const level = unlessEmpty(held)
  if (!level || !aboveZero(level.id)) return { title: '会员中心', words: '丨开通会员立享专项特权 >' }
  const offer = offers[level.status]
  return { title: level.level_name, words: offer ? `${offer}${level.level}专项特权 >` : '' }
}
