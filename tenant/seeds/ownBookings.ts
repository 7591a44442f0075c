import type { BookingRefund } from '../../src/common/api/ScheduleOrder'
import { classesIn, createBooking } from '../rules/bookings.ts'
import { day } from '../rules/dates.ts'
import { amountOf, inYuan, toFen } from '../rules/pricing.ts'
import { rowOf } from '../rules/rows.ts'
import type { Booking, BookingStatus, School } from '../state/school.ts'

interface More extends Partial<Pick<Booking, 'start' | 'seats' | 'pay_card_name' | 'buyer_notes'>> {
  /** A request to cancel it, and what the school has answered. Money is what it gave back, in yuan. */
  request?: { reason: string; status: 0 | 1 | 2; money?: number; remark?: string }
  /** How far he has come with each class of a pack; by default as far as with the pack. */
  classes?: BookingStatus[]
}

type Row = [classTime: number, inDays: number, status: BookingStatus, more?: More]

/** Two classes and a private lesson are today's, and one of them is signed in to. */
const present: Row[] = [
  [1102, 0, 2],
  [1104, 0, 1],
  [1114, 0, 1, { start: '16:00', buyer_notes: '想重点练应变问答，最好能录像。' }],
  [1110, 2, 1],
  [1901, 0, 1],
]

const groupClasses: Row[] = [
  [1105, 4, 0, { seats: 2 }],
  [1108, 4, 1, { request: { reason: '约错了时间', status: 2 } }],
  [1112, 5, 6, { seats: 2, request: { reason: '临时有事，来不了', status: 0 } }],
  [1101, -3, 2],
  [
    1103,
    -2,
    8,
    {
      seats: 2,
      buyer_notes: '和同事一起来，请安排我们一组对练。',
      request: { reason: '身体不舒服', status: 1, money: 88, remark: '两个席位中有一位已到课，退回另一位的费用' },
    },
  ],
  [1106, -2, 7, { request: { reason: '', status: 2, remark: '申请时距开课不足四小时' } }],
  [1102, -5, 3, { pay_card_name: '班课十次卡' }],
  [1109, -6, 8, { request: { reason: '其他原因', status: 1, money: 68, remark: '已原路退回' } }],
  [1108, -7, 3],
  [1111, -8, 8, { pay_card_name: '班课十次卡', request: { reason: '', status: 1, remark: '次数已退回卡内' } }],
  [1105, -10, 3],
  [1201, -12, 9],
  [1101, -13, 3, { seats: 2 }],
  [1202, -16, 3],
]

const lessons: Row[] = [
  [1116, 2, 0, { start: '18:30' }],
  [1115, 4, 6, { start: '16:00', request: { reason: '想换一位老师', status: 0 } }],
  [1116, -5, 7, { start: '19:00' }],
  [1114, -7, 2, { start: '15:30' }],
  [1205, -11, 8, { start: '15:00', request: { reason: '约错了时间', status: 1, money: 328, remark: '已原路退回' } }],
  [1113, -14, 3, { start: '10:00', pay_card_name: '储值2000元' }],
]

/** In the first one he is half through. */
const packs: Row[] = [
  [1906, -9, 1, { classes: [3, 3, 3, 2, 7, 2, 8, 1, 1, 1] }],
  [1905, -1, 6, { request: { reason: '临时有事，来不了', status: 0 } }],
  [1902, -2, 8, { request: { reason: '其他原因', status: 1, money: 880, remark: '已扣除教材费100元' } }],
  [1908, -27, 2],
  [1907, -36, 3],
  [1909, -93, 7],
  [1903, 0, 0],
]

/** What the owner has booked: every kind of class, in every state that an order can be in. */
export function createOwnBookings({ classTimes, courses }: School, newId: () => number) {
  const rows = [...present, ...groupClasses, ...lessons, ...packs]
  return rows.flatMap(([classTimeId, inDays, status, { request, classes, ...more } = {}], place) => {
    const classTime = rowOf(classTimes, classTimeId)
    // ordered some days before the class, and a pack before it begins; never later than yesterday
    const at = (days: number, time: string) => `${day(Math.min(inDays, 0) - 3 + days)} ${time}`
    const price = toFen(rowOf(courses, classTime.course).price) * (more.seats ?? 1)
    const due = more.pay_card_name ? 0 : price
    const booking = createBooking(newId(), classTime, day(inDays), {
      ...more,
      status,
      pay_price: inYuan(due),
      create_time: at(0, `20:${10 + place}:36`),
      pay_time: status && status < 9 ? at(0, `20:${10 + place}:58`) : '',
    })
    if (request) {
      const { reason, status: answer, money = 0, remark = '' } = request
      const refund: BookingRefund = {
        id: newId(),
        reason,
        money: answer ? amountOf(money) : booking.pay_price,
        create_time: at(1, '09:12:05'),
        refund_order_no: `T${booking.order_no}1`,
        status: answer,
        remark,
        refund_time: answer === 1 ? at(1, '15:40:21') : '',
        refuse_time: answer === 2 ? at(1, '15:40:21') : '',
      }
      booking.refund = [refund]
      if (status === 8) booking.refund_money = amountOf(money)
    }
    const parts = classesIn(booking, classTime, newId)
    parts.forEach((part, nth) => (part.status = classes?.[nth] ?? status))
    return [booking, ...parts]
  })
}
