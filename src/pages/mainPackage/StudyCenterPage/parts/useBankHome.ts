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

/** Loads what the tab shows about a bank. The old content disappears when another bank loads, or for another user. */
export function useBankHome() {
  const user = userStore()
  const homeRequest = useRequest(apiQuestionIndex, { auto: false, tellsFailure: true })
  let bank = 0

  // The list is inside an object, so that an empty list counts as an answer too. It stays while the banners load again.
  const bannerRequest = useRequest(
    async ({ product_id }: { product_id: number }) => ({
      list: unlessEmpty(await apiIndexBanner({ position: bannerPosition, product_id }, { mask: false })) ?? [],
    }),
    { auto: false },
  )
  const foundBanners = computed(() => {
    const { state, data } = bannerRequest
    if (state.value === 'loading') return undefined
    return state.value === 'ready' ? data.value!.list : []
  })

  // Show content and banners together. Otherwise the content would jump up when the bank turns out to have no banners.
  const state = computed(() => {
    const awaitsBanners = homeRequest.state.value === 'ready' && !foundBanners.value
    return awaitsBanners ? 'loading' : homeRequest.state.value
  })
  const home = computed(() => (state.value === 'ready' ? homeRequest.data.value : undefined))
  /**
   * Undefined while they load. If the bank has none, their space stays until the content arrives. Otherwise the placeholders below
   * would jump up.
   */
  const banners = computed(() =>
    foundBanners.value?.length || state.value !== 'loading' ? foundBanners.value : undefined,
  )

  onUserChange(() => [homeRequest, bannerRequest].forEach(({ clear }) => clear()))

  /** Shows the new progress of the chapters before the whole content has reloaded. If that is faster, its chapters stay. */
  async function refreshChapters() {
    const held = home.value
    if (!held || !user.isLogin) return
    held.chapters =
      unlessEmpty(await apiQuestionChapters({ product_id: bank, version: 3, page: 1 }, { mask: false })) ?? []
  }
  onPageShow(() => unseen(refreshChapters()))

  /**
   * The days until the exam. Undefined if there is none. Empty until the first bank has loaded. "--" while another bank loads, so
   * that the header keeps its shape.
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

  // If the content failed to load, the banners probably did, too.
  const retry = () => Promise.all([bannerRequest.retry(), homeRequest.retry()])

  return { home, loading: { state, retry }, banners, countdown, loadBankHome, loadBankBanners }
}
