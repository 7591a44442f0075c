import type { ShopOrder } from '../state/order.ts'
import { now } from './dates.ts'

/** Couriers by their codes. */
export const couriers = { SF: '顺丰速运', YTO: '圆通速递', ZTO: '中通快递', STO: '申通快递', EMS: '邮政EMS' }

/** Hands an order's goods to the courier. */
export const ship = (order: ShopOrder, send_time = now()) =>
  Object.assign(order, { send_time, express_info: { name: couriers.SF, no: `SF${Date.parse(send_time)}` } })

/** What happens to a parcel, and how many hours after it was sent. */
const journey: [hours: number, status: string, content: string][] = [
  [0, '已发货', '商家已将包裹交给快递公司'],
  [0, '已揽收', '快递员已取件，包裹正发往【昆明转运中心】'],
  [6, '运输中', '快件已离开【昆明转运中心】，发往收件地'],
  [22, '派送中', '快递员正在派送，请保持电话畅通'],
  [25, '已签收', '包裹已签收，感谢使用顺丰速运'],
]

/** What has happened to an order's parcel so far, latest first. */
export function traceOf({ send_time }: ShopOrder) {
  if (!send_time) return []
  const from = Date.parse(String(send_time))
  return journey
    .map(([hours, status, content]) => ({ status, content, at: new Date(from + hours * 3_600_000) }))
    .filter(({ at }) => at.getTime() <= Date.now())
    .map(({ at, ...stage }) => ({ ...stage, time: at.toLocaleString('sv') }))
    .reverse()
}
