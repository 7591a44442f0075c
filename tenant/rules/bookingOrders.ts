/** A learner's bookings as orders: how they are shown, and how the learner cancels them. */
import type { Loose } from '../../src/common/api/records'
import type { BookingOrder, BookingRefund, ScheduleOrderQuery } from '../../src/common/api/ScheduleOrder'
import { BookingRefundStatus, ScheduleOrderStatus } from '../../src/common/api/statuses.ts'
import type { Booking } from '../state/school.ts'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { entryOf, isToCome, orderStateOf, withSameNumber } from './bookings.ts'
import { courseOf, dateOf } from './classTimes.ts'
import { now } from './dates.ts'
import { inYuan, toFen } from './pricing.ts'
import { isSame, Refused, rowOf } from './rows.ts'

/**
 * A paid booking can be cancelled for a full refund until four hours before it begins. The classes of a pack can only
 * be cancelled together.
 */
function mayCancel(world: World, booking: Booking) {
  const classTime = rowOf(world.school.classTimes, booking.classTime)
  if (!isToCome(booking) || (classTime.series && booking.date)) return false
  const begins = new Date(`${dateOf(world, classTime, booking.date)}T${booking.start}`)
  return begins.getTime() - Date.now() > 4 * 3600_000
}

export function bookingOrderOf(world: World, booking: Booking): BookingOrder {
  const { room, campuses } = rowOf(world.school.classTimes, booking.classTime)
  return {
    ...booking,
    ...entryOf(world, booking),
    status_str: orderStateOf(booking),
    room: { name: room, shop: rowOf(world.school.campuses, campuses[0]) },
    schedule_number: booking.seats,
    btn_cancel: Number(mayCancel(world, booking)),
    order_class_rule: world.school.rules,
  }
}

/** The learner's orders for one kind of class, latest first. With `order_no`, the classes of that pack by date. */
export function bookingOrdersOf(
  world: World,
  { has }: User,
  { order_type, status = -1, order_no }: ScheduleOrderQuery,
) {
  const isWanted = (booking: Booking) => {
    const { class_type } = courseOf(world, rowOf(world.school.classTimes, booking.classTime))
    const isInPack = class_type === 2 && !!booking.date
    return isSame(class_type, order_type) && (order_no ? isInPack && booking.order_no === order_no : !isInPack)
  }
  return has.bookings
    .filter((booking) => isWanted(booking) && (isSame(status, -1) || isSame(booking.status, status)))
    .sort((a, b) => a.date.localeCompare(b.date))
    .sort((a, b) => b.create_time.localeCompare(a.create_time))
    .map((booking) => bookingOrderOf(world, booking))
}

const changed = '订单状态已变化，请刷新后重试'

/** Cancels a booking that isn't paid yet. Paid ones go through `askToCancel`. */
export function cancelBooking(user: User, id: Loose) {
  const booking = rowOf(user.has.bookings, id)
  if (booking.status !== ScheduleOrderStatus.unpaid) throw new Refused(changed)
  for (const each of withSameNumber(user, booking)) each.status = ScheduleOrderStatus.cancelled
}

/** Asks the school to cancel and refund a paid booking. For a pack, this covers all classes that are still to come. */
export function askToCancel(world: World, user: User, id: Loose, reason = '') {
  const booking = rowOf(user.has.bookings, id)
  if (!isToCome(booking)) throw new Refused(changed)
  if (!mayCancel(world, booking)) throw new Refused('距开课不足四小时，不能取消预约')
  const classes = withSameNumber(user, booking).filter(({ date }) => date)
  const toCome = classes.filter(isToCome)
  booking.refund.unshift({
    id: world.newId(),
    reason,
    money: inYuan((toFen(booking.pay_price) * toCome.length) / classes.length),
    create_time: now(),
    refund_order_no: `T${booking.order_no}${booking.refund.length + 1}`,
    status: BookingRefundStatus.requested,
    remark: '',
    refund_time: '',
    refuse_time: '',
  })
  for (const each of withSameNumber(user, booking).filter(isToCome)) each.status = ScheduleOrderStatus.cancelRequested
}

export function withdrawCancelling(user: User, id: Loose) {
  const booking = rowOf(user.has.bookings, id)
  const request = booking.refund.find(({ status }) => status === BookingRefundStatus.requested)
  if (booking.status !== ScheduleOrderStatus.cancelRequested || !request) throw new Refused(changed)
  Object.assign(request, {
    status: BookingRefundStatus.withdrawn,
    money: 0,
    remark: '您已撤销申请',
  } satisfies Partial<BookingRefund>)
  for (const each of withSameNumber(user, booking))
    if (each.status === ScheduleOrderStatus.cancelRequested) each.status = ScheduleOrderStatus.paid
}
