import { apiCartAddcart } from '@/common/api/cart'
import { apiOrderCheckNumber, type OrderLine } from '@/common/api/order'
import { asNumber } from '@/common/utils/loose'

/** Puts a line into the cart if the server has as many pieces. Answers how many pieces the cart then holds. */
export async function addToCart(line: OrderLine) {
  await apiOrderCheckNumber(line)
  const cart = await apiCartAddcart({ spec_id: line.attr_id, number: line.number, product_id: line.product_id })
  return asNumber(cart?.number)
}
