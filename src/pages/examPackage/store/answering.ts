import { apiQuestionAnswer } from '@/common/api/question'
import type { Written } from '@/common/practice/choosing'
import { markGroup, type QuestionItem } from '@/common/practice/entry'
import { noteSentIn } from '@/common/practice/keptPractices'
import { createOutbox } from '@/common/practice/outbox'
import { PracticeMode } from '@/common/practice/practiceSettings'
import { userStore } from '@/common/store/user_store'
import { reportError } from '@/platform/errors'
import type { PracticeState } from './practiceState'
import type { TypeOf } from './questionType'
import * as rules from './rules'

/** Changes the user's answers, and sends them to the server. */
export function answeringOf(practice: PracticeState, typeOf: TypeOf) {
  const outbox = createOutbox(async (entry, answer) => {
    const sent = { answer, question_id: entry.id, practice_id: practice.testResId }
    // The user waits for the answers only at the hand-in.
    const verdict = await apiQuestionAnswer(sent, { mask: practice.handInState === 'underWay' })
    if (entry.input === answer) entry.is_correct = verdict?.is_correct
  }, noteSentIn(practice))

  // The answers belong to the user who has opened the practice. After a sign-out, the server would refuse them.
  const user = userStore()
  const { visit } = user
  const isRecording = () => practice.state !== 'COMPLETE' && user.visit === visit

  const isLocked = (entry: QuestionItem) =>
    practice.handInState !== 'open' || rules.isLocked(entry, typeOf(entry), practice)

  const awaitsConfirming = (entry: QuestionItem) =>
    practice.handInState !== 'done' && rules.awaitsConfirming(entry, typeOf(entry), practice)

  /** Sends an entry's answer, even if it hasn't changed. If the question hasn't loaded, there is no answer to send. */
  function submit(entry: QuestionItem) {
    if (isRecording() && entry.state) outbox.send(entry).catch(reportError)
  }

  function change(entry: QuestionItem, fields: Partial<QuestionItem>) {
    Object.assign(entry, fields)
    if (isRecording()) outbox.markUnsent(entry)
    if (entry.group) markGroup(entry.group)
  }

  function write(entry: QuestionItem, written: Written) {
    if (isLocked(entry)) return
    change(entry, { ...written, is_correct: undefined })
    const isPractising = practice.sessionInfo.practicemode === PracticeMode.practise
    if (isPractising && typeOf(entry)?.isOneTap && !entry.group) submit(entry)
  }

  /** Makes an answer final, even an empty one. Does nothing while the user can only read. */
  function complete(entry: QuestionItem) {
    if (rules.isAnswering(practice) && entry.state !== 'COMPLETE') change(entry, { state: 'COMPLETE' })
  }

  /** Sends the answers of these entries that the server doesn't have yet. Leaves out those that the user must still confirm. */
  function sendUnsent(entries = outbox.waiting()) {
    for (const entry of entries) if (outbox.isWaiting(entry) && !awaitsConfirming(entry)) submit(entry)
  }

  return { outbox, isLocked, awaitsConfirming, write, complete, submit, sendUnsent }
}
