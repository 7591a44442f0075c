import { computed } from 'vue'
import { unseen } from '@/platform/errors'
import { onPageShow } from '@/platform/pages'
import { userStore } from './user_store'

/** For a page that shows the signed-in user's record. A record that couldn't be loaded is asked for at each show. */
export function useUserInfo() {
  const user = userStore()
  const state = computed(() => user.recordState)
  const retry = () => unseen(user.getUserInfo())
  const retryIfFailed = () => void (state.value === 'failed' && retry())
  // A component that is created after its page was shown gets no call of `onPageShow` for that show.
  retryIfFailed()
  onPageShow(retryIfFailed)
  return { data: computed(() => user.userInfo), state, retry }
}
