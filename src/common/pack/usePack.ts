import { apiResourcePackDetail, apiResourcePackSource } from '@/common/api/ResourcePack'
import type { Loose } from '@/common/api/records'
import { useCloseOnFailure } from '@/common/hooks/useCloseOnFailure'
import { usePagedList } from '@/common/hooks/usePagedList'
import { useRequest } from '@/common/hooks/useRequest'
import { useStoreShare } from '@/common/hooks/useStoreShare'
import { onUserChange } from '@/common/store/onUserChange'
import { navigateBack, onPageShow } from '@/platform/pages'

export type Pack = ReturnType<typeof usePack>

/** Loads a resource pack and its sources for a page, and gives the page its share card. */
export function usePack(id: Loose) {
  const record = useRequest(apiResourcePackDetail, {
    auto: false,
    defaultParam: { pack_id: id },
    errorCallBack: useCloseOnFailure((): boolean => !!record.data.value, navigateBack),
  })
  const sources = usePagedList(apiResourcePackSource, {
    defaultParam: { pack_id: id },
    numbered: (answer) => answer,
  })

  // The rows say what the user may open, so another user needs other rows.
  onUserChange(sources.outdate)
  onPageShow(record.refresh)

  useStoreShare({
    path: '/pages/otherPackage/wordCenterPage/wordDetailPage',
    query: (shareId) => ({ shareId, id }),
    card: () => ({ title: record.data.value?.name }),
  })

  return { id, record, sources }
}
