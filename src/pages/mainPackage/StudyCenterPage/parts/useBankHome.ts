import { computed } from 'vue'
import { apiIndexBanner } from '@/common/api/indexFamily'
import { apiQuestionChapters, apiQuestionIndex } from '@/common/api/questionBank'
import { useRequest } from '@/common/hooks/useRequest'
import { onUserChange } from '@/common/store/onUserChange'
import { userStore } from '@/common/store/user_store'
import { aboveZero, unlessEmpty } from '@/common/utils/loose'
import { unseen } from '@/platform/errors'
import { onPageShow } from '@/platform/pages'

export interface BankLoads {
  loadBankHome(bank: number): void
  loadBankBanners(bank: number): void
}

const bannerPosition = 3

/** What the tab shows of a bank. It is there only while that bank is the one last asked for, by the same user. */
export function useBankHome() {
  const user = userStore()
  const homeRequest = useRequest(apiQuestionIndex, { auto: false, tellsFailure: true })
  let bank = 0

  // a bank that has none is an answer too, which stands while it is asked for again
  const bannerRequest = useRequest(
    async ({ product_id }: { product_id: number }) => ({
      list: unlessEmpty(await apiIndexBanner({ position: bannerPosition, product_id }, { mask: false })) ?? [],
    }),
    { auto: false },
  )
  /** Undefined while they are on their way. */
  const banners = computed(() => {
    const { state, data } = bannerRequest
    if (state.value === 'loading') return undefined
    return state.value === 'ready' ? data.value!.list : []
  })

  // Content and banners appear together: a bank without banners would pull its content up when that becomes known.
  const state = computed(() => {
    const isAwaited = homeRequest.state.value === 'ready' && !banners.value
    return isAwaited ? 'loading' : homeRequest.state.value
  })
  const home = computed(() => (state.value === 'ready' ? homeRequest.data.value : undefined))

  onUserChange(() => [homeRequest, bannerRequest].forEach(({ clear }) => clear()))

  /** Shows a practice's progress ahead of the whole content, whose own chapters stand if it is quicker. */
  async function refreshChapters() {
    const held = home.value
    if (!held || !user.isLogin) return
    held.chapters =
      unlessEmpty(await apiQuestionChapters({ product_id: bank, version: 3, page: 1 }, { mask: false })) ?? []
  }
  onPageShow(() => unseen(refreshChapters()))

  /**
   * The days until the exam, if one is ahead; empty before the first bank is known. Between two banks the header keeps
   * its form, without a figure.
   */
  const countdown = computed(() => {
    if (homeRequest.state.value === 'loading' && !homeRequest.data.value) return ''
    const days = unlessEmpty(homeRequest.data.value?.test_info)?.diff_day
    if (!aboveZero(days) || homeRequest.state.value === 'failed') return undefined
    return homeRequest.state.value === 'ready' ? days : '--'
  })

  function loadBankHome(id: number) {
    bank = id
    void homeRequest.run({ id, version: 2, page: 1 })
  }

  const loadBankBanners = (product_id: number) => void bannerRequest.run({ product_id })

  // what has kept the content away has mostly kept the banners away too
  const retry = () => Promise.all([bannerRequest.retry(), homeRequest.retry()])

  return { home, loading: { state, retry }, banners, countdown, loadBankHome, loadBankBanners }
}
