import { rowOf } from '../rules/rows.ts'
import type { Redeemed } from '../state/user.ts'
import { createLevels, createSavingsCards } from './membership.ts'
import { firstSpecOf, productOf } from './products.ts'

const picture = (name: string) => `/assets-server/card/${name}.png`

function products(id: number): Redeemed {
  const course = [{ product: productOf(id), name: firstSpecOf(id).name }]
  return { type: 1, course, use_time: '', code: `DAOYOU${id}` }
}

function savingsCard(card_id: number): Redeemed {
  const { name, total_week } = rowOf(createSavingsCards(), card_id)
  const card = { name, period_validity: String(total_week * 7) }
  return { type: 2, card_id, img: picture(`savings-${card_id}`), card, use_time: '', password: `SHENGQIAN${card_id}` }
}

function level(level_id: number, days: number): Redeemed {
  const { name } = rowOf(createLevels(), level_id)
  const facts = { level: { name }, valid_date: `${days}天`, days }
  return {
    type: 3,
    level_id,
    img: picture(`level-${level_id}`),
    ...facts,
    use_time: '',
    password: `HUIYUAN${level_id}`,
  }
}

/** What each unused redeem code gives. */
export const createRedeemCodes = () =>
  new Map(
    [...[309, 502, 101].map(products), savingsCard(1), level(5, 365)].map((given) => [
      'code' in given ? given.code : given.password,
      given,
    ]),
  )
