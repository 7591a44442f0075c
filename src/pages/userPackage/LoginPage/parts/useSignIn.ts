import { ref } from 'vue'
import { apiLoginSendCode, type CodePurpose } from '@/common/api/login'
import { globalStore } from '@/common/store/global_store'
import { userStore } from '@/common/store/user_store'
import { isSignInPage } from '@/common/utils/goPage'
import { oneAtATime } from '@/common/utils/oneAtATime'
import { showModal, showToast } from '@/platform/dialogs'
import { ShownError } from '@/platform/errors'
import { keepPageOpen } from '@/platform/masked'
import { closeTopPages, onBackKey } from '@/platform/pages'
import { leaveApp } from '@/platform/runtime'
import { storage } from '@/platform/storage'

interface SignInAnswer {
  token: string
  /** The kind of account, after an institution's sign-in. */
  user_table?: string
}

type SignInPath<Fields> = (fields: Fields) => Promise<SignInAnswer | null>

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

  /**
   * What the server has accepted, and its answer. A code works only once, so if a later step fails, the next tap goes on from here.
   * If the user has changed a field since, they may want another account, and the next tap sends the fields.
   */
  let accepted: { sent: string; answer: SignInAnswer } | undefined

  /**
   * Takes over the sign-in that `ask` returns. If this user's sign-in had expired, they come back to their page. Everybody else comes
   * to the home page. This is intended, even if they wanted another page.
   */
  const signIn = oneAtATime(async <Fields>(ask: SignInPath<Fields>, fields: Fields, welcome?: string) => {
    const sent = JSON.stringify(fields)
    if (accepted?.sent !== sent) {
      const answer = await ask(fields)
      if (!answer?.token) throw new ShownError('登录失败，请重试')
      accepted = { sent, answer }
      if (welcome) showToast(welcome)
    }
    const { token, user_table } = accepted.answer
    // The user stays here: the page below loads again only when they come back to it with the new sign-in.
    const isRenewed = await keepPageOpen(user.signIn(token))
    if (user_table) storage.set('user_table', user_table)
    if (!isRenewed || !closeTopPages(isSignInPage)) await globalStore().goHome()
  })

  async function askToQuit() {
    if (await showModal({ title: '提示', content: '是否退出？', cancel: true })) leaveApp()
  }

  // This is intended: the back key offers to close the app, even if it could go back to another page. An iPhone has no back key. There,
  // this runs for the arrow, which leads to the page below.
  onBackKey(() => {
    if (user.isLogin || globalStore().isIos) return false
    void askToQuit()
    return true
  })

  return { agreed, requireAgreement, signIn }
}
