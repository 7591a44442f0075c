/*
 * Provides the redeem codes that still work and the demo user's list of used ones. Both are built
 * from the same three builders, for products, savings cards and membership levels, which look up
 * names in the tenant's own data. `createRedeemCodes` returns a new map on each call, so removing
 * a code from one map leaves the others as they are. `seedRedeemed` replaces the user's list and
 * fills in the times of use.
 */
import { day } from '../rules/dates.ts'
import { isGoods } from '../rules/products.ts'
import { rowOf } from '../rules/rows.ts'
import type { Redeemed, User } from '../state/user.ts'
import { createLevels, createSavingsCards } from './membership.ts'
import { firstSpecOf, productOf } from './products.ts'

const picture = (name: string) => `/assets-server/card/${name}.png`

function products(code: string, ...ids: number[]): Redeemed {
  const course = ids.map((id) => {
    // One code can give several products, and each gets its own entry in the order of the ids.
    const product = productOf(id)
    // Goods are sent later, because the user must first enter an address.
    return { product, name: isGoods({ product }) ? '请到“我的赠品”领取' : firstSpecOf(id).name }
  })
  return { type: 1, course, use_time: '', code }
}

function savingsCard(password: string, card_id: number): Redeemed {
  const { name, total_week } = rowOf(createSavingsCards(), card_id)
  // The validity is in days, as a string: a card of 4 weeks gets '28'.
  const card = { name, period_validity: String(total_week * 7) }
  return { type: 2, card_id, img: picture(`savings-${card_id}`), card, use_time: '', password }
}

/**
 * The duration belongs to the code, not to the level: level 4 is given for 30 days by one code and
 * for 365 by another.
 */
function level(password: string, level_id: number, days: number): Redeemed {
  const { name } = rowOf(createLevels(), level_id)
  const facts = { level: { name }, valid_date: `${days}天`, days }
  return { type: 3, level_id, img: picture(`level-${level_id}`), ...facts, use_time: '', password }
}

/**
 * Products carry `code`, cards and levels carry `password`. The presence of the `code` key
 * decides, so a card or level must not have one.
 */
const codeOf = (given: Redeemed) => ('code' in given ? given.code : given.password)

/** What each unused redeem code gives. */
export const createRedeemCodes = () =>
  new Map(
    [
      products('DAOYOU309', 309),
      products('DAOYOU502', 502),
      products('DAOYOU101', 101),
      products('DAOYOULIBAO', 102, 312, 503, 802),
      savingsCard('SHENGQIAN1', 1),
      savingsCard('SHENGQIAN4', 4),
      level('HUIYUAN4', 4, 30),
      level('HUIYUAN5', 5, 365),
    ].map((given) => [codeOf(given), given]),
  )

/** The codes that the demo user has redeemed, the latest first. */
const redeemed: [daysAgo: number, given: Redeemed][] = [
  [16, savingsCard('5TQX8WNE2KDA', 1)],
  [41, products('H3WPL7CJ9M', 312)],
  [58, products('KAIXUELIBAO', 301, 501, 801, 101)],
  [76, products('R8NYB4TZQE', 1002)],
  [90, products('X2VDK6FHSU', 401)],
  [103, products('M7GQA9JWCP', 309)],
  [118, products('T4ELZ8RNKB', 102)],
  [131, products('P9SHU3XVDY', 306)],
  [151, level('HY7K2M9Q4TXA', 4, 365)],
  [163, products('C6FWJ2MGQA', 313)],
  [187, products('N3BKT7LEZR', 504)],
  [204, products('Y8DUX4PSHV', 104)],
  [226, products('Q5AJC9WGFM', 502)],
  [240, savingsCard('9BRZK3LNEY7T', 4)],
  [262, products('L2ZRE6TNBK', 308)],
]

/**
 * The spread copies each record before `use_time` is replaced, so the shared table stays unchanged
 * for the next user. `use_time` must come after the spread, or the builder's value would win.
 */
export function seedRedeemed({ has }: User) {
  has.redeemed = redeemed.map(([daysAgo, given]) => ({ ...given, use_time: `${day(-daysAgo)} 19:42:10` }))
}
