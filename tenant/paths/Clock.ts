/*
 * Serves daily clock-ins for a product: the day, its chapters, missed days, homework, the shared
 * log and the day signs. The handlers hold no state; they hand the world and the user to the
 * rules, and homeWorkSubmit is the request that records a clock-in. Lists go through pageOf last,
 * or just before their rows are turned into records.
 */
import type { ClockPaths } from '../../src/common/api/Clock'
import {
  chaptersFor,
  clockIn,
  dayFor,
  daySignsFor,
  daySignSummary,
  homeworkFor,
  missedDays,
} from '../rules/clockIns.ts'
import { clockInsOf, clockRecordOf } from '../rules/clockRecords.ts'
import { isSame, pageOf, rowOf } from '../rules/rows.ts'
import type { Handlers } from './handlers.ts'

export const clock: Handlers<ClockPaths> = {
  '/Clock/info': ({ product_id, date }, { user, world }) => dayFor(world, user, product_id, date),
  '/Clock/all': ({ product_id, ...page }, { me, world }) => pageOf(chaptersFor(world, me(), product_id), page),
  '/Clock/checkUndo': ({ product_id }, { me, world }) => missedDays(world, me(), product_id),

  '/Clock/workInfo': ({ content_id }, { me, world }) => homeworkFor(world, me(), content_id),
  '/Clock/homeWorkSubmit': ({ content_id, content, file_url }, { me, world }) =>
    clockIn(world, me(), content_id, content, file_url),

  '/Clock/getExamLog': ({ product_id, is_my, ...page }, { me, user, world }) => {
    // An is_my of 1 narrows the log to the user's own clock-ins, and otherwise those of all users
    // are read. me() runs in the first case alone, so the shared log does not ask for a signed-in
    // user.
    const rows = clockInsOf(world, product_id, isSame(is_my, 1) ? [me()] : world.users)
    return pageOf(rows, page).map((row) => clockRecordOf(world, row, user))
  },
  '/Clock/signList': ({ product_id, ...page }, { me, world }) => pageOf(daySignsFor(world, me(), product_id), page),
  '/Clock/signInfo': ({ product_id }, { me, world }) => ({ str: daySignSummary(world, me(), product_id) }),
  '/Clock/getCourseService': ({ product_id }, { world }) => ({
    qrcode: rowOf(world.library.clockPlans, product_id).group,
  }),
}
