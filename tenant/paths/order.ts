import type { OrderPaths } from '../../src/common/api/order'
import { checkAddition } from '../rules/carts.ts'
import { quote } from '../rules/quotes.ts'
import type { Handlers } from './handlers.ts'

export const order: Handlers<OrderPaths> = {
  '/order/calcPrice': (line, { me, world }) => quote(world, me(), line),
  '/order/checkNumber': (line, { me, world }) => void checkAddition(world, me(), line),
}
