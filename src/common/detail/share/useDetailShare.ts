import { apiProductShareInfo } from '@/common/api/product'
import type { Loose } from '@/common/api/records'
import { useRequest } from '@/common/hooks/useRequest'
import { useStoreShare } from '@/common/hooks/useStoreShare'
import type { PagePath } from '@/routes'

interface Shared {
  /** The page that the link opens, if it isn't the one that is shared. */
  path?: PagePath
  id?: Loose
  /** The kind of card: none for a product, 1 for points goods, 2 for a coupon that is sold. */
  type?: number
  /** Stands in the card while the tenant has no words for it. */
  name: () => string | undefined
}

/** Lets a detail page be shared with the card that the tenant has made for the thing. */
export function useDetailShare({ path, id, type, name }: Shared) {
  const { data: info } = useRequest(() => apiProductShareInfo({ id, type }, { mask: false }))
  useStoreShare({
    path,
    query: (shareId) => ({ shareId, id }),
    card: () => ({ title: info.value?.title || name(), imageUrl: info.value?.img }),
  })
}
