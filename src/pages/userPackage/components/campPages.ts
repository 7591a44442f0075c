import type { CampCourse } from '@/common/api/TrainCamp'
import type { Loose, Maybe, WatermarkRecord } from '@/common/api/records'
import type { PageLink } from '@/common/utils/goPage'
import { unlessEmpty } from '@/common/utils/loose'

/** The pages to which a camp's home and its lists both lead. */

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

/** It plays in the app; the others are live. */
export const isRecorded = ({ course_type }: { course_type: string }) => ['video', 'audio'].includes(course_type)

interface LessonPlace {
  product_id: Loose
  attr_id: Loose
  /** In the list that the lesson is opened from. */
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
  /** A practice to go on with; none or 0 for a new one. */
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
