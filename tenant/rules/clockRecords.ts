/** What everybody sees of a clock-in product: its facts, and the clock-ins of all users. */
import type { ClockLogRecord } from '../../src/common/api/Clock'
import type { ClockInfo } from '../../src/common/api/productDetail'
import type { Loose } from '../../src/common/api/records'
import type { Ware } from '../state/catalogue.ts'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { publicProfileOf } from './accounts.ts'
import { likesOf } from './articles.ts'
import { tasksOf, wayOf } from './clockIns.ts'
import { day } from './dates.ts'
import { isHandedIn, practiceOf } from './practices.ts'
import { summaryOf, wareOf } from './products.ts'
import { examStateOf, logRecordOf, timeText } from './results.ts'
import { latestFirst, rowOf } from './rows.ts'

/** The clock-ins of these users, latest first. */
export function clockInsOf(world: World, product: Loose | undefined, users: User[]) {
  // tasksOf compares ids with ===, so an id that arrives as text must become a number first. A
  // missing id becomes NaN, which equals no product, and the list is empty.
  const ids = tasksOf(world, Number(product)).map(({ id }) => id)
  // Each row keeps the user beside the clock-in, and repeats create_time at the top level for the
  // sorting below. An entry for a practice is stored before the practice itself is handed in, so
  // isHandedIn keeps unfinished ones out.
  const rows = users.flatMap((user) =>
    user.has.clockIns
      .filter((work) => ids.includes(work.task) && isHandedIn(user, work))
      .map((work) => ({ user, work, create_time: work.create_time })),
  )
  return latestFirst(rows)
}

type ClockedIn = ReturnType<typeof clockInsOf>[number]

/**
 * `user` made the clock-in, while `reader` is the one looking at it and matters only for the
 * likes. The practice is therefore looked up among the author's practices. Written homework has
 * none, so its `practice` field stays undefined.
 */
export function clockRecordOf(world: World, { user, work }: ClockedIn, reader?: User): ClockLogRecord {
  const task = rowOf(world.library.clockTasks, work.task)
  const practice = work.practice ? practiceOf(user, work.practice) : undefined
  const result = practice && logRecordOf(world.library, practice)
  // If examStateOf gives an `extra`, it is shown in place of the score, and the rate becomes '--'.
  const { extra } = practice ? examStateOf(world.library, practice) : {}
  return {
    id: work.id,
    user: publicProfileOf(user),
    sub_time: work.create_time,
    ...likesOf(world, 'likedClockIns', work.id, reader),
    clockcontent: { title: task.title, way: wayOf(task)[0] },
    content: work.content,
    file_url: work.file_url,
    practice: result && {
      show_time: timeText(practice.seconds),
      q_number: result.total_question,
      score: extra ?? result.score,
      correct_number: result.correct_num,
      correct_rate: extra ? '--' : `${result.correct_rate}%`,
    },
  }
}

/** The clock-in with this id, of any user. */
export const clockInBy = ({ users }: World, id?: Loose) =>
  rowOf(
    users.flatMap(({ has }) => has.clockIns),
    id,
  )

/** The facts that a clock-in product's page shows. */
export function clockFactsOf(world: World, ware: Ware): { clock_info?: ClockInfo; day_clock_user?: number } {
  const plan = world.library.clockPlans.find(({ id }) => id === ware.id)
  if (!plan) return {}
  // What counts is the day of the clock-in, not the date of its task, so making up for a missed
  // day today counts too.
  const today = clockInsOf(world, plan.id, world.users).filter(({ create_time }) => create_time.startsWith(day()))
  // Both sets drop repeats: three homework tasks and one exam name two ways, and a user who did
  // two tasks today counts once.
  return {
    clock_info: {
      award_str: plan.award,
      task_num: tasksOf(world, plan.id).length,
      way_str: [...new Set(tasksOf(world, plan.id).map((task) => wayOf(task)[1]))].join('、'),
      end_info: `参加后${ware.specs[0].days}天内有效`,
      linked_product_ids: ware.linked.map((id) => summaryOf(world, wareOf(world, id))),
    },
    day_clock_user: new Set(today.map(({ user }) => user)).size,
  }
}
