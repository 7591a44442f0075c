import type { ScheduleOrderPaths } from '../../src/common/api/ScheduleOrder'
import { signInToClass, timetableOf } from '../rules/bookings.ts'
import { pageOf } from '../rules/rows.ts'
import type { Handlers } from './handlers.ts'

export const scheduleOrder: Handlers<ScheduleOrderPaths> = {
  '/ScheduleOrder/timetable': ({ date, status, ...page }, { me, world }) => ({
    list: pageOf(timetableOf(world, me(), date || undefined, status), page),
  }),
  '/ScheduleOrder/courseSign': ({ order_id }, { me }) => signInToClass(me(), order_id),
}
