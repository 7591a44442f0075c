import { ref } from 'vue'
import { SignedOut } from '@/common/api/request'
import { apiUserOrderDetail, apiUserRevokeRefund } from '@/common/api/user'
import { useCountdown } from '@/common/hooks/useCountdown'
import { useRequest } from '@/common/hooks/useRequest'
import { confirmReceipt, receiptWording } from '../../components/order/confirmReceipt'
import { userStore } from '@/common/store/user_store'
import { aboveZero, asNumber, isOne, listOf, unlessEmpty } from '@/common/utils/loose'
import { oneAtATime } from '@/common/utils/oneAtATime'
import { unseen } from '@/platform/errors'
import { onPageShow, usePage } from '@/platform/pages'
import { progressBlocks, progressOf } from '../refundRules'

/**
 * The running refund request of an order, and the time that is left to return the goods. It loads each time the page is shown.
 */
export function useRefundProgress(order_id: number) {
  const page = usePage()

  /** True while the user sends the parcel's number. The request isn't withdrawn then, even if the time is over. */
  const isSendingParcel = ref(false)

  const { secondsLeft, start, stop } = useCountdown(async () => {
    // The user may have sent the parcel's number from another phone, or the merchant may have given them more time. So load the request
    // again first. If that fails, the old answer still has time left, and nothing is withdrawn.
    await progress.run()
    const latest = progress.data.value
    const isOver = latest?.shows.parcelButton && !aboveZero(latest.refund.morerefundbacktime)
    if (isOver && !isSendingParcel.value) await unseen(apiUserRevokeRefund({ order_id }).then(page.leave))
  })

  const progress = useRequest(
    async () => {
      if (!userStore().isLogin) throw new SignedOut('登录异常')
      return apiUserOrderDetail({ id: order_id, show_refund_text: 2 })
    },
    {
      auto: false,
      transform(order) {
        const refund = unlessEmpty(order.refund)
        return (
          refund && {
            lines: listOf(order.detail).filter(({ is_refund }) => isOne(is_refund)),
            refund,
            reached: progressOf(order, refund),
            shows: progressBlocks(order, refund),
          }
        )
      },
      successCallBack(order) {
        const left = asNumber(unlessEmpty(order?.refund)?.morerefundbacktime)
        if (left > 0) start(left)
        else stop()
      },
    },
  )
  onPageShow(() => progress.run())

  const receive = oneAtATime(async () => {
    if (await confirmReceipt(order_id, receiptWording)) await progress.reloadOrClear()
  })

  return { progress, secondsLeft, isSendingParcel, receive }
}
