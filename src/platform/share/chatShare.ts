import { registerPlugin } from '@capacitor/core'
import { copyText } from '../clipboard'
import { showModal } from '../dialogs'
import { linkTo } from '../pages/address'
import type { ShareCard } from '../pages/stack'

export type ShareTarget = 'chat' | 'moments'

interface WebAddress {
  url: string
  title?: string
  summary?: string
  imageUrl?: string
}

/** Both hand over to the chat app, where the user may still think better of it. They fail when he has no such app. */
export interface ChatSharePlugin {
  /** Sends a card that opens a page of this app. */
  sendCard(share: ShareCard & { to: ShareTarget }): Promise<void>
  sendAddress(share: WebAddress & { to: ShareTarget }): Promise<void>
}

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
