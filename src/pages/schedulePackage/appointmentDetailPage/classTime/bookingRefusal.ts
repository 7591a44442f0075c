import type { ClassTimeDetail } from '@/common/api/ScheduleCourse'
import { asNumber, isOne } from '@/common/utils/loose'
import { isPack } from '../../components/classes/classFacts'

type BookingFields = Pick<ClassTimeDetail, 'class_type' | 'is_buy' | 'can_buy' | 'btn_status_str'>

/** Why a signed-in user can't book. Undefined for a visitor: they see the price, and sign in after a tap. */
export function refusalFor({ is_buy, can_buy, btn_status_str }: BookingFields, isLogin: boolean) {
  if (!isLogin) return undefined
  if (asNumber(is_buy)) return '已成功购买'
  return isOne(can_buy) ? undefined : btn_status_str || '暂不可约'
}

/** Whether a tap opens the order page. A visitor has to sign in first. */
export const canOpenOrder = (fields: BookingFields) => isPack(fields) || !isOne(fields.is_buy)
