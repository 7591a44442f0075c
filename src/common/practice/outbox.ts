import type { Answer } from '@/common/api/question'
import type { Loose } from '@/common/api/records'
import type { QuestionItem } from './entry'

type Given = Pick<QuestionItem, 'id' | 'input'>

interface Unsent extends Given {
  /** The user must still confirm the answer. Until then, only `flush` sends it. */
  isDraft?: boolean
}

const ignore = () => {}

/**
 * Sends the answers of a practice, and remembers which of them the server doesn't have yet. The answers to one question are sent
 * in order.
 */
export function createOutbox<Verdict>(
  /** The user waits for the answers only at the hand-in. */
  post: (id: Loose, answer: Answer, isAwaited: boolean) => Promise<Verdict>,
  kept: Unsent[] = [],
) {
  /** By the ids of the questions. The answer that was changed last comes last. */
  const unsent = new Map<string, Unsent>()
  const underWay = new Map<string, { input: Answer; ended: Promise<void> }>()
  /** Counts the loads and the arrivals, to know which was first. */
  let time = 0
  /** When the server got the user's last change of an answer. */
  const arrivals = new Map<string, number>()

  /** Call this when the user has changed an answer. */
  function put({ id, input }: Given, isDraft = false) {
    unsent.delete(String(id))
    unsent.set(String(id), { id, input, isDraft })
  }

  /** Sends an answer, even if it hasn't changed. Rejects if that fails. */
  function send({ id, input }: Given, isAwaited = false) {
    const key = String(id)
    const deliver = async () => {
      const verdict = await post(id, input, isAwaited)
      if (unsent.get(key)?.input === input) {
        unsent.delete(key)
        arrivals.set(key, ++time)
      }
      return verdict
    }
    const before = underWay.get(key)
    const delivery = before ? before.ended.then(deliver) : deliver()
    const ended: Promise<void> = delivery.then(ignore, ignore).then(() => {
      if (underWay.get(key)?.ended === ended) underWay.delete(key)
    })
    underWay.set(key, { input, ended })
    return delivery
  }

  const isSending = ({ id, input }: Given) => underWay.get(String(id))?.input === input

  /** The answers to send now: they aren't being sent, and the user needn't confirm them any more. */
  const waiting = () => [...unsent.values()].filter((answer) => !answer.isDraft && !isSending(answer))

  /**
   * Resolves when the server has every answer. Rejects if one can't be sent, unless `isGone` says that the server has deleted its
   * question.
   */
  async function flush(isGone: (id: Loose, failure: unknown) => Promise<boolean>) {
    const gone = new Set<string>()
    const left = () => [...unsent.values()].filter((answer) => !isSending(answer) && !gone.has(String(answer.id)))
    // While this waits, a swipe or a phone call may send another answer, and that may fail too.
    while (underWay.size || left().length) {
      await Promise.all([...underWay.values()].map(({ ended }) => ended))
      const sendOrSkip = (answer: Unsent) =>
        send(answer, true).catch(async (failure: unknown) => {
          if (!(await isGone(answer.id, failure))) throw failure
          gone.add(String(answer.id))
        })
      await Promise.all(left().map(sendOrSkip))
    }
  }

  for (const answer of kept) put(answer, answer.isDraft)

  return {
    put,
    send,
    flush,
    isSending,
    /** The answer to this question, if the server doesn't have it yet. */
    find: ({ id }: Pick<QuestionItem, 'id'>) => unsent.get(String(id)),
    has: ({ id }: Pick<QuestionItem, 'id'>) => unsent.has(String(id)),
    waiting,
    isWaiting: ({ id }: Pick<QuestionItem, 'id'>) => waiting().some((answer) => String(answer.id) === String(id)),
    /**
     * Call this before a request for answers. It returns a function that says whether the phone's answer to a question is newer
     * than the one in the server's reply.
     */
    beginLoad() {
      const began = ++time
      return ({ id }: Pick<QuestionItem, 'id'>) => unsent.has(String(id)) || (arrivals.get(String(id)) ?? 0) > began
    },
  }
}
