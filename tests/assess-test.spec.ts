/*
 * Browser tests of answering an assessment and handing it in, also when requests fail, the time
 * runs out or a phone call comes in. `begin` signs in and opens a product, and the tests then move
 * through the questions with the helpers from `./practice`. Most end by comparing the answers
 * saved on the server with the expected ones, in the order of the questions.
 */
import { answer, button, closeNotice, dialog, interrupt, signIn, visit } from './candidate'
import { expect, test, type Page } from './fixtures'
import { fail, hold, respond } from './network'
import { atQuestion, choose, leaveSaved, openSheet, option, reportedPractice, savedAnswers } from './practice'

const minuteTest = 1205
/**
 * The order is that of the questions, because `savedAnswers` is compared with a list of answers
 * position by position.
 */
const minuteIds = [120901, 120902, 120903, 121001, 121002, 121003]

/**
 * The last argument is appended to the address unchanged, so it must begin with `&`.
 */
async function begin(page: Page, product: number, review = '') {
  await signIn(page)
  await visit(page, `otherPackage/assessCenterPage/evaluationPracticePage?product_id=${product}${review}`)
}

/**
 * The sheet numbers the questions anew in each dimension, so the button `3` occurs several times,
 * and `nth` picks the one of the wanted dimension. With three questions in each, dimension 3 and
 * number 3 lead to question 9, and dimension 3 and number 2 to question 8.
 */
async function jumpTo(page: Page, dimension: number, number: number) {
  await openSheet(page)
  await button(page, String(number))
    .nth(dimension - 1)
    .click()
}

/** Confirms a dialog. Unlike `closeNotice`, it doesn't wait until the dialog is gone, because another one follows. */
async function agree(page: Page, text: string) {
  await expect(dialog(page)).toContainText(text)
  await answer(page)
}

test('a user answers an assessment backwards, interrupted by a phone call, and the report has all answers', async ({
  page,
}) => {
  await begin(page, 1211)
  await jumpTo(page, 3, 3)
  await atQuestion(page, 9)
  await choose(page, 'BC')
  await button(page, '完成').click()
  await closeNotice(page, '您有答题选项未选择')

  await jumpTo(page, 3, 2)
  for (let number = 8; number > 0; number--) {
    await atQuestion(page, number)
    await choose(page, 'A')
    if (number === 4) await interrupt(page)
    if (number > 1) await button(page, '上一题').click()
  }

  await jumpTo(page, 3, 3)
  await atQuestion(page, 9)
  // Question 9 still has B and C from the first visit. Tapping B again takes it back, so C alone
  // remains, as the last line expects.
  await choose(page, 'B')
  await button(page, '完成').click()
  // The dimensions come in the order 2, 4, 3, so the ids don't rise with the questions: 120201 to
  // 120203, then 120401 to 120403, then 120301 to 120303. The first is 120000 + 2 * 100 + 1.
  const ids = [2, 4, 3].flatMap((trait) => [1, 2, 3].map((place) => 120000 + trait * 100 + place))
  expect(await savedAnswers(page, await reportedPractice(page), ids)).toEqual([...Array(8).fill('A'), 'C'])
})

test('if handing in an assessment fails, the user can still change answers, and the next try sends them all', async ({
  page,
}) => {
  await page.clock.install()
  await begin(page, minuteTest)
  await button(page, '下一题').click()
  await closeNotice(page, '请选择答题选项')

  // The answer B to question 1 can't be saved now, yet the user gets on to question 2. The final
  // check expects this B on the server, so it must be sent again later.
  const recoverAnswers = await fail(page, '/question/answer')
  await choose(page, 'B')
  await button(page, '下一题').click()
  await closeNotice(page, '网络连接失败')
  await recoverAnswers()
  for (let number = 2; number < 6; number++) {
    await atQuestion(page, number)
    await choose(page, 'A')
    await button(page, '下一题').click()
  }
  await atQuestion(page, 6)
  await choose(page, 'A')

  const recoverHandIn = await fail(page, '/question/submit')
  // Stops after the confirmation, so that the caller can go on with either the failure message or
  // the report.
  const handIn = async () => {
    await button(page, '提交').click()
    await agree(page, '是否确认完成全部答题？')
  }
  await handIn()
  await closeNotice(page, '网络连接失败')
  await expect(page.getByRole('timer')).toBeVisible()
  // This replaces the A given to question 6 before the failed try. The B at the end of the
  // expected list shows that the second try doesn't repeat the old answers.
  await choose(page, 'B')
  await recoverHandIn()
  await handIn()
  expect(await savedAnswers(page, await reportedPractice(page), minuteIds)).toEqual(['B', 'A', 'A', 'A', 'A', 'B'])
})

test('a user gets through an assessment although its questions have lost their options', async ({ page }) => {
  await respond(page, '/question/detail', { data: { type: 1, question: '我能专心读完一章。', options: [] } })
  await begin(page, minuteTest)
  for (let number = 1; number < 6; number++) {
    await atQuestion(page, number)
    await button(page, '下一题').click()
  }
  await button(page, '提交').click()
  await agree(page, '是否确认完成全部答题？')
  await reportedPractice(page)
})

test('when the time runs out, an assessment accepts no more answers and can be handed in again after a failure', async ({
  page,
}) => {
  // The clock must be replaced before the page loads, so that the page's countdown runs on it and
  // `fastForward` can move it.
  await page.clock.install()
  await begin(page, minuteTest)
  await choose(page, 'A')
  await leaveSaved(page, () => button(page, '下一题').click())
  await atQuestion(page, 2)

  const recover = await fail(page, '/question/submit')
  // `01:01` is 61 seconds. The page's time jumps there without the test waiting for it.
  await page.clock.fastForward('01:01')
  await agree(page, '测评时间到')
  await closeNotice(page, '网络连接失败')
  await expect(option(page, 'A')).toBeDisabled()
  await recover()
  await button(page, '提交').click()
  expect(await savedAnswers(page, await reportedPractice(page), minuteIds)).toEqual(['A', '', '', '', '', ''])
})

test("leaving a review shows no message and sends no answer for a question that didn't load", async ({ page }) => {
  await fail(page, '/question/detail')
  const [answers, handIns] = [await hold(page, '/question/answer'), await hold(page, '/question/submit')]
  await begin(page, 1201, '&practice_id=7230&mode=lianti&state=complate&chooseQindex=17')
  await closeNotice(page, '网络连接失败')
  await button(page, '返回').click()
  // The hand-in on leaving is the sign that the page has done its sending. Checked earlier, the
  // empty list of answers would prove nothing.
  await handIns.asked()
  await expect(dialog(page)).toBeHidden()
  expect(answers.calls).toEqual([])
})
