/*
 * Works through chapter practices up to the report and compares the answers on the server with
 * those chosen on the screen. On the way the tests interrupt the page, leave it, resume it or make
 * requests fail, since an answer could get lost at these points. The practice id links the steps:
 * it comes from the last practice or from the report's address, and the saved answers are read
 * with it. In exam mode the tests hand in with 我要交卷, otherwise with 提交.
 */
import { answer, ask, button, dialog, interrupt, visit } from './candidate'
import { expect, test, type Page } from './fixtures'
import { fail, hold } from './network'
import {
  atQuestion,
  choose,
  savedAnswers,
  jumpTo,
  openSession,
  openSheet,
  option,
  reportedPractice,
  swipe,
} from './practice'

const warmUp = 'chapterPracticePage?id=50102&product_id=501'
/**
 * In the order of the screen, because the saved answers are compared by position.
 */
const warmUpIds = [501020001, 501020002, 501020003, 501020004]

/**
 * Its detail has one entry for each answer that has reached the server, which lets the tests wait
 * for saving to finish.
 */
const lastPractice = (page: Page, target_id: number) =>
  ask(page, '/question/lastPractice', { target_id, mode: 'sort', practice_type: 'chapter' })

test('a user answers a chapter in any order, with interruptions, and the server gets what the screen showed', async ({
  page,
}) => {
  // Delays the id of the new practice while the page opens. The count at the end shows that one
  // practice served the whole run despite the interruptions.
  const created = await hold(page, '/question/createPractice')
  await openSession(page, 'chapterPracticePage?id=50101&product_id=501', 'exam')
  await created.release()
  await atQuestion(page, 1)
  const tab = (name: string) => page.getByRole('tab', { name }).click()
  const type = (text: string) => page.getByPlaceholder('请输入您的答案').fill(text)
  async function write(text: string) {
    await button(page, '点击添加你的答案').click()
    await type(text)
  }
  async function goBackTo(number: number) {
    await swipe(page, 'back')
    await atQuestion(page, number)
  }

  await choose(page, 'A')
  await jumpTo(page, 9)
  // Question 9 is a group with four questions of its own. The tabs move between them while the
  // number stays 9.
  await tab('4题')
  await atQuestion(page, 9)
  await write('先报告旅行社')
  // The answers are given in the order 4, 2, 3, 1, but come back in the order of the group. 'CA'
  // is saved as 'C,A', in the order of the taps.
  for (const [name, letters] of [
    ['2题', 'CA'],
    ['3题', 'F'],
    ['1题', 'C'],
  ] as const) {
    await tab(name)
    await atQuestion(page, 9)
    await choose(page, letters)
  }
  await goBackTo(8)
  // A second tap takes a choice back: D on, A on, D off leaves 'A'.
  await choose(page, 'DAD')
  await goBackTo(7)
  await write('论述')
  await interrupt(page)
  await goBackTo(6)
  await write('欢迎词')
  await goBackTo(5)
  // The first blank stays empty, so the joined answer is ',怒江'.
  await tab('第2空')
  await type('怒江')
  await goBackTo(4)
  await write('寻找')
  await goBackTo(3)
  await choose(page, 'T')
  await goBackTo(2)
  await choose(page, 'BD')
  await goBackTo(1)
  await expect(option(page, 'A')).toBeChecked()
  // Replaces the A from the start, so 'C' alone must be saved.
  await choose(page, 'C')
  await interrupt(page)

  await openSheet(page)
  await button(page, '我要交卷').click()
  // Question 10 hasn't been visited yet, so the page has to warn before the practice is handed in.
  await expect(dialog(page)).toContainText('您有未完成的答题')
  await answer(page)
  await button(page, '10').click()
  await atQuestion(page, 10)
  await choose(page, 'D')
  // Question 10 is a group too. This swipe leads to its second question, and the next one leaves
  // the group and reaches the sheet.
  await swipe(page)
  await choose(page, 'F')
  await swipe(page)
  await button(page, '我要交卷').click()

  const ids = Array.from({ length: 10 }, (_, i) => 501010001 + i)
  expect(await savedAnswers(page, await reportedPractice(page), ids)).toEqual([
    ...['C', 'B,D', 't', '寻找', ',怒江', '欢迎词', '论述', 'A'],
    ['C', 'C,A', 'f', '先报告旅行社'],
    ['D', 'f'],
  ])
  expect(created.calls).toHaveLength(1)
})

