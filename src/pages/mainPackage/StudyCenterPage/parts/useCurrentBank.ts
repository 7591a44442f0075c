import { ref, watch } from 'vue'
import { apiProductCategory, CategoryKind } from '@/common/api/product'
import { isShown, useBanks } from '@/common/bank/useBanks'
import { placeholderAfter, type Placeholder } from '@/common/hooks/loadable'
import { useAddress } from '@/common/hooks/useAddress'
import { useNewest } from '@/common/hooks/useNewest'
import { useRequest } from '@/common/hooks/useRequest'
import { onUserChange } from '@/common/store/onUserChange'
import { isVisitorsLoad } from '@/common/store/lapses'
import { userStore } from '@/common/store/user_store'
import { sameId } from '@/common/utils/loose'
import { reportError } from '@/platform/errors'
import { laterRequests } from '@/platform/masked'
import { onPageShow } from '@/platform/pages'
import { storage } from '@/platform/storage'
import { findBank } from './findBank'
import type { BankLoads } from './useBankHome'

/**
 * Holds the bank that the tab shows. Each change of the bank also loads its content, so the tab never shows the content of
 * another bank. `named` is the bank in the link that opened the tab, or 0.
 */
export function useCurrentBank(named: number, { loadBankBanners, loadBankHome }: BankLoads) {
  // Otherwise the tab would open the bank that the user has chosen on a list page.
  if (named) storage.set('question_back_type', 0)
  let isNamed = named > 0
  const current = ref(named)
  const banks = useBanks(current, 'tab')
  const user = userStore()
  const changeAddress = useAddress()
  // The server remembers the current bank of a signed-in user. For a visitor only the address can name it.
  watch(current, (id) => changeAddress({ id: user.isLogin ? undefined : id }))

  /** "empty" if there is no bank to show. */
  const state = ref<Placeholder | 'ready'>('loading')
  const categories = useRequest(
    () => apiProductCategory({ product_type: CategoryKind.questionBank }, { mask: false }),
    { auto: false },
  )

  // Drops the result of a search if the user has chosen or sorted banks since it began.
  const newest = useNewest()
  watch([current, banks.list], newest, { flush: 'sync' })

  function loadContent() {
    loadBankBanners(current.value)
    loadBankHome(current.value)
  }

  function show({ id, list }: Awaited<ReturnType<typeof findBank>>) {
    current.value = id
    banks.hold(list)
    // If the link opens a bank that the user has hidden, show the bank again.
    const hidden = list.find((entry) => sameId(entry.id, id) && !isShown(entry))
    if (isNamed && hidden) banks.saveBankSelection([...banks.shown.value, hidden])
    isNamed = false
    const [first] = banks.shown.value
    state.value = first ? 'ready' : 'empty'
    if (!first) return
    // Tell the server only if the first bank replaces another one, not if there was none before.
    if (!id) current.value = Number(first.id)
    else if (banks.position.value < 0) banks.takeFirst().catch(reportError)
    loadContent()
  }

  /** When the search began that has chosen the bank. Not set by a link or by the user. */
  let searchedAt = 0

  async function resolveCurrentBank() {
    const isNewest = newest()
    const beganAt = performance.now()
    // A visitor's bank must not replace the user's own.
    const known = isVisitorsLoad(searchedAt) ? 0 : current.value
    const goOn = laterRequests()
    if (state.value === 'failed') state.value = 'loading'
    try {
      const found = await findBank(known)
      if (!isNewest()) return
      goOn(() => show(found))
      if (current.value !== known) searchedAt = beganAt
    } catch (failure) {
      // If a bank is already shown, keep it and show no error, because the user didn't ask for the reload.
      if (!isNewest() || state.value !== 'loading') return
      state.value = placeholderAfter(failure)
      reportError(failure)
    }
  }

  function refresh() {
    void categories.run()
    return resolveCurrentBank()
  }

  onPageShow(refresh)
  onUserChange(() => {
    state.value = 'loading'
    return resolveCurrentBank()
  })

  function switchBank(to: number) {
    if (to === banks.position.value) return
    banks.switchBank(to)
    loadContent()
  }

  /**
   * Called when the user closes the bank manager. Switches to the first shown bank. This is intended: the banners don't reload, so
   * those of the previous bank stay.
   */
  function applyChanges() {
    const recorded = banks.takeFirst()
    loadBankHome(current.value)
    return recorded
  }

  return { banks, search: { state, retry: refresh }, categories, switchBank, applyChanges }
}
