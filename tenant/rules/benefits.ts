import type { OrderOffer, OrderRequest } from '../../src/common/api/order'
import type { CouponSummary, Loose } from '../../src/common/api/records'
import type { CouponTab, IncomeEntry, IncomeSummary, UserLevel } from '../../src/common/api/user'
import type { Level } from '../state/membership.ts'
import type { CouponInHand, User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { isSame, rowOf } from './rows.ts'

const couponStates = { wait: '去使用', use: '已使用', expire: '已过期' }

export const marked = (tab_type: CouponTab) => ({ tab_type, status_str: couponStates[tab_type] })

/** A coupon in its holder's wallet, where it has an id of its own. */
export function holdCoupon(ownId: number, coupon: CouponSummary, tab_type: CouponTab = 'wait'): CouponInHand {
  const { id, name, discount_type, discount_amount, min_pay_amount, consume_desc, valid_end_time, products } = coupon
  return {
    id: ownId,
    coupon_id: Number(id),
    coupon_name: name,
    discount_type,
    discount_amount,
    min_pay_amount,
    rang_name: consume_desc,
    products,
    valid_end_time,
    ...marked(tab_type),
  }
}

export function incomeOf({ has, alipay }: User): IncomeSummary {
  const sum = (amounts: Loose[]) => amounts.reduce<number>((total, amount) => total + Number(amount), 0)
  const earned = (rows: IncomeEntry[]) => sum(rows.map(({ amount }) => amount))
  const drawn = (...states: number[]) =>
    sum(has.withdrawals.filter(({ audit_status }) => states.includes(Number(audit_status))).map(({ price }) => price))
  const settled = has.income.filter(({ status }) => status === 1)
  return {
    amount: (earned(settled) - drawn(0, 1, 3, 4)).toFixed(2),
    total_amount: earned(has.income).toFixed(2),
    get_amount: drawn(3).toFixed(2),
    frozen_amount: drawn(0, 1, 4).toFixed(2),
    alipay,
  }
}

export const isPaidMember = ({ record }: User) => Number(record.level?.level_type) === 2

/** A member level as its holder's record shows it. */
export function levelOf(levels: readonly Level[], id: Loose, group_exp = 0): UserLevel {
  const { name, type } = rowOf(levels, id)
  const next = levels.find(({ growth_value }) => Number(growth_value) > group_exp)
  const next_growth_value = Number(next?.growth_value ?? group_exp)
  const process = Math.round((group_exp / next_growth_value) * 100) || 0
  return { id, level: `V${id}`, level_name: name, level_type: type, status: 1, group_exp, next_growth_value, process }
}

/** Makes him a member of this level, unless he has bought a higher one. */
export function join({ levels }: World, user: User, id: number) {
  const { level } = user.record
  if (!isPaidMember(user) || Number(level?.id) < id) user.record.level = levelOf(levels, id, level?.group_exp)
}

export const boughtLevelOf = ({ levels }: World, user?: User) =>
  user && isPaidMember(user) ? rowOf(levels, user.record.level?.id) : undefined

/** What is offered beside a price: the savings card, or else the level that he has bought or could buy first. */
export function offerFor(world: World, user?: User): OrderOffer {
  const { settings, levels, savingsCards } = world
  if (isSame(settings.member_savings_top, 2))
    return { ...savingsCards[0], open: !!user?.has.savingsCards.includes(savingsCards[0].id) }
  const held = boughtLevelOf(world, user)
  const { id, name, discount, price = 0 } = held ?? levels.find((level) => level.price)!
  return {
    id,
    name,
    discount,
    user_info: { open: Number(!!held) },
    checked: { price, valid_date: 365, valid_date_str: '年' },
  }
}

/** What of it is bought along with an order, and what that costs. */
export function takenAlong(offer: OrderOffer, { level_id, card_id }: OrderRequest) {
  const { id, discount, user_info, checked, open, price, renewal_price } = offer
  if (checked && !user_info?.open && isSame(level_id, id)) {
    const membership = { level_id: Number(id), days: Number(checked.valid_date) }
    return { membership, discount, level: checked.price }
  }
  if (!checked && isSame(card_id, id))
    return { membership: { card_id: Number(id) }, discount: undefined, card: open ? renewal_price : price }
}
