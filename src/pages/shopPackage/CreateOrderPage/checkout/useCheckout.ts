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

/** An order from its preview to the payment. It only goes out while the amounts on the screen are those of its contents. */
export function useCheckout(query: Readonly<CheckoutQuery>) {
  const page = usePage()
  /** From the create call on, until the server refuses it: a second order, or a preview of what is sold, must not follow. */
  const isOrdered = ref(false)
  const preview = usePreview(query, isOrdered)
  const note = ref('')

  async function create(pay_type: PayType) {
    const seen = preview.shown.value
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
      // Without an answer the order may be there, so the button leads to the orders from now on.
      isOrdered.value = failure instanceof Unanswered
      // what the server refuses to sell, the amounts on the screen no longer stand for
      if (failure instanceof RequestError) void preview.update()
      throw failure
    }
  }

  const leadOn = (url: PagePath, params: PageParams) =>
    page.ifOnTop(() => goPageWithLogin({ url, type: 'redirectTo', params }))
  const showOrders = () => leadOn('/pages/userPackage/MyOrderListPage/MyOrderListPage', { status: 'all' })

  const payment = useOrderPayment({
    create,
    settled: ({ order_id }) => leadOn('/pages/shopPackage/CreateOrderPage/PaySuccessPage', { order_id }),
    paid: showOrders,
    async failed() {
      await readToast('支付失败', { icon: 'fail' })
      await showOrders()
    },
  })

  return {
    preview,
    note,
    /** An order that has gone out is never sent again: the button then leads to the user's orders. */
    submit: () => (isOrdered.value ? showOrders() : payment.open()),
    paymentSheet: payment.sheet,
  }
}
