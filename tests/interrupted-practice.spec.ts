/*
 * Interrupts practices and exams by a reload, an ended sign-in, a lost network or time running
 * out, and checks that questions, answers and remaining time survive. The tests answer through the
 * page and then look at the restored page or ask the server for the saved answers. The id for
 * those questions comes from `running` in the address, so it is read while the practice is open.
 * Tests that need a fixed clock install it before the page is visited.
 */
import { answer, ask, button, closeNotice, dialog, endSignIns, sendSignIn, signIn, visit } from './candidate'
import { expect, test, type Page } from './fixtures'
import { fail, hold } from './network'
import { atQuestion, choose, jumpTo, openSession, option, savedAnswers, swipe } from './practice'

const sessions = 'examPackage/examCenterPage'

// The third entry exists only for timed sessions. For the others isTimed is undefined, and the
// test expects no timer at all.
for (const [kind, address, isTimed] of [
  ['a chapter in random order', `${sessions}/chapterPracticePage?id=50102&product_id=501`],
  [
    'the repeat of wrong questions',
    `${sessions}/dayPracticePage?comeform=wrong2&practice_type=wrong&practice_id=50103`,
  ],
  ['a training', `${sessions}/forgetPracticePage?practice_type=weak&new_q_ids=501030004,501040003,502010003`],
  ['a clock-in task', `${sessions}/clockPracticePage?id=1101`],
  ['an exam product', `${sessions}/directExamPage?product_id=1002&target_id=1002&exam_type=1`],
  ['a past paper', `${sessions}/paperExamPage?id=501003&product_id=501`, true],
  ['an assessment', 'otherPackage/assessCenterPage/evaluationPracticePage?product_id=1205', true],
] as const) {
  test(`when the phone loads the app again, ${kind} goes on where it was`, async ({ page }) => {
    // A locator is looked up anew at each use, so this one means the first option of whichever
    // question is open.
    const firstOption = page.getByRole('article').locator('[aria-checked]').first()
    await page.clock.install()
    await signIn(page)
    // Sets the options before the practice opens, so the run doesn't depend on what the user had
    // chosen earlier.
    await ask(page, '/user/userSetting', { set_type: 'set', setting: { practicetype: 0, practicemode: 0 } })
    await visit(page, address)
    await atQuestion(page, 1)
    await firstOption.click()
    await swipe(page)
    await atQuestion(page, 2)
    await firstOption.click()
    // The number alone proves little when the order is random. The text shows that question 2 is
    // still the same question after the reload.
    const question = await page.getByRole('article').innerText()
    await page.clock.fastForward('00:30')

    await page.reload()
    await atQuestion(page, 2)
    expect(await page.getByRole('article').innerText()).toBe(question)
    await expect(firstOption).toBeChecked()
    // Half a minute of at most one has passed, so 00:30 or less may be left; a countdown that
    // began again would show more. An empty list means that no timer may exist.
    await expect(page.getByRole('timer')).toHaveText(isTimed ? [/00:([0-2]\d|30)/] : [])
    await swipe(page, 'back')
    await atQuestion(page, 1)
    await expect(firstOption).toBeChecked()
  })
}

test('a practice goes on after the phone has loaded the app again on the page above it', async ({ page }) => {
  const report = () => button(page, '提交')
  await openSession(page, 'chapterPracticePage?id=50101&product_id=501')
  await choose(page, 'B')
  await page.getByRole('button', { name: '纠错' }).click()
  await report().waitFor()
  let openPractice = () => {}
  const isSlow = new Promise<void>((resolve) => (openPractice = resolve))
  // Holds back the code of the practice page until openPractice is called, so the form above it is
  // usable while the practice is still loading.
  await page.route(/chapterPracticePage-/, (route) => isSlow.then(() => route.continue()))
  await page.reload()

  const sent = await hold(page, '/question/correction')
  await page.getByRole('checkbox', { name: '其他' }).click()
  await page.getByPlaceholder('请输入问题描述').fill('题干少了一个字')
  await report().click()
  await sent.release()
  await closeNotice(page, '提交成功')
  // The form stays on the screen while the practice loads. A second tap must not send it again.
  await report().click({ force: true })
  openPractice()
  await atQuestion(page, 1)
  await expect(option(page, 'B')).toBeChecked()
  // The second click was forced, so it was made even if the button was covered or disabled. One
  // recorded call shows that it sent nothing.
  expect(sent.calls).toHaveLength(1)
})

test('a user who comes back to a chapter can go on with the answers that they had not confirmed', async ({ page }) => {
  const chapter = 'chapterPracticePage?id=50101&product_id=501'
  await openSession(page, chapter)
  await atQuestion(page, 1)
  await choose(page, 'B')
  await jumpTo(page, 2)
  await choose(page, 'AC')
  await jumpTo(page, 6)
  await button(page, '点击添加你的答案').click()
  await page.getByPlaceholder('请输入您的答案').fill('各位朋友')
  // The server knows the practice by its own id, which the address for coming back has to carry.
  const { practice_id } = await ask(page, '/question/lastPractice', { target_id: 50101, practice_type: 'chapter' })

  await visit(page, `examPackage/examCenterPage/${chapter}&practice_from=1&practice_id=${practice_id}`)
  // The user left at question 6, but the practice opens at 2, the first one after the confirmed
  // answer to question 1.
  await atQuestion(page, 2)
  // A and C should be restored as chosen. A tap on C then takes it away and leaves A, whereas a
  // lost answer would end with C checked and A not.
  await choose(page, 'C')
  await expect(option(page, 'A')).toBeChecked()
  await expect(option(page, 'C')).not.toBeChecked()
  await jumpTo(page, 1)
  await expect(option(page, 'B')).toBeDisabled()
  await jumpTo(page, 6)
  await expect(page.getByPlaceholder('请输入您的答案')).toHaveValue('各位朋友')
  await expect(button(page, '提交本题并查看解析')).toBeVisible()
})

