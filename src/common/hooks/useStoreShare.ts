import type { Loose } from '@/common/api/records'
import { globalStore } from '@/common/store/global_store'
import { userStore } from '@/common/store/user_store'
import { buildQuery, type PageParams } from '@/common/utils/goPage'
import { onShare, usePage, type ShareCard } from '@/platform/pages'
import type { PagePath } from '@/routes'

interface Options {
  /** The page that the link opens, if it isn't the one that is shared. */
  path?: PagePath
  /** The link's query, asked for when the user shares. `shareId` is 0 for a visitor. */
  query?: (shareId: Loose) => PageParams
  /** What the card shows in place of the store's name. */
  card?: () => Partial<Omit<ShareCard, 'path'>>
  /** A college doesn't share the page. */
  notInCollege?: boolean
}

/** Lets a page be shared under the store's name. The link opens the page and tells it who shared it. */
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
