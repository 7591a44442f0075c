import type { BookingRefund } from '../../src/common/api/ScheduleOrder'
import { BookingRefundStatus, ScheduleOrderStatus } from '../../src/common/api/statuses.ts'
import { classesIn, createBooking } from '../rules/bookings.ts'
import { day } from '../rules/dates.ts'
import { amountOf, inYuan, toFen } from '../rules/pricing.ts'
import { rowOf } from '../rules/rows.ts'
import type { Booking, School } from '../state/school.ts'

type Status = keyof typeof ScheduleOrderStatus

interface More extends Partial<Pick<Booking, 'start' | 'seats' | 'pay_card_name' | 'buyer_notes'>> {
  /** The request to cancel it, with the school's answer. `money` is the refund in yuan. */
  request?: { reason: string; status: keyof typeof BookingRefundStatus; money?: number; remark?: string }
  /** The status of each class of a pack. By default they have the status of the pack. */
  classes?: Status[]
}

type Row = [classTime: number, inDays: number, status: Status, more?: More]

/** Three bookings are for today, and the demo user has already signed in to one of them. */
const present: Row[] = [
  [1102, 0, 'toReview'],
  [1104, 0, 'paid'],
  [1114, 0, 'paid', { start: '16:00', buyer_notes: '想重点练应变问答，最好能录像。' }],
  [1110, 2, 'paid'],
  [1901, 0, 'paid'],
]

const groupClasses: Row[] = [
  [1105, 4, 'unpaid', { seats: 2 }],
  [1108, 4, 'paid', { request: { reason: '约错了时间', status: 'refused' } }],
  [1112, 5, 'cancelRequested', { seats: 2, request: { reason: '临时有事，来不了', status: 'requested' } }],
  [1101, -3, 'toReview'],
  [
    1103,
    -2,
    'refunded',
    {
      seats: 2,
      buyer_notes: '和同事一起来，请安排我们一组对练。',
      request: {
        reason: '身体不舒服',
        status: 'agreed',
        money: 88,
        remark: '两个席位中有一位已到课，退回另一位的费用',
      },
    },
  ],
  [1106, -2, 'missed', { request: { reason: '', status: 'refused', remark: '申请时距开课不足四小时' } }],
  [1102, -5, 'done', { pay_card_name: '班课十次卡' }],
  [1109, -6, 'refunded', { request: { reason: '其他原因', status: 'agreed', money: 68, remark: '已原路退回' } }],
  [1108, -7, 'done'],
  [
    1111,
    -8,
    'refunded',
    { pay_card_name: '班课十次卡', request: { reason: '', status: 'agreed', remark: '次数已退回卡内' } },
  ],
  [1105, -10, 'done'],
  [1201, -12, 'cancelled'],
  [1101, -13, 'done', { seats: 2 }],
  [1202, -16, 'done'],
]

const lessons: Row[] = [
  [1116, 2, 'unpaid', { start: '18:30' }],
  [1115, 4, 'cancelRequested', { start: '16:00', request: { reason: '想换一位老师', status: 'requested' } }],
  [1116, -5, 'missed', { start: '19:00' }],
  [1114, -7, 'toReview', { start: '15:30' }],
  [
    1205,
    -11,
    'refunded',
    { start: '15:00', request: { reason: '约错了时间', status: 'agreed', money: 328, remark: '已原路退回' } },
  ],
  [1113, -14, 'done', { start: '10:00', pay_card_name: '储值2000元' }],
]

/** The demo user has attended half of the first pack. */
const packs: Row[] = [
  [
    1906,
    -9,
    'paid',
    { classes: ['done', 'done', 'done', 'toReview', 'missed', 'toReview', 'refunded', 'paid', 'paid', 'paid'] },
  ],
  [1905, -1, 'cancelRequested', { request: { reason: '临时有事，来不了', status: 'requested' } }],
  [
    1902,
    -2,
    'refunded',
    { request: { reason: '其他原因', status: 'agreed', money: 880, remark: '已扣除教材费100元' } },
  ],
  [1908, -27, 'toReview'],
  [1907, -36, 'done'],
  [1909, -93, 'missed'],
  [1903, 0, 'unpaid'],
]

/** The demo user's bookings: every kind of class, and every status of an order. */
export function createOwnBookings({ classTimes, courses }: School, newId: () => number) {
  const rows = [...present, ...groupClasses, ...lessons, ...packs]
  return rows.flatMap(([classTimeId, inDays, status, { request, classes, ...more } = {}], index) => {
    const classTime = rowOf(classTimes, classTimeId)
    // Ordered some days before the class or the first class of a pack, and never later than yesterday.
    const at = (days: number, time: string) => `${day(Math.min(inDays, 0) - 3 + days)} ${time}`
    const price = toFen(rowOf(courses, classTime.course).price) * (more.seats ?? 1)
    const due = more.pay_card_name ? 0 : price
    const booking = createBooking(newId(), classTime, day(inDays), {
      ...more,
      status: ScheduleOrderStatus[status],
      pay_price: inYuan(due),
      create_time: at(0, `20:${10 + index}:36`),
      pay_time: status !== 'unpaid' && status !== 'cancelled' ? at(0, `20:${10 + index}:58`) : '',
    })
    if (request) {
      const { reason, status: answer, money = 0, remark = '' } = request
      const refund: BookingRefund = {
        id: newId(),
        reason,
        money: answer === 'requested' ? booking.pay_price : amountOf(money),
        create_time: at(1, '09:12:05'),
        refund_order_no: `T${booking.order_no}1`,
        status: BookingRefundStatus[answer],
        remark,
        refund_time: answer === 'agreed' ? at(1, '15:40:21') : '',
        refuse_time: answer === 'refused' ? at(1, '15:40:21') : '',
      }
      booking.refund = [refund]
      if (status === 'refunded') booking.refund_money = amountOf(money)
    }
    const parts = classesIn(booking, classTime, newId)
    parts.forEach((part, nth) => (part.status = ScheduleOrderStatus[classes?.[nth] ?? status]))
    return [booking, ...parts]
  })
}
