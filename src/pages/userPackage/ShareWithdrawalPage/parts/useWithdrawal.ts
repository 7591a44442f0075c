import { computed, ref } from 'vue'
import { apiUserIncomeIndex, apiUserIncomeWithdrawal } from '@/common/api/user'
import { useRequest } from '@/common/hooks/useRequest'
import { useRecordedSending, useSingleSending } from '@/common/hooks/useSending'
import { unlessEmpty } from '@/common/utils/loose'
import { showModal } from '@/platform/dialogs'
import { ShownError, SilentStop } from '@/platform/errors'
import { onPageShow, usePage } from '@/platform/pages'
import { withdrawalFault } from './withdrawalFault'

interface Payee {
  /** The account. */
  extra_info: string
  /** The name of the account's owner. */
  name: string
}

/** The user's balance, and the form to withdraw money from it. */
export function useWithdrawal() {
  const page = usePage()
  const summary = useRequest(apiUserIncomeIndex, { auto: false })
  let refreshed: Promise<void> | undefined
  onPageShow(() => (refreshed = summary.run()))

  const amount = ref('')

  // Undefined until the user edits the account or the name. From then on, both fields keep the user's texts: a name that loads
  // later may not belong to the account that they have typed.
  const typed = ref<Payee>()
  const payee = computed((): Payee => {
    const { alipay_no, real_name } = unlessEmpty(summary.data.value?.alipay) ?? {}
    return typed.value ?? { extra_info: String(alipay_no ?? ''), name: String(real_name ?? '') }
  })
  const fieldOf = (key: keyof Payee) =>
    computed({ get: () => payee.value[key], set: (text) => (typed.value = { ...payee.value, [key]: text }) })

  const sendRecorded = useRecordedSending()
  const submit = useSingleSending(
    async () => {
      // If the user has just come back to the page, they still see the account from before. Wait for the reload, and stop if the
      // account has changed.
      const seen = payee.value
      await refreshed
      const isSeen = seen.extra_info === payee.value.extra_info && seen.name === payee.value.name
      if (!summary.data.value || !isSeen) throw new SilentStop()

      const form = { amount: amount.value, extra_info: seen.extra_info.trim(), name: seen.name.trim() }
      const fault = withdrawalFault(form, summary.data.value.amount)
      if (fault) throw new ShownError(fault)
      const withdraw = () => apiUserIncomeWithdrawal({ ...form, pay_type: 2 })
      await sendRecorded({ url: '/pages/userPackage/MyIncomePage/MyIncomePage' }, withdraw).catch(
        (failure: unknown) => {
          // The server may have accepted the request anyway. The next request waits for the new balance.
          refreshed = summary.reloadOrClear()
          throw failure
        },
      )
    },
    async () => {
      await showModal({ content: '申请成功，等待商家处理' })
      page.leave()
    },
  )

  return { summary, amount, extra_info: fieldOf('extra_info'), name: fieldOf('name'), submit }
}
