import type { UserInfo, UserLevel } from '@/common/api/user'
import { aboveZero, isValue, unlessEmpty } from '@/common/utils/loose'
import { maskPhone } from '@/common/utils/texts'

/** The user's level, if it is of this type: 1 is reached by growth, 2 is bought. */
function heldLevel({ level }: UserInfo, type: 1 | 2) {
  const held = unlessEmpty(level)
  return aboveZero(held?.id) && isValue(held?.level_type, type) ? held : undefined
}

/** The line under the user's name: the progress to the next level, or else the phone number. */
export function lineUnderName(user: UserInfo): { growth?: UserLevel; phone?: string } {
  const growth = heldLevel(user, 1)
  if (growth) return { growth }
  const { mobile } = user
  return mobile ? { phone: maskPhone(mobile) } : {}
}

const frames: Record<string, string> = { 1: 'icon_level_header', 2: 'icon_level_header2' }

/** The frame around the avatar, if the user has bought a level: gold, or silver if they must renew it. */
export const avatarFrame = (user: UserInfo) => frames[heldLevel(user, 2)?.status ?? '']

const offers: Record<string, string> = { 1: '丨已享会员', 2: '丨续费会员享' }

/** The text of the member banner. */
export function memberOffer(held: UserInfo['level']) {
  const level = unlessEmpty(held)
  if (!level || !aboveZero(level.id)) return { title: '会员中心', words: '丨开通会员立享专项特权 >' }
  const offer = offers[level.status]
  return { title: level.level_name, words: offer ? `${offer}${level.level}专项特权 >` : '' }
}
