import { answer, ask, button, dialog, endSignIns, leavePage, newcomer, signIn, visit } from './candidate'
import { expect, test, type Page } from './fixtures'
import { fail, hold } from './network'
import { atQuestion } from './practice'

const weak = 'examPackage/weakImprovementPage/weakImprovementPage'
const forget = 'examPackage/weakImprovementPage/weakForgetPage'
const push = 'examPackage/weakImprovementPage/mindQeustionPage?id=501'
const guess = 'examPackage/guessWrongPage/guessWrongPage?id=501'

const radio = (page: Page, name: string) => page.getByRole('radio', { name })
const start = (page: Page) => page.getByRole('button', { name: /开始练习|抗遗忘训练/ }).click()
const ownSettings = (page: Page) => ask(page, '/user/userSetting', { set_type: 'get' })

for (const [name, path, count, length, saved] of [
  ['weak points', weak, 20, 20, { weakPracticeNum: 20, weakPracticemode: 1, weakchooseIds: '501,502,504' }],
  ['anti-forgetting', forget, 20, 14, { forgetPracticeNum: 20, forgetPracticemode: 1 }],
  ['pushed questions', push, 20, 20, { mindPracticeNum: 20, mindPracticemode: 1 }],
  ['likely mistakes', guess, 10, 10, { gwrongPracticeNum: 10, wrongPracticemode: 1, gwrongchooseIds: '501,502,504' }],
] as const) {
  test(`the training "${name}" starts with the chosen count and mode, although saving them is slow`, async ({
    page,
  }) => {
    await signIn(page)
    await ask(page, '/user/userSetting', { set_type: 'set', setting: { wrongNum: 50, gwrongPracticeNum: 40 } })
    await visit(page, path)
    await expect.poll(() => ownSettings(page)).toHaveProperty('mindPracticemode')

    const saves = await hold(page, '/user/userSetting')
    await radio(page, `${count}题`).click()
    await radio(page, '背题模式').click()
    await start(page)
    await expect(page).toHaveURL(/PracticePage/)
    await saves.release()

    await atQuestion(page, 1)
    await expect(page.getByText(new RegExp(`^\\s*1\\s*/${length}\\s*$`))).toBeVisible()
    await expect(page.getByRole('region', { name: '题目解析' })).toBeAttached()
    expect(await ownSettings(page)).toMatchObject({ wrongNum: 50, ...saved })
  })
}

for (const [name, path, text] of [
  ['anti-forgetting', forget, '当前抗遗忘题量不足'],
  ['likely mistakes', guess, '当前错题量不足'],
] as const) {
  test(`a newcomer has too few questions for the training "${name}" and is sent to the study tab`, async ({ page }) => {
    await signIn(page, newcomer)
    await visit(page, path)
    await start(page)
    await expect(dialog(page)).toContainText(text)
    await answer(page, '去刷题')
    await expect(page).toHaveURL(/StudyCenterPage/)
  })
}

test('the chapter list starts the anti-forgetting training only if there are enough questions', async ({ page }) => {
  await signIn(page)
  await visit(page, forget)
  await radio(page, '20题').click()
  await button(page, '查看更多').click()
  await expect(page.getByText('政策与法律法规')).toBeVisible()
  await start(page)
  await expect(dialog(page)).toContainText('当前抗遗忘题量不足')

  await visit(page, 'examPackage/weakImprovementPage/forgetChapterPage?number=10')
  await start(page)
  await atQuestion(page, 1)
})

test("a list of chapters that fails to load isn't treated as empty, and the chosen chapters are saved only at the start", async ({
  page,
}) => {
  await signIn(page)
  await ask(page, '/question/intelligentSet', { product_id: 501, type: 'set', chapter_ids: '50103' })
  const recoverList = await fail(page, '/question/getOnlyChapter')
  await visit(page, push)
  await start(page)
  await expect(dialog(page)).toContainText('网络连接失败')
  await answer(page)
  await recoverList()
  await button(page, '重试').click()

  await page.getByRole('checkbox', { checked: true }).click()
  await start(page)
  await expect(dialog(page)).toContainText('请选择出题范围')
  await answer(page)

  await page.getByRole('checkbox', { name: '考前热身' }).click()
  const recoverSave = await fail(page, '/question/intelligentSet')
  await start(page)
  await answer(page)
  await expect(page).toHaveURL(/mindQeustionPage/)
  await recoverSave()
  await start(page)
  await atQuestion(page, 1)
  expect(await ask(page, '/question/intelligentSet', { product_id: 501, type: 'get' })).toBe('50102')
})

test('a user who has gone back from the sign-in page gets there again by the start button', async ({ page }) => {
  await signIn(page)
  await visit(page, push)
  await expect(page.getByRole('checkbox').first()).toBeVisible()
  await endSignIns(page)
  await start(page)
  await expect(page).toHaveURL(/H5LoginPage/)
  await leavePage(page)
  await start(page)
  await expect(page).toHaveURL(/H5LoginPage/)
})

test("a locked analysis doesn't link to a product if the training has no bank", async ({ page }) => {
  await signIn(page, newcomer)
  await ask(page, '/question/preventForget', { question_id: 501010001 })
  await visit(page, forget)
  await radio(page, '背题模式').click()
  await start(page)
  await expect(button(page, '购买后即可查看该题库下全部文本解析')).toBeDisabled()
})
