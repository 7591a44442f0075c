import { markRaw, reactive, ref } from 'vue'
import type { Loose } from '@/common/api/records'
import {
  apiScheduleOrderAfterSale,
  apiScheduleOrderCancelAfter,
  apiScheduleOrderCancleOrder,
  apiScheduleOrderRefundReasons,
  type BookingOrder,
} from '@/common/api/ScheduleOrder'
import { openClassReview } from '@/common/booking/openItem'
import { useClassSignIn } from '@/common/booking/useClassSignIn'
import { useRequest } from '@/common/hooks/useRequest'
import { useSending } from '@/common/hooks/useSending'
import { listOf } from '@/common/utils/loose'
import { oneAtATime } from '@/common/utils/oneAtATime'
import { showModal, showToast } from '@/platform/dialogs'
import { usePage } from '@/platform/pages'
import type { DetailButton } from './bookingButtons'

type Order = Pick<BookingOrder, 'id' | 'status'>

interface Options {
  /** What the user is told when an unpaid order is gone. */
  cancelledText: string
  /** Shows what has become of the orders. It doesn't fail. */
  reload: () => unknown
}

/** What a learner can do with a booking wherever he meets it: give it up, sign in to it, review it. */
export function useBookingActions({ cancelledText, reload }: Options) {
  const page = usePage()
  const asksWhy = ref(false)
  /** Those that have changed since they were loaded. */
  const outdated = new Set<Loose>()

  async function showChange(id: Loose) {
    outdated.add(id)
    await reload()
    outdated.delete(id)
  }

  /** A question, what its yes sends, and how the user learns that it is done. */
  function step(question: string, send: (sent: { order_id: Loose }) => Promise<unknown>, done: string) {
    const sendOnce = useSending(send)
    return oneAtATime(async ({ id }: Order) => {
      if (outdated.has(id)) return
      if (!(await showModal({ content: question, cancel: true }))) return
      asksWhy.value = false
      await sendOnce({ order_id: id })
      showToast(done, { icon: 'success' })
      void showChange(id)
    })
  }

  let toCancel: Order
  const reasons = useRequest(() => apiScheduleOrderRefundReasons(), {
    auto: false,
    successCallBack: () => page.ifOnTop(() => (asksWhy.value = true)),
  })
  /** Stays for the next booking. */
  const chosen = ref(0)

  const askSchool = step(
    '确认取消预约？',
    (sent) => apiScheduleOrderAfterSale({ ...sent, content: listOf(reasons.data.value)[chosen.value] }),
    '提交成功',
  )

  const signIn = useClassSignIn({ signedIn: showChange })

  const work: Record<Exclude<DetailButton, '售后记录'>, (order: Order) => unknown> = {
    取消订单: step('确认取消订单？', apiScheduleOrderCancleOrder, cancelledText),
    // the school decides, and wants to know why
    取消预约: oneAtATime(async (order: Order) => {
      if (outdated.has(order.id)) return
      toCancel = order
      await reasons.run()
    }),
    撤销售后: step('确认撤销售后吗？', apiScheduleOrderCancelAfter, '撤销成功'),
    上课签到: (order) => outdated.has(order.id) || signIn(order),
    去评价: ({ id }) => openClassReview(id),
  }

  /** The properties of `<CancelSheet>`. */
  const cancelSheet = reactive({
    title: '取消预约',
    prompt: '请选择取消预约原因',
    show: asksWhy,
    // its refs are the sheet's to read
    reasons: markRaw(reasons),
    chosen,
    'onUpdate:chosen': (place: number) => (chosen.value = place),
    onClose: () => (asksWhy.value = false),
    onConfirm: () => askSchool(toCancel),
  })

  return { work, cancelSheet }
}
