/*
 * Works through the catalogue on a product page: loading more lessons and chapters, trying a
 * lesson, ordering from a locked one, practising a question set and downloading a document. The
 * small locators at the top build on each other, from the catalogue to a chapter and its rows, so
 * that a tap always names the place it belongs to. Tests that leave the page read the next page's
 * query with `queryOf`, where all values are strings.
 */
import { answer, ask, button, dialog, iPhone, leavePage, newcomer, signIn, signInPage, visit } from './candidate'
import { expect, test, type Locator, type Page } from './fixtures'
import { fail, respond } from './network'

const open = (page: Page, id: number) => visit(page, `shopPackage/ShopDetailPage/ShopDetailPage?id=${id}`)

/**
 * A course and a question set name this region differently, and the pattern accepts both.
 */
const catalog = (page: Page) => page.getByRole('region', { name: /^(课程|题集)目录$/ })
const chapter = (page: Page, name: string) => catalog(page).getByRole('group', { name })
/**
 * The same tap opens a closed chapter and closes an open one, so callers need to know which state
 * it is in.
 */
const toggle = (page: Page, name: string) => chapter(page, name).getByRole('button', { name }).click()
const rows = (list: Locator) => list.getByRole('listitem')
/**
 * The list passed in decides which button is meant, since a chapter can have one of its own inside
 * the catalogue.
 */
const more = (list: Locator) => list.getByRole('button', { name: '点击加载更多' })
const press = (page: Page, row: string, name: string) =>
  rows(catalog(page)).filter({ hasText: row }).getByRole('button', { name }).click()

const lock = '购买后解锁'

/** Waits for a page and returns the query in its address. */
async function queryOf(page: Page, name: string) {
  // Waits for the new address, because reading it right after a tap could still give the old one.
  await expect(page).toHaveURL(new RegExp(`/${name}\\?`))
  return Object.fromEntries(new URLSearchParams(page.url().split('?').pop()))
}

test('a tap loads more lessons or chapters, also after a failure', async ({ page }) => {
  await open(page, 309)
  // The lessons of this course are listed without opening a chapter, while those of 303 below show
  // only after `toggle`.
  await expect(rows(catalog(page))).toHaveCount(10)
  await more(catalog(page)).click()
  await expect(rows(catalog(page))).toHaveCount(12)
  await expect(more(catalog(page))).toBeHidden()

  await open(page, 303)
  const history = chapter(page, '中国历史文化')
  await toggle(page, '中国历史文化')
  await expect(rows(history)).toHaveCount(10)
  // Loading the chapter to its end also removes its button, so that `more(catalog(page))` below
  // can only mean the one for chapters.
  await more(history).click()
  await expect(rows(history)).toHaveCount(12)

  const recover = await fail(page, '/product/courseCata')
  await more(catalog(page)).click()
  await expect(more(catalog(page))).toContainText('加载失败')
  await recover()
  await more(catalog(page)).click()
  await expect(catalog(page).getByRole('group')).toHaveCount(11)
  // Loading more chapters must neither close the open one nor drop the lessons it has loaded.
  await expect(rows(history)).toHaveCount(12)

  await toggle(page, '考前串讲')
  await expect(chapter(page, '考前串讲')).toContainText('暂无课程资源~')
  // Opening one chapter closes the other, so its rows are gone.
  await expect(rows(history)).toHaveCount(0)
  await expect(dialog(page)).toBeHidden()
})

