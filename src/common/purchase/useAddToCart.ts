import { apiCartAddcart } from '@/common/api/cart'
import { apiOrderCheckNumber, type OrderLine } from '@/common/api/order'
import { useSending } from '@/common/hooks/useSending'
import { asNumber } from '@/common/utils/loose'

/** Puts a line into the cart if the server has enough pieces. Returns how many pieces are in the cart then. */
export const useAddToCart = () =>
  useSending(async (line: OrderLine) => {
    await apiOrderCheckNumber(line)
    const added = { spec_id: line.attr_id, number: line.number, product_id: line.product_id }
    return asNumber((await apiCartAddcart(added, { recordedIn: '购物车' }))?.number)
  })
