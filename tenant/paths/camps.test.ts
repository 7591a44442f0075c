/*
 * Tests how the days of a training camp are learned: lesson, live recording, homework and quiz. A
 * test sends progress or a hand-in as the owner, then reads the result back through the course of
 * that day or through the row in the list of all days. Both views must agree, so several tests
 * check the two. Days up to the twelfth are open to the owner, and the refusals at the end use
 * later days or a user outside the period.
 */
import { expect, it } from 'vitest'
import type { CampDayCourse, CampListRow } from '../../src/common/api/TrainCamp'
import { day } from '../rules/dates.ts'
import { asNullable } from '../rules/rows.ts'
import { newcomer, owner, start } from './testWorld.ts'

/** The owner's period is in its twelfth day. The id of a course ends with its day. */
const period = 9011
/**
 * Day 8 gives 9011 * 100 + 8 = 901108.
 */
const course = (dayOfCamp: number) => period * 100 + dayOfCamp

/**
 * The path wants a date, so the day of the camp is counted from today, which is day 12: day 8
 * becomes day(-4), four days ago.
 */
const dayCourse = (dayOfCamp: number): Promise<CampDayCourse> =>
  owner('/TrainCamp/getDayCourse', { product_id: 901, attr_id: `${period}`, day: day(dayOfCamp - 12) })
/**
 * The ! expects that the day is in the first 30 rows. Otherwise the result is undefined and the
 * match in the test fails.
 */
const row = async (dayOfCamp: number) => {
  const rows: CampListRow[] = await owner('/TrainCamp/all', { attr_id: period, page: 1, limit: 30 })
  return rows.find(({ id }) => id === course(dayOfCamp))!
}
const handIn = (sent: object, user = owner) => user('/TrainCamp/homeWorkSubmit', sent)

it('marks a lesson as done at its end, and then starts it from the beginning', async () => {
  const report = (time: number) => owner('/TrainCamp/log', { source_id: course(8), time })
  const place = async () => (await owner('/TrainCamp/getSource', { id: course(8), attr_id: period })).study

  await report(120)
  expect(await place()).toEqual({ last_time: 120 })
  expect(await dayCourse(8)).toMatchObject({ study_done_info: { studynum: 0 } })
  // 178 is late enough to count as the end. The lesson becomes done and the saved place goes back
  // to 0, so the user doesn't resume at the last seconds.
  await report(178)
  expect(await place()).toEqual({ last_time: 0 })
  // Watching again from the start must not undo the finished lesson.
  await report(10)
  expect(await dayCourse(8)).toMatchObject({ study_done_info: { studynum: 1 } })
  expect(await row(8)).toMatchObject({ course_status_done: 1, course_status_str: '已学完' })
})

it('marks a live lesson as done when the user watches its recording', async () => {
  const { course, study_done_info } = await dayCourse(5)
  const live = asNullable(course)
  expect([live!.is_join, live!.live_status, study_done_info.studynum]).toEqual([-1, 2, 0])
  // Asking for the token of the room is what marks the lesson as done. No progress report is sent
  // for a recording.
  await owner('/live/getBjyToken', { room_id: live!.live_room_id })
  expect(await dayCourse(5)).toMatchObject({ study_done_info: { studynum: 1 } })
})

it('takes a written homework once, and waits for the teacher to mark it', async () => {
  // Files are sent as one string joined by commas and come back as a list.
  const work = { course_id: course(8), content: '', file_url: '/bucket/a.png,/bucket/b.png' }
  await handIn(work)
  const my = { status: 1, content: '', file_url: ['/bucket/a.png', '/bucket/b.png'] }
  expect(await dayCourse(8)).toMatchObject({ study_done_info: { homeword: 1 }, course: { homework: { my } } })
  expect(await row(8)).toMatchObject({ my, status_str: '待批改' })
  await expect(handIn(work)).rejects.toThrow('不能重复提交')
})

it('counts a homework with questions, which the app may send twice, only after its practice was handed in', async () => {
  const practice = await start({ practice_type: 'traincamp', target_id: course(11) }, owner)
  // Both calls succeed but count for nothing yet: my stays null until the practice is submitted.
  await handIn({ course_id: course(11) })
  await handIn({ course_id: course(11) })
  expect(await row(11)).toMatchObject({ my: null, status_str: '待完成' })
  expect(await dayCourse(11)).toMatchObject({ study_done_info: { homeword: 0 } })
  // Submitting is enough to complete the homework, with no third hand-in. No question was
  // answered, hence the 0 points in the row.
  await practice.submit()
  expect(await row(11)).toMatchObject({ my: { practice_id: practice.practice_id }, status_str: '0分' })
  expect(await dayCourse(11)).toMatchObject({ study_done_info: { homeword: 1 } })
})

// The array turns into text with commas inside the template, so the second round saves
// '<p>30,10</p>'. Two rounds still count as one finished quiz, and as one of the three parts of
// the day.
it('lets users repeat a quiz, and keeps the last answers', async () => {
  for (const answers of [
    ['20', '5'],
    ['30', '10'],
  ])
    await handIn({ course_id: course(8), point_input: answers.join(), points: `<p>${answers}</p>` })
  expect(await owner('/TrainCamp/points', { course_id: course(8) })).toMatchObject({
    user_input: ['30', '10'],
    user_points: '<p>30,10</p>',
  })
  expect(await dayCourse(8)).toMatchObject({ study_done_info: { languagenum: 1 }, done_count: '1/3' })
})

// The requests are wrapped in functions, so they are sent inside the test and their rejection is
// caught there. The last column needs to be only a part of the message. In the last row '30,' has
// a second answer that is empty.
it.each<[string, () => Promise<unknown>, string]>([
  ['the homework of a locked day', () => handIn({ course_id: course(15), content: '做完了', file_url: '' }), '解锁'],
  ['the lesson of a locked day', () => owner('/TrainCamp/getSource', { id: course(13) }), '解锁'],
  ['a lesson of a camp through the path for courses', () => owner('/study/source', { source_id: 901012 }), '购买后'],
  ['the questions of a locked day', () => start({ practice_type: 'traincamp', target_id: course(13) }, owner), '解锁'],
  [
    "a lesson of a period that the user hasn't joined",
    () => newcomer('/TrainCamp/getSource', { id: course(2) }),
    '还没有加入',
  ],
  [
    "a hand-in for a period that the user hasn't joined",
    () => handIn({ course_id: course(8) }, newcomer),
    '还没有加入',
  ],
  ['an empty homework', () => handIn({ course_id: course(8), content: ' ', file_url: '' }), '请提交作业内容'],
  ['a quiz with an empty blank', () => handIn({ course_id: course(8), point_input: '30,', points: '' }), '请作答所有'],
])('refuses %s', async (_, ask, message) => {
  await expect(ask()).rejects.toThrow(message)
})
