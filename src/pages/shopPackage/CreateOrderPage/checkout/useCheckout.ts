import { apiOrderCreate } from '@/common/api/order'
import type { PayType } from '@/common/api/records'
import { RequestError } from '@/common/api/request'
import { orderedLines } from '@/common/cart/useCartLines'
import { useRemark } from '@/common/order/useRemark'
import { useSingleOrder } from '@/common/order/useSingleOrder'
import { paymentFailedMessage } from '@/common/payment/runPhonePayment'
import { usePayment } from '@/common/payment/usePayment'
import type { PageLink } from '@/common/utils/goPage'
import { readToast } from '@/common/utils/readToast'
import { storage } from '@/platform/storage'
import { chosenAddress } from './chosenAddress'
import { usePreview, type CheckoutQuery } from './usePreview'

const orderList = (): PageLink => ({
  url: '/pages/userPackage/MyOrderListPage/MyOrderListPage',
  params: { status: 'all' },
})

/** Runs an order from its preview to its payment. The order is sent only if the amounts on the screen belong to its contents. */
export function useCheckout(query: Readonly<CheckoutQuery>) {
  const { isOrdered, create, openNext } = useSingleOrder({
    list: orderList,
    detail: (id) => ({ url: '/pages/userPackage/MyOrderDetailPage/MyOrderDetailPage', params: { id } }),
  })
  const showOrders = () => openNext(orderList())
  const preview = usePreview(query, isOrdered)
  const note = useRemark(String(query.cartIds ?? `${query.gid} ${query.specsId}`), isOrdered)

  /** The amount that the user saw when they ordered. It may change behind the payment sheet. */
  let due: string | undefined

  async function order(pay_type: PayType) {
    const seen = preview.shown.value
    // This is intended: if the address is missing, the user learns it only after choosing how to pay.
    if (preview.isShipped) await chosenAddress()
    await preview.confirm(seen, due)
    const sent = {
      ...preview.order.value,
      use_point: 0,
      share_id: storage.get('share_id') ?? '',
      yguserid: storage.get('yguserid') ?? '',
      customer_notes: note.value,
      pay_type,
      paymethod: pay_type,
      isgzh: 0,
    } as const
    try {
      const created = await create(() => apiOrderCreate(sent))
      if (query.cartIds) orderedLines.value = String(query.cartIds)
      return created
    } catch (failure) {
      // The server has refused the order, so the amounts on the screen may be out of date.
      if (failure instanceof RequestError) void preview.update()
      throw failure
    }
  }

  const payment = usePayment({
    kind: 'order',
    // Without the coupon and the address: an order with others would buy the same thing twice.
    subject: () => (query.cartIds ? { cart: query.cartIds } : { product: query.gid, specs: query.specsId }),
    create: order,
    paidAtOnce: ({ order_id }) =>
      openNext({ url: '/pages/shopPackage/CreateOrderPage/PaySuccessPage', params: { order_id } }),
    // This is intended: after a payment by phone, the list of orders opens, not the success page.
    paid: showOrders,
    unconfirmed: showOrders,
    async failed() {
      await readToast(paymentFailedMessage, { icon: 'fail' })
      await showOrders()
    },
  })

  /** Never sends an order twice. After the first time, it opens the user's orders. */
  function submit() {
    due = preview.due.value
    return isOrdered.value ? showOrders() : payment.open()
  }

  return {
    preview,
    note,
    submit,
    paymentSheet: payment.sheet,
  }
}
