import type { CallOptions } from '@/common/api/endpoint'
import {
  apiQuestionAnswer,
  apiQuestionDetail,
  apiQuestionGetAnswerResult,
  apiQuestionSubmit,
  type Outcome,
  type PracticeResult,
} from '@/common/api/question'
import type { Loose } from '@/common/api/records'
import { orRefused } from '@/common/api/request'
import { userStore } from '@/common/store/user_store'
import { listOf, unlessEmpty } from '@/common/utils/loose'
import { SilentStop, unseen } from '@/platform/errors'
import { TransportError } from '@/platform/http'
import { showTopPageAgain } from '@/platform/pages'
import { isDeleted, isRefusal } from './fetchQuestion'
import { awaitsOwner, noteHandedIn, noteSent, owesHandIn, ownPractices } from './keptPractices'
import { createOutbox } from './outbox'

/**
 * How long the app waits after a failure of the network before it sends the answers again, in milliseconds. The pause doubles each
 * time. Otherwise, the phones of all candidates would keep an overloaded server down. Each pause is up to half shorter or longer, at
 * random. Otherwise, phones that have failed together would also send together again.
 */
const shortestPause = 5000
const longestPause = 60_000

/** For requests that the user doesn't wait for: they bring up no loading mask and no dialog. */
const unawaited = { mask: false, quiet: true }

type Outbox = ReturnType<typeof createOutbox<{ is_correct: Loose }>>

const outboxes = new Map<string, { visit: symbol; outbox: Outbox }>()

/**
 * The outbox of a practice. It belongs to no page: it goes on sending when the page has closed, and a page that opens the practice
 * again gets the same one. Otherwise, a late answer of the closed page could replace a newer one.
 */
export function outboxOf(practice_id: Loose): Outbox {
  const { visit } = userStore()
  const known = outboxes.get(String(practice_id))
  if (known?.visit === visit) return known.outbox

  const kept = ownPractices().find(({ id }) => String(id) === String(practice_id))
  const outbox: Outbox = createOutbox(
    async (question_id, answer, options) => {
      // Somebody else has signed in.
      if (userStore().visit !== visit) throw new SilentStop()
      const sent = { answer, question_id, practice_id }
      const verdict = await orLater(apiQuestionAnswer(sent, options))
      shortenPause()
      // A newer answer may still wait, even one with the same text.
      if (outbox.find({ id: question_id })?.input === answer) noteSent(practice_id, question_id, answer)
      return verdict
    },
    kept?.answers.filter(({ isUnsent }) => isUnsent),
  )
  // Don't remember an outbox that lacks the kept answers because their owner isn't known yet. Nobody can have put an answer into it:
  // the page of such a practice waits for the user's record.
  if (!awaitsOwner(practice_id)) outboxes.set(String(practice_id), { visit, outbox })
  return outbox
}

/** The outcomes by the ids of the questions. A paper has them in sections. An assessment has none. */
function outcomesOf(result?: PracticeResult | null) {
  const outcomes = new Map<string, Outcome>()
  listOf<PracticeResult['detail'][number]>(result?.detail).forEach((row, position) => {
    if ('answer_arr' in row) outcomes.set(String(result!.question_ids[position]), row)
    else if ('children' in row) {
      for (const { detail } of row.children) outcomes.set(String(result!.question_ids[detail.index]), detail)
    }
  })
  return outcomes
}

/** Resolves to undefined if the server refuses. Rejects if no answer arrives, or if the user must sign in. */
const unlessRefused = <Answer>(request: Promise<Answer>) =>
  orRefused(request).catch((failure: unknown) => {
    if (!isRefusal(failure)) throw failure
    return undefined
  })

/** Call this when the server has a practice as handed in. No more answers are sent to it. */
export function endPractice(id: Loose) {
  outboxes.delete(String(id))
  noteHandedIn(id)
}

/**
 * Asks the server how a practice stands. The user may have continued it on another device. Then the phone's older answers are
 * dropped. Returns the outcomes that the server lists, or undefined if the user has handed in the practice.
 */
