import type { CampListRow } from '@/common/api/TrainCamp'
import type { PageLink } from '@/common/utils/goPage'
import { aboveZero, isOne, isValue, unlessEmpty } from '@/common/utils/loose'
import { noQuestions, questionHomework, quiz, recordedLesson, writtenHomework } from '../../components/campPages'

/** The text and the look of a row's right side. */
export interface RowState {
  text: string
  look: keyof typeof looks
}

export const looks = {
  next: { colour: 'text-main' },
  past: { colour: 'text-ink-3' },
  toDo: { colour: 'text-ink-3', icon: 'clock-o' },
  done: { colour: 'text-[#ffab3b]', icon: 'passed' },
  locked: { colour: 'text-ink-3', icon: 'lock' },
  /** The lesson has no homework or quiz. The whole row is grey. */
  none: { colour: 'text-ink-3' },
}

/** The page that a tap opens, or the message that it shows. With undefined, the row can't be tapped. */
export type RowTap = PageLink | { message: string } | undefined

const locked: RowState = { text: '未解锁', look: 'locked' }

export const lessonState = ({ is_unlock, unlock_msg, course_status_done, course_status_str }: CampListRow): RowState =>
  isOne(is_unlock)
    ? { text: course_status_str, look: isValue(course_status_done, 0) ? 'next' : 'past' }
    : { text: unlock_msg, look: 'locked' }

export const lessonTap = (row: CampListRow, currentIndex: number): RowTap =>
  isOne(row.is_unlock)
    ? recordedLesson(row, { product_id: row.product_id, attr_id: row.product_attr_id, currentIndex })
    : { message: row.unlock_msg }

export function homeworkState({ is_unlock, homework, my, status_str }: CampListRow): RowState {
  if (!isOne(is_unlock)) return locked
  if (!unlessEmpty(homework)) return { text: '无作业', look: 'none' }
  return { text: status_str, look: unlessEmpty(my) ? 'done' : 'toDo' }
}

export function homeworkTap(row: CampListRow): RowTap {
  const { id, is_unlock, product_id, waterinfo } = row
  const homework = unlessEmpty(row.homework)
  const handedIn = unlessEmpty(row.my)
  if (!isOne(is_unlock) || !homework) return undefined
  if (isOne(homework.work_way)) return writtenHomework(id)
  if (!homework.question_ids) return { message: noQuestions }
  // The homework page has a button that opens the report.
  if (aboveZero(handedIn?.id) && aboveZero(handedIn?.practice_id)) return writtenHomework(id)
  return questionHomework({ course: row, product_id, water: waterinfo })
}

export function quizState({ is_unlock, language_points, points_status_done }: CampListRow): RowState {
  if (!isOne(is_unlock)) return locked
  if (!language_points) return { text: '无内容', look: 'none' }
  return isOne(points_status_done) ? { text: '已完成', look: 'done' } : { text: '待完成', look: 'toDo' }
}

export const quizTap = ({ id, is_unlock, language_points }: CampListRow): RowTap =>
  isOne(is_unlock) && language_points ? quiz(id) : undefined
