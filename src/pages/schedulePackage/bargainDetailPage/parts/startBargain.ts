import type { Loose, PayType } from '@/common/api/records'
import { apiScheduleOrderCreateCardOrder, CardOrderType } from '@/common/api/ScheduleOrder'
import { storage } from '@/platform/storage'

/** Begins the user's own bargain over an offer, and answers the id of its order. */
export async function startBargain(activity_id: Loose, pay_type: PayType = 'ali') {
  const { order_id } = await apiScheduleOrderCreateCardOrder({
    order_type: CardOrderType.bargain,
    activity_id,
    card_item_id: 0,
    share_id: storage.get('share_id') ?? '',
    pay_type,
    isgzh: 0,
  })
  return order_id
}
