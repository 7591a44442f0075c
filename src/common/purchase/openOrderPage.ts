import type { OrderLine } from '@/common/api/order'
import type { Loose } from '@/common/api/records'
import { goPageWithLogin } from '@/common/utils/goPage'
import { ShownError } from '@/platform/errors'

/** What stands on a button, or ends a purchase, where iOS allows none. When that is so, each page knows for itself. */
export const noIosPay = 'IOS支付暂不可用'

export function refuseOnIos(): never {
  throw new ShownError(noIosPay)
}

/** Hands a line to the order page, which prices it again. */
export const openOrderPage = (line: OrderLine, terms: { product_type: Loose; couponId?: Loose; share_id?: Loose }) =>
  goPageWithLogin({
    url: '/pages/shopPackage/CreateOrderPage/CreateOrderPage',
    params: { specsId: line.attr_id, count: line.number, gid: line.product_id, ...terms, type: 'normal' },
  })
