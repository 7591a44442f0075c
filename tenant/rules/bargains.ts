/** Bargains: the price of some cards falls with each friend who helps. */
import type { Loose, PayType, PaymentResult } from '../../src/common/api/records'
import type {
  BargainRecord,
  HaggleLogEntry,
  HaggleProgress,
  ScheduleHaggleDetail,
} from '../../src/common/api/ScheduleHaggle'
import { ScheduleOrderStatus } from '../../src/common/api/statuses.ts'
import type { Bargain, CardPurchase } from '../state/schoolCards.ts'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { publicProfileOf } from './accounts.ts'
import { cardItemOf } from './cardItems.ts'
import { complete } from './cardOrders.ts'
import { sell } from './cashier.ts'
import { cutOff, cutsOf, nextCut, priceOf, totalCutOf } from './cuts.ts'
import { now } from './dates.ts'
import { runOf } from './offers.ts'
import { inYuan, toYuan } from './pricing.ts'
import { isSame, Refused, rowOf } from './rows.ts'

const joinsOnce = '该活动只能参与一次哦'

export const bargainRowOf = ({ id, poster_img, name, tags, start_price, floor_price, ...offer }: Bargain) => ({
  id,
  poster_img,
  name,
  tags,
  start_price,
  floor_price,
  ...runOf(offer),
})

const recordOf = (bargain: Bargain): BargainRecord => ({
  ...bargainRowOf(bargain),
  save_money: toYuan(totalCutOf(bargain)),
  content: bargain.content,
})

/**
 * `startBargain` looks here before it adds an order, so it gives a user no second bargain for the
 * same offer.
 */
const ownOf = ({ cardOrders }: User['has'], offer: number) => cardOrders.find((each) => each.offer === offer)

export function bargainDetailOf(world: World, user: User | undefined, id?: Loose): ScheduleHaggleDetail {
  const bargain = rowOf(world.school.bargains, id)
  // For a visitor, or a user who hasn't started this bargain, `own` is undefined and the page gets
  // order id 0 with the unpaid status.
  const own = user && ownOf(user.has, bargain.id)
  return {
    ...recordOf(bargain),
    card_items: bargain.items.map((item) => cardItemOf(world, item)),
    buy_agreement: world.school.cardAgreement,
    order: own ? { id: own.id, status: own.status } : { id: 0, status: ScheduleOrderStatus.unpaid },
    template_one: '',
  }
}

/** Finds a bargain by its order id. Friends open it with this id, so it may belong to another user. */
function bargainOf({ users, school }: World, id?: Loose) {
  // Type 4 is what `startBargain` gives its orders, so the id of another kind of card order ends
  // in the refusal below.
  for (const owner of users) {
    const order = owner.has.cardOrders.find((each) => each.order_type === 4 && isSame(each.id, id))
    if (order) return { owner, order, bargain: rowOf(school.bargains, order.offer) }
  }
  throw new Refused('砍价不存在')
}

export function progressOf(world: World, viewer: User | undefined, id?: Loose): HaggleProgress {
  const { owner, order, bargain } = bargainOf(world, id)
  // Both amounts are in fen. With a `reach` of 2000 and a `cut` of 1999, 0.01 yuan is left to cut,
  // and the rate is 99.95, shown as 99.
  const [cut, reach] = [cutOff(world, order.id), totalCutOf(bargain)]
  return {
    user: publicProfileOf(owner),
    is_my: Number(viewer === owner),
    is_haggle: Number(!!viewer && hasCut(viewer, order)),
    activity: recordOf(bargain),
    haggle_price: inYuan(cut),
    diff_price: inYuan(reach - cut),
    // Round down, so that only a bargain at its lowest price shows 100.
    haggle_rate: Math.floor((100 * cut) / reach),
    pay_price: priceOf(world, order),
    order: { id: order.id, status: order.status },
    template_one: '',
  }
}

