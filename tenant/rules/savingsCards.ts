/** Savings cards offer new coupons every week. The user claims each of them separately. */
import type { CouponSummary, Loose } from '../../src/common/api/records'
import type { SavingsCard as CardRecord, VipLevelPaths, WeeklyCoupon } from '../../src/common/api/vipLevel'
import type { CardTerm, SavingsCard } from '../state/membership.ts'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { holdCoupon } from './benefits.ts'
import { asOfToday } from './coupons.ts'
import { day, dayAfter, daysSince } from './dates.ts'
import { secondsUntil } from './orders.ts'
import { savingOf, toFen, toYuan, type CouponValue } from './pricing.ts'
import { Refused, rowOf } from './rows.ts'

const lastDayOf = ({ total_week }: SavingsCard, { first_day }: CardTerm) => dayAfter(first_day, total_week * 7 - 1)

/** The user's terms of a card that haven't ended. After an early renewal, one of them hasn't begun yet. */
const termsOf = (card: SavingsCard, user?: User) =>
  user?.has.cardTerms.filter((term) => term.card === card.id && lastDayOf(card, term) >= day()) ?? []

const presentTerm = (card: SavingsCard, user?: User) => termsOf(card, user).find(({ first_day }) => first_day <= day())

export const holdsCard = (card: SavingsCard, user?: User) => !!presentTerm(card, user)

const endOf = (card: SavingsCard, user?: User) =>
  termsOf(card, user)
    .map((term) => lastDayOf(card, term))
    .sort()
    .at(-1)

/** Counted from 1. */
const presentWeek = (term?: CardTerm) => (term ? Math.floor(daysSince(term.first_day) / 7) + 1 : 1)

const couponsOf = ({ coupons }: SavingsCard, week: number) => coupons[(week - 1) % coupons.length]

/** The current state of a coupon that the user has claimed. */
function afterClaim({ has }: User, id: number) {
  const { tab_type, status_str, valid_end_time } = asOfToday(rowOf(has.coupons, id))
  const end_time = tab_type === 'wait' ? secondsUntil(Date.parse(`${valid_end_time}T23:59:59`)) : 0
  return { is_revice: true, end_time, coupon_status_str: status_str }
}

const notClaimed = { is_revice: false, end_time: 0, coupon_status_str: '' }

/** The coupons of one week of a card, and whether the user has claimed them. */
export function weekOf(card: SavingsCard, user: User | undefined, week_num: Loose): WeeklyCoupon[] {
  const week = Number(week_num)
  if (!Number.isInteger(week) || week < 1 || week > card.total_week) throw new Refused('该省钱卡没有这一周')
  const claims = presentTerm(card, user)?.claims.filter((claim) => claim.week === week) ?? []
  return couponsOf(card, week).map((coupon, index) => {
    const { range_type, discount_type, discount_amount, min_pay_amount, valid_duration } = coupon
    const claim = claims.find(({ key }) => key === index)
    const state = user && claim ? afterClaim(user, claim.coupon) : notClaimed
    return { range_type, discount_type, discount_amount, min_pay_amount, valid_duration, ...state }
  })
}

/** How much these coupons save at least, in yuan. */
const leastSaving = (coupons: (CouponValue & Pick<CouponSummary, 'min_pay_amount'>)[]) =>
  toYuan(coupons.reduce((total, coupon) => total + savingOf(coupon, toFen(coupon.min_pay_amount)), 0))

/** How much the user has saved with the coupons of this card. */
function savedWith(card: SavingsCard, { has }: User) {
  const claimed = has.cardTerms.filter((term) => term.card === card.id).flatMap(({ claims }) => claims)
  const used = has.coupons.filter(
    ({ id, tab_type }) => tab_type === 'use' && claimed.some(({ coupon }) => coupon === id),
  )
  return leastSaving(used)
}

/** A card as the user sees it when it is offered. */
export function cardFor(user: User | undefined, card: SavingsCard): CardRecord {
  const { id, name, price, renewal_price, total_week } = card
  const term = presentTerm(card, user)
  const weeks = Array.from({ length: total_week }, (_, index) => couponsOf(card, index + 1))
  return {
    ...{ id, name, price, renewal_price, total_week },
    open: !!term,
    end_time: endOf(card, user) ?? '',
    save_money: user && term ? savedWith(card, user) : leastSaving(weeks.flat()),
    week_save_money: Math.max(...weeks.map(leastSaving)),
    now_week: presentWeek(term),
    remaining_day: term ? 7 - (daysSince(term.first_day) % 7) : 7,
    coupons: weekOf(card, user, 1),
  }
}

/** Gives the user a card from today on. If they already have it, the new term begins when the current one ends. */
export function openCard({ savingsCards }: World, user: User, id: number) {
  const end = endOf(rowOf(savingsCards, id), user)
  user.has.cardTerms.push({ card: id, first_day: end ? dayAfter(end, 1) : day(), claims: [] })
}

type Claim = Parameters<VipLevelPaths['/VipLevel/reciveSavingCoupon']>[0]

/** Adds one of this week's coupons to the user's wallet. */
export function claimWeeklyCoupon(world: World, user: User, { card_id, week_num, key }: Claim) {
  const card = rowOf(world.savingsCards, card_id)
  const [week, place] = [Number(week_num), Number(key)]
  const term = presentTerm(card, user)
  if (!term) throw new Refused('请先开通省钱卡')
  if (week !== presentWeek(term)) throw new Refused('只能领取本周的优惠券')
  const coupon = couponsOf(card, week)[place]
  if (!coupon) throw new Refused('优惠券不存在')
  if (term.claims.some((claim) => claim.week === week && claim.key === place)) throw new Refused('您已领取过该优惠券')

  const held = holdCoupon(world.newId(), { ...coupon, valid_end_time: day(coupon.valid_duration - 1) })
  user.has.coupons.unshift(held)
  term.claims.push({ week, key: place, coupon: held.id })
}
