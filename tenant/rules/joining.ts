/** How users get member levels and savings cards: on their own, together with an order, or with a redeem code. */
import type { OrderOffer, OrderRequest } from '../../src/common/api/order'
import type { VipLevelPaths } from '../../src/common/api/vipLevel'
import type { ShopOrder } from '../state/order.ts'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { giveCoupons } from './benefits.ts'
import { sell } from './cashier.ts'
import { toClaim } from './gifts.ts'
import { isPaid, isPaidMember, join, levelFor, levelOf } from './membership.ts'
import { bookPoints } from './points.ts'
import { isSame, Refused, rowOf } from './rows.ts'
import { holdsCard, openCard } from './savingsCards.ts'

type Membership = NonNullable<ShopOrder['membership']>

/** Gives what was paid for: a savings card, or a level with its points, coupons and gifts. Each purchase brings them again. */
export function admit(world: World, user: User, bought: Membership) {
  if ('card_id' in bought) return openCard(world, user, bought.card_id)
  const { id, name, integral, coupons, products } = rowOf(world.levels, bought.level_id)
  join(user, id, bought.days)
  if (Number(integral)) bookPoints(user, 'add', Number(integral), '会员赠送', `开通${name}`)
  giveCoupons(world, user, coupons)
  user.has.gifts.unshift(
    ...products.map(({ product_id }) => toClaim(world, { gift_id: world.newId(), id: product_id })),
  )
}

type LevelWish = Parameters<VipLevelPaths['/vipLevel/createOrder']>[0]

/** The price comes from the plan, not from the request. Levels that users reach by growth have no plans to buy. */
export function sellLevel(world: World, user: User, { vip_id, valid_date, pay_type }: LevelWish) {
  const { id, name, pay_rules } = rowOf(world.levels, vip_id)
  const plan = pay_rules.find((each) => isSame(each.valid_date, valid_date))
  if (!plan) throw new Refused('该会员套餐已调整，请重新选择')
  return sell(world, user, pay_type, {
    subject: `${name}${plan.valid_date_str}`,
    price: plan.price,
    grant: () => admit(world, user, { level_id: id, days: Number(plan.valid_date) }),
  })
}

type CardWish = Parameters<VipLevelPaths['/VipLevel/createSavingCardOrder']>[0]

export function sellCard(world: World, user: User, { card_id, pay_type }: CardWish) {
  const card = rowOf(world.savingsCards, card_id)
  return sell(world, user, pay_type, {
    subject: card.name,
    price: holdsCard(card, user) ? card.renewal_price : card.price,
    grant: () => admit(world, user, { card_id: card.id }),
  })
}

/**
 * The membership that the app offers beside a price. The tenant chooses the savings card or a level. The level is the
 * one that the user has bought, or else the first one for sale.
 */
export function offerFor(world: World, user?: User): OrderOffer {
  const { settings, levels, savingsCards } = world
  if (isSame(settings.member_savings_top, 2)) {
    const [card] = savingsCards
    const { id, name, price, renewal_price } = card
    return { id, name, price, renewal_price, open: holdsCard(card, user) }
  }
  const level = isPaidMember(user) ? levelOf(world, user)! : levels.find(isPaid)!
  const { id, name, discount, user_info, pay_rules } = levelFor(user, level)
  const { price, valid_date, valid_date_str } =
    pay_rules.find(({ isrecommend }) => isSame(isrecommend, 1)) ?? pay_rules[0]
  return { id, name, discount, user_info, checked: { price, valid_date, valid_date_str } }
}

/** The part of the offer that the user buys together with an order, and its price. Undefined if they don't. */
export function addedMembership(offer: OrderOffer, { level_id, card_id }: OrderRequest) {
  const { id, user_info, checked, open, price, renewal_price } = offer
  if (checked && !Number(user_info?.open) && isSame(level_id, id)) {
    const membership: Membership = { level_id: Number(id), days: Number(checked.valid_date) }
    return { membership, level: checked.price }
  }
  if (!checked && isSame(card_id, id)) {
    const membership: Membership = { card_id: Number(id) }
    return { membership, card: open ? renewal_price : price }
  }
}

/** The member discount and free shipping for an order: those of the level bought with it, or else of the buyer's own. */
export function memberTerms(world: World, user: User, added?: Membership) {
  const level = added && 'level_id' in added ? rowOf(world.levels, added.level_id) : levelOf(world, user)
  return { discount: Number(level?.discount) || undefined, shipsFree: isSame(level?.is_free_shipping, 1) }
}
