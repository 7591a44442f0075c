import { showModal } from '../dialogs'

/** Each browser tab has one chat account, like a phone. */
function ownCode() {
  const code = sessionStorage.getItem('demo-chat-account') ?? `chat-${Math.random().toString(36).slice(2)}`
  sessionStorage.setItem('demo-chat-account', code)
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
