import type { PayType } from '@/common/api/records'
import { apiScheduleOrderCreateCardOrder } from '@/common/api/ScheduleOrder'
import { storage } from '@/platform/storage'

type CardOrderRequest = Parameters<typeof apiScheduleOrderCreateCardOrder>[0]

/** What the user orders: a card, a group of cards, or a bargain for cards. */
export type WantedCards = Pick<CardOrderRequest, 'order_type' | 'activity_id' | 'card_item_id'>

/** Creates an order for cards. `share_id` says who has shared the offer. */
export const orderCards = (wanted: WantedCards, pay_type: PayType) =>
  apiScheduleOrderCreateCardOrder({ ...wanted, share_id: storage.get('share_id') ?? '', pay_type, isgzh: 0 })
