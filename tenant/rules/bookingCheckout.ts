/** Booking a class: its preview, its price and the order. */
import type { Loose, PaymentResult } from '../../src/common/api/records'
import type { BookingPreview, BookingPrice, BookingRequest, BookingTarget } from '../../src/common/api/ScheduleCourse'
import { ScheduleOrderStatus } from '../../src/common/api/statuses.ts'
import type { Booking, ClassTime } from '../state/school.ts'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { bookingOf, classesIn, createBooking, standingOf, startsLeft } from './bookings.ts'
import { sell } from './cashier.ts'
import { classOn, closingTimeOf, courseOf } from './classTimes.ts'
import { now } from './dates.ts'
import { cardsFor, payByCard } from './heldCards.ts'
import { inYuan, toFen } from './pricing.ts'
import { isSame, Refused } from './rows.ts'
import { classTimeDetailOf, priceOfFirst } from './schoolRecords.ts'

/**
 * The type is on the course, not on the class time, so each check looks the course up. Type 1
 * makes the learner choose a start time.
 */
const isPrivate = (world: World, classTime: ClassTime) => courseOf(world, classTime).class_type === 1

/** New learners get their first seat at a lower price. A card pays for every seat, and for every class of a pack. */
function priceOf(world: World, user: User, classTime: ClassTime, seats: number): BookingPrice {
  // Sums are done in fen, so the price text becomes numbers before any arithmetic. The discount is
  // taken once, however many seats there are: at 100 yuan with a first seat at 60, three seats
  // give 300 in full, 40 off and 260 to pay. For cards, two seats in a pack of eight classes count
  // as 16.
  const { price } = courseOf(world, classTime)
  const full = toFen(price) * seats
  const off = toFen(price) - toFen(priceOfFirst(world, user, classTime))
  return {
    originAmount: inYuan(full),
    discountAmount: inYuan(off),
    payAmount: inYuan(full - off),
    cardCount: seats * (classTime.series?.count ?? 1),
    cardPrice: inYuan(full),
  }
}

function seatsOf({ seatsAtOnce }: ClassTime, number: Loose) {
  // An empty text becomes 0 and a missing number becomes NaN, so both are refused, as is 1.5.
  const seats = Number(number)
  if (!Number.isInteger(seats) || seats < 1) throw new Refused('请选择预约人数')
  // Without `seatsAtOnce`, or with 0, there is no limit per order.
  if (seatsAtOnce && seats > seatsAtOnce) throw new Refused(`每次最多预约${seatsAtOnce}人`)
  return seats
}

export function quoteOf(world: World, user: User, sent: BookingTarget & { number: Loose }) {
  const { classTime } = classOn(world, sent.id, sent.date)
  // This doesn't check how many seats are left. `orderClass` does that, and works out the price
  // again itself.
  return priceOf(world, user, classTime, seatsOf(classTime, sent.number))
}

export function previewOf(world: World, user: User, sent: BookingTarget): BookingPreview {
  const { classTime, date } = classOn(world, sent.id, sent.date)
  const { rules, bookingAgreement } = world.school
  return {
    ...classTimeDetailOf(world, user, classTime.id, undefined, date),
    single_seat: classTime.seatsAtOnce,
    time_method: isPrivate(world, classTime) ? (classTime.starts ? 2 : 1) : 0,
    select_start_time: isPrivate(world, classTime) ? startsLeft(world, classTime, date) : [],
    cards: cardsFor(world, user, classTime, date),
    pay_money: priceOf(world, user, classTime, 1),
    template_one: 0,
    setting: { order_class_rule: rules, buy_agreement: bookingAgreement },
  }
}

/** The time at which the learner's class begins. Learners choose it for private lessons only. */
function startOf(world: World, classTime: ClassTime, date: string, chosen?: string) {
  // A time sent for any other kind of class is ignored, not refused.
  if (!isPrivate(world, classTime)) return classTime.start
  if (!chosen) throw new Refused('请选择上课时间')
  // Times are compared as text, which works only with two-digit hours: "9:30" would sort after
  // "10:00", so the pattern rejects it. The last test refuses times that have already passed
  // today.
  const isOffered = classTime.starts
    ? startsLeft(world, classTime, date).includes(chosen)
    : /^\d\d:[0-5]\d$/.test(chosen) &&
      chosen >= classTime.start &&
      chosen <= closingTimeOf(world, classTime) &&
      `${date} ${chosen}` > now()
  if (!isOffered) throw new Refused('这个时间不能预约，请换一个')
  return chosen
}

function confirm(bookings: Booking[]) {
  for (const each of bookings) Object.assign(each, { status: ScheduleOrderStatus.paid, pay_time: now() })
}

/** Books the seats. The bookings are saved last, so that a refused order or a failed payment leaves nothing behind. */
export function orderClass(world: World, user: User, sent: BookingRequest): PaymentResult {
  const { classTime, date } = classOn(world, sent.id, sent.date)
  // Cancelled and refunded bookings aren't found here, so the learner can book the same class
  // again.
  const own = bookingOf(user, classTime, date)
  if (own?.status === ScheduleOrderStatus.unpaid) throw new Refused('您有这节课的待支付订单，请先取消该订单')
  if (own) throw new Refused('您已预约过这节课')
  const { can_buy, btn_status_str, rest_number } = standingOf(world, user, classTime, date)
  if (!can_buy) throw new Refused(`该课程${btn_status_str}`)
  const seats = seatsOf(classTime, sent.number)
  if (seats > rest_number) throw new Refused(`席位不足，仅剩${rest_number}个`)
  const start = startOf(world, classTime, date, sent.start_time)
  const price = priceOf(world, user, classTime, seats)
  const booking = createBooking(world.newId(), classTime, date, { start, seats, buyer_notes: sent.buyer_notes })
  // The classes are copied before the price or card name is set, so for a pack only the pack's own
  // booking carries them.
  const bookings = [booking, ...classesIn(booking, classTime, world.newId)]

  let result: PaymentResult = { order_id: booking.id, payment: '', pay_status: 'done' }
  if (isSame(sent.pay_method, 2)) {
    // `pay_price` stays at "0.00" for card payments. If the card is refused, the error leaves
    // before anything is confirmed.
    booking.pay_card_name = payByCard(world, user, sent.card_id, classTime, date, seats, price)
    confirm(bookings)
  } else {
    booking.pay_price = price.payAmount
    result = sell(world, user, sent.pay_type, {
      order: booking.id,
      subject: classTime.title,
      price: price.payAmount,
      // This reads the status when it is called, so it notices an order that was cancelled or paid
      // in the meantime.
      obstacle: () => (booking.status !== ScheduleOrderStatus.unpaid ? '订单已支付或已取消' : undefined),
      // This changes the same objects that are saved below, so it works both before and after they
      // are in the wallet.
      grant: () => confirm(bookings),
    })
  }
  user.has.bookings.push(...bookings)
  return result
}
