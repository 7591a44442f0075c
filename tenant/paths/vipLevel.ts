/*
 * Connects the paths of levels and savings cards to the rules that do the work. The list and the
 * weeks also answer when there is no user, while buying, claiming and a level's details ask me()
 * for one.
 */
import type { VipLevelPaths } from '../../src/common/api/vipLevel'
import { sellCard, sellLevel } from '../rules/joining.ts'
import { isPaid, levelFor } from '../rules/membership.ts'
import { rowOf } from '../rules/rows.ts'
import { cardFor, claimWeeklyCoupon, weekOf } from '../rules/savingsCards.ts'
import type { Handlers } from './handlers.ts'

/**
 * The list sorts a copy, because sort works in place and would reorder the world's own levels.
 */
export const vipLevel: Handlers<VipLevelPaths> = {
  '/vipLevel/list': (_, { user, world }) => ({
    // levels for sale come first
    list: [...world.levels].sort((a, b) => Number(isPaid(b)) - Number(isPaid(a))).map((level) => levelFor(user, level)),
    cards: world.savingsCards.map((card) => cardFor(user, card)),
    user_exp: user?.growth ?? 0,
  }),
  '/vipLevel/detail': ({ id }, { me, world }) => levelFor(me(), rowOf(world.levels, id)),
  '/vipLevel/createOrder': (sent, { me, world }) => sellLevel(world, me(), sent),
  '/VipLevel/changeWeek': ({ card_id, week_num }, { user, world }) =>
    weekOf(rowOf(world.savingsCards, card_id), user, week_num),
  '/VipLevel/reciveSavingCoupon': (sent, { me, world }) => claimWeeklyCoupon(world, me(), sent),
  '/VipLevel/createSavingCardOrder': (sent, { me, world }) => sellCard(world, me(), sent),
}
