import type { VipLevelPaths } from '../../src/common/api/vipLevel'
import { memberLevels, savingsCards } from '../seeds/benefits.ts'
import type { Handlers } from './handlers.ts'

export const vipLevel: Handlers<VipLevelPaths> = {
  '/vipLevel/list': () => ({ list: memberLevels, cards: savingsCards }),
}
