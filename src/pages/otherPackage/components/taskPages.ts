import type { ClockTaskRecord } from '@/common/api/Clock'
import type { Loose } from '@/common/api/records'
import { goPageWithLogin, type PageParams } from '@/common/utils/goPage'
import { isValue, unlessEmpty } from '@/common/utils/loose'
import type { PagePath } from '@/routes'

/** Opens the pages on which the user does the tasks of a clock-in product, or looks at them afterwards. */

const openSession = (url: PagePath, params: PageParams) => goPageWithLogin({ url, params })

/** `plan` is the id of the clock-in product. Without a `last_practice_id`, a new practice starts. */
export const openPractice = (plan: Loose, { date }: ClockTaskRecord, last_practice_id?: Loose) =>
  openSession('/pages/examPackage/examCenterPage/clockPracticePage', {
    id: plan,
    title: '打卡督学',
    practice_type: 'clockproduct',
    last_practice_id,
    chooseQindex: 0,
    date,
  })

/** Opens the exam of a task. Don't pass an `exam_type` of 1 here: the hand-in would then not complete the task. */
export const openExam = ({ id, exam_id }: ClockTaskRecord, last_practice_id?: Loose) =>
  openSession('/pages/examPackage/examCenterPage/directExamPage', {
    product_id: exam_id,
    title: '考试',
    chooseQindex: 0,
    last_practice_id,
    target_id: id,
  })

export const openPracticeReport = ({ my }: ClockTaskRecord) =>
  openSession('/pages/examPackage/examCenterPage/TestReportPage', { id: unlessEmpty(my)?.practice_id })

export const openExamReport = ({ my }: ClockTaskRecord) =>
  openSession('/pages/examPackage/examCenterPage/examReportPage', { id: unlessEmpty(my)?.practice_id })

export const openHomework = ({ id }: ClockTaskRecord) =>
  goPageWithLogin({ url: '/pages/otherPackage/clockChaptersPage/clockHomeworkPage', params: { id } })

export const openChapters = (plan?: Loose) =>
  goPageWithLogin({ url: '/pages/otherPackage/clockChaptersPage/clockChaptersPage', params: { id: plan } })

/** Says which score opens the next chapter. Undefined if that doesn't depend on the score. */
export const passMark = ({ mode, score }: ClockTaskRecord) =>
  isValue(mode, 3) ? `考试需高于${score}分解锁下一章节` : undefined
