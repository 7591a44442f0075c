import type { Loose, PayType } from '@/common/api/records'
import { CardType } from '@/common/api/ScheduleCard'
import {
  type BookingPreview,
  type BookingPrice,
  type BookingRequest,
  type BookingTarget,
  type UsableCard,
} from '@/common/api/ScheduleCourse'
import { twoDigits } from '@/common/utils/dates'
import { aboveZero, asNumber, isValue, unlessEmpty } from '@/common/utils/loose'
import { isPack, isPrivate } from '../../components/classes/classFacts'

/** The numbers of seats that the learner can choose. */
export function seatCounts(preview: Pick<BookingPreview, 'class_type' | 'single_seat' | 'rest_number'>) {
  // This is intended: the learner can choose `single_seat` seats even if fewer are free.
  const most = isPrivate(preview)
    ? 1
    : asNumber(aboveZero(preview.single_seat) ? preview.single_seat : preview.rest_number)
  return Array.from({ length: most }, (_, index) => index + 1)
}

/** The lines below the name: the number of classes, and the time. */
export function summaryOf(preview: BookingPreview) {
  const hours = isPrivate(preview) ? '' : `${preview.start_time}-${preview.end_time}`
  return [
    `节数:共${isPack(preview) ? unlessEmpty(preview.ctable)?.class_time_count : 1}节课`,
    `时间:${preview.class_time_date} ${hours}`,
  ]
}

/** The time of a private lesson. This is intended: the end is always two hours after the start, even if that gives 25:00. */
export function lessonTime(start: string) {
  const [hours, minutes] = start.split(':')
  return `${start}~${twoDigits(Number(hours) + 2)}:${minutes}`
}

interface CardKind {
  sign: string
  /** The label for the card's last day, or for the remaining classes or money. */
  balanceLabel: string
  /** What the seats cost with this card. */
  costs: (price: BookingPrice, yuan: string) => string
}

const cardKinds: Record<number, CardKind> = {
  [CardType.term]: { sign: '期', balanceLabel: '有效期至', costs: (price, yuan) => `减${yuan} ${price.originAmount}` },
  [CardType.count]: { sign: '次', balanceLabel: '可用次数：', costs: (price) => `${price.cardCount}次` },
  [CardType.value]: { sign: '储', balanceLabel: '可用余额：', costs: (price, yuan) => `减${yuan} ${price.cardPrice}` },
}

export const cardKindOf = ({ card_type }: UsableCard) => cardKinds[Number(card_type)]

/** With a term card, the learner can book only one seat. */
export const allowsOneSeat = ({ card_type }: UsableCard) => isValue(card_type, CardType.term)

export interface Choices {
  seats: number
  /** 0 if the learner pays with money. */
  cardId: number
  /** When a private lesson starts. */
  start?: string
  notes: string
  payType: PayType
  /** The id of the person who has shared the page with the learner. */
  shareId: Loose
}

/** The fields that the server expects for an order. Only a private lesson has a `start_time`. */
export const requestFor = (
  { id, date, is_hole }: BookingTarget,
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
