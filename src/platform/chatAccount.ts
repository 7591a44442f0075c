import { registerPlugin } from '@capacitor/core'

interface ChatAccountPlugin {
  /** Asks the chat app to let the user sign in here. Fails when he refuses, leaves it open or has no such app. */
  authorize(): Promise<{ code: string }>
}

export const chatAccount = registerPlugin<ChatAccountPlugin>(
  'PelloraChatAccount',
  // the demo plays the phone's side in the browser. Only a condition written out here keeps that out of a release
  import.meta.env.MODE === 'demo'
    ? { web: () => import('./demo/chatAccount').then(({ demoChatAccount }): ChatAccountPlugin => demoChatAccount) }
    : {},
)
