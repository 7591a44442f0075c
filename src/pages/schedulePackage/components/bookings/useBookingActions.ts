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
import { listOf } from '@/common/utils/loose'
import { oneAtATime } from '@/common/utils/oneAtATime'
import { showModal, showToast } from '@/platform/dialogs'
import { usePage } from '@/platform/pages'
import type { DetailButton } from './bookingButtons'

type Order = Pick<BookingOrder, 'id' | 'status'>

interface Options {
  /** The message after an unpaid order was cancelled. This is intended: the list and the order's own page word it differently. */
  cancelledText: string
  /** Loads the orders again. It must not reject. */
  reload: () => unknown
}

/** The actions for a booking, in the list and on its own page: cancel it, sign in to the class, review it. */
export function useBookingActions({ cancelledText, reload }: Options) {
  const page = usePage()
  const asksReason = ref(false)
  /** The ids of changed orders that haven't reloaded yet. Their old buttons must do nothing. */
  const outdated = new Set<Loose>()

  async function showChange(id: Loose) {
    outdated.add(id)
    await reload()
    outdated.delete(id)
  }

  /** Creates an action. It asks `question`, sends the request if the user agrees, and then shows `done`. */
  function createAction(question: string, send: (sent: { order_id: Loose }) => Promise<unknown>, done: string) {
    return oneAtATime(async ({ id }: Order) => {
      if (outdated.has(id)) return
      if (!(await showModal({ content: question, cancel: true }))) return
      asksReason.value = false
      await send({ order_id: id })
      showToast(done, { icon: 'success' })
      void showChange(id)
    })
  }

  let toCancel: Order
  const reasons = useRequest(() => apiScheduleOrderRefundReasons(), {
    auto: false,
    successCallBack: () => page.ifOnTop(() => (asksReason.value = true)),
  })
  /** The chosen reason. It stays chosen for the next booking. */
  const chosen = ref(0)

  const requestCancel = createAction(
    '确认取消预约？',
    (sent) => apiScheduleOrderAfterSale({ ...sent, content: listOf(reasons.data.value)[chosen.value] }),
    '提交成功',
  )

  const signIn = useClassSignIn({ signedIn: showChange })

  const actions: Record<Exclude<DetailButton, '售后记录'>, (order: Order) => unknown> = {
    取消订单: createAction('确认取消订单？', apiScheduleOrderCancleOrder, cancelledText),
    // The school decides whether to cancel, so the learner has to give a reason.
    取消预约: oneAtATime(async (order: Order) => {
      if (outdated.has(order.id)) return
      toCancel = order
      await reasons.run()
    }),
    撤销售后: createAction('确认撤销售后吗？', apiScheduleOrderCancelAfter, '撤销成功'),
    上课签到: (order) => outdated.has(order.id) || signIn(order),
    去评价: ({ id }) => openClassReview(id),
  }

  /** The properties of `<CancelSheet>`. */
  const cancelSheet = reactive({
    title: '取消预约',
    prompt: '请选择取消预约原因',
    show: asksReason,
    // `markRaw`, because `reactive` would unwrap the refs that `CancelSheet` reads.
    reasons: markRaw(reasons),
    chosen,
    'onUpdate:chosen': (place: number) => (chosen.value = place),
    onClose: () => (asksReason.value = false),
    onConfirm: () => requestCancel(toCancel),
  })

  return { actions, cancelSheet }
}
