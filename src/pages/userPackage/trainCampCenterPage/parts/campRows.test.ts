import { expect, it } from 'vitest'
import type { CampListRow } from '@/common/api/TrainCamp'
import { homeworkState, homeworkTap, lessonState, lessonTap, quizState, quizTap } from './campRows'

const row = (fields: Partial<CampListRow>): CampListRow => ({
  id: 5,
  title: '',
  type_name: '',
  course_type: 'video',
  date: '12月25日',
  is_unlock: 1,
  unlock_msg: '明天解锁',
  product_id: 901,
  product_attr_id: 9011,
  course_status_done: 0,
  course_status_str: '未学习',
  status_str: '待批改',
  points_status_done: 0,
  ...fields,
})

const page = (name: string) => ({ url: expect.stringContaining(name) as string })
const written = { work_way: 1 }
const questions = { work_way: 2, question_ids: '1,2' }

it.each<[Partial<CampListRow>, object, object]>([
  [{}, { text: '未学习', look: 'next' }, { ...page('MediaStudyCampPage'), params: { id: 5, currentIndex: 3 } }],
  [{ course_status_done: 1 }, { look: 'past' }, page('MediaStudyCampPage')],
  [{ is_unlock: 0 }, { text: '明天解锁', look: 'locked' }, { message: '明天解锁' }],
])('the lesson of %o shows %o and opens %o', (fields, state, target) => {
  expect(lessonState(row(fields))).toMatchObject(state)
  expect(lessonTap(row(fields), 3)).toMatchObject(target)
})

it.each<[Partial<CampListRow>, object, object | undefined]>([
  [{ homework: written, is_unlock: 0 }, { text: '未解锁', look: 'locked' }, undefined],
  [{}, { text: '无作业', look: 'none' }, undefined],
  [{ homework: written }, { text: '待批改', look: 'toDo' }, page('traindoHomeworkPage')],
  [{ homework: { work_way: 2, question_ids: '' } }, { look: 'toDo' }, { message: '作业未配置题目' }],
  [
    { homework: questions },
    { look: 'toDo' },
    { ...page('campPracticePage'), params: { target_id: 5, id: 901, practice_title: '训练营12月25日作业' } },
  ],
  [{ homework: questions, my: { id: 1, practice_id: 0 } }, { look: 'done' }, page('campPracticePage')],
  [{ homework: questions, my: { id: 1, practice_id: 7 } }, { look: 'done' }, page('traindoHomeworkPage')],
])('the homework of %o shows %o and opens %o', (fields, state, target) => {
  expect(homeworkState(row(fields))).toMatchObject(state)
  const tap = expect(homeworkTap(row(fields)))
  if (target) tap.toMatchObject(target)
  else tap.toBeUndefined()
})

it.each<[Partial<CampListRow>, string, boolean]>([
  [{ language_points: '旅游法' }, '待完成', true],
  [{ language_points: '旅游法', points_status_done: 1 }, '已完成', true],
  [{ language_points: '旅游法', is_unlock: 0 }, '未解锁', false],
  [{ language_points: '' }, '无内容', false],
])('the quiz of %o shows %s, and can be opened: %s', (fields, text, opens) => {
  expect(quizState(row(fields)).text).toBe(text)
  expect(!!quizTap(row(fields))).toBe(opens)
})
