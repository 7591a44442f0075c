import type { CallOptions } from '@/common/api/endpoint'
import type { Answer } from '@/common/api/question'
import type { Loose } from '@/common/api/records'
import { listOf } from '@/common/utils/loose'
import { waitBriefly } from '@/common/utils/waitBriefly'
import { hasAnswer, type QuestionItem } from './entry'

type Given = Pick<QuestionItem, 'id' | 'input'>

interface Unsent extends Given {
  /** The user must still confirm the answer. Until then, only `flush` sends it. */
  isDraft?: boolean
  /** The phone has tried to send it, and hasn't asked the server since. The user may have given a newer one on another device. */
  isUncertain?: boolean
  /**
   * The answers that the server may have until it gets this one. If it has another one, the user has answered the question on
   * another device since. Undefined if the phone doesn't know them.
   */
  older?: string[]
}

/** For comparing answers. The server may return the chosen keys in another order, and a text without the blanks at its ends. */
const textOf = (answer?: Answer) =>
  listOf<Loose>(answer)
    .map((part) => String(part).trim())
    .sort()
    .join()

const ignore = () => {}

/**
 * Sends the answers of a practice, and remembers which of them the server doesn't have yet. The answers to one question are sent
 * in order.
 */
export function createOutbox<Verdict>(
  /** Sends one answer to the server. The `options` say whether the user sees a loading mask meanwhile. */
  post: (id: Loose, answer: Answer, options: CallOptions) => Promise<Verdict>,
  kept: Unsent[] = [],
) {
  /** By the ids of the questions. The answer that was changed last comes last. */
  const unsent = new Map<string, Unsent & { changed: number }>()
  const underWay = new Map<string, { input: Answer; ended: Promise<void> }>()
  /** Counts the loads, the changes and the arrivals, to know which was first. */
  let time = 0
  /** When the server got the user's last change of an answer. */
  const arrivals = new Map<string, number>()
  const hasArrivedSince = (key: string, moment: number) => (arrivals.get(key) ?? 0) > moment
  /** The answers that the server may have, by the ids of the questions: the last one that it returned, and those sent since. */
  const held = new Map<string, string[]>()
  const addHeld = (key: string, answer?: Answer) => held.set(key, [...new Set(held.get(key)).add(textOf(answer))])

  /** Call this when the user has changed an answer. */
  function put({ id, input }: Given, isDraft = false) {
    unsent.delete(String(id))
    unsent.set(String(id), { id, input, isDraft, changed: ++time })
  }

  /** Sends an answer, even if it hasn't changed, but not before `others` resolves. Rejects if the sending fails. */
  function send({ id, input }: Given, options: CallOptions = { mask: false }, others?: Promise<unknown>) {
    const key = String(id)
    const own = unsent.get(key)
    if (own?.input === input) own.isUncertain = true
    // Note it even if it must wait for the answer before it. After a reload, the phone must recognise it among the server's answers.
    if (held.has(key)) addHeld(key, input)
    const deliver = async () => {
      const verdict = await post(id, input, options)
      if (unsent.get(key)?.input === input) {
        unsent.delete(key)
        arrivals.set(key, ++time)
        if (held.has(key)) held.set(key, [textOf(input)])
      }
      return verdict
    }
    const before = underWay.get(key)?.ended
    const delivery = before || others ? Promise.all([before, others]).then(deliver) : deliver()
    const ended: Promise<void> = delivery.then(ignore, ignore).then(() => {
      if (underWay.get(key)?.ended === ended) underWay.delete(key)
    })
    underWay.set(key, { input, ended })
    return delivery
  }

  /**
   * Sends these answers side by side, but the last one after the others. The server takes the answer that arrives last for the user's
   * last one, and continues the practice there. If one of the others hangs, the last one is sent after three seconds.
   */
  function sendAll(answers: Unsent[], sendOne: (answer: Unsent, others?: Promise<unknown>) => Promise<unknown>) {
    const others = answers.slice(0, -1).map((answer) => sendOne(answer))
    const ended = others.length ? waitBriefly(Promise.allSettled(others)) : undefined
    const last = answers.slice(-1).map((answer) => sendOne(answer, ended))
    return Promise.all([...others, ...last])
  }

  const isSending = ({ id, input }: Given) => underWay.get(String(id))?.input === input

  /** The answers to send now: they aren't being sent, and the user needn't confirm them any more. */
  const waiting = () => [...unsent.values()].filter((answer) => !answer.isDraft && !isSending(answer))

  /**
   * Resolves when the server has every answer. Rejects if one can't be sent, unless `isGone` says that the server has deleted its
   * question.
   */
  async function flush(isGone: (id: Loose, failure: unknown) => Promise<boolean>, options: CallOptions = {}) {
    const gone = new Set<string>()
    const left = () => [...unsent.values()].filter((answer) => !isSending(answer) && !gone.has(String(answer.id)))
    // While this waits, a swipe or a phone call may send another answer, and that may fail too.
    while (underWay.size || left().length) {
      await Promise.all([...underWay.values()].map(({ ended }) => ended))
      const sendOrSkip = (answer: Unsent, others?: Promise<unknown>) =>
        send(answer, options, others).catch(async (failure: unknown) => {
          if (!(await isGone(answer.id, failure))) throw failure
          gone.add(String(answer.id))
        })
      await sendAll(left(), sendOrSkip)
    }
  }

  /** Notes the answer that a load has returned. Drops the phone's answer if the user has given a newer one elsewhere. */
  function compare(key: string, answer: Answer | undefined, began: number) {
    const own = unsent.get(key)
    const isFromElsewhere = hasAnswer(answer) && held.has(key) && !held.get(key)!.includes(textOf(answer))
    if (own && own.changed < began) {
      // The phone's answer may still arrive and replace the other one, or fail. The next load shows which one the server has.
      if (isFromElsewhere && underWay.has(key)) return
      if (isFromElsewhere) unsent.delete(key)
      else if (!underWay.has(key)) own.isUncertain = false
    }
    if (unsent.has(key)) addHeld(key, answer)
    // If the server has got a newer answer since the load began, `answer` is out of date. Don't note it then.
    else if (!hasArrivedSince(key, began)) held.set(key, [textOf(answer)])
  }

  for (const answer of kept) {
    put(answer, answer.isDraft)
    unsent.get(String(answer.id))!.isUncertain = true
    if (answer.older) held.set(String(answer.id), answer.older)
  }

  return {
    put,
    send,
    sendAll,
    flush,
    isSending,
    /** The answer to this question, if the server doesn't have it yet. */
    find({ id }: Pick<QuestionItem, 'id'>): (Unsent & { changed: number }) | undefined {
      const answer = unsent.get(String(id))
      return answer && { ...answer, older: held.get(String(id)) }
    },
    has: ({ id }: Pick<QuestionItem, 'id'>) => unsent.has(String(id)),
    waiting,
    isWaiting: ({ id }: Pick<QuestionItem, 'id'>) => waiting().some((answer) => String(answer.id) === String(id)),
    /**
     * Call this before a request for answers. Then call the function that it returns, once for each `answer` of the server. That
     * function returns true if the phone's answer to the question is newer. Otherwise it drops the phone's answer, which is then
     * never sent.
     */
    beginLoad() {
      const began = ++time
      return function keepIfNewer({ id }: Pick<QuestionItem, 'id'>, answer?: Answer) {
        const key = String(id)
        compare(key, answer, began)
        return unsent.has(key) || hasArrivedSince(key, began)
      }
    },
  }
}
