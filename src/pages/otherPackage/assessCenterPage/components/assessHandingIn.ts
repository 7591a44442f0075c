import { apiQuestionSubmit } from '@/common/api/question'
import { useSending } from '@/common/hooks/useSending'
import { hasAnswer, isGroup } from '@/common/practice/entry'
import type { createOutbox } from '@/common/practice/outbox'
import { goPageWithLogin } from '@/common/utils/goPage'
import { showModal } from '@/platform/dialogs'
import { reportError, unseen } from '@/platform/errors'
import { masked } from '@/platform/masked'
import { usePage } from '@/platform/pages'
import type { AssessState } from './assessState'

/** The end of a test: its answers, the test itself, then the report. */
export function assessHandingIn(test: AssessState, outbox: ReturnType<typeof createOutbox>) {
  const page = usePage()

  const overSubmit = () => apiQuestionSubmit({ practice_id: test.testResId }, { mask: false })

  // a test that was left can't be taken up again, should the hand-in fail
  const sendAll = useSending(async () => {
    const { currentData } = test
    if (currentData?.state && !isGroup(currentData)) outbox.keep(currentData)
    await outbox.flush()
    await overSubmit()
  })

  /** Hands in, once every question is answered or the time is up. Fails when a step fails, and can then be tried again. */
  async function handIn() {
    if (test.handing !== 'open') return
    if (!test.isTimeUp && !test.list.every(({ input }) => hasAnswer(input))) {
      return void showModal({ content: '您有答题选项未选择' })
    }
    test.handing = 'underWay'
    try {
      await masked(sendAll())
    } catch (error) {
      test.handing = 'open'
      throw error
    }
    await openReport()
  }

  /** Whether the user means it, while he is being asked. */
  let question: Promise<boolean> | undefined

  /** Hands in if the user agrees. Once the time is up there is nothing left to ask. */
  async function offerHandIn() {
    if (!test.isTimeUp) {
      question ??= showModal({ title: '温馨提示', content: '是否确认完成全部答题？', cancel: true })
      const agrees = await question
      question = undefined
      if (!agrees) return
    }
    await handIn()
  }

  /** The time is up. Who is about to hand in by himself isn't told. */
  async function endTime() {
    test.isTimeUp = true
    if ((await question) || test.handing !== 'open') return
    await showModal({ title: '测评时间到', content: '本次测评时间已到，不可继续作答 已为您提交答案' })
    await handIn()
  }

  /** Replaces the test by its report, unless the user has left. */
  async function openReport() {
    const url = '/pages/otherPackage/assessCenterPage/answerReportPage'
    try {
      await page.ifOnTop(() => goPageWithLogin({ url, type: 'redirectTo', params: { id: test.testResId } }))
    } finally {
      test.handing = 'done'
    }
  }

  /** Ends a review. It says again what the server knows, and nothing of a question that never arrived. */
  function leaveReview() {
    const { currentData } = test
    if (currentData?.state) outbox.send(currentData).catch(reportError)
    unseen(overSubmit())
    page.leave()
  }

  return { handIn, offerHandIn, endTime, openReport, leaveReview }
}
