import { computed } from 'vue'
import { unseen } from '@/platform/errors'
import { onPageShow } from '@/platform/pages'
import { userStore } from './user_store'

/** For a page that shows the user's record. If the record couldn't be loaded, each show of the page loads it again. */
export function useUserInfo() {
  const user = userStore()
  const state = computed(() => user.recordState)
  const retry = () => unseen(user.getUserInfo())
  const retryIfFailed = () => void (state.value === 'failed' && retry())
  // `onPageShow` isn't called for a component that is created after its page was shown.
  retryIfFailed()
  onPageShow(retryIfFailed)
  return { data: computed(() => user.userInfo), state, retry }
}
