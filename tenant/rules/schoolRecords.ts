/*
 * Turns the school's classes, courses and teachers into the records for lists and detail pages.
 * The detail functions look up their row by id, pick a class or a kind of class, and let
 * `datesFor` list the matching dates. `classTimeDetailOf` extends the list row from `classTimeOf`,
 * and `courseDetailOf` extends the one from `courseRowOf`. A class with `series` set passes its id
 * on as `class_table_id`; otherwise that id is 0.
 */
import type { Loose } from '../../src/common/api/records'
import type { ClassTimeDetail, ClassTimeRecord, ScheduleCourseDetail } from '../../src/common/api/ScheduleCourse'
import type { ScheduleCourseRecord } from '../../src/common/api/scheduleIndex'
import type { ScheduleTeacherDetail } from '../../src/common/api/ScheduleTeacher'
import { ScheduleOrderStatus } from '../../src/common/api/statuses.ts'
import type { ClassTime, SchoolCourse } from '../state/school.ts'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { bookingOf, learnersOf, standingOf } from './bookings.ts'
import { campusRowOf, classReviewsOf } from './classReviews.ts'
import { classOn, courseOf, dateOf, datesFor, packOf, teachersOf } from './classTimes.ts'
import { day } from './dates.ts'
import { isSame, rowOf } from './rows.ts'

/** A class as a row in a list, on `date` or on its next date. */
export function classTimeOf(
  world: World,
  user: User | undefined,
  classTime: ClassTime,
  date?: string,
): ClassTimeRecord {
  const { class_type, head_imgs, tags = [], difficulty, abstract } = courseOf(world, classTime)
  // The first teacher leads the class and the others assist, so the order of the list matters.
  // Without teachers, `teacher` is null and `assistant` is empty.
  const [teacher = null, ...assistant] = teachersOf(world, classTime)
  return {
    id: classTime.id,
    course_id: classTime.course,
    list_name: classTime.title,
    face: head_imgs[0],
    class_type,
    start_time: classTime.start,
    end_time: classTime.end,
    title_pre: classTime.label,
    tags,
    teacher,
    assistant,
    course: { difficulty_level: difficulty },
    ctable: packOf(classTime, abstract),
    ...standingOf(world, user, classTime, dateOf(world, classTime, date)),
  }
}

/**
 * Filters the school's own list, so the result keeps that order and has each campus once, even if
 * `ids` repeats it. `teacherDetailOf` relies on this.
 */
const campusesOf = (world: World, ids: number[]) =>
  world.school.campuses.filter(({ id }) => ids.includes(id)).map((campus) => campusRowOf(world, campus))

/** The price of one seat. It is lower for users who have never booked. */
export function priceOfFirst(world: World, user: User | undefined, classTime: ClassTime) {
  const { price, firstPrice } = courseOf(world, classTime)
  // Cancelled bookings don't count, so a user who has only cancelled still gets the first price.
  // So does a visitor without an account.
  return user?.has.bookings.some(({ status }) => status !== ScheduleOrderStatus.cancelled) ? price : firstPrice
}

/** A class with all its details, on the date that was sent or on its next date. */
export function classTimeDetailOf(world: World, user: User | undefined, id?: Loose, shop?: Loose, sent?: string) {
  const { classTime, date } = classOn(world, id, sent)
  const { series, campuses } = classTime
  const { name, head_imgs, content, class_type, price, minutes, difficulty } = courseOf(world, classTime)
  // A campus that doesn't offer this class, or none at all, falls back to the first campus of the
  // class.
  const campus = rowOf(world.school.campuses, campuses.find((each) => isSame(each, shop)) ?? campuses[0])
  // Gets the date that `classOn` has settled, so that the user's standing in the row belongs to
  // the same day as the booking and the learners below.
  const record = classTimeOf(world, user, classTime, date)
  const class_table_id = series ? classTime.id : 0
  // The spread has to come first: the `course` below replaces the smaller one of the list row, and
  // the difficulty moves to the top level. `start_str` compares dates as texts, so a series counts
  // as running from the day itself, not only from the day after.
  return {
    ...record,
    course: { name, head_imgs, content },
    sale_price: price,
    expr_price: priceOfFirst(world, user, classTime),
    is_buy: Number(!!bookingOf(user, classTime, date)?.status),
    main_teacher_id: classTime.teachers[0] ?? 0,
    class_time_date: date,
    start_str: series ? (date > day() ? '报名中' : '授课中') : '',
    duration: minutes,
    room: { name: classTime.room, shop: campus },
    order_users: learnersOf(world, classTime, date),
    difficulty_level: difficulty,
    dates_array: datesFor(world, { class_type, course_id: classTime.course, shop_id: campus.id, class_table_id }),
    class_table_id,
    shops: series && campusesOf(world, campuses),
    setting: { class_rule: world.school.rules },
  } satisfies ClassTimeDetail
}