test('if the sign-in ends during a mock exam, the user signs in again and goes on', async ({ page }) => {
  await openSession(page, 'paperExamPage?id=501010&product_id=501', 'exam')
  await atQuestion(page, 1)
  await choose(page, 'B')
  // B is chosen but the sign-in ends before the swipe, so the answer must outlive the new sign-in.
  await endSignIns(page)
  await swipe(page)
  await sendSignIn(page)

  await atQuestion(page, 2)
  await choose(page, 'C')
  await swipe(page)
  const practice = Number(page.url().match(/running=(\d+)/)![1])
  const { question_ids } = await ask(page, '/question/getAnswerResult', { practice_id: practice })
  // Saving may still be going on after the last swipe, hence the poll. B dates from before the
  // interruption and C from after it.
  await expect.poll(() => savedAnswers(page, practice, question_ids.slice(0, 2))).toEqual(['B', 'C'])
})

/**
 * Works only while the network is off, since it waits for the notice of the failure. The paper
 * stays open afterwards.
 */
async function failToHandIn(page: Page) {
  await button(page, '返回').click()
  await answer(page, '我要交卷')
  await closeNotice(page, '网络连接失败')
}

/** Answers a question without a network, tries to hand in the paper, and leaves it. Then the network is back. */
async function leaveAfterFailedHandIn(page: Page) {
  const recover = await fail(page, '/**')
  await choose(page, 'B')
  await failToHandIn(page)
  await button(page, '返回').click()
  await answer(page, '暂不交卷')
  // The page must be left before the network returns, otherwise the paper could still be handed in
  // from the open page.
  await expect(page).not.toHaveURL(/paperExamPage/)
  await recover()
}

test('a mock exam can be continued if the hand-in has failed and the user has left it', async ({ page }) => {
  await openSession(page, 'paperExamPage?id=501010&product_id=501', 'exam')
  await atQuestion(page, 1)
  await leaveAfterFailedHandIn(page)

  await visit(page, 'examPackage/moniexamListPage/moniexamDetailPage?id=501010')
  await button(page, '开始模考').click()
  await answer(page, '继续答题')
  await atQuestion(page, 1)
  // B was chosen without a network, so it must have been kept on the phone. Changing it to C shows
  // that the paper is still open for answers.
  await expect(option(page, 'B')).toBeChecked()
  await choose(page, 'C')
  await expect(option(page, 'C')).toBeChecked()
})

test('a past paper is handed in later if the hand-in has failed and the user has left it', async ({ page }) => {
  await signIn(page)
  await ask(page, '/user/userSetting', { set_type: 'set', setting: { practicemode: 0 } })
  await visit(page, `${sessions}/paperExamPage?id=501003&product_id=501`)
  await atQuestion(page, 1)
  const practice_id = Number(page.url().match(/running=(\d+)/)![1])
  await leaveAfterFailedHandIn(page)
  // Any other page of the app will do: the hand-in has to be made up for without opening the paper
  // again.
  await visit(page, 'userPackage/SettingPage/SettingPage')
  // A function, so each round of the poll asks the server again. `sub_time` is set once the paper
  // has been handed in.
  const result = () => ask(page, '/question/getAnswerResult', { practice_id })
  await expect.poll(async () => (await result()).sub_time).toBeTruthy()
  expect(await savedAnswers(page, practice_id, (await result()).question_ids.slice(0, 1))).toEqual(['B'])
})

// Only the past paper has a third entry. Its user has already tried to hand in without success
// before the time runs out.
for (const [kind, address, prepare] of [
  ['a mock exam', `${sessions}/paperExamPage?id=501001&product_id=501`],
  [
    'a past paper that the user has failed to hand in',
    `${sessions}/paperExamPage?id=501003&product_id=501`,
    failToHandIn,
  ],
  ['an assessment', 'otherPackage/assessCenterPage/evaluationPracticePage?product_id=1205'],
] as const) {
  test(`if the time runs out without a network, ${kind} is handed in later, although the user doesn't open it again`, async ({
    page,
  }) => {
    await page.clock.install()
    await signIn(page)
    await ask(page, '/user/userSetting', { set_type: 'set', setting: { practicemode: 0 } })
    await visit(page, address)
    await atQuestion(page, 1)
    const practice_id = Number(page.url().match(/running=(\d+)/)![1])
    const recover = await fail(page, '/**')
    await choose(page, 'B')
    await prepare?.(page)
    await page.clock.fastForward('01:01')
    await expect(dialog(page)).toContainText('已为您提交答案')
    await answer(page)
    // The automatic hand-in fails as well, because the network is still off. It has to be repeated
    // after `recover`.
    await closeNotice(page, '网络连接失败')

    await recover()
    await visit(page, 'userPackage/SettingPage/SettingPage')
    const result = () => ask(page, '/question/getAnswerResult', { practice_id })
    await expect.poll(async () => (await result()).sub_time).toBeTruthy()
    // The time of the hand-in alone isn't enough: the answer given without a network must have
    // arrived too.
    expect(await savedAnswers(page, practice_id, (await result()).question_ids.slice(0, 1))).toEqual(['B'])
  })
}
