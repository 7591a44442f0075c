/*
 * Covers practices that are opened in special ways: clock-in tasks, a daily practice, question
 * sheets, old answers and the question of a note. The address carries the ids that decide whether
 * a practice is new or continued. The tests then check which requests the page sends, and read the
 * saved answers back from the server to see that they belong to the right practice.
 */
import { answer, ask, button, dialog, signIn, visit } from './candidate'
import { expect, test, type Page } from './fixtures'
import { fail, hold, respond } from './network'
import { atQuestion, choose, savedAnswers, openSession, openSheet, option, reportedPractice, swipe } from './practice'

/** Collects the fields of all requests for a path from now on. */
function callsOf(page: Page, path: string) {
  // The array is returned empty and fills up later, so a caller has to start it before the steps
  // that send requests and compare it after them.
  const calls: object[] = []
  page.on('request', (request) => request.url().endsWith(`/api${path}`) && calls.push(request.postDataJSON()))
  return calls
}

test('a clock-in task can be handed in again after a failure, and shows its picture only after the success', async ({
  page,
}) => {
  const homework = callsOf(page, '/Clock/homeWorkSubmit')
  await openSession(page, 'clockPracticePage?id=1101', 'exam')
  // Positions count from zero and question numbers from one: 'ACD' has position 1, so the test
  // swipes once and expects question 2. The first question needs no swipe.
  for (const [position, letters] of ['A', 'ACD', 'F', 'C'].entries()) {
    if (position) await swipe(page)
    await atQuestion(page, position + 1)
    await choose(page, letters)
  }

  const picture = page.getByRole('img', { name: '日签' })
  // Set up after the four answers, so that the failure concerns the hand-in alone.
  const recover = await fail(page, '/question/submit')
  await swipe(page)
  await button(page, '我要交卷').click()
  await expect(dialog(page)).toContainText('网络连接失败')
  await answer(page)
  await expect(picture).toBeHidden()

  await recover()
  await openSheet(page)
  await button(page, '我要交卷').click()
  await expect(picture).toBeVisible()
  await expect(page.getByText('交卷时间')).toBeHidden()
  // Comparing with an array of one entry also checks the length, so the failed attempt must not
  // have reported the homework.
  expect(homework).toMatchObject([{ content_id: 110115 }])

  await page.getByRole('dialog', { name: '日签' }).getByRole('button', { name: '关闭' }).click()
  // These ids follow the order of the task's questions, which isn't ascending. Several letters
  // come back joined by commas, and the choice F as a small 'f'.
  const saved = await savedAnswers(page, await reportedPractice(page), [504010035, 504010033, 504010034, 504010040])
  expect(saved).toEqual(['A', 'A,C,D', 'f', 'C'])
})

test('a clock-in task shows its own watermark if its product has none', async ({ page }) => {
  // With nothing from the product, the watermark can come only from the task's info below.
  await respond(page, '/product/getWatermark', { data: [] })
  await respond(page, '/Clock/info', {
    data: {
      task: { id: 110115, question_ids: '504010035,504010033' },
      info: { open_watermark: 1, watermark_text: '内部资料', product: { name: '云南常识' } },
    },
  })
  await openSession(page, 'clockPracticePage?id=1101', 'exam')
  await atQuestion(page, 1)
  await expect(page.getByText('内部资料').first()).toBeVisible()
})

test('the user can choose an option even if the text of another covers the page', async ({ page }) => {
  // This text leaves the normal layout and covers a square of 30rem around its option. A click
  // fails if another element would receive it, so the page has to keep the text within its own
  // option.
  const c = '<i style="position: absolute; top: -9rem; left: -9rem; width: 30rem; height: 30rem">甲</i>'
  const options = ['A', 'B'].map((k, id) => ({ id, k, c }))
  await respond(page, '/question/detail', { data: { id: 501020001, type: 1, title: '选一项', options } })
  await openSession(page, 'chapterPracticePage?id=50102&product_id=501', 'exam')
  await atQuestion(page, 1)
  await choose(page, 'A')
  await expect(option(page, 'A')).toBeChecked()
})

test('a user who continues a daily practice at its first question gets no new practice', async ({ page }) => {
  await signIn(page)
  const practice_id = 7102
  const { question_ids } = await ask(page, '/question/dayPractice', { id: 502, day: '2025-03-06' })
  // Saves an empty answer for each question of the day. The practice then has records but no real
  // answer, so it continues at question 1.
  for (const question_id of question_ids) await ask(page, '/question/answer', { practice_id, question_id, answer: [] })
  const day = 'id=502&comeform=day&practice_type=day&exam_type=2025-03-06'
  await openSession(page, `dayPracticePage?${day}&last_practice_id=${practice_id}`)
  await atQuestion(page, 1)
  await choose(page, 'B')
  // If the page had created a new practice, the answer would be stored there and this one would
  // stay empty.
  await expect.poll(() => savedAnswers(page, practice_id, [question_ids[0]])).toEqual(['B'])
})

test('a user continues a question sheet after the last answer, and hands in the same practice', async ({ page }) => {
  await openSession(page, 'packPracticePage?id=1301&source_id=130101&practice_id=7107&practice_from=1', 'recite')
  await atQuestion(page, 3)
  await choose(page, 'T')
  await swipe(page)
  await atQuestion(page, 4)
  // The text isn't confirmed by a swipe, so handing in has to save it as well.
  await page.getByRole('article').getByRole('textbox').fill('华山')
  await openSheet(page)
  await button(page, '提交').click()
  expect(await reportedPractice(page)).toBe(7107)
  expect(await savedAnswers(page, 7107, [504010029, 504010024])).toEqual(['t', '华山'])
})

test('viewing old answers, forwards and backwards, sends no answer', async ({ page }) => {
  const answers = callsOf(page, '/question/answer')
  // The index in the address counts from zero, so 1 opens question 2.
  await openSession(page, 'singleQuestionPage?id=7218&chooseQindex=1', 'recite')
  await atQuestion(page, 2)
  await swipe(page, 'back')
  await atQuestion(page, 1)
  // Shows that the old answers have really loaded. Otherwise the empty list of requests would
  // prove little.
  await expect(page.getByRole('article').locator('[aria-checked=true]').first()).toBeVisible()
  await swipe(page)
  await atQuestion(page, 2)
  expect(answers).toEqual([])
})

test('the question of a note loads once, and its page closes if it fails to load', async ({ page }) => {
  await signIn(page)
  const viewer = 'examPackage/examCenterPage/noteInfoQuestionPage?id=501010001&practice_id=7201&product_id=501'
  const detail = await hold(page, '/question/detail')
  await visit(page, viewer)
  await detail.release()
  await expect(option(page, 'C')).toBeChecked()
  // The ids are strings because they are taken from the address. The single entry proves that the
  // question was loaded once.
  expect(detail.calls).toMatchObject([{ question_id: '501010001', practice_id: '7201', mode: 'view' }])

  await fail(page, '/question/detail')
  await visit(page, viewer)
  await answer(page)
  await expect(page).not.toHaveURL(/noteInfoQuestionPage/)
})
