import type { PaymentResult, PayType } from '../../src/common/api/records'
import type { Sale } from '../state/bill.ts'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { balanceOf, bookMoney } from './balance.ts'
import { inYuan, toFen } from './pricing.ts'
import { Refused } from './rows.ts'

/**
 * Everything that the tenant sells is paid here. The balance pays at once. The phone's payment leaves a bill that waits
 * for its money. A price of 0 needs no payment.
 */
export function sell(world: World, buyer: User, payType: PayType, sale: Sale): PaymentResult {
  const obstacle = sale.obstacle?.()
  if (obstacle) throw new Refused(obstacle)
  const order_id = sale.order ?? world.newId()
  const due = toFen(sale.price)

  if (payType === 'yue' || !due) {
    if (balanceOf(buyer) < due) throw new Refused('余额不足')
    bookMoney(buyer, '消费', due, sale.subject)
    sale.grant()
    return { order_id, payment: '', pay_status: 'done' }
  }

  const fields = { order: String(order_id), subject: sale.subject, amount: inYuan(due) }
  const payment = new URLSearchParams(fields).toString()
  world.bills.set(payment, { sale, isPaid: false })
  return { order_id, payment, pay_status: 'paying' }
}

/**
 * The user pays a bill in the payment provider's app. The provider reports it to this server `delay` milliseconds later. Returns
 * false if the bill can't be paid.
 */
export function payByPhone(world: World, payment: string, delay: number) {
  const bill = world.bills.get(payment)
  if (!bill || bill.sale.obstacle?.()) return false
  const report = () => receivePayment(world, payment)
  if (delay) setTimeout(report, delay)
  else report()
  return true
}

/**
 * The payment provider reports that a bill was paid. It may report this several times, but the buyer gets the goods
 * once. Returns whether the bill is paid.
 */
export function receivePayment({ bills }: World, payment: string) {
  const bill = bills.get(payment)
  if (bill && !bill.isPaid && !bill.sale.obstacle?.()) {
    bill.isPaid = true
    bill.sale.grant()
  }
  return !!bill?.isPaid
}
