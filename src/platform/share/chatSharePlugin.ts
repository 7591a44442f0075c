import type { ShareCard } from '../pages/stack'

export type ShareTarget = 'chat' | 'moments'

interface WebAddress {
  url: string
  title?: string
  summary?: string
  imageUrl?: string
}

/** Both methods open the chat app, where the user may still cancel. They fail if the chat app isn't installed. */
export interface ChatSharePlugin {
  /** Sends a card that opens a page of this app. */
  sendCard(share: ShareCard & { to: ShareTarget }): Promise<void>
  sendAddress(share: WebAddress & { to: ShareTarget }): Promise<void>
}
