/** Gift packages. The buyer of a book gets one for the number of the order, and can share its coupons with friends. */
import type { PackageCouponRule, PackageQrcodePaths, SharedCouponPackage } from '../../src/common/api/PackageQrcode'
import type { Loose } from '../../src/common/api/records'
import type { FriendsGift, GiftRule, ReceivedGift } from '../state/coupons.ts'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { giveCoupons } from './benefits.ts'
import { join } from './membership.ts'
import { grant } from './ownership.ts'
import { bookPoints } from './points.ts'
import { isSame, Refused, rowOf } from './rows.ts'

type Sent<Path extends keyof PackageQrcodePaths> = Parameters<PackageQrcodePaths[Path]>[0]

const ruleOf = ({ giftPackages }: World, id: Loose) =>
  rowOf(
    giftPackages.flatMap(({ rules }) => rules),
    id,
  )

const received = ({ name, id: rule_id }: GiftRule, order_id: number) => ({ name, rule_id, order_id })

/** Exchanges an order number for a gift package, once. The amount of the order decides what the package contains. */
export function exchangeOrder(world: World, user: User, { packge_id, order_code }: Sent<'/PackageQrcode/exchange'>) {
  const { id: package_id, rules } = rowOf(world.giftPackages, packge_id)
  const amount = world.outsideOrders.get(order_code)
  if (amount === undefined) throw new Refused('订单号有误，或已经领取过礼包')
  const rule = rules.filter(({ min_price }) => amount >= Number(min_price)).at(-1)
  if (!rule) throw new Refused(`该订单金额为${amount}元，需达到${rules[0].min_price}元才能领取`)

  world.outsideOrders.delete(order_code)
  const { name, coupons, gift_integral, level, product } = rule
  giveCoupons(world, user, coupons)
  if (Number(gift_integral)) bookPoints(user, 'add', Number(gift_integral), '礼包赠送', name)
  if (level) join(user, level.id, level.days)
  for (const { product_id } of product) grant(world, user, Number(product_id))
  const gift: ReceivedGift = { order_id: world.newId(), package_id, rule_id: rule.id, thanks: 0 }
  user.has.giftPackages.unshift(gift)
  return received(rule, gift.order_id)
}

/** The packages that the user can share. */
export const sharedBy = (world: World, { has }: User) =>
  has.giftPackages.map(({ package_id, rule_id, order_id }): SharedCouponPackage => {
    const { name, coupons } = ruleOf(world, rule_id)
    return { name, coupons, package_qcode_id: package_id, rule_id, order_id }
  })

const isOf =
  (rule_id: Loose) =>
  (gift: Pick<ReceivedGift, 'rule_id'>): boolean =>
    isSame(gift.rule_id, rule_id)

/** Whether the user already has a rule's package, from an order or a friend. Then no other friend can give it. */
const hasHad = ({ has }: User, rule_id: Loose) =>
  has.giftPackages.some(isOf(rule_id)) || has.friendsGifts.some((gift) => gift.isClaimed && isOf(rule_id)(gift))

const sharerOf = ({ users }: World, isWanted: (gift: ReceivedGift) => boolean) =>
  users.find(({ has }) => has.giftPackages.some(isWanted))

/**
 * The package that a friend's link offers (`rule_id`). Without a link, the packages of earlier links that the user
 * hasn't claimed yet.
 */
function friendsGiftsFor(world: World, user: User, rule_id?: Loose): FriendsGift[] {
  const { friendsGifts } = user.has
  const waiting = () => friendsGifts.filter((gift) => !hasHad(user, gift.rule_id))
  if (rule_id === undefined) return waiting()
  const found = sharerOf(world, isOf(rule_id))?.has.giftPackages.find(isOf(rule_id))
  if (found && !friendsGifts.some(isOf(rule_id)))
    friendsGifts.push({ order_id: found.order_id, rule_id: found.rule_id, isClaimed: false })
  return waiting().filter(isOf(rule_id))
}

/**
 * All coupons that wait for the user: first those of friends, then the thanks for coupons that friends have claimed
 * from this user.
 */
export function offersFor(world: World, user: User, { rule_id }: Sent<'/PackageQrcode/getOnlyCoupon'>) {
  const offer = (
    type: number,
    gift: Pick<FriendsGift, 'rule_id' | 'order_id'>,
    left_count: number,
  ): PackageCouponRule => {
    const { name: rule_name, coupons } = ruleOf(world, gift.rule_id)
    return { type, rule_id: gift.rule_id, order_id: gift.order_id, rule_name, left_count, coupons }
  }
  return [
    ...friendsGiftsFor(world, user, rule_id).map((gift) => offer(2, gift, 1)),
    ...user.has.giftPackages.filter(({ thanks }) => thanks).map((gift) => offer(1, gift, gift.thanks)),
  ]
}

/** Claims a friend's package. `order_id` stands for that friend, who can then claim the same coupons again, as thanks. */
export function claimFriendsGift(
  world: World,
  user: User,
  { rule_id, order_id }: Sent<'/PackageQrcode/recieveCoupon'>,
) {
  const isMeant = (gift: ReceivedGift) => isOf(rule_id)(gift) && isSame(gift.order_id, order_id)
  const gift = sharerOf(world, isMeant)?.has.giftPackages.find(isMeant)
  if (!gift) throw new Refused('该礼包已失效')
  if (hasHad(user, rule_id)) throw new Refused('您已领取过该礼包')
  const rule = ruleOf(world, rule_id)
  giveCoupons(world, user, rule.coupons)
  user.has.friendsGifts.push({ order_id: gift.order_id, rule_id: rule.id, isClaimed: true })
  gift.thanks++
  return received(rule, gift.order_id)
}

export function claimThanks(world: World, user: User, { rule_id }: Sent<'/PackageQrcode/recieveInflateCoupon'>) {
  const gift = user.has.giftPackages.find((each) => isOf(rule_id)(each) && each.thanks)
  if (!gift) throw new Refused('该礼包已领取或已失效')
  const rule = ruleOf(world, rule_id)
  for (; gift.thanks; gift.thanks--) giveCoupons(world, user, rule.coupons)
  return received(rule, gift.order_id)
}
