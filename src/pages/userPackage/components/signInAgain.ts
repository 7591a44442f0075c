import { userStore } from '@/common/store/user_store'
import { storage } from '@/platform/storage'
import { goPage } from '@/common/utils/goPage'

/** Signs the user out and opens the sign-in page. */
export function signInAgain({ passwordChanged = false } = {}) {
  userStore().logout()
  if (passwordChanged) storage.set('is_open_agree', true)
  return goPage({
    url: '/pages/userPackage/LoginPage/H5LoginPage',
    type: 'navigateTo',
    params: { store_id: storage.get('store_id') },
  })
}
