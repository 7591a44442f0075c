import { expect, it } from 'vitest'
import type { CampDayCourse, DayLesson } from '@/common/api/TrainCamp'
import { campLessonAction, homeworkAction, quizAction } from './dayTasks'

const unlock_msg = '12月28日解锁'
const day = (is_unlock: number, done = 0): CampDayCourse => ({
  is_unlock,
  unlock_msg,
  done_count: '',
  study_done_info: { studynum: done, homeword: done, languagenum: done },
  product: {},
})
const lesson = (fields: Partial<DayLesson>): DayLesson => ({
  id: 1,
  title: '',
  type_name: '',
  date: '',
  course_type: 'video',
  ...fields,
})

it.each<[Partial<DayLesson>, number, object | undefined]>([
  [{ course_type: 'audio' }, 1, { text: '开始上课', opens: 'lesson' }],
  [{ course_type: 'audio' }, 0, { text: '未到时间', isLocked: true }],
  [{ course_type: 'live', is_join: '1' }, 1, { text: '开始上课', opens: 'room' }],
  [{ course_type: 'live', is_join: 0 }, 1, { text: '开始上课' }],
  [{ course_type: 'live', is_join: -1, live_status: 2 }, 1, { text: '查看回放', opens: 'recording' }],
  [{ course_type: 'live', is_join: -1, live_status: 1 }, 1, undefined],
  [{ course_type: 'live', is_join: 1 }, 0, { text: unlock_msg, isLocked: true }],
  [{ course_type: 'text' }, 1, undefined],
])('a lesson of %o, unlocked %s, offers %o', (fields, isUnlocked, action) => {
  expect(campLessonAction(day(isUnlocked), lesson(fields))).toEqual(action)
})

const written = { work_way: 1 }
const questions = { work_way: 2 }

it.each<[NonNullable<DayLesson['homework']>, CampDayCourse, object]>([
  [written, day(1), { text: '去做作业', opens: 'homework', isDone: false }],
  [written, day(1, 1), { text: '查看记录', opens: 'homework', isDone: true }],
  [questions, day(1, 1), { text: '去做作业', opens: 'homework', isDone: false }],
  [{ ...questions, my: { practice_id: 5 } }, day(1), { text: '查看记录', opens: 'homework', isDone: true }],
  [questions, day(0), { text: unlock_msg, isLocked: true }],
])('the homework %o on %o offers %o', (homework, on, action) => {
  expect(homeworkAction(on, lesson({ homework }))).toEqual(action)
})

it.each([
  [day(1), { text: '开始测验', opens: 'quiz', isDone: false }],
  [day(1, 1), { text: '查看记录', opens: 'quiz', isDone: true }],
  [day(0, 1), { text: '待解锁', isLocked: true }],
])('the quiz on %o offers %o', (on, action) => {
  expect(quizAction(on)).toEqual(action)
})
