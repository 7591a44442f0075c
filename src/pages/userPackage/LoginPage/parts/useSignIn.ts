import { ref } from 'vue'
import { apiLoginSendCode, type CodePurpose } from '@/common/api/login'
import { globalStore } from '@/common/store/global_store'
import { userStore } from '@/common/store/user_store'
import { oneAtATime } from '@/common/utils/oneAtATime'
import { showModal, showToast } from '@/platform/dialogs'
import { ShownError } from '@/platform/errors'
import { onBackKey } from '@/platform/pages'
import { leaveApp } from '@/platform/runtime'

/** Sends a code by text message. Throws if the phone number has a wrong length. */
export async function sendCodeTo(mobile: string, scene: CodePurpose) {
  if (mobile.length !== 11) throw new ShownError('请输入正确的手机号')
  await apiLoginSendCode({ mobile, scene })
}

/**
 * What all sign-in pages need: the agreement, a sign-in that can't start twice, and a back key that asks before it closes
 * the app.
 */
export function useSignIn() {
  const user = userStore()
  const agreed = ref(false)

  function requireAgreement() {
    if (!agreed.value) throw new ShownError('请阅读《用户协议》《隐私协议》并勾选同意')
  }

  /** Saves the token that `ask` returns, and opens the home page. This is intended, even if the user wanted another page. */
  const signIn = oneAtATime(async (ask: () => Promise<{ token: string } | null>, welcome?: string) => {
    const answer = await ask()
    if (!answer?.token) throw new ShownError('登录失败，请重试')
    user.setToken(answer.token)
    if (welcome) showToast(welcome)
    await globalStore().goHome()
  })

  async function askToQuit() {
    if (await showModal({ title: '提示', content: '是否退出？', cancel: true })) leaveApp()
  }

  // This is intended: the back key offers to close the app, even if it could go back to another page.
  onBackKey(() => {
    if (user.isLogin) return false
    void askToQuit()
    return true
  })

  return { agreed, requireAgreement, signIn }
}
