import type { Loose } from '../../src/common/api/records'
import type { ScheduleCalendarDay } from '../../src/common/api/ScheduleCourse'
import type { BookedClass, TimetableEntry } from '../../src/common/api/ScheduleOrder'
import { ScheduleOrderStatus } from '../../src/common/api/statuses.ts'
import type { Booking, ClassTime } from '../state/school.ts'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { publicProfileOf } from './accounts.ts'
import { closingTimeOf, courseOf, datesOf, daysOf, packOf, teachersOf } from './classTimes.ts'
import { day, now, timeAfter } from './dates.ts'
import { orderNumber } from './orders.ts'
import { masked } from './reviews.ts'
import { Refused, rowOf } from './rows.ts'

/** A booking of a class on one date, or of a whole pack. It is unpaid unless `more` sets another status. */
export function createBooking(
  id: number,
  { id: classTime, start, series }: ClassTime,
  on: string,
  more: Partial<Booking>,
) {
  const { create_time = now() } = more
  const booking: Booking = {
    id,
    order_no: orderNumber(id, create_time),
    classTime,
    date: series ? '' : on,
    start,
    seats: 1,
    status: ScheduleOrderStatus.unpaid,
    pay_price: '0.00',
    pay_card_name: '',
    buyer_notes: '',
    create_time,
    pay_time: '',
    refund_money: 0,
    refund: [],
    ...more,
  }
  return booking
}

/** A separate booking for each class of a pack, so that learners can sign in to each class and review it. */
export const classesIn = (pack: Booking, { series }: ClassTime, newId: () => number): Booking[] =>
  series ? datesOf(series).map((date) => ({ ...pack, id: newId(), date, pay_price: '0.00', refund: [] })) : []

/** All bookings with the same order number: the booking itself, and for a pack also its classes. */
export const withSameNumber = ({ has }: User, { order_no }: Booking) =>
  has.bookings.filter((each) => each.order_no === order_no)

const steps = Object.values(ScheduleOrderStatus)

/** Sets the status of a booking. A pack has the status of the class that is furthest behind. */
export function setStatus(user: User, booking: Booking, status: ScheduleOrderStatus) {
  booking.status = status
  const all = withSameNumber(user, booking)
  const pack = all.find(({ date }) => !date)
  if (pack && steps.indexOf(pack.status) < steps.indexOf(ScheduleOrderStatus.done))
    pack.status = steps.find((step) => all.some((each) => each !== pack && each.status === step))!
}

const isCancelled = ({ status }: Booking) =>
  status === ScheduleOrderStatus.refunded || status === ScheduleOrderStatus.cancelled

/** Finds the bookings that take seats in a class on this date, or in a pack. Cancelled and refunded bookings free their seats. */
const isOf =
  ({ id, series }: ClassTime, date: string) =>
  (booking: Booking) =>
    booking.classTime === id && booking.date === (series ? '' : date) && !isCancelled(booking)

/** The learners who have booked a class on this date, or a pack, with masked names. */
export const learnersOf = ({ users }: World, classTime: ClassTime, date: string) =>
  users
    .filter(({ has }) => has.bookings.some(isOf(classTime, date)))
    .map(publicProfileOf)
    .map(({ avatar, nickname_two }) => ({ avatar, nickname_two: masked(nickname_two) }))

export const bookingOf = (user: User | undefined, classTime: ClassTime, date: string) =>
  user?.has.bookings.find(isOf(classTime, date))

const bookingsIn = ({ users }: World, classTime: ClassTime, date: string) =>
  users.flatMap(({ has }) => has.bookings.filter(isOf(classTime, date)))

/**
 * When a private lesson can still begin: a list of free times if the class has fixed `starts`, otherwise the earliest
 * and the latest time.
 */
export function startsLeft(world: World, classTime: ClassTime, date: string) {
  const taken = bookingsIn(world, classTime, date).map(({ start }) => start)
  if (classTime.starts) return classTime.starts.filter((start) => `${date} ${start}` > now() && !taken.includes(start))
  // Today's earliest time is ten minutes from now. Otherwise it would have passed before the learner sends the order.
  const soonest = date === day() ? timeAfter(now().slice(11, 16), 10) : ''
  const last = closingTimeOf(world, classTime)
  return [[classTime.start, soonest, last].sort()[1], last]
}

/** The reason why booking is closed, or an empty text. */
function closingReason(world: World, classTime: ClassTime, date: string, rest: number) {
  if (`${date} ${closingTimeOf(world, classTime)}` <= now())
    return classTime.series || date === day() ? '已开课' : '已结束'
  return rest ? '' : '已约满'
}

