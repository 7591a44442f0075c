/*
 * Connects the request for one order with the actions on it, its payment deadline and the
 * recommended products. Each time the page shows, it loads the order; a successful answer asks for
 * recommendations that fit the first product, and the new data makes the deadline start its
 * countdown again. The actions and the withdrawal of a refund end in a reload, so the page shows
 * the server's view of the order. For a visitor who isn't signed in, no request for the order is
 * sent and its data is cleared.
 */
import { computed } from 'vue'
import { apiUserOrderDetail, apiUserRevokeRefund } from '@/common/api/user'
import { useRequest } from '@/common/hooks/useRequest'
import { receiptWording } from '../../components/order/confirmReceipt'
import { useOrderActions } from '../../components/order/useOrderActions'
import { RecommendPlace, useRecommendations } from '@/common/product/useRecommendations'
import { userStore } from '@/common/store/user_store'
import { goPageWithLogin } from '@/common/utils/goPage'
import { listOf, sameId } from '@/common/utils/loose'
import { oneAtATime } from '@/common/utils/oneAtATime'
import { showToast } from '@/platform/dialogs'
import { onPageShow, usePage } from '@/platform/pages'
import { useDeadline } from './useDeadline'

/** Loads an order of the user, what they can do with it on this page, and recommended products. */
export function useOrder(id: number) {
  const page = usePage()
  const user = userStore()

  const { products, load: recommend } = useRecommendations(RecommendPlace.orderDetail)
  const order = useRequest(() => apiUserOrderDetail({ id }), {
    auto: false,
    // `product` is declared further down, which works because `auto: false` keeps this callback
    // from running before the setup is complete. An order without details still gets
    // recommendations, for product type 1 and without an id.
    successCallBack: () => recommend({ product_type: product.value?.product_type ?? 1, id: product.value?.id }),
  })
  /** The first product of the order. The recommendations are based on it. */
  const product = computed(() => listOf(order.data.value?.detail)[0]?.product)

  const load = () => (user.isLogin ? order.run() : order.clear())
  const reload = () => (user.isLogin ? order.reloadOrClear() : order.clear())
  onPageShow(load)

  const actions = useOrderActions({
    wording: { ...receiptWording, cancelled: '订单取消成功' },
    asksWithoutSheet: true,
    concerns: ({ order_id }) => sameId(order_id, id),
    reload,
    paidAtOnce: () =>
      page.ifOnTop(() =>
        goPageWithLogin({
          url: '/pages/userPackage/MyOrderListPage/MyOrderListPage',
          type: 'redirectTo',
          params: { status: 'all' },
        }),
      ),
  })
  // The deadline calls `load` when its countdown reaches the end, and again after it has tried to
  // cancel the order.
  const { secondsLeft } = useDeadline({ order, actions, reload: load })

  // If the server refuses, the rejection skips both the message and the reload.
  const withdrawRefund = oneAtATime(async () => {
    await apiUserRevokeRefund({ order_id: id })
    showToast('售后撤销成功')
    await reload()
  })

  return { order, product, products, load, actions, secondsLeft, withdrawRefund }
}
