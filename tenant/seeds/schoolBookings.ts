import { ScheduleOrderStatus } from '../../src/common/api/statuses.ts'
import { createBooking } from '../rules/bookings.ts'
import { isHeldOn } from '../rules/classTimes.ts'
import { day } from '../rules/dates.ts'
import { rowOf } from '../rules/rows.ts'
import type { Booking, ClassTime, School } from '../state/school.ts'
import type { User } from '../state/user.ts'
import { opinionOf } from './classReviews.ts'
import { createOwnBookings } from './ownBookings.ts'

/** Classes without free seats. */
const full = [1107, 1504, 1904]

/** How many reviews each class has. Some courses, teachers and campuses get several pages of reviews, some get none. */
const reviewed: [classTime: number, reviews: number][] = [
  [1101, 12],
  [1102, 5],
  [1103, 3],
  [1107, 2],
  [1113, 1],
  [1202, 4],
  [1205, 3],
  [1302, 3],
  [1402, 2],
  [1503, 10],
]

/** How many seats of a class are taken. Later classes have fewer bookings. */
const takenOf = ({ id, seats }: ClassTime, inDays: number) =>
  full.includes(id) ? seats : Math.floor((seats * ((id * 7 + inDays * 3) % 9)) / (10 + inDays))

/** The days for which learners have booked, counted from today. A pack is booked as a whole, so it has one entry. */
const daysAheadOf = (classTime: ClassTime) =>
  classTime.series ? [0] : Array.from({ length: 10 }, (_, n) => n).filter((n) => isHeldOn(classTime, day(n)))

/** The last dates on which a class was held. */
function pastDatesOf(classTime: ClassTime, count: number) {
  const days = Array.from({ length: 7 * count }, (_, index) => day(-index - 1))
  return days.filter((date) => isHeldOn(classTime, date)).slice(0, count)
}

/** Adds other learners' bookings: for the next days, for packs, and for past classes with their reviews. */
export function seedBookings(school: School, demoUser: User, learners: User[]) {
  const { classTimes } = school
  let lastId = 30_000
  const newId = () => ++lastId
  let turn = 0
  const next = () => learners[turn++ % learners.length]
  const book = (user: User, classTime: ClassTime, date: string, more: Partial<Booking>) =>
    user.has.bookings.push(createBooking(newId(), classTime, date, more))

  demoUser.has.bookings.push(...createOwnBookings(school, newId))

  for (const classTime of classTimes)
    for (const inDays of daysAheadOf(classTime))
      for (let taken = takenOf(classTime, inDays); taken > 0; taken--)
        book(next(), classTime, day(inDays), {
          status: ScheduleOrderStatus.paid,
          start: classTime.starts?.[taken - 1] ?? classTime.start,
        })

  const verdicts = new Map<string, number>()
  const verdictOn = (part: 'course' | 'teacher' | 'school', target: number) => {
    const n = verdicts.get(part + target) ?? 0
    verdicts.set(part + target, n + 1)
    return opinionOf(part, target, n)
  }
  for (const [id, count] of reviewed) {
    const classTime = rowOf(classTimes, id)
    for (const date of pastDatesOf(classTime, count)) {
      const reviews = {
        course: verdictOn('course', classTime.course),
        teacher: verdictOn('teacher', classTime.teachers[0]),
        school: verdictOn('school', classTime.campuses[0]),
        create_time: `${date} ${classTime.end}`,
      }
      book(next(), classTime, date, { status: ScheduleOrderStatus.done, reviews })
    }
  }
}
