/*
 * Covers the lists of things a user owns: courses, question banks, practices and gifts. The tests
 * look at what a list does around a change of page, such as keeping its search, waiting for the
 * server or closing a filter with the back key. Waits for requests are started before the step
 * that causes them and awaited afterwards, so that a quick answer isn't missed.
 */
import { answer, button, dialog, doubleTap, leavePage, signIn, visit } from './candidate'
import { expect, test, type Page } from './fixtures'
import { answered, respond } from './network'

const product = (page: Page, name: string) => page.getByRole('heading', { name })

test('a user finds an owned course with a keyword, and again after they have changed something on its page', async ({
  page,
}) => {
  await signIn(page)
  await visit(page, 'userPackage/MyStudyPage/MyStudyPage')
  await expect(product(page, '《导游业务》精讲课')).toBeVisible()
  await page.getByPlaceholder('搜索我的课程').fill('民俗')
  await page.keyboard.press('Enter')
  await expect(product(page, '《导游业务》精讲课')).toBeHidden()
  // The user types another keyword, but doesn't search for it.
  await page.getByPlaceholder('搜索我的课程').fill('面试')
  await product(page, '中国民族民俗一本通').click()
  await expect(page).toHaveURL(/ShopDetailPage\?id=311/)

  const changed = answered(page, '/user/editCollect')
  await button(page, '收藏').click()
  // The server must have finished the change before the user leaves, so that the list has a reason
  // to load again.
  await changed
  const reloaded = page.waitForRequest('**/user/myProduct')
  await leavePage(page)
  // The reload must use the keyword that was searched for, not the one left in the input.
  expect((await reloaded).postDataJSON()).toMatchObject({ keyword: '民俗' })
  await expect(product(page, '中国民族民俗一本通')).toBeVisible()
})

test('the study tab opens only after the server has made the bank the current one', async ({ page }) => {
  const path = '/question/joinQuestionLastID'
  await signIn(page)
  await visit(page, 'userPackage/MyQuestionListPage/MyQuestionListPage')
  const recover = await respond(page, path, { status: 400, msg: '题库已过期' })
  await product(page, '云南导游基础知识题库').click()
  await expect(dialog(page)).toContainText('题库已过期')
  await answer(page)
  // The refusal must keep the user on the list; the tab would otherwise open with the wrong bank.
  await expect(page).toHaveURL(/MyQuestionListPage/)

  await recover()
  const joined = page.waitForResponse(`**${path}`)
  await product(page, '云南导游基础知识题库').click()
  // Checks the body of the request that was answered, so the tapped bank is the one that was
  // joined.
  expect((await joined).request().postDataJSON()).toMatchObject({ id: 502 })
  await expect(page).toHaveURL(/StudyCenterPage/)
})

test("a user closes a filter with the back key, and finds the practice that isn't handed in yet", async ({ page }) => {
  await signIn(page)
  await visit(page, 'userPackage/MyPracticeHistoryPage/MyPracticeHistoryPage?id=501')
  const practices = page.getByRole('button', { name: '题量' })
  await expect(practices).toHaveCount(10)
  await button(page, '全部进度').click()
  // The back key must close only the filter. The next click needs the list to be still open.
  await page.goBack()
  await expect(button(page, '待提交')).toBeHidden()
  await button(page, '全部进度').click()
  // The second tap must neither undo the choice nor hit something behind the closing filter.
  await doubleTap(button(page, '待提交'))
  await expect(practices).toHaveCount(1)

  // The filter's button now carries the name of the chosen option, so it has to be found by that.
  // The old name is an option in the sheet.
  await button(page, '待提交').first().click()
  await button(page, '全部进度').click()
  await expect(practices).toHaveCount(10)
})

test('claiming a gift opens the page for its address', async ({ page }) => {
  await signIn(page)
  await visit(page, 'userPackage/MyGiftPage/MyGiftPage')
  await button(page, '立即领取').first().click()
  await expect(page).toHaveURL(/CreateGiftOrderPage\?.*product_type=1&id=8004/)
})