test('a newcomer opens a trial lesson, and orders the chosen duration from a locked lesson', async ({ page }) => {
  await signIn(page, newcomer)
  await open(page, 303)
  await toggle(page, '旅游业的发展')
  await press(page, '从古代旅行到现代旅游', '试学')
  expect(await queryOf(page, 'MediaStudyPage')).toMatchObject({
    id: '303004',
    goodsId: '303',
    type: 'video',
    currentIndex: '0',
    topindex: '0',
  })
  await leavePage(page)

  // The chapter isn't opened again here: it must still be open after the return from the lesson.
  await press(page, '今天的旅游市场', lock)
  const sheet = page.getByRole('dialog').filter({ hasText: '选择购买时长' })
  await expect(sheet).toContainText('实付¥199.00')
  await sheet.getByRole('radio', { name: '两年' }).click()
  // The amount follows the chosen duration, and the order below must carry the id of that
  // duration, 3033.
  await expect(sheet).toContainText('实付¥339.00')
  await sheet.getByRole('button', { name: '立即购买' }).click()
  expect(await queryOf(page, 'CreateOrderPage')).toMatchObject({
    specsId: '3033',
    count: '1',
    gid: '303',
    product_type: '3',
    type: 'normal',
  })
})

test.describe('on an iPhone without payment', () => {
  test.use({ userAgent: iPhone })

  test('the sheet of a locked lesson sells nothing', async ({ page }) => {
    // The empty answer has to be in place before the page opens. Together with the iPhone's user
    // agent it makes up the case without payment.
    await respond(page, '/index/display', { data: [] })
    await signIn(page, newcomer)
    await open(page, 801)
    await press(page, '包价旅游合同', lock)
    await page.getByRole('dialog').getByRole('button', { name: '立即购买' }).click()
    await expect(dialog(page)).toContainText('IOS支付暂不可用')
    await expect(page).toHaveURL(/ShopDetailPage\?/)
  })
})

test('a user signs in to practise the trial chapter of a question set, and resumes it later', async ({ page }) => {
  await open(page, 801)
  await expect(catalog(page)).toContainText('共5节')
  await button(page, '试用').click()
  await expect(page).toHaveURL(new RegExp(signInPage))

  await signIn(page, newcomer)
  // Comes after signing in, because the setting is saved for the user, and before the practice
  // that depends on it.
  await ask(page, '/user/userSetting', { set_type: 'set', setting: { practicetype: 1, practicemode: 2 } })
  await open(page, 801)
  await button(page, '试用').click()
  const chapter = { id: '80101', product_id: '801', topname: '旅游法与旅游者', qtype: '1' }
  expect(await queryOf(page, 'chapterPracticePage')).toMatchObject(chapter)
  await page.getByRole('radio').first().click()
  // A function, so that each poll asks the server again.
  const last = () => ask(page, '/question/lastPractice', { target_id: 80101, mode: 'sort', practice_type: 'course' })
  // The answer is saved in the background. Leaving before the server has it could mean that there
  // is nothing to resume.
  await expect.poll(async () => (await last()).last_question_id).toBeGreaterThan(0)

  await open(page, 801)
  await button(page, '试用').click()
  await answer(page, '继续答题')
  // Converted to a string because the value from the address is one.
  const practice_id = String((await last()).practice_id)
  expect(await queryOf(page, 'chapterPracticePage')).toMatchObject({ ...chapter, practice_id, practice_from: '1' })
})

test('the owner of a course downloads a document, or opens it if another host has it', async ({ page, context }) => {
  await signIn(page)
  await open(page, 303)
  // Starts waiting before the tap, since the download may begin at once.
  const saved = page.waitForEvent('download')
  await press(page, '全国导基讲义', '下载')
  expect((await saved).url()).toContain('/document/handout-303003.pdf')

  const url = 'https://files.example/handout.pdf'
  // Set on the context, because a route on `page` wouldn't cover the new tab.
  await context.route(url, (route) => route.fulfill({ body: '' }))
  await respond(page, '/study/source', { data: { url } })
  // Browsers block a new tab if too much time has passed since the tap. This imitates it once.
  await page.evaluate(() => {
    const openTab = window.open
    // Returns null, as a blocked tab does, and puts the real function back in the same call. The
    // first attempt therefore fails and the next one opens a tab.
    window.open = () => ((window.open = openTab), null)
  })
  await press(page, '全国导基讲义', '下载')
  // Listens before the answer is tapped. That tap is a new one, so the browser lets the tab open.
  const tab = page.waitForEvent('popup')
  await answer(page, '打开')
  await expect(await tab).toHaveURL(url)
})
