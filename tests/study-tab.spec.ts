import { answer, ask, button, dialog, newcomer, signIn, tabButton, visit } from './candidate'
import { expect, test, type Locator, type Page } from './fixtures'
import { fail, hold, respond } from './network'
import { atQuestion, choose, modes, reportedPractice, swipe } from './practice'

const studyTab = 'mainPackage/StudyCenterPage/StudyCenterPage'

const all = { id: 501, name: '导游资格考试全科题库', chapter: '考前热身' }
const yunnan = { id: 502, name: '云南导游基础知识题库', chapter: '云南地理与自然景观' }
const interview = { id: 503, name: '面试知识问答题库', chapter: '导游服务规范问答' }
type Bank = typeof all

const tab = (page: Page, name: string) => page.getByRole('tab', { name })
const chapter = (page: Page, name: string) =>
  page.getByRole('listitem').filter({ has: page.getByRole('heading', { name, exact: true }) })

const atRest = (page: Page) => expect(page.locator('[class*="-enter-active"], [class*="-leave-active"]')).toHaveCount(0)

async function atBank(page: Page, bank: Bank) {
  await expect(page.getByRole('tab', { selected: true })).toHaveText(bank.name)
  await atRest(page)
  await expect(chapter(page, bank.chapter)).toBeVisible()
}

async function back(page: Page) {
  // `last()`, because the page below is also visible while the top one slides in.
  await button(page, '返回').last().click()
  await expect(page.locator('.page')).toHaveCount(1)
}

async function dragLeft(page: Page, over: Locator) {
  await over.hover({ position: { x: 280, y: 20 } })
  await page.mouse.down()
  await page.mouse.move(20, (await over.boundingBox())!.y + 20, { steps: 5 })
  await page.mouse.up()
}

test('a user resets a chapter on the tab, practises it, and sees the new progress after the report', async ({
  page,
}) => {
  await signIn(page)
  await ask(page, '/user/userSetting', { set_type: 'set', setting: { practicetype: 1, practicemode: modes.exam } })
  await visit(page, `${studyTab}?id=${all.id}`)
  const warmUp = chapter(page, all.chapter)
  await warmUp.getByRole('button', { name: '重置练题' }).click()
  await answer(page, '确认')
  await expect(warmUp).toContainText('练题量：0/4')

  await button(page, `练习${all.chapter}`).click()
  for (const [i, letters] of ['B', 'AC', 'T', 'A'].entries()) {
    await atQuestion(page, i + 1)
    await choose(page, letters)
    await swipe(page)
  }
  await button(page, '我要交卷').click()
  await reportedPractice(page)
  await expect(page.getByRole('heading', { name: '练习报告' })).toBeVisible()

  await back(page)
  await expect(warmUp).toContainText('练题量：4/4')
  await expect(warmUp).toContainText('正确率：75%')
  await expect(warmUp).toBeInViewport()
})

test('the study tab and a list page share the list of banks and the current bank', async ({ page }) => {
  await signIn(page)
  await visit(page, `${studyTab}?id=${interview.id}`)
  await button(page, '管理题库').click()
  await page.getByRole('checkbox', { name: yunnan.name }).click()
  await button(page, '关闭').click()
  await atBank(page, all)

  await page.getByText('查看更多章节').click()
  await expect(page).toHaveURL(/chapterListPage\?id=501&power=1/)
  await atBank(page, all)
  await expect(tab(page, yunnan.name)).toHaveCount(0)
  // The tab must not load the current bank before the server has stored the new one.
  const recording = await hold(page, '/question/joinQuestionLastID')
  await tab(page, interview.name).click()
  await expect(page).toHaveURL(/chapterListPage\?id=503/)
  await back(page)
  await recording.release()
  await atBank(page, interview)
  await expect(tab(page, yunnan.name)).toHaveCount(0)

  await visit(page, studyTab)
  await atBank(page, interview)

  // The stored list of banks still hides this bank.
  await visit(page, 'userPackage/MyQuestionListPage/MyQuestionListPage')
  await page.getByRole('heading', { name: yunnan.name }).click()
  await atBank(page, yunnan)
})

test("a user sorts the banks with a long press, can't hide the last one, and can leave without a network", async ({
  page,
}) => {
  await signIn(page)
  await visit(page, studyTab)
  await button(page, '管理题库').click()
  const rows = page.getByLabel('题库管理').getByRole('listitem')
  await rows.nth(1).hover()
  // The sorting library loads after the panel. It is ready when it has added its property to the list.
  await expect.poll(() => rows.first().evaluate((row) => Object.keys(row.parentNode!).join())).toContain('Sortable')
  await page.mouse.down()
  await expect(rows.nth(1)).toHaveClass(/shadow-lg/)
  const top = (await rows.first().boundingBox())!
  await page.mouse.move(top.x + top.width / 2, top.y + 5, { steps: 5 })
  await expect(rows.first()).toHaveText(yunnan.name)
  await page.mouse.up()
  const saved = async () => (await ask(page, '/question/questionNames')).list.map(({ id }: Bank) => id)
  await expect.poll(saved).toEqual([502, 501, 503, 504])

  const recover = await fail(page, '/question/joinQuestionLastID')
  await page.goBack()
  await expect(rows).toHaveCount(0)
  await atBank(page, yunnan)
  await recover()

  await button(page, '管理题库').click()
  for (const row of [0, 1, 3, 2]) await rows.nth(row).getByRole('checkbox').click()
  await expect(dialog(page)).toContainText('至少保留一个题库')
  await answer(page)
  await expect(rows).toHaveCount(0)
  await atBank(page, interview)
})