test("an answer that can't be sent stays on the screen, and the practice isn't handed in without it", async ({
  page,
}) => {
  await openSession(page, warmUp)
  await atQuestion(page, 1)
  const recover = await fail(page, '/question/answer')
  await choose(page, 'A')
  await expect(dialog(page)).toContainText('网络连接失败')
  await answer(page)
  await expect(option(page, 'A')).toBeChecked()

  await recover()
  await swipe(page)
  await atQuestion(page, 2)
  // Several choices are possible here, so the page can't know when the answer is complete, and the
  // jump to question 4 leaves it unconfirmed.
  await choose(page, 'CA')
  await jumpTo(page, 4)
  await choose(page, 'D')
  await swipe(page, 'back')
  await atQuestion(page, 3)
  await choose(page, 'T')

  // The user never confirmed the second answer, so it is sent when the practice is handed in.
  await expect.poll(async () => (await lastPractice(page, 50102)).detail.length).toBe(3)
  // Answers 1, 3 and 4 are saved by now, so this failure hits the second one, which is sent during
  // the hand-in.
  const recoverAgain = await fail(page, '/question/answer')
  await openSheet(page)
  await button(page, '提交').click()
  await answer(page)
  // The server still offers the practice for continuation, so it hasn't been handed in.
  expect((await lastPractice(page, 50102)).practice_id).toBeGreaterThan(0)

  await recoverAgain()
  await openSheet(page)
  await button(page, '提交').click()
  expect(await savedAnswers(page, await reportedPractice(page), warmUpIds)).toEqual(['A', 'C,A', 't', 'D'])
})

test('a user who leaves a chapter loses no answer and resumes after the last answered question', async ({ page }) => {
  await openSession(page, warmUp, 'exam')
  await atQuestion(page, 1)
  await choose(page, 'B')
  await swipe(page)
  await atQuestion(page, 2)
  await choose(page, 'AC')
  // The choice of A and C is still unsent. Holding its request while the user goes to the home
  // page shows that leaving doesn't cancel it.
  const answers = await hold(page, '/question/answer')
  await button(page, '首页').click()
  await expect(page).not.toHaveURL(/chapterPracticePage/)
  await answers.release()
  await expect.poll(async () => (await lastPractice(page, 50102)).detail.length).toBe(2)

  const { practice_id } = await lastPractice(page, 50102)
  // Two answers are saved, so the practice has to open at question 3.
  await visit(page, `examPackage/examCenterPage/${warmUp}&practice_from=1&practice_id=${practice_id}`)
  await atQuestion(page, 3)
  await choose(page, 'F')
  await swipe(page)
  await atQuestion(page, 4)
  await choose(page, 'D')
  await interrupt(page)
  await swipe(page)
  await button(page, '我要交卷').click()
  // The same id proves that the practice was continued and not replaced by a new one.
  expect(await reportedPractice(page)).toBe(practice_id)
  expect(await savedAnswers(page, practice_id, warmUpIds)).toEqual(['B', 'A,C', 'f', 'D'])
})

test('dragging with the mouse changes the question and chooses no option, and a failed question loads again', async ({
  page,
}) => {
  await openSession(page, warmUp)
  await atQuestion(page, 1)
  // Question 1 is already loaded, so the failure hits the question that the drag leads to.
  const recover = await fail(page, '/question/detail')
  // The drag starts at the height of option B, where releasing the mouse could be taken for a
  // click on it.
  const { y } = (await option(page, 'B').boundingBox())!
  async function drag(from: number, to: number) {
    await page.mouse.move(from, y + 20)
    await page.mouse.down()
    // Moves in four steps, so the page sees a gradual drag instead of one jump.
    await page.mouse.move(to, y + 20, { steps: 4 })
    await page.mouse.up()
  }

  await drag(300, 80)
  await answer(page)
  await expect(dialog(page)).toBeHidden()
  await expect(button(page, '重试')).toBeVisible()
  await recover()
  await jumpTo(page, 1)
  await expect(option(page, 'B')).not.toBeChecked()
  await option(page, 'B').hover()
  await drag(300, 80)
  await atQuestion(page, 2)
})
