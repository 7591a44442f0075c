import { ref, watch } from 'vue'
import { apiProductCategory } from '@/common/api/product'
import { isShown, useBanks } from '@/common/bank/useBanks'
import { placeholderAfter, type Placeholder } from '@/common/hooks/loadable'
import { useNewest } from '@/common/hooks/useNewest'
import { useRequest } from '@/common/hooks/useRequest'
import { onUserChange } from '@/common/store/onUserChange'
import { sameId } from '@/common/utils/loose'
import { reportError } from '@/platform/errors'
import { laterRequests } from '@/platform/masked'
import { onPageShow } from '@/platform/pages'
import { storage } from '@/platform/storage'
import { findBank } from './findBank'
import type { BankLoads } from './useBankHome'

/** The server numbers its trees of categories otherwise than its products. */
const bankCategories = 4

/**
 * Which bank the tab shows. Whatever changes it asks for its content at once, so none stands under another's name.
 * `named` is the bank of the link that opened the tab, or 0.
 */
export function useCurrentBank(named: number, { loadBankBanners, loadBankHome }: BankLoads) {
  // without this the tab would open on the bank that a list page has switched to
  if (named) storage.set('question_back_type', 0)
  let isNamed = named > 0
  const current = ref(named)
  const banks = useBanks(current, 'tab')
  /** Empty when there is no bank to show. */
  const state = ref<Placeholder | 'ready'>('loading')
  const categories = useRequest(() => apiProductCategory({ product_type: bankCategories }, { mask: false }), {
    auto: false,
  })

  // A search is dropped when the user chooses or sorts the banks meanwhile.
  const newest = useNewest()
  watch([current, banks.list], newest, { flush: 'sync' })

  function loadContent() {
    loadBankBanners(current.value)
    loadBankHome(current.value)
  }

  function show({ id, list }: Awaited<ReturnType<typeof findBank>>) {
    current.value = id
    banks.hold(list)
    // a user who opens a link to a bank that he has hidden wants to see it again
    const hidden = list.find((entry) => sameId(entry.id, id) && !isShown(entry))
    if (isNamed && hidden) banks.saveBankSelection([...banks.shown.value, hidden])
    isNamed = false
    const [first] = banks.shown.value
    state.value = first ? 'ready' : 'empty'
    if (!first) return
    // the server is told of a bank that takes another's place, not of one that merely comes first
    if (!id) current.value = Number(first.id)
    else if (banks.position.value < 0) banks.takeFirst().catch(reportError)
    loadContent()
  }

  async function resolveCurrentBank() {
    const isNewest = newest()
    const goOn = laterRequests()
    if (state.value === 'failed') state.value = 'loading'
    try {
      const found = await findBank(current.value)
      if (isNewest()) goOn(() => show(found))
    } catch (failure) {
      // The bank that is there stays: the user hasn't asked for the reload.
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

  /** Closing the manager goes to the first shown bank, and leaves the banners as they are. */
  function settle() {
    const recorded = banks.takeFirst()
    loadBankHome(current.value)
    return recorded
  }

  return { banks, search: { state, retry: refresh }, categories, switchBank, settle }
}
