import type { Loose } from '@/common/api/records'
import { ScheduleOrderStatus } from '@/common/api/statuses'
import { atCode } from '@/common/utils/loose'

/** What the learner can do with a booking. Each step is the text of its button. */
export type BookingStep = '取消订单' | '取消预约' | '上课签到' | '去评价' | '撤销售后'

type Booking = { status: Loose }

/** The steps that a status allows. For some of them, `bookingButtons.ts` has further conditions. */
const steps: Record<ScheduleOrderStatus, BookingStep[]> = {
  // This is intended: the learner can cancel an unpaid order, but can't pay it any more.
  [ScheduleOrderStatus.unpaid]: ['取消订单'],
  [ScheduleOrderStatus.paid]: ['取消预约', '上课签到'],
  [ScheduleOrderStatus.toReview]: ['去评价'],
  [ScheduleOrderStatus.done]: [],
  [ScheduleOrderStatus.cancelRequested]: ['撤销售后'],
  [ScheduleOrderStatus.missed]: [],
  [ScheduleOrderStatus.refunded]: [],
  [ScheduleOrderStatus.cancelled]: [],
}

export const stepsOf = ({ status }: Booking) => atCode(steps, status) ?? []

/** Whether a booked class waits for the learner to sign in. */
export const canSignIn = (booking: Booking) => stepsOf(booking).includes('上课签到')
