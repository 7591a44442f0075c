import { onUserChange } from '@/common/store/onUserChange'
import { userStore } from '@/common/store/user_store'
import { goLogin } from '@/common/utils/goPage'
import { onPageShow, usePage } from '@/platform/pages'

/** Opens the sign-in page when the sign-in has expired. Without a new one, the server would refuse every answer of a practice. */
export function useSignInAgain() {
  const page = usePage()
  const check = () => (userStore().isLogin ? undefined : page.ifOnTop(goLogin))
  onUserChange(check)
  onPageShow(check)
}