test('a slow answer neither changes the chosen bank nor shows the content of another one', async ({ page }) => {
  await signIn(page)
  await visit(page, `${studyTab}?id=${all.id}`)
  await button(page, '章节练习').click()
  await expect(page).toHaveURL(/chapterListPage/)
  await atBank(page, all)
  await tab(page, interview.name).click()
  await atBank(page, interview)
  const search = await hold(page, '/user/getLastQuestionId')
  await back(page)
  await search.asked()

  const recover = await fail(page, '/question/index')
  await tab(page, yunnan.name).click()
  await search.release()
  await answer(page)
  await expect(chapter(page, all.chapter)).toHaveCount(0)
  await expect.poll(() => ask(page, '/user/getLastQuestionId')).toBe(yunnan.id)

  await recover()
  await button(page, '重试').click()
  await atBank(page, yunnan)
})

test("the tab bar opens the user's own bank, and an advertisement the bank that it names", async ({ page }) => {
  const articles = 'mainPackage/InformationCenterPage/InformationCenterPage'
  await signIn(page)
  await ask(page, '/question/joinQuestionLastID', { id: yunnan.id })
  await visit(page, articles)
  await tabButton(page, '题库').click()
  await atBank(page, yunnan)

  const pageInfo = { path_url: `/pages/${studyTab}` }
  await respond(page, '/index/popup', { data: [{ id: 1, img: '', pageInfo, page_param: interview.id }] })
  await visit(page, articles)
  await page.locator('.van-popup').getByRole('button', { name: '查看详情' }).click()
  await atBank(page, interview)
})

test('a visitor swipes through banners and banks, and the app records nothing on the server', async ({ page }) => {
  const paths: string[] = []
  page.on('request', (request) => paths.push(new URL(request.url()).pathname))
  await visit(page, studyTab)
  await atBank(page, all)

  const banners = button(page, '查看详情')
  await dragLeft(page, page.locator('.van-swipe'))
  await expect(banners.nth(1)).toBeInViewport({ ratio: 0.99 })
  await atBank(page, all)
  await banners.nth(1).click()
  await atBank(page, yunnan)
  await dragLeft(page, page.getByRole('heading', { name: '每日统计' }).locator('..'))
  await atBank(page, interview)
  await page.reload()
  await atBank(page, interview)

  await button(page, '章节练习').click()
  await expect(page).toHaveURL(/H5LoginPage/)
  expect(paths.filter((path) => path.includes('/join'))).toEqual([])
})

test("a banner opens the tenant's own page, even if a tab has opened another one before", async ({ page }) => {
  await visit(page, studyTab)
  await tabButton(page, '发现').click()
  await expect(page.getByRole('heading', { name: '发现' })).toBeVisible()
  await tabButton(page, '题库').click()
  await button(page, '查看详情').last().dispatchEvent('click')
  const heading = page.getByRole('heading', { name: '面试专区' })
  await expect(heading).toBeVisible()
  await page.reload()
  await expect(heading).toBeVisible()
  await tabButton(page, '发现').click()
  await expect(page.getByRole('heading', { name: '发现' })).toBeVisible()
})

test('a scanned code opens a hidden bank, and a newcomer must buy the bank for its anti-forgetting training', async ({
  page,
}) => {
  await signIn(page, newcomer)
  const { list } = await ask(page, '/question/questionNames')
  const content = list.map((bank: Bank) => ({ ...bank, is_select: Number(bank.id !== interview.id) }))
  await ask(page, '/question/joinQuestionLog', { id: all.id, content })
  // The state after a list page has changed the bank.
  await page.addInitScript(() => (localStorage.question_back_type = 1))
  await visit(page, `${studyTab}?id=${all.id}&scene=${encodeURIComponent(`id=${interview.id}`)}`)
  await atBank(page, interview)
  await button(page, '抗遗忘').click()
  await expect(dialog(page)).toContainText('需开通题库才能练习哦！')
  await answer(page, '开通题库')
  await expect(page).toHaveURL(/QuestionDetailPage\?id=503/)
})

test('a user without banks chooses a category', async ({ page }) => {
  const children = [{ id: 21, name: '英语导游' }]
  await respond(page, '/question/questionNames', { data: { list: [] } })
  await respond(page, '/product/category', {
    data: [
      { id: 1, name: '笔试' },
      { id: 2, name: '外语', children },
    ],
  })
  await visit(page, studyTab)
  await tab(page, '外语').click()
  await button(page, '英语导游').click()
  await expect(page).toHaveURL(new RegExp(`QuestionListPage\\?id=21&title=${encodeURIComponent('英语导游')}`))
})
