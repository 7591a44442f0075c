import { drawing } from './files.ts'
import { hours, scroll, type Hour } from './scrolls.ts'
import { svg } from './svg.ts'

/** A ticket in front of mountains. It is narrow enough to stay whole when a card crops the picture to a square. */
function ticket(large: string, unit: string, words: string, hour: Hour) {
  const view = scroll(800, 450, hour, { shore: 400, size: 1.5, landmark: 'none' })
  const { accent, near } = hour
  return svg(800, 450, view + drawing('parts/cover/ticket', { accent, shadow: near[0], large, unit, words }), 'fill')
}

const ticketHours: Record<number, Hour | undefined> = {
  5: hours.noon,
  15: hours.spring,
  20: hours.spring,
  40: hours.dusk,
  50: hours.dusk,
  80: hours.noon,
  100: hours.noon,
  200: hours.dusk,
  500: hours.night,
}

const hourOf = (amount: number) => ticketHours[amount] ?? hours.dawn

export const couponTicket = (amount: number) => ticket(String(amount), '元', '优惠券', hourOf(amount))

/** Explains how to use a coupon that is sold. */
export function ticketGuide(amount: number) {
  const { ink, accent, sky } = hourOf(amount)
  return drawing('parts/cover/ticket_guide', { amount, ink, accent, sky: sky[0], horizon: sky[1] })
}

export const memberTicket = () => ticket('VIP', '', '会员体验卡', hours.night)
