import type { ProductDetail } from '@/common/api/productDetail'
import type { Loose } from '@/common/api/records'
import { aboveZero, isOne, isValue, unlessEmpty } from '@/common/utils/loose'

export type MemberTerms = Pick<ProductDetail, 'is_member_discount' | 'vip_recommend'>

/**
 * The texts of the membership banner beside the price, or undefined if there is none. The tenant promotes either its member
 * levels (`promoted` is 1) or its savings cards (2).
 */
export function memberOffer({ is_member_discount, vip_recommend }: MemberTerms, promoted?: Loose) {
  const offer = unlessEmpty(vip_recommend)
  if (!offer) return undefined
  const { id: level_id, name } = offer

  if (isValue(promoted, 2)) {
    const holds = !!Number(offer.open)
    const line = holds ? '立享省钱优惠' : '开通省钱卡尊享省钱福利特权'
    return { isCard: true, name, line, button: holds ? '立即续费' : '立即开通', params: { level_id, type: 2 } }
  }

  if (!isOne(promoted) || !isOne(is_member_discount)) return undefined
  const open = offer.user_info?.open
  // 10折 is the full price.
  const hasDiscount = aboveZero(offer.discount) && Number(offer.discount) < 10
  const benefit = hasDiscount ? `立享${Number(offer.discount)}折优惠` : '尊享多种福利特权'
  return {
    isCard: false,
    name,
    line: isOne(open) ? benefit : '开通会员尊享多种福利特权',
    button: isValue(open, 0) ? '立即开通' : '立即续费',
    params: { level_id, valid_date: offer.checked?.valid_date, type: 1 },
  }
}
