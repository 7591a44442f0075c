import { type Loose, ProductType } from '@/common/api/records'
import { isOne, isValue } from '@/common/utils/loose'

interface Setting {
  isIos: boolean
  systemInfos: { ios_need_address?: Loose }
}

/**
 * Only cart goods are sent to an address. This is intended: `ProductType.goods` need none. But on iOS, the tenant can ask for an
 * address with every product.
 */
export const needsAddress = (product_type: Loose | undefined, { isIos, systemInfos }: Setting) =>
  isValue(product_type, ProductType.cartGoods) || (isIos && isOne(systemInfos.ios_need_address))
