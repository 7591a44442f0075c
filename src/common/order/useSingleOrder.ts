import { ref } from 'vue'
import type { Loose, PaymentResult } from '@/common/api/records'
import { Unanswered } from '@/common/api/request'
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
  /** True from the create call until the server refuses it. The order may exist by then. */
  const isOrdered = ref(false)

  const reloadAt = ({ url, params }: PageLink) => page.setAddress(url + buildQuery(params))

  /** Creates the order with `send`. From then on, a reload opens the order, or the list while the order's id isn't known. */
  async function create(send: () => Promise<PaymentResult | undefined>) {
    const ownAddress = page.path + buildQuery(page.query)
    isOrdered.value = true
    // Not after the answer: the balance pays for the order before the answer arrives.
    reloadAt(list())
    try {
      const order = unlessEmpty(await send())
      if (!order) throw new ShownError('支付失败')
      reloadAt(detail(order.order_id))
      return order
    } catch (failure) {
      // Without an answer, the server may still have created the order.
      isOrdered.value = failure instanceof Unanswered
      if (!isOrdered.value) page.setAddress(ownAddress)
      throw failure
    }
  }

  /** Replaces the page with another one, unless the user has already left it. */
  const openNext = (link: PageLink) => page.ifOnTop(() => goPageWithLogin({ ...link, type: 'redirectTo' }))

  return { isOrdered, create, openNext }
}
