import { ref } from 'vue'
import { apiOrderCreate } from '@/common/api/order'
import type { PayType } from '@/common/api/records'
import { RequestError, Unanswered } from '@/common/api/request'
import { orderedLines } from '@/common/cart/useCartLines'
import { useOrderPayment } from '@/common/order/useOrderPayment'
import { goPageWithLogin, type PageParams } from '@/common/utils/goPage'
import { unlessEmpty } from '@/common/utils/loose'
import { readToast } from '@/common/utils/readToast'
import { ShownError } from '@/platform/errors'
import { usePage } from '@/platform/pages'
import { storage } from '@/platform/storage'
import type { PagePath } from '@/routes'
import { chosenAddress } from './chosenAddress'
import { usePreview, type CheckoutQuery } from './usePreview'

/** Runs an order from its preview to its payment. The order is sent only if the amounts on the screen belong to its contents. */
export function useCheckout(query: Readonly<CheckoutQuery>) {
  const page = usePage()
  /**
   * True from the create call until the server refuses it. The products may be sold by then, so the page must not send a second
   * order or load another preview.
   */
  const isOrdered = ref(false)
  const preview = usePreview(query, isOrdered)
  const note = ref('')

  async function create(pay_type: PayType) {
    const seen = preview.shown.value
    // This is intended: if the address is missing, the user learns it only after choosing how to pay.
    if (preview.isShipped) await chosenAddress()
    await preview.confirm(seen)
    isOrdered.value = true
    try {
      const created = unlessEmpty(
        await apiOrderCreate({
          ...preview.order.value,
          use_point: 0,
          share_id: storage.get('share_id') ?? '',
          yguserid: storage.get('yguserid') ?? '',
          customer_notes: note.value,
          pay_type,
          paymethod: pay_type,
          isgzh: 0,
        }),
      )
      if (!created) throw new ShownError('支付失败')
      if (query.cartIds) orderedLines.value = String(query.cartIds)
      return created
    } catch (failure) {
      // Without an answer, the server may still have created the order. From now on, the button opens the user's orders.
      isOrdered.value = failure instanceof Unanswered
      // The server has refused the order, so the amounts on the screen may be out of date.
      if (failure instanceof RequestError) void preview.update()
      throw failure
    }
  }

  const openNext = (url: PagePath, params: PageParams) =>
    page.ifOnTop(() => goPageWithLogin({ url, type: 'redirectTo', params }))
  const showOrders = () => openNext('/pages/userPackage/MyOrderListPage/MyOrderListPage', { status: 'all' })

  const payment = useOrderPayment({
    create,
    paidAtOnce: ({ order_id }) => openNext('/pages/shopPackage/CreateOrderPage/PaySuccessPage', { order_id }),
    // This is intended: after a payment by phone, the list of orders opens, not the success page.
    paid: showOrders,
    unconfirmed: showOrders,
    async failed() {
      await readToast('支付失败', { icon: 'fail' })
      await showOrders()
    },
  })

  return {
    preview,
    note,
    /** Never sends an order twice. After the first time, it opens the user's orders. */
    submit: () => (isOrdered.value ? showOrders() : payment.open()),
    paymentSheet: payment.sheet,
  }
}
