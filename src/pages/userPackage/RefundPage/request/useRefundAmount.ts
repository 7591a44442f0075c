import { computed } from 'vue'
import type { Loose } from '@/common/api/records'
import { apiUserChooseRefundData } from '@/common/api/user'
import { useRequest } from '@/common/hooks/useRequest'
import { showToast } from '@/platform/dialogs'
import { ShownError } from '@/platform/errors'

/** What the server pays back for some lines, asked for anew whenever these or the kind of the request change. */
export function useRefundAmount(order_id: number, choice: () => { selids: number[]; type: number }) {
  const request = useRequest(() => apiUserChooseRefundData({ order_id, selids: choice().selids }), {
    auto: false,
    watchRun: [choice],
    errorCallBack(failure) {
      if (failure instanceof ShownError) showToast(failure.message)
    },
  })

  /** Nothing for an exchange, and after a failure. While `isAsked` it is still that of the choice before. */
  const amount = computed((): Loose => {
    if (choice().type === 3 || request.error.value) return 0
    return request.data.value?.refund_money ?? 0
  })

  return { amount, isAsked: request.loading, hasFailed: request.error, retry: request.retry }
}
