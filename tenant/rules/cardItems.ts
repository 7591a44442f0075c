/** Cards that pay for the school's classes: what they cost and contain, and where and when they are valid. */
import type { Loose } from '../../src/common/api/records'
import type {
  CardScope,
  ScheduleCardDetail,
  ScheduleCardItem,
  ScheduleCardSummary,
} from '../../src/common/api/ScheduleCard'
import type { ClassTime, School } from '../state/school.ts'
import type { CardItem, CardKind, CardLimits, SchoolCard } from '../state/schoolCards.ts'
import type { World } from '../state/world.ts'
import { datesOf } from './classTimes.ts'
import { weekdayOf } from './dates.ts'
import { inYuan, toFen } from './pricing.ts'
import { isNamed, rowOf } from './rows.ts'

/** The part of the school that these functions need. The seeds call some of them before the rest of the school exists. */
export interface CardShelf {
  school: Pick<School, 'cards'>
}

/** An item and the card that it belongs to. */
export function itemOf({ school }: CardShelf, id: Loose) {
  const item = rowOf(
    school.cards.flatMap(({ items }) => items),
    id,
  )
  return { item, card: school.cards.find(({ items }) => items.includes(item))! }
}

/** What the items cost when they are bought one by one. */
export const listPriceOf = (shelf: CardShelf, items: number[]) =>
  inYuan(items.reduce((sum, id) => sum + toFen(itemOf(shelf, id).item.sale_price), 0))

const kindNames = { 1: '期限卡', 2: '次数卡', 3: '储值卡' }

/** An amount with the unit of its kind of card: days, classes or yuan. */
export const unitsOf = (kind: CardKind, amount: number) =>
  kind === 3 ? `${inYuan(toFen(amount))}元` : `${amount}${kind === 1 ? '天' : '次'}`

/** An item without the limits of its card. */
export function itemRecordOf({ card_type }: SchoolCard, item: CardItem): ScheduleCardDetail['card_items'][number] {
  const { id, name, sale_price, days, units, activate_method, allow_gift, desc1, desc2 } = item
  const unit_str = unitsOf(card_type, card_type === 1 ? days : units)
  const card_type_name = kindNames[card_type]
  return { id, name, card_type, card_type_name, unit_str, sale_price, activate_method, allow_gift, desc1, desc2 }
}

function scopeOf({ school }: World, { campuses, courses, teachers, weekdays, times }: CardLimits): CardScope {
  return {
    shops: (campuses ?? []).map((id) => rowOf(school.campuses, id).name),
    limit_course_names: (courses ?? []).map((id) => rowOf(school.courses, id).name),
    teacher_name: (teachers ?? []).map((id) => rowOf(school.teachers, id).nickname),
    limit_weeks: (weekdays ?? []).map((weekday) => `周${'日一二三四五六'[weekday]}`).join('、'),
    limit_times: times ?? [],
  }
}

/** An item with its card, as offers and orders show it. */
export function cardItemOf(world: World, id: Loose): ScheduleCardItem {
  const { item, card } = itemOf(world, id)
  return { ...itemRecordOf(card, item), card: { cover: card.cover, ...scopeOf(world, card.limits) } }
}

/** A card as the lists show it. */
export function cardRowOf({ id, cover, name, card_type, tag, sale_number, items }: SchoolCard): ScheduleCardSummary {
  const prices = items.map(({ sale_price }) => toFen(sale_price))
  const min_price = inYuan(Math.min(...prices))
  return { id, cover, name, card_type_name: kindNames[card_type], tag, sale_number, min_price }
}

export function cardDetailOf(world: World, id?: Loose): ScheduleCardDetail {
  const card = rowOf(world.school.cards, id)
  return {
    ...cardRowOf(card),
    ...scopeOf(world, card.limits),
    intro: card.intro,
    card_items: card.items.map((item) => itemRecordOf(card, item)),
    buy_agreement: world.school.cardAgreement,
  }
}

/** The cards on sale at a campus. A campus without classes sells none. */
export function cardsAt({ school }: World, shop?: Loose, keyword?: string) {
  const campus = Number(shop)
  if (campus && !school.classTimes.some(({ campuses }) => campuses.includes(campus))) return []
  const isGoodAt = ({ limits: { campuses } }: SchoolCard) => !campus || !campuses || campuses.includes(campus)
  return school.cards.filter((card) => !card.isUnlisted && isNamed(card.name, keyword) && isGoodAt(card))
}

const allows = <Value>(limit: Value[] | undefined, wanted: Value[]) =>
  !limit || wanted.every((each) => limit.includes(each))

/** Whether a card is valid for a class on this date, or for all classes of a pack. */
export function covers(
  { campuses, courses, teachers, weekdays, times }: CardLimits,
  classTime: ClassTime,
  date: string,
) {
  const dates = classTime.series ? datesOf(classTime.series) : [date]
  const isWithin = (time: string) => {
    const [from, to] = time.split('-')
    return from <= classTime.start && classTime.end <= to
  }
  return (
    allows(campuses, classTime.campuses) &&
    allows(courses, [classTime.course]) &&
    allows(teachers, classTime.teachers.slice(0, 1)) &&
    allows(weekdays, dates.map(weekdayOf)) &&
    (!times || times.some(isWithin))
  )
}
