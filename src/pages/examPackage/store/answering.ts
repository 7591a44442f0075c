import { apiQuestionAnswer } from '@/common/api/question'
import type { Written } from '@/common/practice/choosing'
import { markGroup, type QuestionItem } from '@/common/practice/entry'
import { createOutbox } from '@/common/practice/outbox'
import { PracticeMode } from '@/common/practice/practiceSettings'
import { reportError } from '@/platform/errors'
import type { PracticeState } from './practiceState'
import type { TypeOf } from './questionType'
import * as rules from './rules'

/** Takes the user's answers and brings them to the server. */
export function answeringOf(practice: PracticeState, typeOf: TypeOf) {
  const outbox = createOutbox(async (entry, answer) => {
    const sent = { answer, question_id: entry.id, practice_id: practice.testResId }
    const verdict = await apiQuestionAnswer(sent, { mask: false })
    if (entry.input === answer) entry.is_correct = verdict?.is_correct
  })

  /** The groups that answered questions belong to. */
  const groups = new Map<QuestionItem, QuestionItem>()
  const groupOf = (entry: QuestionItem) =>
    practice.currentMaterials.includes(entry) ? practice.currentData : groups.get(entry)

  const isRecording = () => practice.state !== 'COMPLETE'

  const isLocked = (entry: QuestionItem) =>
    practice.handing !== 'open' || rules.isLocked(entry, typeOf(entry), practice)

  const awaitsConfirming = (entry: QuestionItem) =>
    practice.handing !== 'done' && rules.awaitsConfirming(entry, typeOf(entry), practice, !!groupOf(entry))

  /** Sends an entry's answer, changed or not. A question that never arrived has none. */
  function submit(entry: QuestionItem) {
    if (isRecording() && entry.state) outbox.send(entry).catch(reportError)
  }

  function change(entry: QuestionItem, fields: Partial<QuestionItem>) {
    Object.assign(entry, fields)
    if (isRecording()) outbox.keep(entry)
    const group = groupOf(entry)
    if (!group) return
    groups.set(entry, group)
    markGroup(group)
  }

  function write(entry: QuestionItem, written: Written) {
    if (isLocked(entry)) return
    change(entry, { ...written, is_correct: undefined })
    const isPractising = practice.sessionInfo.practicemode === PracticeMode.practise
    if (isPractising && typeOf(entry)?.isOneTap && !groupOf(entry)) submit(entry)
  }

  /** Makes an answer final as it stands, be it empty. One that was only being read stays as it is. */
  function settle(entry: QuestionItem) {
    if (rules.isAnswering(practice) && entry.state !== 'COMPLETE') change(entry, { state: 'COMPLETE' })
  }

  /** Sends what the server lacks of these entries, or of all, but for those that the user has yet to confirm. */
  function sendUnsent(entries = outbox.waiting()) {
    for (const entry of entries) if (outbox.isWaiting(entry) && !awaitsConfirming(entry)) submit(entry)
  }

  return { outbox, isLocked, awaitsConfirming, write, settle, submit, sendUnsent }
}
