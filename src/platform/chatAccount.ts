import { registerPlugin } from '@capacitor/core'
import { isDemo } from '@/settings'

export interface ChatAccountPlugin {
  /** Asks the chat app to let the user sign in here. Fails when he refuses or has no such app. */
  authorize(): Promise<{ code: string }>
}

export const chatAccount = registerPlugin<ChatAccountPlugin>(
  'PelloraChatAccount',
  isDemo ? { web: () => import('./demo/chatAccount').then(({ demoChatAccount }) => demoChatAccount) } : {},
)