export async function askAbout(practice_id: Loose) {
  const outbox = outboxOf(practice_id)
  const keepIfNewer = outbox.beginLoad()
  // Some servers have no result before the hand-in. They refuse, or send null or an error page. The practice goes on without it.
  const result = await unlessRefused(apiQuestionGetAnswerResult({ practice_id }, unawaited)).catch(
    (failure: unknown) => {
      if (!(failure instanceof TransportError)) throw failure
      return undefined
    },
  )
  if (result?.sub_time) {
    endPractice(practice_id)
    return undefined
  }

  const outcomes = outcomesOf(result)
  for (const [id, { answer_arr }] of outcomes) keepIfNewer({ id }, answer_arr)
  // The result also lacks the answers within material groups, and those of an assessment.
  const unlisted = outbox.waiting().filter(({ id }) => !outcomes.has(String(id)))
  const compareOne = async ({ id }: { id: Loose }) => {
    const sent = { question_id: id, practice_id, mode: '' }
    // If the server refuses, the phone's answer counts. If nothing arrives, it stays unsent until the next try.
    const record = await orLater(unlessRefused(apiQuestionDetail(sent, unawaited)))
    keepIfNewer({ id }, unlessEmpty(record?.user_answer)?.answer)
  }
  // Without a network, one question is enough to find out.
  const [first] = await Promise.allSettled(unlisted.slice(0, 1).map(compareOne))
  if (first?.status === 'fulfilled') await Promise.allSettled(unlisted.slice(1).map(compareOne))
  return outcomes
}

/**
 * Sends the answers of a practice that the server doesn't have yet, except for those that the user must still confirm. If the phone
 * has tried to send one before, it also waits until `askAbout` has compared it with the server's.
 */
export function sendWaiting(practice_id: Loose) {
  const outbox = outboxOf(practice_id)
  const certain = outbox.waiting().filter(({ isUncertain }) => !isUncertain)
  return outbox.sendAll(certain, (answer, others) => unseen(outbox.send(answer, unawaited, others)))
}

/** The hand-ins that are under way or have succeeded, by the ids of the practices. */
const handIns = new Map<string, ReturnType<typeof apiQuestionSubmit>>()

/** Hands in a practice that the server has all answers of. If its page and `sendKeptAnswers` both do it, the server gets it once. */
export function submitPractice(practice_id: Loose, options?: CallOptions) {
  const key = String(practice_id)
  const handIn = handIns.get(key) ?? orLater(apiQuestionSubmit({ practice_id }, options))
  handIns.set(key, handIn)
  handIn.then(shortenPause, () => handIns.delete(key))
  return handIn
}

/** Hands in a practice whose time ran out without a network. Its page may have closed since. */
async function handInOwed(practice_id: Loose) {
  const isOpen = await askAbout(practice_id)
  // Meanwhile its page may have handed it in, or somebody else may have signed in.
  if (isOpen && !owesHandIn(practice_id)) return
  if (isOpen) {
    const outbox = outboxOf(practice_id)
    if (outbox.waiting().some(({ isUncertain }) => isUncertain)) return
    await outbox.flush((id, refusal) => isDeleted(id, refusal, { practice_id, mode: '' }), unawaited)
    await submitPractice(practice_id, unawaited)
    endPractice(practice_id)
  }
  // The user may still see the practice, or a list that offers to continue it.
  showTopPageAgain()
}

/**
 * The ids of practices that must be handed in, but not by `sendKeptAnswers`, because their pages are open. Either the user is reading
 * that the time is up, and the page hands in after that. Otherwise they would never see their certificate. Or their own hand-in has
 * failed, and they may still change an answer before they try again.
 */
export const leftToTheirPages = new Set<string>()

/** Sends the answers that were given without a network, of all practices, and the hand-ins that the user believes done. */
export async function sendKeptAnswers() {
  const user = userStore()
  if (!user.isLogin) return
  // The user's record has failed to load after the sign-in. The phone can't keep a practice until it knows whose it is.
  if (user.userId === undefined) unseen(orLater(user.getUserInfo()))
  const ids = new Set([...outboxes.keys(), ...ownPractices().map(({ id }) => String(id))])
  const resend = async (id: string) => {
    if (owesHandIn(id) && !leftToTheirPages.has(id)) await handInOwed(id)
    else if (outboxOf(id).waiting().length && (await askAbout(id))) await sendWaiting(id)
  }
  await Promise.all([...ids].map((id) => unseen(resend(id))))
}

let pause = shortestPause
let retry: ReturnType<typeof setTimeout> | undefined

/** Sends all waiting answers again after the pause. */
function sendLater() {
  retry ??= setTimeout(
    () => {
      retry = undefined
      pause = Math.min(2 * pause, longestPause)
      void sendKeptAnswers()
    },
    pause * (0.5 + Math.random()),
  )
}

/**
 * Call this when the server has taken an answer or a hand-in. Don't call it after other requests: they may succeed while the server is
 * too busy to take answers.
 */
function shortenPause() {
  if (pause === shortestPause) return
  pause = shortestPause
  if (!retry) return
  clearTimeout(retry)
  retry = undefined
  sendLater()
}

/** If the network fails, this sends all waiting answers again after a while. */
async function orLater<Answer>(request: Promise<Answer>) {
  try {
    return await request
  } catch (failure) {
    if (failure instanceof TransportError) sendLater()
    throw failure
  }
}
