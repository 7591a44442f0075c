import { apiClockHomeWorkSubmit } from '@/common/api/Clock'
import { apiTrainCampHomeWorkSubmit } from '@/common/api/TrainCamp'
import { isGroup, type QuestionItem } from '@/common/practice/entry'
import { isDeleted } from '@/common/practice/fetchQuestion'
import { endPractice, outboxOf, submitPractice } from '@/common/practice/outboxes'
import { buildQuery, goPageWithLogin } from '@/common/utils/goPage'
import { unseen } from '@/platform/errors'
import { masked } from '@/platform/masked'
import { onBackKey, usePage } from '@/platform/pages'
import type { PagePath } from '@/routes'
import { has } from './kinds'
import type { PracticeState } from './practiceState'
import { detailFields } from './rules'

/** Ends a practice: sends its answers and its homework, hands it in, then opens the report. */
export function handingInOf(practice: PracticeState, recordSeen: (question: QuestionItem) => Promise<unknown>) {
  const page = usePage()
  // If the user left now, the page below would still offer to continue this practice.
  onBackKey(() => practice.handInState === 'underWay')

  /** The server's answer to the homework. If a later step fails, the next attempt must not send the homework again. */
  let homework: { picture: string } | undefined

  async function sendHomework() {
    if (has(practice, 'campHomework')) await apiTrainCampHomeWorkSubmit({ course_id: practice.target_id })
    if (!has(practice, 'clockHomework') || practice.exam_type === '1') return { picture: '' }
    const picture = await apiClockHomeWorkSubmit({ content_id: practice.setId })
    return { picture: typeof picture === 'string' ? picture : '' }
  }

  async function sendAll() {
    const { currentData, testResId } = practice
    if (currentData && !isGroup(currentData)) await unseen(recordSeen(currentData))
    await outboxOf(testResId).flush((id, refusal) => isDeleted(id, refusal, detailFields(practice, testResId)))
    homework ??= await sendHomework()
    const answer = await submitPractice(testResId)
    return { daysignpic: homework.picture, certImg: answer?.certificate_img ?? '' }
  }

  const reportPage = (): PagePath =>
    has(practice, 'examProduct')
      ? '/pages/examPackage/examCenterPage/examReportPage'
      : '/pages/examPackage/examCenterPage/TestReportPage'

  /** Hands in the practice, even with open questions. If a step fails, the promise fails, and the user can try again. */
  async function handIn() {
    if (practice.handInState !== 'open' || practice.state === 'COMPLETE') return
    if (practice.isExam) practice.mode = 'END_MODE'
    practice.handInState = 'underWay'
    try {
      Object.assign(practice, await masked(sendAll()))
    } catch (error) {
      practice.handInState = 'open'
      // A past paper can't be continued later, so the app hands it in when the user leaves. All other exams stay open.
      practice.hasFailedToHandIn = !!practice.isExam && practice.practice_type === 'practice'
      throw error
    }
    await showReport()
  }

  /** Ends a practice that the server has as handed in. */
  async function showReport() {
    Object.assign(practice, { handInState: 'done', state: 'COMPLETE' })
    endPractice(practice.testResId)
    page.setAddress(reportPage() + buildQuery({ id: practice.testResId }))
    await practiceGoUrl()
  }

  /** Replaces the session page with the report. Does nothing before the hand-in, or until the user has closed its pictures. */
  async function practiceGoUrl() {
    if (practice.handInState !== 'done' || practice.daysignpic || practice.certImg) return
    const report = { url: reportPage(), params: { id: practice.testResId } }
    try {
      await page.ifOnTop(() => goPageWithLogin({ ...report, type: 'redirectTo' }))
    } catch (error) {
      practice.missesReport = true
      throw error
    }
  }

  return { handIn, showReport, practiceGoUrl }
}
