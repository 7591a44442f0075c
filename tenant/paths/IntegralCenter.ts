/*
 * Backs the points page: the balance, the sign-in state, the tasks and the actions that earn
 * points. The index gathers it all in one reply and turns booleans into 0 or 1 for the client. The
 * other requests change the user's own record, which the next index then reads.
 */
import type { IntegralCenterPaths } from '../../src/common/api/IntegralCenter'
import { now } from '../rules/dates.ts'
import { pointsOf } from '../rules/points.ts'
import { rewardsSignIns, signInfoOf, signInToday } from '../rules/signIns.ts'
import { claimTask, pointsTasksOf } from '../rules/tasks.ts'
import type { Handlers } from './handlers.ts'

export const integralCenter: Handlers<IntegralCenterPaths> = {
  '/IntegralCenter/index': (_, { me, world }) => ({
    user_integral: pointsOf(me()),
    integral_rule: world.settings.integral_agreement,
    open_sign_task: Number(rewardsSignIns(world)),
    sign_info: signInfoOf(world, me()),
    integral_sign_notice: Number(!!me().isReminded),
    task_once: pointsTasksOf(world, me(), false),
    task_daily: pointsTasksOf(world, me(), true),
  }),
  '/IntegralCenter/sign': (_, { me }) => signInToday(me()),
  '/IntegralCenter/signNotice': (_, { me }) => {
    // Each call flips the flag, and an unset one counts as off, so the first call turns it on and
    // answers 1.
    me().isReminded = !me().isReminded
    return Number(me().isReminded)
  },
  '/IntegralCenter/receive': ({ task_id }, { me, world }) => claimTask(world, me(), task_id),
  // visitors can share too, but only users earn points for it
  '/IntegralCenter/setShareLog': (_, { user }) => void user?.has.shares.push(now()),
}
