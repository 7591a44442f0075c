/*
 * Serves the regions, the campuses and the start page of a campus from world.school. The list and
 * the detail build on the same campus row, and the detail adds fields to it.
 */
import type { ScheduleIndexPaths } from '../../src/common/api/scheduleIndex'
import { campusRowOf } from '../rules/classReviews.ts'
import { isSame, rowOf } from '../rules/rows.ts'
import { courseRowOf, coursesAt } from '../rules/schoolRecords.ts'
import type { Handlers } from './handlers.ts'

/**
 * In the campus list, a province_id that is 0, empty or missing turns the region filter off,
 * because it converts to 0.
 */
export const scheduleIndex: Handlers<ScheduleIndexPaths> = {
  '/scheduleIndex/thirdarea': (_, { world }) => [...world.school.regions],
  '/scheduleIndex/shopList': ({ province_id }, { world }) =>
    world.school.campuses
      .filter(({ region }) => !Number(province_id ?? 0) || isSame(region, province_id))
      .map((campus) => campusRowOf(world, campus)),
  '/scheduleIndex/shopInfo': ({ shop_id }, { world }) => {
    const campus = rowOf(world.school.campuses, shop_id)
    const { held, latitude, longitude, tel, introduce } = campus
    return { ...campusRowOf(world, campus), course_count: held, latitude, longitude, tel, introduce }
  },
  '/ScheduleIndex/index': ({ shop_id }, { world }) => ({
    banner: rowOf(world.school.campuses, shop_id).banners.map((img) => ({ img })),
    course: coursesAt(world, shop_id).slice(0, 4).map(courseRowOf),
  }),
}
