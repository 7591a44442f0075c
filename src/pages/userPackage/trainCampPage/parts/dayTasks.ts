import type { CampDayCourse, DayLesson } from '@/common/api/TrainCamp'
import { isOne, isValue, unlessEmpty } from '@/common/utils/loose'
import { isRecorded } from '../../components/campPages'

/** The text of a task's button, and what it opens. Without `opens`, the button is disabled and only says why. */
export interface TaskAction {
  text: string
  opens?: 'lesson' | 'room' | 'recording' | 'homework' | 'quiz'
  isLocked?: boolean
  /** The task is done, and the user can look at it. */
  isDone?: boolean
}

/** The button of a lesson. Undefined if a live lesson is over and has no recording. */
export function campLessonAction({ is_unlock, unlock_msg }: CampDayCourse, lesson: DayLesson): TaskAction | undefined {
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

/** The homework that the user has submitted for a lesson. */
export const handInOf = ({ homework }: DayLesson) => unlessEmpty(unlessEmpty(homework)?.my)

export function homeworkAction(
  { is_unlock, unlock_msg, study_done_info }: CampDayCourse,
  lesson: DayLesson,
): TaskAction {
  if (!isOne(is_unlock)) return { text: unlock_msg, isLocked: true }
  const isDone = isOfQuestions(lesson) ? !!handInOf(lesson) : isOne(study_done_info.homeword)
  return { text: isDone ? '查看记录' : '去做作业', opens: 'homework', isDone }
}

export function quizAction({ is_unlock, study_done_info }: CampDayCourse): TaskAction {
  if (!isOne(is_unlock)) return { text: '待解锁', isLocked: true }
  const isDone = isOne(study_done_info.languagenum)
  return { text: isDone ? '查看记录' : '开始测验', opens: 'quiz', isDone }
}
