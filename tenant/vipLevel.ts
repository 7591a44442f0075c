/*
 * Serves the seeded member levels and savings cards together, without looking at who asks.
 */
import type { VipLevelPaths } from '../src/common/api/vipLevel'
import type { Handlers } from './handlers.ts'
import { memberLevels, savingsCards } from './seeds/benefits.ts'

export const vipLevel: Handlers<VipLevelPaths> = {
  '/vipLevel/list': () => ({ list: memberLevels, cards: savingsCards }),
}
