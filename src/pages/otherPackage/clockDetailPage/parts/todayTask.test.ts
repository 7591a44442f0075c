/*
 * Checks where a tap on the day's task leads and which lines describe it. Whether the task is
 * unlocked is passed separately, not read from the record.
 */
import { expect, it } from 'vitest'
import type { ClockTaskRecord } from '@/common/api/Clock'
import { todayFacts, todayStep } from './todayTask'

const homework = { way: 1, way_str: '答题打卡' }
const practice = { way: '2', way_str: '刷题打卡', question_count: 12 }
const exam = { way: 3, way_str: '考试打卡', exam: { score: 100, q_number: 20, answer_time: 0 }, score: 60 }
const my = { practice_id: 7, score: 80, status: 2 }

// A done exam opens its report even when locked, and a done homework opens too, but a locked
// practice opens nothing.
it.each([
  [homework, '1', 'homework'],
  [homework, 0, undefined],
  [{ ...homework, taks_done: 1 }, 0, 'homework'],
  [practice, 1, 'practice'],
  [{ ...practice, my }, 1, 'practiceReport'],
  [{ ...practice, taks_done: 1 }, 1, undefined],
  [{ ...practice, taks_done: 1, my }, 0, undefined],
  [exam, 1, 'notice'],
  [exam, 0, undefined],
  [{ ...exam, my }, 1, 'notice'],
  [{ ...exam, taks_done: 1, my }, 1, 'examReport'],
  [{ ...exam, taks_done: 1, my }, 0, 'examReport'],
])('a tap on the task %o, unlocked: %s, opens %s', (task, is_unlock, step) => {
  expect(todayStep(task as ClockTaskRecord, is_unlock)).toBe(step)
})

it.each([
  [homework, '类型：答题打卡 题量：--'],
  [practice, '类型：刷题打卡 题量：共计12道'],
  [exam, '类型：考试打卡 总分：100分 考试得分：--'],
  [{ ...exam, mode: '3' }, '类型：考试打卡 总分：100分 考试需高于60分解锁下一章节 考试得分：--'],
])('the task %o shows "%s"', (task, text) => {
  // Joining with a space also shows that a missing pass mark is filtered out: left in, it would
  // give two spaces.
  expect(todayFacts(task as ClockTaskRecord).join(' ')).toBe(text)
})
