import { computed } from 'vue'
import type { Loose } from '@/common/api/records'
import { apiUserChooseRefundData } from '@/common/api/user'
import { useRequest } from '@/common/hooks/useRequest'
import { showToast } from '@/platform/dialogs'
import { ShownError } from '@/platform/errors'

/** The refund for the chosen lines. It loads again when the user changes the lines or the kind of the request. */
export function useRefundAmount(order_id: number, choice: () => { selids: number[]; type: number }) {
  const request = useRequest(() => apiUserChooseRefundData({ order_id, selids: choice().selids }), {
    auto: false,
    watchRun: [choice],
    errorCallBack(failure) {
      if (failure instanceof ShownError) showToast(failure.message)
    },
  })

  /** 0 for an exchange, and if the load has failed. While `isAsked` is true, it still belongs to the previous choice. */
  const amount = computed((): Loose => {
    if (choice().type === 3 || request.error.value) return 0
    return request.data.value?.refund_money ?? 0
  })

  return { amount, isAsked: request.loading, hasFailed: request.error, retry: request.retry }
}
