import { computed, ref, watch } from 'vue'
import { apiUserCancelOrder, type Order } from '@/common/api/user'
import { useCountdown } from '@/common/hooks/useCountdown'
import type { useRequest } from '@/common/hooks/useRequest'
import { paidOrders } from '@/common/order/paidOrders'
import type { useOrderActions } from '../../components/order/useOrderActions'
import { hasStatus } from '../../components/order/orderStatus'
import { unseen } from '@/platform/errors'

interface Options {
  order: Pick<ReturnType<typeof useRequest<Order>>, 'data' | 'loading' | 'success'>
  actions: ReturnType<typeof useOrderActions>
  reload: () => unknown
}

/** Counts down the time that is left to pay an order. At the end, it cancels the order if the server agrees that the time is over. */
export function useDeadline({ order, actions, reload }: Options) {
  const { paymentSheet, cancelSheet, closeSheets, reason } = actions
  const hasDeadline = ref(false)
  /** The server has answered that no time is left. */
  const isOver = ref(false)
  /** The phone had already paid when the server answered, and the server may not have known it yet. */
  const wasPaid = ref(false)
  // When the time ends, load the order again: the user may have paid on another phone, and the clock of this one may be wrong.
  const countdown = useCountdown(async () => reload())

  const isPaid = () => paidOrders.has(order.data.value?.id)

  watch(order.data, (found) => {
    countdown.stop()
    const isUnpaid = found && hasStatus(found, 'unpaid')
    if (!isUnpaid) closeSheets()
    const seconds = isUnpaid ? parseFloat(String(found.overtime)) : NaN
    hasDeadline.value = !Number.isNaN(seconds)
    isOver.value = seconds <= 0
    wasPaid.value = isPaid()
    if (seconds > 0) countdown.start(seconds)
  })

  // The request contains the chosen reason, and the list of reasons may still be loading.
  const isReasonKnown = () => cancelSheet.reasons.state.value !== 'loading'

  // After a payment, the page loads the order again. Wait for the answer, and cancel nothing without one.
  const isUpToDate = () => !order.loading.value && order.success.value

  // Cancel only once. If the server leaves the order unpaid with no time left, the page would cancel it again after every reload.
  let hasCancelled = false
  watch(
    () => isOver.value && isUpToDate() && !paymentSheet.isPaying && !wasPaid.value && !isPaid() && isReasonKnown(),
    async (isDue) => {
      if (!isDue || hasCancelled) return
      hasCancelled = true
      closeSheets()
      await unseen(apiUserCancelOrder({ order_id: order.data.value!.id, text: reason.value }))
      await reload()
    },
  )

  return {
    /** Undefined if the order doesn't have to be paid, or if the server sends no time limit. */
    secondsLeft: computed(() => {
      if (!hasDeadline.value || isPaid()) return undefined
      return isOver.value ? 0 : countdown.secondsLeft.value
    }),
  }
}
