/*
 * Runs the training camps for their users: lessons and progress, the calendar, homework, quizzes
 * and certificates. Requests lead from an attr_id to a period, or from a course id to a course,
 * and the rules take it from there. Most lookups take the user along with the id. Progress is
 * written by log and read back by getSource, both under the key that studiedIn gives.
 */
import type { TrainCampPaths } from '../../src/common/api/TrainCamp'
import {
  calendarOf,
  campLessonFor,
  campRowOf,
  courseFor,
  coursesIn,
  dayCourseOf,
  handInOf,
  handInQuestions,
  handInQuiz,
  handInText,
  listRowOf,
  periodFor,
  quizFor,
  studiedIn,
} from '../rules/camps.ts'
import { day, dayAfter, daysInMonth } from '../rules/dates.ts'
import { keepSecond, studyOf } from '../rules/lessons.ts'
import { scheduleOf } from '../rules/periods.ts'
import { wareOf } from '../rules/products.ts'
import { pageOf, Refused, rowOf } from '../rules/rows.ts'
import { groupCodes } from '../seeds/camps.ts'
import type { Handlers } from './handlers.ts'

export const trainCamp: Handlers<TrainCampPaths> = {
  '/TrainCamp/course': ({ product_id, attr_id, ...page }, { me, world }) => {
    // Needed just to refuse visitors, as the rows themselves do not depend on the user.
    me()
    const period = rowOf(wareOf(world, product_id).specs, attr_id)
    return pageOf(coursesIn(world.library, period.id), page).map(campRowOf)
  },
  '/TrainCamp/getSource': ({ id }, { me, world }) => {
    const course = campLessonFor(world.library, me(), id)
    const { file_type, url, content, seconds } = course.lesson
    const { furthest, last_time } = studyOf(me(), studiedIn(course))
    const material = { id: course.lesson.id, file_type, url, content, time: seconds }
    // The study is null until some progress is stored, so a lesson not yet begun differs from one
    // that has a last_time.
    return { id: course.id, material, study: furthest ? { last_time } : null }
  },
  '/TrainCamp/log': ({ source_id, time }, { me, world }) =>
    keepSecond(me(), studiedIn(campLessonFor(world.library, me(), source_id)), time),

  '/TrainCamp/detail': ({ attr_id }, { me, world }) => {
    const period = periodFor(world, me(), attr_id)
    const { stage_str, open_start_str } = scheduleOf(period)
    // The opening day counts as the first one, hence the minus 1: a period of 7 days that opens
    // today ends on day(6).
    const open_end_str = `${day(period.opensIn + period.days - 1)} 22:00`
    return { name: period.name, stage_str, open_start_str, open_end_str, product: { name: period.camp.name } }
  },
  '/TrainCamp/getMonthCalendar': ({ attr_id, day: asked, day_number }, { me, world }) => {
    // A date that is missing or cannot be parsed falls back to today.
    const date = asked && Date.parse(asked) ? asked : day()
    // With a day_number the asked day sits in the middle: 7 starts 3 days earlier. Without one the
    // range is the whole month of that day, from the 1st.
    const [first, count] = day_number
      ? [dayAfter(date, -Math.floor(day_number / 2)), day_number]
      : [`${date.slice(0, 7)}-01`, daysInMonth(date)]
    return calendarOf(world, me(), attr_id, first, count)
  },
  '/TrainCamp/getDayCourse': ({ attr_id, day }, { me, world }) => dayCourseOf(world, me(), attr_id, day),
  '/TrainCamp/all': ({ attr_id, ...page }, { me, world }) => {
    const { id } = periodFor(world, me(), attr_id)
    return pageOf(coursesIn(world.library, id), page).map((course) => listRowOf(world, me(), course))
  },

  '/TrainCamp/homeWork': ({ course_id }, { me, world }) => {
    const course = courseFor(world.library, me(), course_id)
    if (!course.homework) throw new Refused('本节课没有作业')
    return { ...course.homework, my: handInOf(world.library, me(), course) }
  },
  '/TrainCamp/points': ({ course_id }, { me, world }) => quizFor(world, me(), course_id),
  '/TrainCamp/homeWorkSubmit': ({ course_id = '', ...sent }, { me, world }) => {
    // The fields sent decide the kind of homework. The checks are against undefined, so an empty
    // text still counts as a text, and a request with neither field hands in the questions.
    if (sent.point_input !== undefined) handInQuiz(world, me(), course_id, sent.point_input, sent.points)
    else if (sent.content !== undefined) handInText(world, me(), course_id, sent.content, sent.file_url)
    else handInQuestions(world, me(), course_id)
  },

  '/TrainCamp/myCert': ({ attr_id }, { me, world }) => {
    const { opensIn, days } = periodFor(world, me(), attr_id)
    // The last day is opensIn + days - 1, so a sum above 0 means that the period is still ahead or
    // running. With 7 days, an opensIn of -6 gives 1 and no certificate yet, while -7 gives 0 and
    // the certificate.
    return {
      enrol_cert: '/assets-server/camp/notice.png',
      graduate_cert: opensIn + days > 0 ? '' : '/assets-server/cert/1.png',
    }
  },
  '/TrainCamp/getCourseService': ({ product_attr_id }, { me, world }) => ({
    qrcode: groupCodes[periodFor(world, me(), product_attr_id).id] ?? '',
  }),
}
