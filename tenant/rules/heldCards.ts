/** The cards that a user has, and how they pay for classes. */
import type { Loose } from '../../src/common/api/records'
import type { BookingPrice, UsableCard } from '../../src/common/api/ScheduleCourse'
import type { ScheduleUserCardRecord } from '../../src/common/api/ScheduleUserCard'
import type { ClassTime } from '../state/school.ts'
import type { HeldCard } from '../state/schoolCards.ts'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { type CardShelf, covers, itemOf, itemRecordOf, unitsOf } from './cardItems.ts'
import { day, dayAfter, now } from './dates.ts'
import { toFen, toYuan } from './pricing.ts'
import { isSame, Refused } from './rows.ts'

/** A card that was just bought. */
export function newCard(shelf: CardShelf, id: number, itemId: number, create_time = now()): HeldCard {
  const { item, card } = itemOf(shelf, itemId)
  const until = item.activate_method === 1 ? '' : dayAfter(create_time.slice(0, 10), item.days)
  return { id, item: item.id, card_type: card.card_type, left: item.units, until, create_time }
}

/** What is left of a card: its last day, its classes or its money. */
function restOf(world: World, { item, card_type, left, until }: HeldCard) {
  if (card_type !== 1) return unitsOf(card_type, left)
  return until || `首次使用后${itemOf(world, item).item.days}天`
}

/** The last day of a card. An unused card would begin today. */
const lastDayOf = (world: World, { item, until }: HeldCard) => until || day(itemOf(world, item).item.days)

const isGoodFor = (world: World, held: HeldCard, classTime: ClassTime, date: string) =>
  covers(itemOf(world, held.item).card.limits, classTime, date) && lastDayOf(world, held) >= date

/** The user's cards that are valid for a class on this date. */
export const cardsFor = (world: World, user: User, classTime: ClassTime, date: string): UsableCard[] =>
  user.has.schoolCards
    .filter((held) => (held.card_type === 1 || held.left > 0) && isGoodFor(world, held, classTime, date))
    .map((held) => {
      const { id, card_type } = held
      // Send the name of the item, not of the kind: a user with several cards of one kind has to tell them apart.
      const card_type_name = itemOf(world, held.item).item.name
      return { id, card_type, card_type_name, unit_str: restOf(world, held) }
    })

function take(held: HeldCard, { cardCount, cardPrice }: BookingPrice) {
  const amount = { 1: 0, 2: cardCount, 3: cardPrice }[held.card_type]
  const left = toYuan(toFen(held.left) - toFen(amount))
  if (left < 0) throw new Refused(held.card_type === 2 ? '会员卡剩余次数不足' : '会员卡余额不足')
  held.left = left
}

const heldOf = ({ has }: User, id: Loose) => {
  const held = has.schoolCards.find((each) => isSame(each.id, id))
  if (!held) throw new Refused('会员卡不存在，请重新选择支付方式')
  return held
}

/**
 * Pays for some seats with a card, which loses uses or money. Refuses cards that belong to another user or don't cover
 * the class. `price` is for all seats together. Returns the card's name.
 */
export function payByCard(
  world: World,
  user: User,
  cardId: Loose,
  classTime: ClassTime,
  date: string,
  seats: number,
  price: BookingPrice,
) {
  const held = heldOf(user, cardId)
  if (!isGoodFor(world, held, classTime, date)) throw new Refused('该会员卡不适用于本节课，请重新选择支付方式')
  if (held.card_type === 1 && seats > 1) throw new Refused('期限卡支付每节课仅可预约1人')
  take(held, price)
  held.until = lastDayOf(world, held)
  return itemOf(world, held.item).item.name
}

/** The user's cards of one kind, latest first. Kind -1 stands for all. */
export const cardPackOf = (world: World, { has }: User, kind: Loose): ScheduleUserCardRecord[] =>
  has.schoolCards
    .filter(({ card_type }) => Number(kind) < 0 || isSame(card_type, kind))
    .sort((a, b) => b.create_time.localeCompare(a.create_time))
    .map((held) => {
      const { item, card } = itemOf(world, held.item)
      const { name, sale_price, unit_str, ...rules } = itemRecordOf(card, item)
      return {
        ...rules,
        id: held.id,
        item_name: name,
        price: sale_price,
        unit_str: held.card_type === 1 ? unit_str : restOf(world, held),
        end_time: held.card_type === 1 ? restOf(world, held) : held.until,
        card: { cover: card.cover },
      }
    })
