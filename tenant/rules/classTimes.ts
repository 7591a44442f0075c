import type { ClassTimeQuery, CoursePack, ScheduleCalendarDay } from '../../src/common/api/ScheduleCourse'
import type { ScheduleDateEntry } from '../../src/common/api/ScheduleTeacher'
import type { Loose } from '../../src/common/api/records'
import type { ClassTime, Series } from '../state/school.ts'
import type { World } from '../state/world.ts'
import { calendarDay, day, dayAfter, daysInMonth, monthAndDay, now, timeAfter, weekdayOf } from './dates.ts'
import { isNamed, Refused, rowOf } from './rows.ts'

export const datesOf = ({ opensIn, every, count }: Series) =>
  Array.from({ length: count }, (_, index) => day(opensIn + index * every))

export const isHeldOn = ({ weekdays, series }: ClassTime, date: string) =>
  series ? datesOf(series).includes(date) : weekdays.includes(weekdayOf(date))

export const courseOf = ({ school }: World, { course }: Pick<ClassTime, 'course'>) => rowOf(school.courses, course)

/** The main teacher comes first. */
export const teachersOf = ({ school }: World, { teachers }: ClassTime) =>
  teachers.map((id) => rowOf(school.teachers, id))

const isOver = ({ series }: ClassTime) => !!series && datesOf(series).at(-1)! < day()

const fits = (wanted: Loose | undefined, ids: number[]) => !Number(wanted) || ids.includes(Number(wanted))

/** The matching classes that are still to come, in the order of their times. A pack matches each of its dates. */
export function classTimesFor(world: World, { date, key_word, ...wanted }: ClassTimeQuery) {
  if (date && date < day()) return []
  return world.school.classTimes
    .filter(
      (each) =>
        !isOver(each) &&
        courseOf(world, each).class_type === Number(wanted.class_type) &&
        fits(wanted.shop_id, each.campuses) &&
        fits(wanted.teacher_id, each.teachers) &&
        fits(wanted.course_id, [each.course]) &&
        fits(wanted.class_table_id, [each.id]) &&
        (!date || isHeldOn(each, date)) &&
        isNamed(each.title, key_word),
    )
    .sort((a, b) => (a.series ? 0 : a.start.localeCompare(b.start)))
}

/** The time at which booking closes. Private lessons can still be booked until one lesson before their end. */
export function closingTimeOf(world: World, classTime: ClassTime) {
  const { class_type, minutes } = courseOf(world, classTime)
  return class_type === 1 ? timeAfter(classTime.end, -minutes) : classTime.start
}

/** `date`, or without it the next date of the class. For a pack, always its first day. */
export function dateOf(world: World, classTime: ClassTime, date?: string) {
  if (classTime.series) return day(classTime.series.opensIn)
  if (date) return date
  const closing = closingTimeOf(world, classTime)
  const coming = [0, 1, 2, 3, 4, 5, 6, 7].map((offset) => day(offset))
  return coming.find((each) => isHeldOn(classTime, each) && `${each} ${closing}` > now())!
}

/** Finds a class, and its next date if none was sent. Users can still open past dates. */
export function classOn(world: World, id?: Loose, sent?: string) {
  const classTime = rowOf(world.school.classTimes, id)
  const date = dateOf(world, classTime, sent)
  if (!classTime.series && date >= day() && !isHeldOn(classTime, date)) throw new Refused('这一天没有这节课，请换一天')
  return { classTime, date }
}

/** All days of the month of `date`, or `count` days beginning with `date`. */
export function daysOf(date = day(), count?: number) {
  const first = count ? date : `${date.slice(0, 8)}01`
  return Array.from({ length: count ?? daysInMonth(date) }, (_, index) => calendarDay(dayAfter(first, index)))
}

/** The same days, and whether each has a matching class. */
export const calendarFor = (
  world: World,
  wanted: ClassTimeQuery,
  date?: string,
  count?: number,
): ScheduleCalendarDay[] =>
  daysOf(date, count).map((each) => ({
    ...each,
    is_course: Number(classTimesFor(world, { ...wanted, date: each.full_date }).length > 0),
  }))

/** The dates that have a matching class: those of the next two weeks, or for a pack all that are left. */
export function datesFor(world: World, wanted: ClassTimeQuery): ScheduleDateEntry[] {
  const reach = Number(wanted.class_type) === 2 ? 120 : 14
  return calendarFor(world, wanted, day(), reach)
    .filter(({ is_course }) => is_course)
    .map(({ full_date, is_today, week }) => ({
      value: full_date,
      is_today,
      weekday: week,
      title: monthAndDay(full_date),
    }))
}

export function packOf({ series }: ClassTime, abstract: string): CoursePack | null {
  if (!series) return null
  const dates = datesOf(series).map((date) => date.replaceAll('-', '.'))
  return { start_date: dates[0], end_date: dates.at(-1)!, class_time_count: series.count, abstract }
}
