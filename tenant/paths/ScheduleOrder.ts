/*
 * Lets users see and manage their orders of classes and cards, and shows the timetable that their
 * bookings make up. For the detail, an order_id is tried as a card order first and then looked up
 * among the bookings. An empty date goes on as undefined, as does a day_number that is 0 or no
 * number. The own calendar takes the plain user, so it can be asked for without signing in.
 */
import type { ScheduleOrderPaths } from '../../src/common/api/ScheduleOrder'
import { ScheduleOrderStatus } from '../../src/common/api/statuses.ts'
import {
  askToCancel,
  bookingOrderOf,
  bookingOrdersOf,
  cancelBooking,
  withdrawCancelling,
} from '../rules/bookingOrders.ts'
import { ownCalendar, signInToClass, timetableOf } from '../rules/bookings.ts'
import { cardOrderOf, cardOrdersOf } from '../rules/cardOrders.ts'
import { isSame, pageOf, rowOf } from '../rules/rows.ts'
import type { Handlers } from './handlers.ts'

/** The orders of classes. `schoolCards.ts` creates and sells the orders of cards, but this file lists them too. */
export const scheduleOrder: Handlers<ScheduleOrderPaths> = {
  '/ScheduleOrder/list': (sent, { me, world }) => {
    // String makes 1 and '1' equal here. Any other order_type, a missing one included, is treated
    // as one of cards.
    const isOfClasses = ['0', '1', '2'].includes(String(sent.order_type))
    const orders = isOfClasses
      ? bookingOrdersOf(world, me(), sent)
      : cardOrdersOf(world, me(), sent.order_type, sent.status)
    // The two branches give arrays of different rows, so the element type is spelled out as their
    // union for pageOf.
    return pageOf<(typeof orders)[number]>(orders, sent)
  },
  '/ScheduleOrder/detail': ({ order_id }, { me, world }) =>
    cardOrderOf(world, me(), order_id) ?? bookingOrderOf(world, rowOf(me().has.bookings, order_id)),
  '/ScheduleOrder/cancleOrder': ({ order_id }, { me }) => cancelBooking(me(), order_id),
  '/ScheduleOrder/refundReasons': (_, { world }) => [...world.school.refundReasons],
  '/ScheduleOrder/afterSale': ({ order_id, content }, { me, world }) => askToCancel(world, me(), order_id, content),
  '/ScheduleOrder/cancelAfter': ({ order_id }, { me }) => withdrawCancelling(me(), order_id),
  '/ScheduleOrder/courseSign': ({ order_id }, { me }) => signInToClass(me(), order_id),
  '/ScheduleOrder/timetable': ({ date, status, ...page }, { me, world }) => ({
    list: pageOf(timetableOf(world, me(), date || undefined, isSame(status, ScheduleOrderStatus.paid)), page),
  }),
  '/ScheduleOrder/getMonthCalendar': ({ date, day_number }, { user }) =>
    ownCalendar(user, date || undefined, Number(day_number) || undefined),
}
