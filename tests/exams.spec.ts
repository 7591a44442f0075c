/*
 * Checks how a paper or an exam ends: when its time runs out, when the user hands it in, and when
 * the sign-in or the network is lost on the way. Each test opens its paper with `openSession` and
 * gets the id of the finished practice from `reportedPractice`. `savedAnswers` then shows what the
 * server has kept, which the screen alone can't prove. Tests that jump in time install the clock
 * before the paper opens, so that its timer runs on that clock.
 */
import { answer, ask, button, dialog, endSignIns, sendSignIn } from './candidate'
import { expect, test, type Page } from './fixtures'
import { fail, hold, respond } from './network'
import {
  atQuestion,
  choose,
  jumpTo,
  leaveSaved,
  openSession,
  openSheet,
  option,
  reportedPractice,
  savedAnswers,
  swipe,
} from './practice'

const minutePaper = 'paperExamPage?id=501001&product_id=501&title=智能模考'
/**
 * The saved answers are compared in the order of these ids, with an empty text for a question that
 * was not answered.
 */
const minuteIds = [501030005, 501020004, 501040004]

const clock = (page: Page) => page.getByRole('timer')

test('when the time runs out, a paper is handed in with its answers, even while the app asks whether to leave', async ({
  page,
}) => {
  await page.clock.install()
  await openSession(page, minutePaper, 'exam')
  await atQuestion(page, 1)
  await choose(page, 'B')
  await leaveSaved(page, () => swipe(page))
  await atQuestion(page, 2)
  await choose(page, 'A')

  await page.clock.fastForward('00:30')
  // The clock goes on running after the jump, so any rest up to 00:30 is right.
  await expect(clock(page)).toHaveText(/00:([0-2]\d|30)/)
  await button(page, '返回').dblclick()
  await expect(dialog(page)).toContainText('当前考试还未结束，确认离开？')
  // 30 + 31 = 61 seconds, just past the minute that the paper allows. The question about leaving
  // is still open at this moment.
  await page.clock.fastForward('00:31')
  await expect(clock(page)).toBeHidden()
  // Choosing to go on must not keep the paper open, as its time is over.
  await answer(page, '暂不交卷')

  await expect(dialog(page)).toContainText('答题时间到')
  await answer(page)
  // The second answer counts although the user never left its question after choosing it.
  expect(await savedAnswers(page, await reportedPractice(page), minuteIds)).toEqual(['B', 'A', ''])
})

test('if the sign-in has ended when the time runs out, the paper is handed in after a new one', async ({ page }) => {
  await page.clock.install()
  await openSession(page, minutePaper, 'exam')
  await atQuestion(page, 1)
  await choose(page, 'B')
  await endSignIns(page)
  await page.clock.fastForward('01:01')
  await expect(dialog(page)).toContainText('答题时间到')
  await answer(page)
  await sendSignIn(page)
  expect(await savedAnswers(page, await reportedPractice(page), minuteIds)).toEqual(['B', '', ''])
})

test('a resumed paper without time left is handed in', async ({ page }) => {
  await openSession(page, 'paperExamPage?id=502001&product_id=502&practice_id=7103&test_time=1')
  await expect(dialog(page)).toContainText('答题时间到')
  await answer(page)
  // The same id as in the address shows that the resumed practice was handed in, not a new one.
  expect(await reportedPractice(page)).toBe(7103)
})

test('if handing in a paper early fails, it stays read-only and can be handed in again from the answer sheet', async ({
  page,
}) => {
  await page.clock.install()
  await openSession(page, minutePaper, 'exam')
  await atQuestion(page, 1)
  await choose(page, 'C')
  await openSheet(page)
  await button(page, '我要交卷').click()
  await expect(dialog(page)).toContainText('您有未完成的答题，请继续完成')
  // This only closes the warning. The paper stays open, and the sheet has to be closed separately.
  await answer(page)
  await button(page, '关闭').click()

  await page.clock.fastForward('00:30')
  const recover = await fail(page, '/question/submit')
  await button(page, '返回').click()
  await answer(page, '我要交卷')
  await expect(dialog(page)).toContainText('网络连接失败')
  await answer(page)
  // The choice is locked although the server has not received the paper. The user can only try
  // again to hand it in.
  await expect(option(page, 'A')).toBeDisabled()

  await recover()
  const handIns = await hold(page, '/question/submit')
  await openSheet(page)
  await button(page, '我要交卷').click()
  // The request has to be on its way before the time ends, or the jump would test the ordinary end
  // instead. With the 30 seconds from before, 31 more pass the minute.
  await handIns.asked()
  // The end of the time must not hand it in a second time.
  await page.clock.fastForward('00:31')
  await handIns.release()
  expect(await savedAnswers(page, await reportedPractice(page), minuteIds)).toEqual(['C', '', ''])
  expect(handIns.calls).toHaveLength(1)
})

test('a user can hand in a paper although its questions have lost their options', async ({ page }) => {
  // The answer is set before the paper opens, so its first question already comes without options.
  await respond(page, '/question/detail', { data: { type: 1, question: '导游证的有效期为（　）。', options: '' } })
  await openSession(page, minutePaper, 'exam')
  await atQuestion(page, 1)
  await openSheet(page)
  await button(page, '我要交卷').click()
  await reportedPractice(page)
})

test('a user resumes an exam, hands it in, and reviews an answer from the report', async ({ page }) => {
  await openSession(page, 'directExamPage?product_id=1001&target_id=1001&exam_type=1&last_practice_id=7104&title=考试')
  await atQuestion(page, 2)
  // The questions are answered backwards, so an answer that went to the next question in order
  // would be noticed. `as const` keeps each pair as a number and a letter; without it, both would
  // have the type `string | number`.
  for (const [number, letter] of [
    [5, 'B'],
    [4, 'A'],
    [3, 'T'],
  ] as const) {
    await jumpTo(page, number)
    await choose(page, letter)
  }
  await openSheet(page)
  await button(page, '提交').click()

  await expect(page).toHaveURL(/examReportPage\?id=7104/)
  await expect(page.getByText('60 分')).toBeVisible()
  const { sub_time } = await ask(page, '/question/getAnswerResult', { practice_id: 7104 })
  await expect(page.getByText(`交卷时间：${sub_time}`)).toBeVisible()

  await button(page, '4').click()
  await atQuestion(page, 4)
  await expect(option(page, 'A')).toBeChecked()
  // Coming from the report, the options show what was chosen but can't be changed any more.
  await expect(option(page, 'B')).toBeDisabled()
  await button(page, '返回').click()
  await expect(page.getByRole('heading', { name: '我的答卷' })).toBeVisible()
})
