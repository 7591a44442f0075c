import { computed, ref, watch } from 'vue'
import { apiUserCancelOrder, type Order } from '@/common/api/user'
import { useCountdown } from '@/common/hooks/useCountdown'
import { paidOrders } from '@/common/order/paidOrders'
import type { useOrderActions } from '../../components/order/useOrderActions'
import { hasStatus } from '../../components/order/orderStatus'
import { unseen } from '@/platform/errors'

interface Options {
  order: () => Order | undefined
  actions: ReturnType<typeof useOrderActions>
  reload: () => unknown
}

/** Counts down the time that is left to pay an order, then cancels the order. */
export function useDeadline({ order, actions, reload }: Options) {
  const hasDeadline = ref(false)
  const isOver = ref(false)
  const countdown = useCountdown(async () => (isOver.value = true))

  watch(order, (found) => {
    countdown.stop()
    isOver.value = false
    const seconds = found && hasStatus(found, 'unpaid') ? parseFloat(String(found.overtime)) : NaN
    hasDeadline.value = !Number.isNaN(seconds)
    if (hasDeadline.value) countdown.start(seconds)
  })

  const { paymentSheet, cancelSheet, closeSheets, reason } = actions
  const isPaid = () => paidOrders.has(order()?.id)
  // The request contains the chosen reason, and the list of reasons may still be loading.
  const isReasonKnown = () => cancelSheet.reasons.state.value !== 'loading'

  // Cancel only once. If the server leaves the order unpaid with no time left, the page would cancel it again after every reload.
  let hasCancelled = false
  watch(
    () => isOver.value && !paymentSheet.isPaying && !isPaid() && isReasonKnown(),
    async (isDue) => {
      if (!isDue || hasCancelled) return
      hasCancelled = true
      closeSheets()
      await unseen(apiUserCancelOrder({ order_id: order()!.id, text: reason.value }))
      await reload()
    },
  )

  return {
    /** Undefined if the order doesn't have to be paid, or if the server sends no time limit. */
    secondsLeft: computed(() => (hasDeadline.value && !isPaid() ? countdown.secondsLeft.value : undefined)),
  }
}
