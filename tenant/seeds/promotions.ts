import type { MultiItemRule } from '../../src/common/api/records'
import type { Promotion, Terms } from '../state/catalogue.ts'

type Offer = [product: number, off: number]

/** Each ends at midnight after `days` days. */
export const seckillOffers: [...Offer, days: number][] = [
  [102, 13, 1],
  [305, 100, 3],
  [104, 5.1, 1],
  [201, 29, 2],
  [701, 193, 5],
  [108, 10, 1],
  [316, 30, 2],
  [1011, 10, 3],
]

/** The discount that ends today at midnight. */
export const dayOffers: Offer[] = [[320, 40]]

/** The discounts that last a week. */
export const weekOffers: Offer[] = [
  [301, 100],
  [115, 12],
  [404, 100],
  [502, 10],
]

/** The discounts of the hourly sale. */
export const hourOffers: Offer[] = [
  [302, 100],
  [105, 9.1],
  [116, 9],
  [1107, 10],
]

export const daySale = { type: 1, name: '今日一课', days: 1 } as const
export const weekSale = { type: 1, name: '本周特惠', days: 7 } as const
export const hourSale = { type: 1, name: '整点抢购' } as const

const promotions = new Map<number, Promotion>([
  ...seckillOffers.map(([id, off, days]) => [id, { type: 2, name: '限时秒杀', days, off }] as const),
  ...dayOffers.map(([id, off]) => [id, { ...daySale, off }] as const),
  ...weekOffers.map(([id, off]) => [id, { ...weekSale, off }] as const),
  ...hourOffers.map(([id, off]) => [id, { ...hourSale, off }] as const),
])

/** The rules of a multi-item zone: the discounts for the second piece, the third and so on. */
const fromSecond = (...discounts: number[]) => discounts.map((discount, index) => ({ number: index + 2, discount }))

const zones: [rules: MultiItemRule[], goods: number[]][] = [
  [fromSecond(9, 8, 7, 6), [103, 120, 121, 122, 125, 126, 127]],
  [fromSecond(8.5), [107, 109, 110]],
]

export function termsOf(id: number): Terms {
  return {
    promotion: promotions.get(id),
    zone: zones.find(([, goods]) => goods.includes(id))?.[0],
  }
}
