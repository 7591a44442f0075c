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
