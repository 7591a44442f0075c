import { registerPlugin } from '@capacitor/core'

interface ChatAccountPlugin {
  /** Opens the chat app, where the user allows the sign-in. Fails if they refuse, don't answer or have no chat app. */
  authorize(): Promise<{ code: string }>
}

export const chatAccount = registerPlugin<ChatAccountPlugin>(
  'PelloraChatAccount',
  // The demo replaces the plugin. Write the condition out here, so that other builds leave out the demo's code.
  import.meta.env.MODE === 'demo'
    ? { web: () => import('./demo/chatAccount').then(({ demoChatAccount }): ChatAccountPlugin => demoChatAccount) }
    : {},
)
