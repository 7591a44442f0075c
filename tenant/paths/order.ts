/*
 * Passes the requests for prices, previews, new orders and repeated payments to the rules, with
 * the signed-in user.
 */
import type { OrderPaths } from '../../src/common/api/order'
import { checkAddition } from '../rules/carts.ts'
import { placeOrder, previewGift, previewOrder } from '../rules/checkout.ts'
import { payAgain } from '../rules/payments.ts'
import { quote } from '../rules/quotes.ts'
import { rowOf } from '../rules/rows.ts'
import type { Handlers } from './handlers.ts'

/**
 * A gift preview does without `me()`, so it needs no sign-in. `payAgain` gets an order from the
 * user's own orders only. `checkNumber` returns nothing: it either throws or accepts the line.
 */
export const order: Handlers<OrderPaths> = {
  '/order/calcPrice': (line, { me, world }) => quote(world, me(), line),
  '/order/checkNumber': (line, { me, world }) => void checkAddition(world, me(), line),
  '/order/sure': (sent, { me, world }) =>
    sent.type === 'gift' ? previewGift(world, sent) : previewOrder(world, me(), sent),
  '/order/create': (sent, { me, world }) => placeOrder(world, me(), sent),
  '/order/payAgainOrder': ({ orderid, pay_type }, { me, world }) =>
    payAgain(world, me(), rowOf(me().has.orders, orderid), pay_type),
}
