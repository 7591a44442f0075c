import type { Loose } from '@/common/api/records'
import { goPageWithLogin } from '@/common/utils/goPage'

/** Opens an item of the points mall. */
export const openPointsItem = (id: Loose) =>
  goPageWithLogin({ url: '/pages/shopPackage/ShopDetailPage/ExchangeDetailPage', params: { id } })
