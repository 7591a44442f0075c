import type { OrderLine } from '@/common/api/order'
import type { Loose } from '@/common/api/records'
import { goPageWithLogin } from '@/common/utils/goPage'
import { ShownError } from '@/platform/errors'

/** The text on a button, or the error, if the user can't buy something on iOS. Each page decides when that is so. */
export const noIosPay = 'IOS支付暂不可用'

/** The user has an iPhone, and the tenant takes no payments there. Most pages then refuse even free products, which is intended. */
export const cannotPayOnIos = ({ isIos, isIosPay }: { isIos: boolean; isIosPay: boolean }) => isIos && !isIosPay

export function refuseOnIos(): never {
  throw new ShownError(noIosPay)
}

/**
 * Opens the order page for a line. The order page loads the price again. This is intended: the pages of exams, clock-in
 * products and assessments don't check `cannotPayOnIos` before.
 */
export const openOrderPage = (line: OrderLine, terms: { product_type: Loose; couponId?: Loose; share_id?: Loose }) =>
  goPageWithLogin({
    url: '/pages/shopPackage/CreateOrderPage/CreateOrderPage',
    params: { specsId: line.attr_id, count: line.number, gid: line.product_id, ...terms, type: 'normal' },
  })
