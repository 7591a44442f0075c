import { TransportError } from '@/platform/http'

/** Asks every three seconds until the server answers. A refusal is an answer, too: this then rejects. */
export async function untilAnswered<Answer>(ask: () => Promise<Answer>): Promise<Answer> {
  for (;;) {
    try {
      return await ask()
    } catch (failure) {
      if (!(failure instanceof TransportError)) throw failure
      await new Promise((resolve) => setTimeout(resolve, 3000))
    }
  }
}
