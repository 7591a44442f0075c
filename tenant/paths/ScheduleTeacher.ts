/*
 * Lists the teachers of a shop and shows one of them, to visitors as well. The total is taken
 * before the page is cut, so it counts all of the shop's teachers.
 */
import type { ScheduleTeacherPaths } from '../../src/common/api/ScheduleTeacher'
import { pageOf } from '../rules/rows.ts'
import { teacherDetailOf, teachersAt } from '../rules/schoolRecords.ts'
import type { Handlers } from './handlers.ts'

export const scheduleTeacher: Handlers<ScheduleTeacherPaths> = {
  '/ScheduleTeacher/list': ({ shop_id, ...page }, { world }) => {
    const teachers = teachersAt(world, shop_id)
    return { total: teachers.length, data: pageOf(teachers, page) }
  },
  '/ScheduleTeacher/detail': ({ teacher_id, shop_id }, { world, user }) =>
    teacherDetailOf(world, user, teacher_id, shop_id),
}
