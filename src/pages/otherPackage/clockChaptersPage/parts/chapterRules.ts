import { ClockTaskWay, type ClockTaskRecord } from '@/common/api/Clock'
import { aboveZero, isOne, isValue, unlessEmpty } from '@/common/utils/loose'
import { passMark } from '../../components/taskPages'

const isExam = ({ way }: ClockTaskRecord) => isValue(way, ClockTaskWay.exam)
const isPractice = ({ way }: ClockTaskRecord) => isValue(way, ClockTaskWay.practice)

export type ChapterState = 'done' | 'failed' | 'toDo' | 'locked'

export function chapterState(task: ClockTaskRecord): ChapterState {
  if (isOne(task.taks_done)) return 'done'
  if (!isOne(task.is_unlock)) return 'locked'
  return isExam(task) && unlessEmpty(task.my) ? 'failed' : 'toDo'
}

/** The result of an exam, or undefined if the user hasn't taken it. */
export function examResult(task: ClockTaskRecord) {
  const attempt = unlessEmpty(task.my)
  if (!isExam(task) || !attempt) return undefined
  if (isOne(task.taks_done) || isValue(attempt.status, 2)) return `${attempt.score}分`
  return isOne(attempt.status) ? '批阅中' : undefined
}

/** If the user has failed the exam, says which score opens the next chapter. A locked exam shows this, too. */
export const missedMark = (task: ClockTaskRecord) =>
  isExam(task) && unlessEmpty(task.my) && !isOne(task.taks_done) ? passMark(task) : undefined

interface ChapterTap {
  opens?: 'practice' | 'practiceReport' | 'notice' | 'examReport' | 'homework'
  /** The user missed this day. A dialog first says how many make-up tickets they have. They need one to start the task. */
  makesUp?: boolean
}

export function chapterTap(task: ClockTaskRecord): ChapterTap {
  if (isOne(task.taks_done)) return { opens: lookBack(task) }
  if (!isOne(task.is_unlock)) return {}
  if (isExam(task)) return { opens: 'notice' }

  const makesUp = isOne(task.is_repaire)
  const hasBegun = isPractice(task) && !!unlessEmpty(task.my)
  if (makesUp && !aboveZero(task.repaire_count) && !hasBegun) return { makesUp }
  return { makesUp, opens: isPractice(task) ? 'practice' : 'homework' }
}

/** The user can always look at a task that they have done, even if its chapter has been locked since. */
function lookBack(task: ClockTaskRecord) {
  if (!isExam(task) && !isPractice(task)) return 'homework'
  if (!aboveZero(unlessEmpty(task.my)?.practice_id)) return undefined
  return isExam(task) ? 'examReport' : 'practiceReport'
}
