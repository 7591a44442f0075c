import { globalStore } from '@/common/store/global_store'
import { userStore } from '@/common/store/user_store'
import { buildQuery } from '@/common/utils/goPage'
import { onShare } from '@/platform/pages'

/** Lets a page be shared under the store's name. The link leads to `path` and tells who shared it: 0 for a visitor. */
export function useStoreShare(path: string) {
  onShare(() => ({
    title: globalStore().store_name,
    path: path + buildQuery({ shareId: userStore().userInfo?.id ?? 0 }),
  }))
}
