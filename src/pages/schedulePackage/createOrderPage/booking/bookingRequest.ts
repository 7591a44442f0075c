import type { Loose, PayType } from '@/common/api/records'
import { CardType } from '@/common/api/ScheduleCard'
import {
  type BookingPreview,
  type BookingPrice,
  type BookingRequest,
  type SittingQuery,
  type UsableCard,
} from '@/common/api/ScheduleCourse'
import { twoDigits } from '@/common/utils/dates'
import { aboveZero, asNumber, isValue, unlessEmpty } from '@/common/utils/loose'
import { isPack, isPrivate } from '../../components/classes/classFacts'

/** How many seats one booking may take, from one on; nothing where none is left. */
export function seatCounts(preview: Pick<BookingPreview, 'class_type' | 'single_seat' | 'rest_number'>) {
  const most = isPrivate(preview)
    ? 1
    : asNumber(aboveZero(preview.single_seat) ? preview.single_seat : preview.rest_number)
  return Array.from({ length: most }, (_, place) => place + 1)
}

/** The classes and the day, below the name. */
export function summaryOf(preview: BookingPreview) {
  const hours = isPrivate(preview) ? '' : `${preview.start_time}-${preview.end_time}`
  return [
    `节数:共${isPack(preview) ? unlessEmpty(preview.ctable)?.class_time_count : 1}节课`,
    `时间:${preview.class_time_date} ${hours}`,
  ]
}

/** A private lesson's time. The evening's last ones end after 24 o'clock. */
export function lessonTime(start: string) {
  const [hours, minutes] = start.split(':')
  return `${start}~${twoDigits(Number(hours) + 2)}:${minutes}`
}

interface CardKind {
  sign: string
  /** Stands before what the card holds. */
  holds: string
  /** What it gives up for the seats. */
  gives: (price: BookingPrice, yuan: string) => string
}

const cardKinds: Record<number, CardKind> = {
  [CardType.term]: { sign: '期', holds: '有效期至', gives: (price, yuan) => `减${yuan} ${price.originAmount}` },
  [CardType.count]: { sign: '次', holds: '可用次数：', gives: (price) => `${price.cardCount}次` },
  [CardType.value]: { sign: '储', holds: '可用余额：', gives: (price, yuan) => `减${yuan} ${price.cardPrice}` },
}

export const cardKindOf = ({ card_type }: UsableCard) => cardKinds[Number(card_type)]

/** A term card lets its owner in, and nobody with him. */
export const admitsOne = ({ card_type }: UsableCard) => isValue(card_type, CardType.term)

export interface Choices {
  seats: number
  /** 0 for who pays with money. */
  cardId: number
  /** When a private lesson begins. */
  start?: string
  notes: string
  payType: PayType
  /** Who has led him here. */
  shareId: Loose
}

/** The order as it goes out. Only who books a private lesson says when it begins. */
export const requestFor = (
  { id, date, is_hole }: SittingQuery,
  preview: Pick<BookingPreview, 'class_type'>,
  { seats, cardId, start, notes, payType, shareId }: Choices,
): BookingRequest => ({
  id,
  date,
  number: seats,
  is_hole,
  card_id: cardId,
  pay_method: cardId ? 2 : 1,
  share_id: shareId,
  pay_type: payType,
  buyer_notes: notes,
  isgzh: 0,
  start_time: isPrivate(preview) ? start : '',
  paymethod: payType,
})
