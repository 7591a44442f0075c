import type { PayType } from '@/common/api/records'
import { apiScheduleOrderCreateCardOrder } from '@/common/api/ScheduleOrder'
import { storage } from '@/platform/storage'

type CardOrderRequest = Parameters<typeof apiScheduleOrderCreateCardOrder>[0]

/** What is ordered: a card, a group of several, or a bargain over them. */
export type WantedCards = Pick<CardOrderRequest, 'order_type' | 'activity_id' | 'card_item_id'>

/** Makes an order of cards, and tells the tenant who has shared the offer. */
export const orderCards = (wanted: WantedCards, pay_type: PayType) =>
  apiScheduleOrderCreateCardOrder({ ...wanted, share_id: storage.get('share_id') ?? '', pay_type, isgzh: 0 })
