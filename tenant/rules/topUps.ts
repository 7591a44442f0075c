/** Topping up the wallet. The app sends only the price of a package, and the server knows what it gives. */
import type { Loose, PaymentResult } from '../../src/common/api/records'
import type { RechargePackage, StoreOrder, WalletPaths } from '../../src/common/api/wallet'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { bookMoney } from './balance.ts'
import { giveCoupons } from './benefits.ts'
import { sell } from './cashier.ts'
import { orderNumber } from './orders.ts'
import { bookPoints } from './points.ts'
import { inYuan, toFen, toYuan } from './pricing.ts'
import { Refused } from './rows.ts'

type Wish = Parameters<WalletPaths['/wallet/createOrder']>[0]

/** The highest amount for one top-up, in yuan. */
const most = 50_000

function amountOf(price: Loose) {
  const fen = toFen(price)
  if (!(fen > 0)) throw new Refused('请填写大于0的储值金额')
  if (toYuan(fen) !== Number(price)) throw new Refused('储值金额最多两位小数')
  if (fen > toFen(most)) throw new Refused(`单次最多储值${most}元`)
  return fen
}

function credit(world: World, user: User, way: string, fen: number, offer?: RechargePackage) {
  bookMoney(user, '充值', fen, way)
  if (!offer) return
  giveCoupons(world, user, offer.coupons)
  const points = Number(offer.gift_integral)
  if (points) bookPoints(user, 'add', points, '储值赠送', `会员储值${inYuan(fen)}元`)
}

/** Orders a top-up. On an iPhone the user pays through the phone's store, otherwise like for anything else. */
export function orderTopUp(world: World, user: User, wish: Wish): PaymentResult | StoreOrder {
  const { price, pay_type } = wish
  const fen = amountOf(price)
  // Only the request for a package has `is_ios`. An amount that the user has typed brings no gifts, even if a package
  // has the same price.
  const offer = 'is_ios' in wish ? world.rechargePackages.find((each) => toFen(each.price) === fen) : undefined
  if (pay_type === 'yue') throw new Refused('余额不能用于储值，请选择其他支付方式')
  if ('is_ios' in wish) {
    if (!offer) throw new Refused('该储值套餐已调整，请刷新后重试')
    if (wish.is_ios) {
      const order_id = world.newId()
      const order_no = orderNumber(order_id)
      user.has.storeOrders.unshift({ order_no, offer, isCredited: false })
      return { order_id, payment: { order_no }, pay_status: 'paying' }
    }
  }
  return sell(world, user, pay_type, {
    subject: '会员储值',
    price: inYuan(fen),
    grant: () => credit(world, user, pay_type === 'ali' ? '支付宝' : '微信支付', fen, offer),
  })
}

/** What the phone's store reports about a payment. */
interface StorePayment {
  order_no: string
  transactionIdentifier: string
  productId: string
}

/** Links a payment to its order, and returns whether they belong together. An order and a payment can be used once. */
export function noteStorePayment({ users }: World, { order_no, transactionIdentifier, productId }: StorePayment) {
  const orders = users.flatMap(({ has }) => has.storeOrders)
  const order = orders.find((each) => each.order_no === order_no)
  if (!transactionIdentifier || order?.offer.ios_product_id !== productId) return false
  if (!orders.some(({ transaction }) => transaction === transactionIdentifier))
    order.transaction ??= transactionIdentifier
  return order.transaction === transactionIdentifier
}

const storeOrderOf = ({ has }: User, order_no: string) => has.storeOrders.find((each) => each.order_no === order_no)

export const isPaidInStore = (user: User, order_no: string) => !!storeOrderOf(user, order_no)?.transaction

/** Credits a top-up that was paid in the phone's store. The app may ask several times, but the user gets it once. */
export function creditStoreOrder(world: World, user: User, order_no: string, transactionIdentifier: string) {
  const order = storeOrderOf(user, order_no)
  if (!order?.transaction || order.transaction !== transactionIdentifier) throw new Refused('该储值订单尚未支付')
  if (order.isCredited) return
  order.isCredited = true
  credit(world, user, '应用内购买', toFen(order.offer.price), order.offer)
}
