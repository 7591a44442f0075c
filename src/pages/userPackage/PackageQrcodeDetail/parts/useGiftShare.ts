import type { Loose } from '@/common/api/records'
import { userStore } from '@/common/store/user_store'
import { buildQuery } from '@/common/utils/goPage'
import { onShare } from '@/platform/pages'
import type { PagePath } from '@/routes'

const packagePage: PagePath = '/pages/userPackage/PackageQrcodeDetail/PackageQrcodeDetail'

/** What leads a friend to a gift package, and to the coupons of it that one has got. */
export interface GiftLink {
  /** The package's. */
  id?: Loose
  rule_id?: Loose
  order_id?: Loose
}

/** Lets a page pass on a gift package. The card bears the name of what was got, not the store's. */
export function useGiftShare(card: () => GiftLink & { title?: string }) {
  onShare(async () => {
    const sharer = await userStore().awaitUserInfo()
    const { title, rule_id, order_id, id } = card()
    const query = buildQuery({ shareId: sharer?.id ?? 0, rule_id, order_id, id })
    return { title, path: packagePage + query }
  })
}
