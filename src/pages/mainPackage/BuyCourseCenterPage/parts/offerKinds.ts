import type { Loose, Paging } from '@/common/api/records'
import { apiScheduleCardList, type ScheduleCardSummary } from '@/common/api/ScheduleCard'
import { apiScheduleHaggleList } from '@/common/api/ScheduleHaggle'
import { apiScheduleSellCardList } from '@/common/api/ScheduleSellCard'
import { openActivity, openBargain, openMemberCard } from '@/common/booking/openItem'
import { listOf } from '@/common/utils/loose'

interface Offer {
  id: number
  card?: ScheduleCardSummary
  /** What the row shows, if the offer isn't a card. */
  row?: { kind: string; picture: string; name: string; tags: string[]; price: Loose }
}

interface OfferKind {
  name: string
  /** `shop_id` is the campus. Only cards belong to one. */
  load: (sent: Paging & { key_word: string }, shop_id?: Loose) => Promise<Offer[]>
  open: (id: number) => unknown
}

/** The kinds of offers, one for each tab. */
export const offerKinds: OfferKind[] = [
  {
    name: '会员',
    load: async (sent, shop_id) =>
      listOf(await apiScheduleCardList({ ...sent, shop_id })).map((card) => ({ id: card.id, card })),
    open: openMemberCard,
  },
  {
    name: '活动',
    load: async (sent) =>
      listOf(await apiScheduleSellCardList(sent)).map(({ id, poster_img: picture, name, tags, min_price: price }) => ({
        id,
        row: { kind: '限时', picture, name, tags, price },
      })),
    open: openActivity,
  },
  {
    name: '砍价',
    load: async (sent) =>
      listOf(await apiScheduleHaggleList(sent)).map(({ id, poster_img: picture, name, tags, floor_price: price }) => ({
        id,
        row: { kind: '砍价', picture, name, tags, price },
      })),
    open: openBargain,
  },
]
