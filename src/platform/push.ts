import { registerPlugin } from '@capacitor/core'

const Push = registerPlugin<{ clientId(): Promise<{ id: string }> }>('PelloraPush')

/** The phone's id at the push service, or undefined if it has none. */
export async function pushClientId(): Promise<string | undefined> {
  try {
    const late = new Promise<never>((_, reject) => setTimeout(reject, 5000))
    return (await Promise.race([Push.clientId(), late])).id
  } catch {
    console.info('no push client id')
    return undefined
  }
}
