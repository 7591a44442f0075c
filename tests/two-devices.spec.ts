import { answer, ask, button, closeNotice, dialog, leavePage, signIn, visit } from './candidate'
import { expect, test, type Page } from './fixtures'
import { fail, hold } from './network'
import {
  atQuestion,
  choose,
  jumpTo,
  openSession,
  openSheet,
  option,
  reportedPractice,
  savedAnswers,
  swipe,
} from './practice'

/** What the phone keeps of a practice, against what the server knows from another device. The other device is `ask`. */

const sessions = 'examPackage/examCenterPage'
const warmUp = 'chapterPracticePage?id=50102&product_id=501'
const [single, multiple, trueOrFalse, fourth] = [501020001, 501020002, 501020003, 501020004]
const everyType = 'chapterPracticePage?id=50101&product_id=501'

async function unfinished(page: Page, practice_type = 'chapter', target_id = 50102): Promise<number> {
  return (await ask(page, '/question/lastPractice', { target_id, mode: 'sort', practice_type })).practice_id
}

const resume = (page: Page, address: string, practice_id: number) =>
  visit(page, `${sessions}/${address}&practice_from=1&practice_id=${practice_id}`)

for (const mode of ['exam', 'practise', 'recite'] as const) {
  test(`${mode}: the phone shows and keeps the answers that the user has given on a tablet since`, async ({ page }) => {
    await openSession(page, warmUp, mode)
    await atQuestion(page, 1)
    await swipe(page)
    await atQuestion(page, 2)
    const practice_id = await unfinished(page)
    for (const [question_id, keys] of [
      [single, 'B'],
      [multiple, 'AC'],
      [trueOrFalse, 't'],
    ] as const) {
      await ask(page, '/question/answer', { practice_id, question_id, answer: [...keys] })
    }

    async function goThrough() {
      await swipe(page)
      await atQuestion(page, 3)
      await expect(option(page, 'T')).toBeChecked()
      await swipe(page, 'back')
      await expect(option(page, 'A')).toBeChecked()
      await swipe(page, 'back')
      await expect(option(page, 'B')).toBeChecked()
      await swipe(page)
      await atQuestion(page, 2)
    }
    await goThrough()
    await page.reload()
    await atQuestion(page, 2)
    await goThrough()
    expect(await savedAnswers(page, practice_id, [single, multiple, trueOrFalse])).toEqual(['B', 'A,C', 't'])
  })
}

test('an answer that the phone has not sent does not replace the one that the user has given on a tablet since', async ({
  page,
}) => {
  await openSession(page, warmUp)
  await jumpTo(page, 2)
  await choose(page, 'AC')
  const practice_id = await unfinished(page)
  const recover = await fail(page, '/question/answer')
  await jumpTo(page, 1)
  await choose(page, 'A')
  await closeNotice(page, '网络连接失败')
  for (const [question_id, keys] of [
    [single, 'B'],
    [multiple, 'BD'],
  ] as const) {
    await ask(page, '/question/answer', { practice_id, question_id, answer: [...keys] })
  }

  await page.reload()
  await expect(option(page, 'B')).toBeChecked()
  await recover()
  await jumpTo(page, 2)
  await expect(option(page, 'D')).toBeChecked()
  await jumpTo(page, 3)
  await choose(page, 'T')
  await expect.poll(() => savedAnswers(page, practice_id, [single, multiple, trueOrFalse])).toEqual(['B', 'B,D', 't'])
})

test("a paper's material group keeps the answers from a tablet", async ({ page }) => {
  await openSession(page, 'paperExamPage?id=501002&product_id=501', 'exam')
  await jumpTo(page, 13)
  const practice_id = await unfinished(page, 'exam', 501002)
  const { question_ids } = await ask(page, '/question/getAnswerResult', { practice_id })
  const group = { question_id: question_ids[12], practice_id, mode: '' }
  const { children } = await ask(page, '/question/detail', group)
  const [first, second] = children.map(({ id }: { id: number }) => id)
  await ask(page, '/question/answer', { practice_id, question_id: first, answer: ['D'] })

  await page.getByRole('tab', { name: '2题' }).click()
  await page.getByRole('tab', { name: '1题' }).click()
  await swipe(page)
  await choose(page, 'A')
  await swipe(page, 'back')
  await expect(option(page, 'D')).toBeChecked()
  await expect.poll(() => savedAnswers(page, practice_id, [first, second])).toEqual(['D', 'A'])

  const recover = await fail(page, '/question/answer')
  await choose(page, 'B')
  await page.getByRole('tab', { name: '2题' }).click()
  await closeNotice(page, '网络连接失败')
  await ask(page, '/question/answer', { practice_id, question_id: first, answer: ['C'] })
  await recover()
  await jumpTo(page, 12)
  await jumpTo(page, 13)
  await expect(option(page, 'C')).toBeChecked()
  expect(await savedAnswers(page, practice_id, [first, second])).toEqual(['C', 'A'])
})

test('answers that were given without a network are sent later, and the chapter goes on after them', async ({
  page,
}) => {
  await openSession(page, warmUp)
  await atQuestion(page, 1)
  const practice_id = await unfinished(page)
  const recover = await fail(page, '/question/answer')
  await choose(page, 'B')
  await closeNotice(page, '网络连接失败')
  await recover()
  await expect.poll(() => savedAnswers(page, practice_id, [single])).toEqual(['B'])

  const recoverAgain = await fail(page, '/question/answer')
  await jumpTo(page, 3)
  await choose(page, 'T')
  await closeNotice(page, '网络连接失败')
  await recoverAgain()
  await resume(page, warmUp, practice_id)
  await atQuestion(page, 4)
  expect(await savedAnswers(page, practice_id, [trueOrFalse])).toEqual(['t'])
})

