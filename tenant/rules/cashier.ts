import type { Loose, PaymentResult, PayType } from '../../src/common/api/records'
import type { Sale } from '../state/bill.ts'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { Refused } from './rows.ts'

const fen = (yuan: Loose = 0) => Math.round(Number(yuan) * 100)

/** Takes the money for all that the tenant sells. The balance pays at once; any other way leaves a bill waiting. */
export function sell(world: World, buyer: User, payType: PayType, sale: Sale): PaymentResult {
  const obstacle = sale.obstacle()
  if (obstacle) throw new Refused(obstacle)
  const order_id = world.newId()

  if (payType === 'yue') {
    const left = fen(buyer.balance) - fen(sale.price)
    if (left < 0) throw new Refused('余额不足')
    buyer.balance = (left / 100).toFixed(2)
    sale.grant()
    return { order_id, payment: '', pay_status: 'done' }
  }

  const fields = { order: String(order_id), subject: sale.subject, amount: Number(sale.price).toFixed(2) }
  const payment = new URLSearchParams(fields).toString()
  world.bills.set(payment, { sale, isPaid: false })
  return { order_id, payment, pay_status: 'paying' }
}

/** The provider brings a bill's money. Answers whether the bill is paid: it is once, however often this is told. */
export function settle({ bills }: World, payment: string) {
  const bill = bills.get(payment)
  if (bill && !bill.isPaid && !bill.sale.obstacle()) {
    bill.isPaid = true
    bill.sale.grant()
  }
  return !!bill?.isPaid
}
