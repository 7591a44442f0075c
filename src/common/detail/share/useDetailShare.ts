import { apiProductShareInfo } from '@/common/api/product'
import type { Loose } from '@/common/api/records'
import { useRequest } from '@/common/hooks/useRequest'
import { useStoreShare } from '@/common/hooks/useStoreShare'
import type { PagePath } from '@/routes'

interface Shared {
  /** The page that the link opens. The default is the page that calls this. */
  path?: PagePath
  id?: Loose
  /** The kind of card: undefined for a product, 1 for points goods, 2 for a coupon that the shop sells. */
  type?: number
  /** The title of the card if the tenant hasn't written one. */
  name: () => string | undefined
}

/** Gives a detail page the share card that the tenant has made for its record. */
export function useDetailShare({ path, id, type, name }: Shared) {
  const { data: info } = useRequest(() => apiProductShareInfo({ id, type }, { mask: false }))
  useStoreShare({
    path,
    query: (shareId) => ({ shareId, id }),
    card: () => ({ title: info.value?.title || name(), imageUrl: info.value?.img }),
  })
}
