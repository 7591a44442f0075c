import type { Loose } from '@/common/api/records'
import { globalStore } from '@/common/store/global_store'
import { userStore } from '@/common/store/user_store'
import { buildQuery, type PageParams } from '@/common/utils/goPage'
import { onShare, usePage, type ShareCard } from '@/platform/pages'
import type { PagePath } from '@/routes'

interface Options {
  /** The page that the link opens, if it isn't the shared page. */
  path?: PagePath
  /** Returns the link's query when the user shares. `shareId` is 0 for a visitor. */
  query?: (shareId: Loose) => PageParams
  /** The card's title and picture. The default title is the store's name. */
  card?: () => Partial<Omit<ShareCard, 'path'>>
  /** The page can't be shared in a college's app. */
  notInCollege?: boolean
}

/** Lets the user share the page under the store's name. The link contains the user's id as `shareId`. */
export function useStoreShare({ path, query = (shareId) => ({ shareId }), card, notInCollege }: Options = {}) {
  const global = globalStore()
  const page = usePage()
  if (notInCollege && global.isCollege) return
  onShare(async () => {
    const sharer = await userStore().awaitUserInfo()
    const { title, imageUrl } = card?.() ?? {}
    return {
      title: title || global.store_name,
      imageUrl,
      path: (path ?? page.path) + buildQuery(query(sharer?.id ?? 0)),
    }
  })
}
