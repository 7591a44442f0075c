import type { PracticeDayEntry } from '@/common/api/questionBank'
import { isOne } from '@/common/utils/loose'
import { entryOf } from './makeUp'

/** The symbols above a day's number, each with its text for screen readers. */
export const stampNames = {
  toCome: '未开始',
  today: '今天',
  done: '已打卡',
  makeUp: '待补卡',
  missed: '未打卡',
  unknown: '',
}

export type Stamp = keyof typeof stampNames

export function stampOf(day: string, today: string, isChosen: boolean, entries: PracticeDayEntry[] | null): Stamp {
  if (day > today) return 'toCome'
  if (day === today && isChosen) return 'today'
  if (!entries) return 'unknown'
  const entry = entryOf(entries, day)
  if (isOne(entry?.done)) return 'done'
  return isOne(entry?.replacement) ? 'makeUp' : 'missed'
}
