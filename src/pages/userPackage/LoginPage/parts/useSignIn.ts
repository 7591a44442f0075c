import { ref } from 'vue'
import { apiLoginSendCode, type CodePurpose } from '@/common/api/login'
import { globalStore } from '@/common/store/global_store'
import { userStore } from '@/common/store/user_store'
import { showModal, showToast } from '@/platform/dialogs'
import { ShownError } from '@/platform/errors'
import { onBackKey } from '@/platform/pages'
import { leaveApp } from '@/platform/runtime'

/** Sends a code to a phone number that looks like one. */
export async function sendCodeTo(mobile: string, scene: CodePurpose) {
  if (mobile.length !== 11) throw new ShownError('请输入正确的手机号')
  await apiLoginSendCode({ mobile, scene })
}

/** What the sign-in pages do alike: the agreement, signing in once at a time, and a back key that asks before it quits. */
export function useSignIn() {
  const user = userStore()
  const agreed = ref(false)
  let underWay = false

  function requireAgreement() {
    if (!agreed.value) throw new ShownError('请阅读《用户协议》《隐私协议》并勾选同意')
  }

  /** Takes the token that `ask` answers and goes home. A second call while the first is under way does nothing. */
  async function signIn<Answer extends { token: string }>(
    ask: () => Promise<Answer | null>,
    { welcome, then }: { welcome?: string; then?: (answer: Answer) => void } = {},
  ) {
    if (underWay) return
    underWay = true
    try {
      const answer = await ask()
      if (!answer?.token) throw new ShownError('登录失败，请重试')
      user.setToken(answer.token)
      then?.(answer)
      if (welcome) showToast(welcome)
      await globalStore().goHome()
    } finally {
      underWay = false
    }
  }

  async function askToQuit() {
    if (await showModal({ title: '提示', content: '是否退出？', cancel: true })) leaveApp()
  }

  onBackKey(() => {
    if (user.isLogin) return false
    void askToQuit()
    return true
  })

  return { agreed, requireAgreement, signIn }
}
