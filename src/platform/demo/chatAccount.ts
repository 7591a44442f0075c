import { showModal } from '../dialogs'

let code = `chat-${Math.random().toString(36).slice(2)}`

/** Each browser tab has one chat account, like a phone. */
function ownCode() {
  try {
    code = sessionStorage.getItem('demo-chat-account') ?? code
    sessionStorage.setItem('demo-chat-account', code)
  } catch {
    // A tab that can't store anything has a new account after each reload.
  }
  return code
}

export const demoChatAccount = {
  async authorize() {
    const agreed = await showModal({
      title: '演示：聊天账号',
      content: '允许本应用使用您的聊天账号登录？',
      cancel: true,
      confirmText: '允许',
      cancelText: '拒绝',
    })
    if (!agreed) throw new Error('refused')
    return { code: ownCode() }
  },
}