/** `isToCome`: the learner can sign in to the class, or ask the school to cancel it. */
const states: Record<ScheduleOrderStatus, { text: string; isToCome: boolean }> = {
  [ScheduleOrderStatus.unpaid]: { text: '待支付', isToCome: false },
  [ScheduleOrderStatus.paid]: { text: '待签到', isToCome: true },
  [ScheduleOrderStatus.toReview]: { text: '待评价', isToCome: false },
  [ScheduleOrderStatus.done]: { text: '已完成', isToCome: false },
  [ScheduleOrderStatus.cancelRequested]: { text: '取消审核中', isToCome: false },
  [ScheduleOrderStatus.missed]: { text: '未到课', isToCome: false },
  [ScheduleOrderStatus.refunded]: { text: '已退款', isToCome: false },
  [ScheduleOrderStatus.cancelled]: { text: '已取消', isToCome: false },
}

export const isToCome = ({ status }: Pick<Booking, 'status'>) => states[status].isToCome

/** Learners sign in to the classes of a pack, not to the pack. So a paid pack doesn't read "待签到". */
export const orderStateOf = ({ status, date }: Booking) =>
  isToCome({ status }) && !date ? '已购买' : states[status].text

/** In the timetable, a class that waits for a review reads "已签到": there it matters that the learner was present. */
const classStateOf = (booking: Booking) =>
  booking.date && booking.status === ScheduleOrderStatus.toReview ? '已签到' : orderStateOf(booking)

/** The seats of a class on this date, or of a pack, and whether the user can book it. */
export function standingOf(world: World, user: User | undefined, classTime: ClassTime, date: string) {
  const schedule_number = bookingsIn(world, classTime, date).reduce((sum, { seats }) => sum + seats, 0)
  const rest_number = classTime.starts
    ? startsLeft(world, classTime, date).length
    : Math.max(0, classTime.seats - schedule_number)
  const own = bookingOf(user, classTime, date)
  const refusal = own ? classStateOf(own) : closingReason(world, classTime, date, rest_number)
  return {
    schedule_number,
    limit_number: classTime.minLearners,
    rest_number,
    can_buy: Number(!refusal),
    btn_status: !own || classTime.series ? 0 : isToCome(own) ? 1 : own.status,
    btn_status_str: refusal || '立即预约',
    order_id: own?.id ?? 0,
  }
}

const kindNames = ['班课', '私教', '课包']

function bookedClassOf(world: World, classTime: ClassTime): BookedClass {
  const { name, head_imgs, tags = [], difficulty, class_type, minutes, abstract } = courseOf(world, classTime)
  const [teacher = null, ...assistant] = teachersOf(world, classTime)
  return {
    class_type,
    type_name: kindNames[class_type],
    course: { name, head_imgs, tags, difficulty_level: difficulty },
    ctable: packOf(classTime, abstract),
    duration: minutes,
    teacher,
    assistant,
  }
}

export function entryOf(world: World, booking: Booking): TimetableEntry {
  const { id, status, start } = booking
  const classtime = bookedClassOf(world, rowOf(world.school.classTimes, booking.classTime))
  const end_time = timeAfter(start, Number(classtime.duration))
  return { id, status, status_str: classStateOf(booking), start_time: start, end_time, classtime }
}

/** The user's paid classes on a date. */
const heldOn = ({ has }: User, date: string) =>
  has.bookings.filter(
    (booking) => booking.date === date && booking.status !== ScheduleOrderStatus.unpaid && !isCancelled(booking),
  )

/** The user's classes on a date, in the order of their times, or only those that wait for a sign-in. */
export const timetableOf = (world: World, user: User, date = day(), onlyWaiting = false) =>
  heldOn(user, date)
    .filter((booking) => !onlyWaiting || isToCome(booking))
    .sort((a, b) => a.start.localeCompare(b.start))
    .map((booking) => entryOf(world, booking))

/** The days of the booking calendar, and whether the user has a class on each. */
export const ownCalendar = (user?: User, date?: string, count?: number): ScheduleCalendarDay[] =>
  daysOf(date, count).map((each) => ({
    ...each,
    is_course: Number(!!user && heldOn(user, each.full_date).length > 0),
  }))

export function signInToClass(user: User, id: Loose) {
  const booking = rowOf(user.has.bookings, id)
  if (!booking.date) throw new Refused('课包不需要签到')
  if (booking.status === ScheduleOrderStatus.toReview || booking.status === ScheduleOrderStatus.done)
    throw new Refused('该课程已签到')
  if (!isToCome(booking)) throw new Refused(`${states[booking.status].text}的课程不能签到`)
  if (booking.date > day(1)) throw new Refused('上课前一天起才能签到')
  setStatus(user, booking, ScheduleOrderStatus.toReview)
}
