import { Unanswered } from '@/common/api/request'
import { userStore } from '@/common/store/user_store'
import { storage } from '@/platform/storage'
import { goPage } from '@/common/utils/goPage'

/**
 * For `catch`, after a change that ends the user's sign-in on the server. If its answer is lost, the user's record loads again. The
 * server refuses that if the change has succeeded.
 */
export async function throwIfSignedIn(failure: unknown) {
  if (!(failure instanceof Unanswered)) throw failure
  const user = userStore()
  await user.awaitUserInfo()
  if (user.isLogin && !user.isExpired) throw failure
}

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