test('a late answer of a closed page does not replace the one that the user has given since', async ({ page }) => {
  await signIn(page)
  await visit(page, 'examPackage/moniexamListPage/moniexamDetailPage?id=501002')
  await button(page, '开始模考').click()
  await atQuestion(page, 1)
  const answers = await hold(page, '/question/answer')
  await choose(page, 'A')
  await swipe(page)
  await answers.asked()
  await leavePage(page)
  await button(page, '开始模考').click()
  await answer(page, '继续答题')
  await atQuestion(page, 1)
  await expect(option(page, 'A')).toBeChecked()
  await choose(page, 'B')
  await swipe(page)
  await atQuestion(page, 2)
  expect(answers.calls).toHaveLength(1)
  await answers.release()
  await expect.poll(() => answers.calls.map((call) => String(call.answer))).toEqual(['A', 'B'])
})

for (const [kind, address, path] of [
  ['a practice', `${sessions}/${warmUp}`, '/user/userSetting'],
  ['a practice of a product', `${sessions}/clockPracticePage?id=1101`, '/user/userSetting'],
  ['an assessment', 'otherPackage/assessCenterPage/evaluationPracticePage?product_id=1205', '/question/*'],
] as const) {
  test(`if the network is bad when the phone loads the app again, ${kind} stays open and can be retried`, async ({
    page,
  }) => {
    await signIn(page)
    await ask(page, '/user/userSetting', { set_type: 'set', setting: { practicetype: 1, practicemode: 0 } })
    await visit(page, address)
    await atQuestion(page, 1)
    const first = page.getByRole('article').locator('[aria-checked]').first()
    await first.click()
    const recover = await fail(page, path)
    await page.reload()
    await expect(button(page, '重试')).toBeVisible()
    await recover()
    if (await dialog(page).isVisible()) await answer(page)
    await button(page, '重试').click()
    await expect(first).toBeChecked()
  })
}

test('if the user has handed in the practice on a tablet, the phone shows the report and sends nothing', async ({
  page,
}) => {
  await openSession(page, warmUp)
  await atQuestion(page, 1)
  const practice_id = await unfinished(page)
  await fail(page, '/question/answer')
  await choose(page, 'A')
  await closeNotice(page, '网络连接失败')
  await ask(page, '/question/submit', { practice_id })
  const answers = await hold(page, '/question/answer')
  await page.reload()
  expect(await reportedPractice(page)).toBe(practice_id)
  expect(answers.calls).toEqual([])
})

test('a practice opens although the server does not say how it stands, and shows the report if that comes later', async ({
  page,
}) => {
  await openSession(page, warmUp)
  await atQuestion(page, 1)
  const practice_id = await unfinished(page)
  const results = await hold(page, '/question/getAnswerResult')
  await resume(page, warmUp, practice_id)
  await atQuestion(page, 1)
  await ask(page, '/question/submit', { practice_id })
  await results.release()
  expect(await reportedPractice(page)).toBe(practice_id)
})

test('a practice can be handed in although the server has deleted a question with an unsent answer', async ({
  page,
}) => {
  await openSession(page, warmUp, 'exam')
  for (const [place, letters] of ['B', 'AC', 'T', 'D'].entries()) {
    await jumpTo(page, place + 1)
    await choose(page, letters)
  }
  const practice_id = await unfinished(page)
  const deleted = { status: 400, msg: '题目不存在' }
  await page.route('**/api/question/{answer,detail}', (route) =>
    route.request().postDataJSON().question_id === fourth ? route.fulfill({ json: deleted }) : route.fallback(),
  )
  await openSheet(page)
  await button(page, '我要交卷').click()
  expect(await reportedPractice(page)).toBe(practice_id)
  expect(await savedAnswers(page, practice_id, [single, multiple, trueOrFalse, fourth])).toEqual(['B', 'A,C', 't', ''])
})

test('after "继续答题", the answer sheet shows no verdict on written answers and material groups', async ({ page }) => {
  await openSession(page, everyType)
  await atQuestion(page, 1)
  const practice_id = await unfinished(page, 'chapter', 50101)
  const { question_ids } = await ask(page, '/question/getAnswerResult', { practice_id })
  const give = (question_id: number, ...answer: string[]) =>
    ask(page, '/question/answer', { practice_id, question_id, answer })
  const { children } = await ask(page, '/question/detail', { question_id: question_ids[8], practice_id, mode: '' })
  for (const { id } of children) await give(id, 'A')
  await give(question_ids[3], '寻找')
  await give(question_ids[0], 'A')

  await resume(page, everyType, practice_id)
  await atQuestion(page, 2)
  await openSheet(page)
  await expect(button(page, '1')).toHaveClass(/bg-wrong/)
  for (const number of ['4', '9']) await expect(button(page, number)).toHaveClass(/bg-answered/)
})

test("the phone keeps a practice although the user's record failed to load after the sign-in", async ({ page }) => {
  const recover = await fail(page, '/user/personalTalentData')
  await openSession(page, warmUp, 'exam')
  await atQuestion(page, 1)
  await recover()
  await choose(page, 'B')
  await expect(page).toHaveURL(/running=/)
  await page.reload()
  await expect(option(page, 'B')).toBeChecked()
})
