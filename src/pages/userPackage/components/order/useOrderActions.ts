import { computed, markRaw, reactive, ref, shallowRef } from 'vue'
import { apiOrderPayAgainOrder } from '@/common/api/order'
import type { PaymentResult } from '@/common/api/records'
import { inOwnWords } from '@/common/api/request'
import { apiUserCancelOrder, apiUserCancelreson, type Order } from '@/common/api/user'
import { useRequest } from '@/common/hooks/useRequest'
import { needsAddress } from '@/common/order/needsAddress'
import { paymentFailedMessage } from '@/common/payment/runPhonePayment'
import { usePayment, type Sale } from '@/common/payment/usePayment'
import { globalStore } from '@/common/store/global_store'
import { listOf, unlessEmpty } from '@/common/utils/loose'
import { oneAtATime } from '@/common/utils/oneAtATime'
import { showModal, showToast } from '@/platform/dialogs'
import { ShownError } from '@/platform/errors'
import { onPageShow } from '@/platform/pages'
import { confirmReceipt, type ReceiptWording } from './confirmReceipt'

interface Options extends Required<Pick<Sale, 'concerns'>> {
  /** The texts after an order was cancelled or received, and the question before the latter. */
  wording: ReceiptWording & { cancelled: string }
  /** Closes the sheet of reasons before the user confirms, not after it. */
  asksWithoutSheet?: boolean
  /** Loads the order or the list again. It must not fail. */
  reload: () => unknown
  /** The order is paid and needs no further payment, for example because the balance was enough. */
  paidAtOnce: (order: PaymentResult) => unknown
}

/**
 * What the user can do with an order, both in the list and on its own page: cancel it, pay it, or confirm that it has arrived.
 */
export function useOrderActions({ wording, asksWithoutSheet, concerns, reload, paidAtOnce }: Options) {
  const global = globalStore()
  let toCancel: Order
  const toPay = shallowRef<Order>()

  const reasons = useRequest(() => apiUserCancelreson({}, { mask: false }), { auto: false })
  onPageShow(() => reasons.run())
  const chosen = ref(0)
  /** The reason that is chosen in the sheet. */
  const reason = computed(() => listOf(reasons.data.value)[chosen.value])

  const showsReasons = ref(false)

  async function cancel(order: Order) {
    toCancel = order
    if (!(await payment.hasArrived({ order: order.id }))) showsReasons.value = true
  }

  const confirmCancel = oneAtATime(async () => {
    const { id } = toCancel
    if (asksWithoutSheet) showsReasons.value = false
    if (!(await showModal({ content: '确认取消订单？', cancel: true }))) return
    // Close it before the answer: if the answer is lost, the order may be cancelled, and the sheet would offer it again.
    showsReasons.value = false
    await apiUserCancelOrder({ order_id: id, text: reason.value })
    showToast(wording.cancelled, wording)
    await reload()
  })

  const receive = oneAtATime(async ({ id }: Order) => {
    if (await confirmReceipt(id, wording)) await reload()
  })

  const payment = usePayment({
    kind: 'order',
    subject: () => ({ order: toPay.value!.id }),
    concerns,
    async create(pay_type) {
      const sent = { orderid: toPay.value!.id, pay_type, isgzh: 0 } as const
      const order = unlessEmpty(await apiOrderPayAgainOrder(sent).catch(inOwnWords('付款失败')))
      if (!order) throw new ShownError('付款失败')
      return order
    },
    reload,
    paidAtOnce,
    paid() {
      void showModal({ content: '支付成功', cancel: true })
      return reload()
    },
    failed() {
      void showModal({ content: paymentFailedMessage })
      return reload()
    },
  })

  function pay(order: Order) {
    toPay.value = order
    return payment.open()
  }

  /** Call it when the order was closed for another reason. */
  function closeSheets() {
    showsReasons.value = false
    payment.sheet.visible = false
  }

  const cancelSheet = reactive({
    title: '订单取消',
    prompt: '请选择订单取消原因',
    note: '取消后无法恢复，优惠券、红包可退回，有效期内可使用',
    show: showsReasons,
    // `markRaw`, because `reactive` would unwrap the refs that `CancelSheet` reads.
    reasons: markRaw(reasons),
    chosen,
    'onUpdate:chosen': (place: number) => (chosen.value = place),
    onClose: () => (showsReasons.value = false),
    onConfirm: confirmCancel,
  })

  return {
    cancel,
    reason,
    cancelSheet,
    receive,
    pay,
    /** The price of the order that the user is about to pay. */
    due: computed(() => toPay.value?.pay_price),
    /** 1 if that order is delivered to an address. The user can then pay by the same methods as when they created it. */
    isEntity: computed(() =>
      Number(listOf(toPay.value?.detail).some(({ product }) => needsAddress(product?.product_type, global))),
    ),
    paymentSheet: payment.sheet,
    closeSheets,
  }
}
