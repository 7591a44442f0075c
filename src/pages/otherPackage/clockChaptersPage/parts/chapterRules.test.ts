/*
 * Checks the rules for a chapter against plain task records. The first table pairs the state with
 * the effect of a tap, since both read the same fields, and the second covers an exam's result and
 * its missed mark.
 */
import { expect, it } from 'vitest'
import type { ClockTaskRecord } from '@/common/api/Clock'
import { chapterState, chapterTap, examResult, missedMark } from './chapterRules'

/**
 * The ways mix numbers with a string, so the rules must accept both. Each base task is unlocked
 * and not done.
 */
const [homework, practice, exam] = [1, '2', 3].map((way) => ({ way, is_unlock: 1, taks_done: 0 }))
const done = { taks_done: '1' }
const locked = { is_unlock: 0 }
const missed = { is_repaire: 1, repaire_count: 2 }
const missedWithoutTicket = { is_repaire: '1', repaire_count: '0' }
const my = { practice_id: 7, score: 50, status: 2 }

// With no tickets left, a practice that has `my` still opens, but a homework with `my` doesn't:
// only a practice counts as begun.
it.each([
  [{ ...homework }, 'toDo', { opens: 'homework' }],
  [{ ...homework, ...missed }, 'toDo', { makesUp: true, opens: 'homework' }],
  [{ ...homework, ...missedWithoutTicket, my }, 'toDo', { makesUp: true }],
  [{ ...homework, ...missedWithoutTicket, ...done }, 'done', { opens: 'homework' }],
  [{ ...homework, ...locked }, 'locked', {}],
  [{ ...homework, ...locked, ...done }, 'done', { opens: 'homework' }],
  [{ ...practice }, 'toDo', { opens: 'practice' }],
  [{ ...practice, ...missed }, 'toDo', { makesUp: true, opens: 'practice' }],
  [{ ...practice, ...missedWithoutTicket }, 'toDo', { makesUp: true }],
  [{ ...practice, ...missedWithoutTicket, my }, 'toDo', { makesUp: true, opens: 'practice' }],
  [{ ...practice, ...locked }, 'locked', {}],
  [{ ...practice, ...locked, ...done, my }, 'done', { opens: 'practiceReport' }],
  [{ ...practice, ...done }, 'done', {}],
  [{ ...exam, ...missedWithoutTicket }, 'toDo', { opens: 'notice' }],
  [{ ...exam, my }, 'failed', { opens: 'notice' }],
  [{ ...exam, ...done, my }, 'done', { opens: 'examReport' }],
  [{ ...exam, ...done }, 'done', {}],
  [{ ...exam, ...locked, my }, 'locked', {}],
])('the chapter %o is %s, and a tap gives %o', (fields, state, tap) => {
  const task = fields as ClockTaskRecord
  expect(chapterState(task)).toBe(state)
  // `chapterTap` leaves `makesUp` out for done, locked and exam tasks, so both sides get a
  // default. `toEqual` ignores undefined properties, so `opens: undefined` matches an empty
  // object.
  expect({ makesUp: false, ...chapterTap(task) }).toEqual({ makesUp: false, ...tap })
})

/**
 * Mode 3 makes `passMark` return its text. The 60 is the score to reach, while the 50 in `my` is
 * the user's.
 */
const gate = { ...exam, mode: 3, score: 60 }
const waits = '考试需高于60分解锁下一章节'

// A done task shows its score even with status 0, and loses the mark.
it.each([
  [{ ...exam }, undefined, undefined],
  [{ ...gate, my: { ...my, status: '1' } }, '批阅中', waits],
  [{ ...gate, my }, '50分', waits],
  [{ ...gate, ...locked, my }, '50分', waits],
  [{ ...gate }, undefined, undefined],
  [{ ...gate, ...done, my: { ...my, status: 0 } }, '50分', undefined],
  [{ ...practice, my }, undefined, undefined],
])('the task %o has the result %s and the missed mark %s', (fields, result, mark) => {
  expect(examResult(fields as ClockTaskRecord)).toBe(result)
  expect(missedMark(fields as ClockTaskRecord)).toBe(mark)
})
