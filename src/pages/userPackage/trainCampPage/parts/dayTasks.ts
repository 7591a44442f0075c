import type { CampDayCourse, DayLesson } from '@/common/api/TrainCamp'
import { isOne, isValue, unlessEmpty } from '@/common/utils/loose'
import { isRecorded } from '../../components/campPages'

/** What a task's button says, and what it opens. Without that it only tells why it opens nothing. */
export interface Offer {
  text: string
  opens?: 'lesson' | 'room' | 'recording' | 'homework' | 'quiz'
  isLocked?: boolean
  /** The task is done, and can be looked at. */
  isDone?: boolean
}

/** Nothing for a live lesson that is over and can't be played. */
export function lessonOffer({ is_unlock, unlock_msg }: CampDayCourse, lesson: DayLesson): Offer | undefined {
  const isOpen = isOne(is_unlock)
  if (isRecorded(lesson)) return isOpen ? { text: '开始上课', opens: 'lesson' } : { text: '未到时间', isLocked: true }
  if (lesson.course_type !== 'live') return undefined
  if (!isOpen) return { text: unlock_msg, isLocked: true }
  if (Number(lesson.is_join) < 0) {
    return isValue(lesson.live_status, 2) ? { text: '查看回放', opens: 'recording' } : undefined
  }
  return { text: '开始上课', opens: isOne(lesson.is_join) ? 'room' : undefined }
}

export const isOfQuestions = ({ homework }: DayLesson) => isValue(unlessEmpty(homework)?.work_way, 2)

/** What the user has handed in of a lesson's homework. */
export const handInOf = ({ homework }: DayLesson) => unlessEmpty(unlessEmpty(homework)?.my)

export function homeworkOffer({ is_unlock, unlock_msg, study_done_info }: CampDayCourse, lesson: DayLesson): Offer {
  if (!isOne(is_unlock)) return { text: unlock_msg, isLocked: true }
  const isDone = isOfQuestions(lesson) ? !!handInOf(lesson) : isOne(study_done_info.homeword)
  return { text: isDone ? '查看记录' : '去做作业', opens: 'homework', isDone }
}

export function quizOffer({ is_unlock, study_done_info }: CampDayCourse): Offer {
  if (!isOne(is_unlock)) return { text: '待解锁', isLocked: true }
  const isDone = isOne(study_done_info.languagenum)
  return { text: isDone ? '查看记录' : '开始测验', opens: 'quiz', isDone }
}
