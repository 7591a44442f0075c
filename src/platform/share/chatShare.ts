import { registerPlugin } from '@capacitor/core'
import { copyText } from '../clipboard'
import { showModal } from '../dialogs'
import { linkTo } from '../pages/addressBar'
import type { ChatSharePlugin } from './chatSharePlugin'

/** A browser can't hand anything to the chat app, so the user carries the link over himself. */
const byHand: ChatSharePlugin = {
  sendCard: ({ to, path }) => byHand.sendAddress({ to, url: linkTo(path) }),
  async sendAddress({ to, url }) {
    await copyText(url)
    await showModal({ content: `链接已复制，请打开微信，粘贴${to === 'chat' ? '给好友' : '到朋友圈'}` })
  },
}

export const chatShare = registerPlugin<ChatSharePlugin>(
  'PelloraChatShare',
  // the demo plays the phone's side in the browser. Only a condition written out here keeps that out of a release
  import.meta.env.MODE === 'demo'
    ? { web: () => import('../demo/chatShare').then(({ demoChatShare }) => demoChatShare) }
    : { web: byHand },
)
