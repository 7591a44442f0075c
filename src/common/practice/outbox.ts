import type { Answer } from '@/common/api/question'
import type { QuestionItem } from './entry'

const ignore = () => {}

/**
 * Sends the answers of a practice. It knows which of them the server doesn't have yet, and sends one question's answers
 * in their order. It belongs to no page: what is under way goes on when its page has closed.
 */
export function createOutbox(post: (entry: QuestionItem, answer: Answer) => Promise<unknown>) {
  /** The latest change last. */
  const unsent = new Set<QuestionItem>()
  const underWay = new Map<QuestionItem, { answer: Answer; ended: Promise<void> }>()

  /** The server has to get this entry's answer, sooner or later. */
  function keep(entry: QuestionItem) {
    unsent.delete(entry)
    unsent.add(entry)
  }

  /** Sends an entry's answer as it is now, changed or not. Fails when that fails; a kept answer then stays kept. */
  function send(entry: QuestionItem) {
    const answer = entry.input
    const deliver = async () => {
      await post(entry, answer)
      if (entry.input === answer) unsent.delete(entry)
    }
    const before = underWay.get(entry)
    const delivery = before ? before.ended.then(deliver) : deliver()
    const ended: Promise<void> = delivery.catch(ignore).then(() => {
      if (underWay.get(entry)?.ended === ended) underWay.delete(entry)
    })
    underWay.set(entry, { answer, ended })
    return delivery
  }

  /** The answer is neither with the server nor on its way there. */
  const isWaiting = (entry: QuestionItem) => unsent.has(entry) && underWay.get(entry)?.answer !== entry.input

  const waiting = () => [...unsent].filter(isWaiting)

  /** Ends when the server has every answer, and fails when it can't be given one. */
  async function flush() {
    // a swipe or a phone call may send an answer while this waits, and that may fail too
    while (underWay.size || unsent.size) {
      await Promise.all([...underWay.values()].map(({ ended }) => ended))
      await Promise.all(waiting().map(send))
    }
  }

  return { keep, send, isWaiting, waiting, flush }
}
