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

/** Counts down the time that is left to pay an order, and cancels it when that is over. */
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
  const isUnpaid = () => !paymentSheet.isPaying && !paidOrders.has(order()?.id ?? '')
  // it is sent with the chosen reason, which may still be on its way
  const isReasonKnown = () => cancelSheet.reasons.state.value !== 'loading'

  // an order that the server leaves unpaid with no time left would be cancelled without end
  let hasCancelled = false
  watch(
    () => isOver.value && isUnpaid() && isReasonKnown(),
    async (isDue) => {
      if (!isDue || hasCancelled) return
      hasCancelled = true
      closeSheets()
      await unseen(apiUserCancelOrder({ order_id: order()!.id, text: reason.value }))
      await reload()
    },
  )

  return {
    /** Nothing unless the order is to be paid and the server has said by when. */
    secondsLeft: computed(() => (hasDeadline.value ? countdown.secondsLeft.value : undefined)),
  }
}