export const courseRowOf = ({ id, name, head_imgs, tags, abstract }: SchoolCourse): ScheduleCourseRecord => ({
  id,
  name,
  head_imgs,
  tags,
  abstract,
})

/**
 * Without a campus, or with 0 or an empty text, all classes match. Ids may arrive as texts, so
 * they are converted before the comparison.
 */
const isAt = ({ campuses }: ClassTime, shop?: Loose) => !Number(shop) || campuses.includes(Number(shop))

/** The courses that a campus offers. The featured ones come first. */
export const coursesAt = ({ school }: World, shop?: Loose) =>
  school.courses.filter(({ id }) => school.classTimes.some((each) => each.course === id && isAt(each, shop)))

/** A course, and the dates on which a campus offers it. */
export function courseDetailOf(world: World, id?: Loose, shop_id?: Loose): ScheduleCourseDetail {
  const course = rowOf(world.school.courses, id)
  const { class_type, price, content, abstract } = course
  // The first class of the course that is a series. A course without one has no `ctable`, and its
  // `class_table_id` is 0.
  const pack = world.school.classTimes.find((each) => each.course === course.id && each.series)
  return {
    ...courseRowOf(course),
    sale_price: price,
    class_type,
    ctable: pack && packOf(pack, abstract),
    dates_array: datesFor(world, { class_type, course_id: course.id, shop_id }),
    class_table_id: pack?.id ?? 0,
    content,
    class_rule: world.school.rules,
  }
}

const taughtBy = ({ school }: World, teacher: number) =>
  school.classTimes.filter(({ teachers }) => teachers.includes(teacher))

/**
 * Teachers without a class at the campus are left out, also when no campus is given and they have
 * no class anywhere. Assisting in a class is enough to be listed.
 */
export const teachersAt = (world: World, shop?: Loose) =>
  world.school.teachers.filter(({ id }) => taughtBy(world, id).some((each) => isAt(each, shop)))

/** A teacher, with a timetable. It shows the kind of class that they teach most often at this campus. */
export function teacherDetailOf(
  world: World,
  user: User | undefined,
  id?: Loose,
  shop_id?: Loose,
): ScheduleTeacherDetail {
  const teacher = rowOf(world.school.teachers, id)
  const classTimes = taughtBy(world, teacher.id)
  const here = classTimes.filter((each) => isAt(each, shop_id))
  // Picks the class with the most weekdays, here if possible, otherwise among all classes of the
  // teacher. On a tie the earlier one stays: with 2, 3 and 3 weekdays, the second class wins. It
  // sets both the kind and the series for which dates are listed.
  const usual = (here.length ? here : classTimes).reduce((most, each) =>
    each.weekdays.length > most.weekdays.length ? each : most,
  )
  const { class_type } = courseOf(world, usual)
  const class_table_id = usual.series ? usual.id : 0
  // The dates follow the chosen campus, but `shops` names the campuses of all the teacher's
  // classes.
  return {
    ...teacher,
    is_collect: Number(!!user?.has.followed.includes(teacher.id)),
    comment_count: classReviewsOf(world, 2, teacher.id).length,
    dates_array: datesFor(world, { class_type, class_table_id, teacher_id: teacher.id, shop_id }),
    class_type,
    class_table_id,
    shops: campusesOf(
      world,
      classTimes.flatMap(({ campuses }) => campuses),
    ),
  }
}
