import { apiQuestionSubmit } from '@/common/api/question'
import { useSending } from '@/common/hooks/useSending'
import { hasAnswer, isUnanswerable } from '@/common/practice/entry'
import { isDeleted } from '@/common/practice/fetchQuestion'
import { endPractice, outboxOf, submitPractice } from '@/common/practice/outboxes'
import { useTimeUp } from '@/common/practice/useTimeUp'
import { buildQuery, goPageWithLogin } from '@/common/utils/goPage'
import { showModal } from '@/platform/dialogs'
import { reportError, unseen } from '@/platform/errors'
import { masked } from '@/platform/masked'
import { usePage } from '@/platform/pages'
import { detailFields } from './assessLoading'
import type { AssessState } from './assessState'

const reportPage = '/pages/otherPackage/assessCenterPage/answerReportPage'

/** Ends a test: sends the answers, hands in the test, then opens the report. */
export function assessHandingIn(test: AssessState) {
  const page = usePage()

  const overSubmit = () => submitPractice(test.testResId, { mask: false })

  // `useSending` blocks the back key. If the user left now and the hand-in failed, they couldn't continue the test.
  const sendAll = useSending(async () => {
    await outboxOf(test.testResId).flush((id, refusal) => isDeleted(id, refusal, detailFields(test)))
    await overSubmit()
  })

  /**
   * Hands in the test if every question is answered or the time is up. If a step fails, it rejects, and the user can try again.
   */
  async function handIn() {
    if (test.handInState !== 'open') return
    if (!test.isTimeUp && !test.list.every((question) => hasAnswer(question.input) || isUnanswerable(question))) {
      return void showModal({ content: '您有答题选项未选择' })
    }
    test.handInState = 'underWay'
    try {
      await masked(sendAll())
    } catch (error) {
      test.handInState = 'open'
      test.hasFailedToHandIn = true
      throw error
    }
    await showReport()
  }

  /** Ends a test that the server has as handed in. */
  async function showReport() {
    test.handInState = 'underWay'
    endPractice(test.testResId)
    page.setAddress(reportPage + buildQuery({ id: test.testResId }))
    await openReport()
  }

  /** The user's answer to the dialog of `offerHandIn`, while that is open. */
  let confirmation: Promise<boolean> | undefined

  /** Hands in the test if the user confirms it. When the time is up, it doesn't ask. */
  async function offerHandIn() {
    if (!test.isTimeUp) {
      confirmation ??= showModal({ title: '温馨提示', content: '是否确认完成全部答题？', cancel: true })
      const agrees = await confirmation
      confirmation = undefined
      if (!agrees) return
    }
    await handIn()
  }

  const handInLate = useTimeUp(test, '测评时间到', '本次测评时间已到，不可继续作答 已为您提交答案', handIn)

  /** Runs when the time is up. Tells the user and hands in the test, unless the user has just done that. */
  async function endTime() {
    test.isTimeUp = true
    // If the user agrees, their own hand-in begins before this goes on.
    await confirmation
    await handInLate()
  }

  /** Replaces the test page with the report, unless the user has opened another page. */
  async function openReport() {
    try {
      await page.ifOnTop(() => goPageWithLogin({ url: reportPage, type: 'redirectTo', params: { id: test.testResId } }))
    } finally {
      test.handInState = 'done'
    }
  }

  /**
   * Closes a review. This sends the current answer and the hand-in again. A question that hasn't loaded has no answer to send.
   */
  function leaveReview() {
    const { currentData } = test
    if (currentData?.state) outboxOf(test.testResId).send(currentData).catch(reportError)
    unseen(apiQuestionSubmit({ practice_id: test.testResId }, { mask: false }))
    page.leave()
  }

  return { handIn, showReport, offerHandIn, endTime, openReport, leaveReview }
}
