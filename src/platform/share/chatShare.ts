import { registerPlugin } from '@capacitor/core'
import { copyText } from '../clipboard'
import { showModal } from '../dialogs'
import { linkTo } from '../pages/addressBar'
import type { ChatSharePlugin } from './chatSharePlugin'

/** A browser can't open the chat app. So the link is copied, and the user pastes it there. */
const browserShare: ChatSharePlugin = {
  sendCard: ({ to, path }) => browserShare.sendAddress({ to, url: linkTo(path) }),
  async sendAddress({ to, url }) {
    await copyText(url)
    await showModal({ content: `链接已复制，请打开微信，粘贴${to === 'chat' ? '给好友' : '到朋友圈'}` })
  },
}

export const chatShare = registerPlugin<ChatSharePlugin>(
  'PelloraChatShare',
  // The demo replaces the plugin. Write the condition out here, so that other builds leave out the demo's code.
  import.meta.env.MODE === 'demo'
    ? { web: () => import('../demo/chatShare').then(({ demoChatShare }) => demoChatShare) }
    : { web: browserShare },
)
