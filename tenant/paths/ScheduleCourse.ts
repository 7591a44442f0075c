/*
 * Covers finding and booking a class: class times, the month calendar, courses, following a
 * teacher, the checkout and a poster. Browsing works without signing in, while following, checkout
 * and the poster call me(). The three checkout requests, sure, clcPrice and createOrder, pass the
 * same sent fields on whole to the rules.
 */
import type { ScheduleCoursePaths } from '../../src/common/api/ScheduleCourse'
import { orderClass, previewOf, quoteOf } from '../rules/bookingCheckout.ts'
import { calendarFor, classTimesFor } from '../rules/classTimes.ts'
import { isSame, pageOf, Refused, rowOf, toggled } from '../rules/rows.ts'
import { classTimeDetailOf, classTimeOf, courseDetailOf, courseRowOf, coursesAt } from '../rules/schoolRecords.ts'
import { sharedItemOf } from '../rules/sharedItems.ts'
import type { Handlers } from './handlers.ts'

export const scheduleCourse: Handlers<ScheduleCoursePaths> = {
  '/ScheduleCourse/list': (sent, { world, user }) =>
    pageOf(classTimesFor(world, sent), sent).map((classTime) => classTimeOf(world, user, classTime, sent.date)),
  '/ScheduleCourse/getMonthCalendar': ({ date, day_number, ...wanted }, { world }) =>
    calendarFor(world, wanted, date || undefined, day_number),
  '/ScheduleCourse/detail': ({ id, shop_id, date }, { world, user }) =>
    classTimeDetailOf(world, user, id, shop_id, date),
  '/ScheduleCourse/courseList': ({ shop_id, ...page }, { world }) =>
    pageOf(coursesAt(world, shop_id), page).map(courseRowOf),
  '/ScheduleCourse/courseDetail': ({ course_id, shop_id }, { world }) => courseDetailOf(world, course_id, shop_id),
  '/ScheduleCourse/collect': ({ target_id, fav_type }, { me, world }) => {
    // Checked before anything changes, so another fav_type leaves the followed teachers as they
    // were.
    if (!isSame(fav_type, 1)) throw new Refused('只能关注老师')
    // The same request follows and unfollows: sending it twice restores the list.
    me().has.followed = toggled(me().has.followed, rowOf(world.school.teachers, target_id).id)
  },
  '/ScheduleCourse/sure': (sent, { me, world }) => previewOf(world, me(), sent),
  '/ScheduleCourse/clcPrice': (sent, { me, world }) => quoteOf(world, me(), sent),
  '/ScheduleCourse/createOrder': (sent, { me, world }) => orderClass(world, me(), sent),
  '/ScheduleCourse/createPoster': ({ id }, { me, world }) => {
    me()
    const { img, name } = sharedItemOf(world, id)
    // A cover/7.png becomes poster/7/ and the encoded name. Encoding keeps a slash in the name
    // from adding a path segment and a $ from being read as a replacement pattern. An image of
    // another form comes back unchanged.
    return img.replace(/cover\/(.+)\.png$/, `poster/$1/${encodeURIComponent(name)}.png`)
  },
}
