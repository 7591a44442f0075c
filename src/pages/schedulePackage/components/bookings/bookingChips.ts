import { ScheduleOrderStatus } from '@/common/api/statuses'

/** The name of a status's chip above each list. Without a name, the list has no such chip. */
interface ChipNames {
  /** The learner's own bookings. */
  bookings?: string
  packClasses?: string
}

const names: Record<ScheduleOrderStatus, ChipNames> = {
  [ScheduleOrderStatus.unpaid]: {},
  [ScheduleOrderStatus.paid]: { bookings: '待签到', packClasses: '待签到' },
  [ScheduleOrderStatus.toReview]: { bookings: '待评价', packClasses: '待评价' },
  [ScheduleOrderStatus.done]: { packClasses: '已完成' },
  [ScheduleOrderStatus.cancelRequested]: {},
  [ScheduleOrderStatus.missed]: {},
  [ScheduleOrderStatus.refunded]: { bookings: '退款' },
  [ScheduleOrderStatus.cancelled]: {},
}

/** The chips that filter a list by status. The first one shows all rows. */
export const chipsOf = (list: keyof ChipNames) => [
  { name: '全部', status: -1 },
  ...Object.values(ScheduleOrderStatus).flatMap((status) => {
    const name = names[status][list]
    return name ? { name, status } : []
  }),
]
