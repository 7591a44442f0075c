import { ref } from 'vue'
import type { Loose, PaymentResult } from '@/common/api/records'
import { Unanswered } from '@/common/api/request'
import { useRecordedSending } from '@/common/hooks/useSending'
import { paymentFailedMessage } from '@/common/payment/runPhonePayment'
import { buildQuery, goPageWithLogin, type PageLink } from '@/common/utils/goPage'
import { unlessEmpty } from '@/common/utils/loose'
import { ShownError } from '@/platform/errors'
import { usePage } from '@/platform/pages'

/** Where the user finds the order afterwards. */
interface Places {
  list: () => PageLink
  detail: (order_id: Loose) => PageLink
}

/** For a page that creates one order. It must not offer the same order again, not even after a reload. */
export function useSingleOrder({ list, detail }: Places) {
  const page = usePage()
  const sendRecorded = useRecordedSending()
  /** True from the create call until the server refuses it. The order may exist by then. */
  const isOrdered = ref(false)

  /** Creates the order with `send`. From then on, a reload opens the order, or the list while the order's id isn't known. */
  async function create(send: () => Promise<PaymentResult | undefined>) {
    isOrdered.value = true
    try {
      const order = await sendRecorded(list(), async () => {
        const answer = unlessEmpty(await send())
        if (!answer) throw new ShownError(paymentFailedMessage)
        return answer
      })
      const { url, params } = detail(order.order_id)
      page.setAddress(url + buildQuery(params))
      return order
    } catch (failure) {
      isOrdered.value = failure instanceof Unanswered
      throw failure
    }
  }

  /** Replaces the page with another one, unless the user has already left it. */
  const openNext = (link: PageLink) => page.ifOnTop(() => goPageWithLogin({ ...link, type: 'redirectTo' }))

  return { isOrdered, create, openNext }
}
