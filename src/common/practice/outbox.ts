import type { Answer } from '@/common/api/question'
import type { QuestionItem } from './entry'

const ignore = () => {}

/**
 * Sends the answers of a practice, and remembers which of them the server doesn't have yet. The answers to one question are sent
 * in order. The outbox doesn't belong to a page: it continues to send after the page has closed.
 */
export function createOutbox(
  post: (entry: QuestionItem, answer: Answer) => Promise<unknown>,
  onSent: (entry: QuestionItem, answer: Answer) => void = ignore,
) {
  /** The entries whose answers the server doesn't have yet. The entry that was changed last comes last. */
  const unsent = new Set<QuestionItem>()
  const underWay = new Map<QuestionItem, { answer: Answer; ended: Promise<void> }>()

  function markUnsent(entry: QuestionItem) {
    unsent.delete(entry)
    unsent.add(entry)
  }

  /** Sends the current answer of an entry, even if it hasn't changed. Rejects if that fails. */
  function send(entry: QuestionItem) {
    const answer = entry.input
    const deliver = async () => {
      await post(entry, answer)
      if (entry.input === answer) unsent.delete(entry)
      onSent(entry, answer)
    }
    const before = underWay.get(entry)
    const delivery = before ? before.ended.then(deliver) : deliver()
    const ended: Promise<void> = delivery.catch(ignore).then(() => {
      if (underWay.get(entry)?.ended === ended) underWay.delete(entry)
    })
    underWay.set(entry, { answer, ended })
    return delivery
  }

  /** The server doesn't have the answer, and it isn't being sent. */
  const isWaiting = (entry: QuestionItem) => unsent.has(entry) && underWay.get(entry)?.answer !== entry.input

  const waiting = () => [...unsent].filter(isWaiting)

  /** Resolves when the server has every answer. Rejects if one can't be sent. */
  async function flush() {
    // While this waits, a swipe or a phone call may send another answer, and that may fail too.
    while (underWay.size || unsent.size) {
      await Promise.all([...underWay.values()].map(({ ended }) => ended))
      await Promise.all(waiting().map(send))
    }
  }

  return { markUnsent, send, isWaiting, waiting, flush, unsent: () => [...unsent] }
}
