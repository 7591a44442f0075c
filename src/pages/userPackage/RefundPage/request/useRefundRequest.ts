import { computed, reactive, ref, watch } from 'vue'
import { apiUserApplyRefund, type apiUserOrderDetail } from '@/common/api/user'
import { useFormDraft } from '@/common/hooks/useDraft'
import { aboveZero, listOf } from '@/common/utils/loose'
import { showModal, showToast } from '@/platform/dialogs'
import { ShownError } from '@/platform/errors'
import { usePage } from '@/platform/pages'
import { kindsFor, refundableLines } from '../refundRules'
import { useRefundAmount } from './useRefundAmount'

export type RefundableOrder = Awaited<ReturnType<typeof apiUserOrderDetail>>

/**
 * The refund request that the user fills in. If the amount or a picture is still loading, the request waits for it before it is
 * sent.
 */
export function useRefundRequest(order: RefundableOrder) {
  const page = usePage()
  const kinds = kindsFor(order)
  const reasons = listOf(order.refundtext)

  const form = reactive({
    selids: [] as number[],
    /** The positions in the lists of kinds and reasons. */
    kind: 0,
    reason: 0,
    explain: '',
    proofs: [] as string[],
  })
  const isUploading = ref(false)
  const kind = computed(() => kinds[form.kind]!)
  const refund = useRefundAmount(order.id, () => ({ selids: form.selids, type: kind.value.type }))

  // A draft contains positions in these lists. After the order has changed, they could mean something else. So the draft's name
  // contains the lists.
  const lists = JSON.stringify([kinds, reasons, refundableLines(order).map(({ od_id }) => od_id)])
  const forgetDraft = useFormDraft(`refund ${order.id} ${lists}`, form)

  function filledIn() {
    const { selids, explain, proofs } = form
    const { type } = kind.value
    const money = refund.amount.value
    if (!selids.length || (type !== 3 && !aboveZero(money))) throw new ShownError('请选择退款商品')
    if (Number(money) > Number(order.pay_price)) throw new ShownError('退款金额不能大于支付金额')
    if (!explain.trim()) throw new ShownError('请补充描述售后问题')
    return { order_id: order.id, selids, type, reason: reasons[form.reason], explain, money, reason_img: proofs }
  }

  const isIncomplete = computed(() => refund.isAsked.value || isUploading.value)
  let goOn = () => {}
  // If the user leaves the page, this watcher stops, and a waiting request is never sent.
  watch(isIncomplete, (now) => now || goOn())

  const isSending = ref(false)
  let hasLostProof = false

  async function submit() {
    if (isSending.value) return
    isSending.value = true
    hasLostProof = false
    try {
      if (refund.hasFailed.value && kind.value.type !== 3) void refund.retry()
      // Tell the user at once what is missing, not after the wait.
      if (!refund.isAsked.value) filledIn()
      if (isUploading.value) showToast('图片上传完成后自动提交')
      if (isIncomplete.value) await new Promise<void>((resolve) => (goOn = resolve))
      // The user has been told that the picture is lost, and may want to choose it again.
      if (hasLostProof) return
      await apiUserApplyRefund(filledIn())
      forgetDraft()
      await showModal({ content: '售后申请提交成功' })
      page.leave()
    } finally {
      isSending.value = false
    }
  }

  return { form, isUploading, kinds, kind, reasons, refund, isSending, submit, loseProof: () => (hasLostProof = true) }
}
