import type { Loose } from '@/common/api/records'
import { goPageWithShareId } from '@/common/utils/goPage'

/** A section opens its own kind of page, whatever kind a record says it is. */
export const openDetail = (page: string, { id }: { id: Loose }) =>
  goPageWithShareId({ url: `/pages/shopPackage/ShopDetailPage/${page}`, params: { id } })
