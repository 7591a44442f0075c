import { userStore } from '@/common/store/user_store'
import { navigateTo } from '@/platform/pages'
import { storage } from '@/platform/storage'
import { buildQuery } from './goPage'

/** Signs the user out and leaves him on the sign-in page. */
export function signInAnew({ passwordChanged = false } = {}) {
  userStore().logout()
  if (passwordChanged) storage.set('is_open_agree', true)
  void navigateTo(`/pages/userPackage/LoginPage/H5LoginPage${buildQuery({ store_id: storage.get('store_id') })}`)
}