/** The cuts of one bargain (`order_id`), or of all bargains of one offer (`activity_id`). */
export function cutLog(world: World, { activity_id, order_id }: { activity_id?: Loose; order_id?: Loose }) {
  // If both ids are sent, `order_id` decides. An offer can match the orders of many users, so the
  // ids are collected first and their cuts are looked up together.
  const orders = world.users.flatMap(({ has }) =>
    has.cardOrders.filter(
      ({ id, offer, order_type }) => order_type === 4 && (order_id ? isSame(id, order_id) : isSame(offer, activity_id)),
    ),
  )
  return cutsOf(
    world,
    orders.map(({ id }) => id),
  ).map(({ user, amount }): HaggleLogEntry => ({ user: publicProfileOf(user), haggle_price: amount }))
}

/** Starts a bargain for the user, or returns the one that they have started. Nothing is paid yet. */
export function startBargain(world: World, { has }: User, id: Loose): PaymentResult {
  const { id: offer, items, start_price: order_price } = rowOf(world.school.bargains, id)
  // An unpaid bargain is returned as it is, so a repeated call keeps the order id that friends may
  // already have, along with their cuts. Once the order has another status, the user can't start
  // this offer again.
  let order = ownOf(has, offer)
  if (order && order.status !== ScheduleOrderStatus.unpaid) throw new Refused(joinsOnce)
  if (!order) {
    order = {
      id: world.newId(),
      order_type: 4,
      offer,
      items,
      order_price,
      status: ScheduleOrderStatus.unpaid,
      create_time: now(),
      pay_time: '',
    }
    has.cardOrders.unshift(order)
  }
  return { order_id: order.id, payment: '', pay_status: 'paying' }
}

/** Sells the cards at the price that the bargain has reached. */
export function payBargain(world: World, user: User, id: Loose, payType: PayType) {
  // `bargainOf` also finds the bargains of other users, so the owner has to be compared here.
  const { owner, order, bargain } = bargainOf(world, id)
  if (owner !== user) throw new Refused('只能支付自己的砍价')
  // The price is read once and given to both `sell` and `complete`. A friend's cut that comes in
  // between can't make the two amounts differ.
  const price = priceOf(world, order)
  return sell(world, user, payType, {
    order: order.id,
    subject: bargain.name,
    price,
    // This is a function, so it reads the status at the moment `sell` calls it, not when the
    // payment is prepared.
    obstacle: () => (order.status !== ScheduleOrderStatus.unpaid ? joinsOnce : undefined),
    grant: () => complete(world, user, order, price),
  })
}

/**
 * A cut is stored with the friend who made it and points to the order by id. The order itself
 * holds no list of its helpers.
 */
const hasCut = ({ has }: User, { id }: CardPurchase) => has.cuts.some(({ order }) => order === id)

/** Lets a friend lower the price once. Returns the amount in yuan. */
export function cut(world: World, friend: User, id: Loose) {
  const { owner, order, bargain } = bargainOf(world, id)
  if (owner === friend) throw new Refused('不能给自己砍价，快请朋友来帮忙吧')
  if (order.status !== ScheduleOrderStatus.unpaid) throw new Refused('该砍价已结束')
  if (hasCut(friend, order)) throw new Refused('您已经帮TA砍过了')
  // Count the earlier cuts before adding the new one, because the count is also the position that
  // `nextCut` gets. With `friends` at 3, the counts 0, 1 and 2 each allow a cut, and a count of 3
  // is refused. Nothing is awaited between counting and adding, so two friends can't get the same
  // position.
  const before = cutsOf(world, [order.id]).length
  if (before >= bargain.friends) throw new Refused('已经砍到最低价了')
  const amount = nextCut(bargain, before)
  // This entry is what `hasCut` looks for, so it is also what stops the same friend from cutting
  // twice.
  friend.has.cuts.unshift({ order: order.id, amount, create_time: now() })
  return amount
}
