/**
 * Tasks that earn points, besides the daily sign-in. The server doesn't save that a task is done: it looks at what the
 * user has done.
 */
import type { IntegralTask } from '../../src/common/api/IntegralCenter'
import type { Loose } from '../../src/common/api/records'
import type { PointsTask } from '../state/catalogue.ts'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { day } from './dates.ts'
import { bookPoints } from './points.ts'
import { Refused, rowOf } from './rows.ts'

/**
 * Takes a date as well as a date with a time, since both begin with the day. An empty time, as in
 * a practice that isn't handed in, doesn't count as today.
 */
const isToday = (time: string) => time.startsWith(day())

/**
 * The keys are the `source` of a task. Each task needs an entry for its source, or else listing
 * and claiming it would fail on calling undefined.
 */
const isDone: Record<number, (user: User) => boolean> = {
  20: ({ has }) => has.orders.some(({ payment_time }) => payment_time),
  21: ({ record }) => !!record.base?.real_name,
  22: ({ has }) => has.shares.some(isToday),
  23: ({ has }) => has.studies.some((study) => isToday(study.day)),
  // A practice needs at least one answer, and counts on the day it was started and on the day it
  // was handed in. One started yesterday and handed in today therefore counts today.
  24: ({ has }) =>
    has.practices.some(({ answers, create_time, sub_time }) => answers.size && [create_time, sub_time].some(isToday)),
  25: ({ has }) => has.contacts.includes('group'),
  26: ({ has }) => has.contacts.includes('account'),
  27: ({ has }) => has.contacts.includes('teacher'),
  28: ({ has }) => has.clockIns.some(({ create_time }) => isToday(create_time)),
}

/**
 * One claim closes a one-time task for good, but a daily task just for the day of the claim.
 */
const isClaimed = ({ has }: User, { id, isDaily }: PointsTask) =>
  has.tasks.some((claimed) => claimed.id === id && (!isDaily || isToday(claimed.day)))

/** The one-time tasks or the daily tasks, and how far the user is with them. */
export const pointsTasksOf = ({ pointsTasks }: World, user: User, isDaily: boolean) =>
  pointsTasks
    .filter((task) => task.isDaily === isDaily)
    .map((task): IntegralTask => {
      // The two flags are independent: a claimed task still has `can_revieve` 1 while the user's
      // data shows it as done.
      const { id, source, name, desc, integral, qr_code } = task
      return {
        ...{ id, source, name, desc, integral },
        can_revieve: Number(isDone[source](user)),
        is_revieve: Number(isClaimed(user, task)),
        integral_array: qr_code ? { qr_code } : undefined,
      }
    })

export function claimTask({ pointsTasks }: World, user: User, id: Loose) {
  const task = rowOf(pointsTasks, id)
  if (isClaimed(user, task)) throw new Refused('该任务的积分已领取')
  if (!isDone[task.source](user)) throw new Refused('请先完成任务，再来领取积分')
  // Saved after both checks, so a refused claim leaves no trace. This entry is what makes
  // `isClaimed` refuse a second claim.
  user.has.tasks.push({ id: task.id, day: day() })
  bookPoints(user, 'add', task.integral, '任务奖励', `完成任务“${task.name}”`)
}
