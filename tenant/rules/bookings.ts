import type { Loose } from '../../src/common/api/records'
import type { TimetableEntry } from '../../src/common/api/ScheduleOrder'
import type { Booking, ClassTime } from '../state/school.ts'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { faceOf } from './accounts.ts'
import { closingTimeOf, courseOf, teachersOf } from './classTimes.ts'
import { day, now, timeAfter } from './dates.ts'
import { masked } from './reviews.ts'
import { isSame, Refused, rowOf } from './rows.ts'

const isOf =
  ({ id, series }: ClassTime, date: string) =>
  (booking: Booking) =>
    booking.classTime === id && booking.date === (series ? '' : date)

/** Who has booked a sitting or a pack. */
export const learnersOf = ({ users }: World, classTime: ClassTime, date: string) =>
  users
    .filter(({ has }) => has.bookings.some(isOf(classTime, date)))
    .map(faceOf)
    .map(({ avatar, nickname_two }) => ({ avatar, nickname_two: masked(nickname_two) }))

export const bookingOf = (user: User | undefined, classTime: ClassTime, date: string) =>
  user?.has.bookings.find(isOf(classTime, date))

/** Why nobody can join any more, or nothing. */
function closedBy(world: World, classTime: ClassTime, date: string, rest: number) {
  if (`${date} ${closingTimeOf(world, classTime)}` <= now())
    return classTime.series || date === day() ? '已开课' : '已结束'
  return rest ? '' : '已约满'
}

const states = { 1: '待签到', 2: '已签到', 3: '已完成' }

/** The seats of a sitting or a pack, and what somebody can do with it. */
export function standingOf(world: World, user: User | undefined, classTime: ClassTime, date: string) {
  const bookings = world.users.flatMap(({ has }) => has.bookings.filter(isOf(classTime, date)))
  const schedule_number = bookings.reduce((sum, { seats }) => sum + seats, 0)
  const rest_number = Math.max(0, classTime.seats - schedule_number)
  const own = bookingOf(user, classTime, date)
  // nobody signs in to a whole pack
  const ownState = own && (classTime.series ? '已购买' : states[own.status])
  const refusal = ownState ?? closedBy(world, classTime, date, rest_number)
  return {
    schedule_number,
    limit_number: classTime.opensWith,
    rest_number,
    can_buy: Number(!refusal),
    btn_status: own && !classTime.series ? own.status : 0,
    btn_status_str: refusal || '立即预约',
    order_id: own?.id ?? 0,
  }
}

const kindNames = ['班课', '私教', '课包']

function entryOf(world: World, { id, classTime, status, start }: Booking): TimetableEntry {
  const sitting = rowOf(world.school.classTimes, classTime)
  const { name, class_type, minutes } = courseOf(world, sitting)
  const [teacher = null, ...assistant] = teachersOf(world, sitting)
  return {
    id,
    status,
    status_str: states[status],
    start_time: start,
    end_time: timeAfter(start, minutes),
    classtime: { type_name: kindNames[class_type], course: { name }, teacher, assistant },
  }
}

/** What somebody has booked for a day, or only what waits for his sign-in. */
export const timetableOf = (world: World, user: User, date = day(), status?: Loose) =>
  user.has.bookings
    .filter((booking) => booking.date === date && (!status || isSame(booking.status, status)))
    .sort((a, b) => a.start.localeCompare(b.start))
    .map((booking) => entryOf(world, booking))

/** A pack is bought whole: nobody can be present at it. */
export function signInToClass(user: User, id: Loose) {
  const booking = rowOf(user.has.bookings, id)
  if (!booking.date) throw new Refused('课包不需要签到')
  if (booking.status !== 1) throw new Refused('该课程已签到')
  booking.status = 2
}
