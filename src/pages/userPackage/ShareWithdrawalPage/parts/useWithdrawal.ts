import { computed, ref } from 'vue'
import { apiUserIncomeIndex, apiUserIncomeWithdrawal } from '@/common/api/user'
import { useRequest } from '@/common/hooks/useRequest'
import { useSingleSending } from '@/common/hooks/useSending'
import { unlessEmpty } from '@/common/utils/loose'
import { showModal } from '@/platform/dialogs'
import { ShownError, SilentStop } from '@/platform/errors'
import { onPageShow, usePage } from '@/platform/pages'
import { withdrawalFault } from './withdrawalFault'

interface Payee {
  /** The account. */
  extra_info: string
  /** Its holder. */
  name: string
}

/** The balance, and the form that asks for a part of it. */
export function useWithdrawal() {
  const page = usePage()
  const summary = useRequest(apiUserIncomeIndex, { auto: false })
  let refreshed: Promise<void> | undefined
  onPageShow(() => (refreshed = summary.run()))

  const amount = ref('')

  // The stored payee until the user edits him. From then on both fields are the user's: a name that comes later from
  // the server may not be that of the account that he has typed.
  const typed = ref<Payee>()
  const payee = computed((): Payee => {
    const { alipay_no, real_name } = unlessEmpty(summary.data.value?.alipay) ?? {}
    return typed.value ?? { extra_info: String(alipay_no ?? ''), name: String(real_name ?? '') }
  })
  const fieldOf = (key: keyof Payee) =>
    computed({ get: () => payee.value[key], set: (text) => (typed.value = { ...payee.value, [key]: text }) })

  const submit = useSingleSending(
    async () => {
      // who has just come back sees what was stored before he left
      const seen = payee.value
      await refreshed
      const isSeen = seen.extra_info === payee.value.extra_info && seen.name === payee.value.name
      if (!summary.data.value || !isSeen) throw new SilentStop()

      const form = { amount: amount.value, extra_info: seen.extra_info.trim(), name: seen.name.trim() }
      const fault = withdrawalFault(form, summary.data.value.amount)
      if (fault) throw new ShownError(fault)
      await apiUserIncomeWithdrawal({ ...form, pay_type: 2 }).catch((failure: unknown) => {
        // the server may have done it all the same: the next request waits for the balance
        refreshed = summary.renew()
        throw failure
      })
    },
    async () => {
      await showModal({ content: '申请成功，等待商家处理' })
      page.leave()
    },
  )

  return { summary, amount, extra_info: fieldOf('extra_info'), name: fieldOf('name'), submit }
}
