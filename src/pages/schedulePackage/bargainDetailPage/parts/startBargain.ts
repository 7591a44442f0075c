import type { Loose, PayType } from '@/common/api/records'
import { CardOrderType } from '@/common/api/ScheduleOrder'
import { orderCards } from '../../components/offers/orderCards'

/** Starts the user's own bargain for an offer. Returns the id of its order. */
export async function startBargain(activity_id: Loose, payType: PayType = 'ali') {
  const wanted = { order_type: CardOrderType.bargain, activity_id, card_item_id: 0 }
  return (await orderCards(wanted, payType)).order_id
}
