import { ClockTaskWay, type ClockTaskRecord } from '@/common/api/Clock'
import type { Loose } from '@/common/api/records'
import { aboveZero, isOne, isValue, unlessEmpty } from '@/common/utils/loose'
import { passMark } from '../../components/taskPages'

export const noTask = '“当前暂无打卡任务,更多任务请查看所有章节”'

/** The lines below the task's title. Only the list of chapters and the report show the user's score. */
export function todayFacts(task: ClockTaskRecord) {
  const kind = `类型：${task.way_str}`
  if (isValue(task.way, ClockTaskWay.practice)) return [kind, `题量：共计${task.question_count}道`]
  if (!isValue(task.way, ClockTaskWay.exam)) return [kind, '题量：--']
  return [kind, `总分：${unlessEmpty(task.exam)?.score ?? '--'}分`, passMark(task), '考试得分：--'].filter(
    (line) => line !== undefined,
  )
}

export type TodayStep = 'practice' | 'practiceReport' | 'notice' | 'examReport' | 'homework'

/** What a tap on the day's task opens. Undefined if the task is locked, or if it is done and has no report. */
export function todayStep({ way, taks_done, my }: ClockTaskRecord, is_unlock: Loose): TodayStep | undefined {
  const isOpen = isOne(is_unlock)
  const isDone = isOne(taks_done)
  const attempt = unlessEmpty(my)
  const hasReport = aboveZero(attempt?.practice_id)

  if (isValue(way, ClockTaskWay.exam)) {
    // The server refuses another attempt after the exam is done.
    if (isDone) return hasReport ? 'examReport' : undefined
    return isOpen ? 'notice' : undefined
  }
  if (isValue(way, ClockTaskWay.practice)) {
    if (!isOpen) return undefined
    if (!isDone && !attempt) return 'practice'
    return hasReport ? 'practiceReport' : undefined
  }
  return isOpen || isDone ? 'homework' : undefined
}
