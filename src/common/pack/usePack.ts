import { apiResourcePackDetail, apiResourcePackSource } from '@/common/api/ResourcePack'
import type { Loose } from '@/common/api/records'
import { usePagedList } from '@/common/hooks/usePagedList'
import { useRequest } from '@/common/hooks/useRequest'
import { useStoreShare } from '@/common/hooks/useStoreShare'
import { onUserChange } from '@/common/store/onUserChange'
import { showModal } from '@/platform/dialogs'
import { navigateBack, onPageShow, usePage } from '@/platform/pages'

export type Pack = ReturnType<typeof usePack>

/** A resource pack and its sources, as a page shows and shares them. */
export function usePack(id: Loose) {
  const page = usePage()
  const record = useRequest(apiResourcePackDetail, {
    auto: false,
    defaultParam: { pack_id: id },
    errorCallBack: (failure) => giveUp((failure as Error).message),
  })
  const sources = usePagedList(apiResourcePackSource, {
    defaultParam: { pack_id: id },
    numbered: (answer) => answer,
    keepRows: true,
  })

  async function giveUp(content: string) {
    await page.ifOnTop(() => showModal({ content }))
    // The user may have left the app to turn the network on, and then the pack is there.
    if (!record.data.value) page.ifOnTop(navigateBack)
  }

  // The rows say what this user may open.
  onUserChange(sources.outdate)
  onPageShow(record.refresh)

  useStoreShare('/pages/otherPackage/wordCenterPage/wordDetailPage', {
    query: (shareId) => ({ shareId, id }),
    card: () => ({ title: record.data.value?.name }),
  })

  return { id, record, sources }
}
