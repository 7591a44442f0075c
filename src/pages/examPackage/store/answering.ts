import type { Written } from '@/common/practice/choosing'
import { hasAnswer, isGroup, markGroup, type QuestionItem } from '@/common/practice/entry'
import { outboxOf } from '@/common/practice/outboxes'
import { PracticeMode } from '@/common/practice/practiceSettings'
import { userStore } from '@/common/store/user_store'
import { reportError, unseen } from '@/platform/errors'
import type { PracticeState } from './practiceState'
import type { TypeOf } from './questionType'
import * as rules from './rules'

/** Changes the user's answers, and sends them to the server. `load` loads a question with the answer that the server has. */
export function answeringOf(
  practice: PracticeState,
  typeOf: TypeOf,
  load: (question: QuestionItem) => Promise<unknown>,
) {
  const outbox = () => outboxOf(practice.testResId)

  // The answers belong to the user who has opened the practice. After a sign-out, the server would refuse them.
  const user = userStore()
  const { visit } = user
  const isRecording = () => practice.state !== 'COMPLETE' && user.visit === visit

  const isLocked = (entry: QuestionItem) =>
    practice.handInState !== 'open' || rules.isLocked(entry, typeOf(entry), practice)

  const awaitsConfirming = (entry: QuestionItem) =>
    practice.handInState !== 'done' && rules.awaitsConfirming(entry, typeOf(entry), practice)

  async function send(entry: QuestionItem) {
    const { input } = entry
    const verdict = await outbox().send(entry)
    if (entry.input === input) entry.is_correct = verdict?.is_correct
  }

  /**
   * For a question that the user leaves without changing its answer. An empty answer tells the server that they have seen it. But
   * it would delete an answer from another device, so this first loads the question again, and shows the answer that it has.
   */
  async function recordSeen(entry: QuestionItem) {
    const isUnchanged = () => isRecording() && !!entry.state && !outbox().has(entry)
    if (!isUnchanged()) return
    await load(entry.group ?? entry)
    if (isUnchanged() && (isGroup(entry) || !hasAnswer(entry.input))) await send(entry)
  }

  /** Sends the answer to a question that the user leaves, even if they haven't confirmed or changed it. */
  function submit(entry: QuestionItem) {
    if (!isRecording() || outbox().isSending(entry)) return
    if (outbox().has(entry)) send(entry).catch(reportError)
    else unseen(recordSeen(entry))
  }

  /** Sends an answer if the server doesn't have it yet. Leaves it out if the user must still confirm it. */
  function sendUnsent(entry: QuestionItem) {
    if (isRecording() && outbox().isWaiting(entry)) send(entry).catch(reportError)
  }

  function write(entry: QuestionItem, written: Written) {
    if (isLocked(entry)) return
    Object.assign(entry, written, { is_correct: undefined })
    if (isRecording()) outbox().put(entry, awaitsConfirming(entry))
    if (entry.group) markGroup(entry.group)
    const isPractising = practice.sessionInfo.practicemode === PracticeMode.practise
    if (isPractising && typeOf(entry)?.isOneTap && !entry.group) sendUnsent(entry)
  }

  /** Makes an answer final, even an empty one. Does nothing while the user can only read. */
  function complete(entry: QuestionItem) {
    if (!rules.isAnswering(practice) || entry.state === 'COMPLETE') return
    entry.state = 'COMPLETE'
    if (outbox().has(entry)) outbox().put(entry)
    if (entry.group) markGroup(entry.group)
  }

  return { isLocked, awaitsConfirming, write, complete, submit, sendUnsent, recordSeen }
}
