import type { Loose } from '@/common/api/records'
import { userStore } from '@/common/store/user_store'
import { buildQuery } from '@/common/utils/goPage'
import { onShare } from '@/platform/pages'
import type { PagePath } from '@/routes'

const packagePage: PagePath = '/pages/userPackage/PackageQrcodeDetail/PackageQrcodeDetail'

/**
 * The query of a link that the user shares with a friend. It opens a gift package, and offers the friend the same coupons that
 * the user received.
 */
export interface GiftLink {
  /** The id of the package. */
  id?: Loose
  rule_id?: Loose
  order_id?: Loose
}

/** Lets the user share a gift package. The title of the share card is the name of the received gift, not of the store. */
export function useGiftShare(card: () => GiftLink & { title?: string }) {
  onShare(async () => {
    const sharer = await userStore().awaitUserInfo()
    const { title, rule_id, order_id, id } = card()
    const query = buildQuery({ shareId: sharer?.id ?? 0, rule_id, order_id, id })
    return { title, path: packagePage + query }
  })
}
