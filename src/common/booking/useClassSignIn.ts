import type { Loose } from '@/common/api/records'
import { apiScheduleOrderCourseSign, type TimetableEntry } from '@/common/api/ScheduleOrder'
import { ScheduleOrderStatus } from '@/common/api/statuses'
import { listOf, sameId } from '@/common/utils/loose'
import { oneAtATime } from '@/common/utils/oneAtATime'
import { showModal } from '@/platform/dialogs'
import { canSignIn } from './bookingSteps'
import { openClassReview } from './openItem'

interface Options {
  /** Called after the sign-in. The page then marks the class or loads again. */
  signedIn: (id: Loose) => unknown
  /** The text of the button that skips the review. */
  stayText?: string
}

/** Lets the learner sign in to a class that they have booked, and then offers to review it. */
export function useClassSignIn({ signedIn, stayText = '返回订单' }: Options) {
  return oneAtATime(async ({ id, status }: { id: Loose; status: Loose }) => {
    if (!canSignIn({ status })) return
    if (!(await showModal({ content: '确认现在上课签到吗？', cancel: true }))) return
    await apiScheduleOrderCourseSign({ order_id: id })
    void signedIn(id)
    const reviews = await showModal({
      title: '签到成功',
      content: '继续上课吧！',
      cancel: true,
      cancelText: stayText,
      confirmText: '给个评价',
    })
    if (reviews) await openClassReview(id)
  })
}

/** Marks a class as signed in, so that the timetable needn't load again. */
export function markSignedIn(timetable: TimetableEntry[] | undefined, id: Loose) {
  for (const entry of listOf(timetable))
    if (sameId(entry.id, id) && canSignIn(entry))
      Object.assign(entry, { status: ScheduleOrderStatus.toReview, status_str: '已签到' })
}
