import type { CampCourse } from '@/common/api/TrainCamp'
import type { Loose, Maybe, WatermarkRecord } from '@/common/api/records'
import type { PageLink } from '@/common/utils/goPage'
import { unlessEmpty } from '@/common/utils/loose'

/** Links that both the camp's home page and its lists open. */

export const writtenHomework = (id: Loose): PageLink => ({
  url: '/pages/userPackage/trainCampCenterPage/traindoHomeworkPage',
  params: { id },
})

export const quiz = (id: Loose): PageLink => ({
  url: '/pages/userPackage/trainCampCenterPage/trainStableAnswerPage',
  params: { id },
})

export const practiceReport = (id?: Loose): PageLink => ({
  url: '/pages/examPackage/examCenterPage/TestReportPage',
  params: { id },
})

export type KindOfLesson = Pick<CampCourse, 'type_name' | 'material'> & { course_type: string }

/** Whether the lesson is a video or an audio lesson. The other lessons are live. */
export const isRecorded = ({ course_type }: { course_type: string }) => ['video', 'audio'].includes(course_type)

interface LessonPlace {
  product_id: Loose
  attr_id: Loose
  /** The lesson's position in the list from which the user opens it. */
  currentIndex?: number
}

export const recordedLesson = (
  { id, material }: Pick<CampCourse, 'id' | 'material'>,
  { product_id, attr_id, currentIndex }: LessonPlace,
): PageLink => ({
  url: '/pages/shopPackage/MediaStudyPage/MediaStudyCampPage',
  params: { id, goodsId: product_id, currentIndex, attr_id, type: unlessEmpty(material)?.file_type },
})

interface QuestionHomework {
  course: { id: number; date: string; homework?: Maybe<{ question_ids?: string }> }
  product_id: Loose
  water?: WatermarkRecord
  /** The id of a practice to continue. 0 or undefined starts a new one. */
  last_practice_id?: number
}

export const questionHomework = ({ course, product_id, water, last_practice_id }: QuestionHomework): PageLink => ({
  url: '/pages/examPackage/examCenterPage/campPracticePage',
  params: {
    target_id: course.id,
    question_ids: unlessEmpty(course.homework)?.question_ids,
    practice_title: `训练营${course.date}作业`,
    id: product_id,
    last_practice_id,
    practice_type: 'traincamp',
    openwater: water?.open_watermark,
    watertext: water?.watermark_text,
  },
})

export const noQuestions = '作业未配置题目'
