import { ref } from 'vue'
import type { Loose } from '@/common/api/records'
import { apiScheduleHaggleHaggleLog, apiScheduleHaggleOrderDetail } from '@/common/api/ScheduleHaggle'
import { apiScheduleOrderHaggle, apiScheduleOrderOrderPay } from '@/common/api/ScheduleOrder'
import { ScheduleOrderStatus } from '@/common/api/statuses'
import { useDetail } from '@/common/detail/useDetail'
import { useAddress } from '@/common/hooks/useAddress'
import { usePagedList } from '@/common/hooks/usePagedList'
import { useStoreShare } from '@/common/hooks/useStoreShare'
import { paidSchoolOrders } from '@/common/order/paidOrders'
import { useOneSale } from '@/common/payment/oneSale'
import { paymentFailedMessage } from '@/common/payment/runPhonePayment'
import { usePayment } from '@/common/payment/usePayment'
import { userStore } from '@/common/store/user_store'
import { goLogin } from '@/common/utils/goPage'
import { isValue } from '@/common/utils/loose'
import { oneAtATime } from '@/common/utils/oneAtATime'
import { readToast } from '@/common/utils/readToast'
import { showModal } from '@/platform/dialogs'
import { ShownError } from '@/platform/errors'
import { onPageShow, usePage } from '@/platform/pages'
import { startBargain } from '../parts/startBargain'
import { returnToOffer } from '../parts/bargainPages'

/** Loads a bargain and the list of cuts, and contains the actions of its owner and their friends. */
export function useBargain(opened?: Loose) {
  const page = usePage()
  const changeAddress = useAddress()
  const user = userStore()
  // `cut` and `start` must not run at the same time, because `start` makes this page show another bargain.
  const inOneSale = useOneSale()

  /** Changes when a friend starts their own bargain: the same page then shows that one. */
  const orderId = ref(opened)

  const { request, record } = useDetail(() => apiScheduleHaggleOrderDetail({ order_id: orderId.value }), {
    // This is intended: the list of cuts loads at once, the bargain 1.1 seconds later.
    pause: 1100,
  })
  const cuts = usePagedList(apiScheduleHaggleHaggleLog, {
    auto: false,
    fields: () => ({ order_id: orderId.value }),
    watchRefresh: [orderId],
  })
  onPageShow(cuts.retry)

  useStoreShare({
    query: () => ({ id: orderId.value }),
    card() {
      const { name, poster_img } = record.value?.activity ?? {}
      return name ? { title: `我正在参加${name},帮我砍价啦`, imageUrl: poster_img } : {}
    },
  })

  /** By how much the user has just cut the price. */
  const ownCut = ref<Loose>()

  const reload = () => Promise.all([request.reloadOrClear(), cuts.reloadOrClear()])

  const cut = () =>
    inOneSale(async () => {
      ownCut.value = await apiScheduleOrderHaggle({ order_id: orderId.value! })
      await reload()
    })

  const start = () =>
    inOneSale(async () => {
      orderId.value = await startBargain(record.value!.activity.id)
      changeAddress({ id: orderId.value })
      request.clear()
      page.scrollToTop()
      await request.refresh()
    })

  async function finish() {
    const offer = record.value!.activity.id
    await readToast('支付成功', { icon: 'success', time: 1500 })
    await page.ifOnTop(() => returnToOffer(offer))
  }

  const payment = usePayment({
    kind: 'schoolOrder',
    subject: () => ({ order: orderId.value }),
    async create(pay_type) {
      const { id, status } = record.value!.order
      if (isValue(status, ScheduleOrderStatus.paid) || paidSchoolOrders.has(id))
        throw new ShownError('该活动只能参与一次哦')
      return apiScheduleOrderOrderPay({ order_id: id, pay_type, isgzh: 0 })
    },
    reload: request.reloadOrClear,
    paidAtOnce: finish,
    paid: finish,
    failed: () => showModal({ content: paymentFailedMessage }),
  })

  const pay = oneAtATime(async () => {
    // A friend may have cut the price since the page loaded.
    const latest = await apiScheduleHaggleOrderDetail({ order_id: orderId.value })
    record.value = latest
    const agrees = await page.ifOnTop(() => showModal({ content: `确认支付当前价格${latest.pay_price}`, cancel: true }))
    if (agrees) await payment.open()
  })

  const signedIn = (act: () => unknown) => () => (user.isLogin ? act() : goLogin())
  const acts = { pay: signedIn(pay), invite: page.openShareMenu, cut: signedIn(cut), start: signedIn(start) }

  return { request, record, cuts, ownCut, acts, sheet: payment.sheet }
}
