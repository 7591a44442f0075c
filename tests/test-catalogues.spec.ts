import { ask, button, dialog, leavePage, scrollToEnd, visit } from './candidate'
import { expect, test, type Page } from './fixtures'
import { fail, hold } from './network'

const names = (page: Page) => page.locator('article h2')
const tab = (page: Page, name: string) => page.getByRole('tab', { name })
const box = (page: Page) => page.getByRole('searchbox')

/** Expects the list to show exactly the server's rows for these fields. */
async function expectList(page: Page, fields: object, limit = 10) {
  const rows: { name: string }[] = await ask(page, '/product/list', { page: 1, limit, ...fields })
  expect(rows.length).toBeGreaterThan(0)
  await expect(names(page)).toHaveText(rows.map(({ name }) => new RegExp(`${name}$`)))
}

test('a user loads more exams, opens one, finds the list unchanged on return, and searches a category', async ({
  page,
}) => {
  const exams = { product_type: 10 }
  await visit(page, 'mainPackage/examCenterPage/examCenterPage')
  await expectList(page, exams)

  let recover = await fail(page, '/product/list')
  await scrollToEnd(page)
  await expect(page.getByText('加载失败')).toBeVisible()
  await recover()
  await scrollToEnd(page)
  await expectList(page, exams, 20)

  const list = await hold(page, '/product/list')
  // This tab is chosen already, so a tap on it loads nothing.
  await tab(page, '全部').click()
  await names(page).nth(11).click()
  await expect(page).toHaveURL(/examDetailPage\?id=1012/)
  await leavePage(page)
  await list.asked()
  await expectList(page, exams, 20)

  // The next request contains what the user has typed, even if the user didn't start a search.
  const search = { ...exams, sub_cate_id: 62, keyword: '导游' }
  await box(page).fill('导游')
  await tab(page, '单科测验').click()
  await list.release()
  await expectList(page, search)
  expect(list.calls).toMatchObject([{ page: 1 }, { page: 2 }, search])

  // The exams of the old category must not stay under the new one.
  recover = await fail(page, '/product/list')
  await tab(page, '面试测验').click()
  await expect(names(page)).toHaveCount(0)
  await recover()
  await button(page, '重试').click()
  await expectList(page, { ...exams, sub_cate_id: 63, keyword: '导游' })

  await box(page).focus()
  const keyboard = await page.context().newCDPSession(page)
  await keyboard.send('Input.imeSetComposition', { text: 'yun', selectionStart: 3, selectionEnd: 3 })
  await button(page, '清空').click()
  await expect(box(page), 'also an unfinished word is gone').toHaveValue('')
  await expectList(page, { ...exams, sub_cate_id: 63 })
  await box(page).fill('问答')
  await box(page).press('Enter')
  await expectList(page, { ...exams, sub_cate_id: 63, keyword: '问答' })
})

test('the exam list can also show clock-in products, which open their own page', async ({ page }) => {
  await visit(page, 'otherPackage/examListPage/examListPage?product_type=11')
  await expect(box(page)).toBeFocused()
  await expect(tab(page, '习惯养成')).toBeVisible()
  await expectList(page, { product_type: 11 })
  await names(page).first().click()
  await expect(page).toHaveURL(/clockDetailPage\?id=1101/)
})

test.describe('a college', () => {
  test.use({ tenant: 'college' })

  test('shows assessments in two columns without loading them again, and a shared link opens their list page', async ({
    page,
  }) => {
    await visit(page, 'mainPackage/assessCenterPage/assessCenterPage')
    await expectList(page, { product_type: 12 })
    const list = await hold(page, '/product/list')
    await button(page, '切换为双列').click()
    await expect(button(page, '切换为列表')).toBeVisible()
    const [first, second] = await ask(page, '/product/list', { product_type: 12 })
    const top = async ({ name }: { name: string }) =>
      (await page.getByRole('article').filter({ hasText: name }).boundingBox())!.y
    expect(await top(second)).toBe(await top(first))

    await page.getByLabel('分享', { exact: true }).click()
    await button(page, '微信好友').click()
    await expect(dialog(page)).toContainText('assessListPage?shareId=0')
    expect(list.calls).toEqual([])
  })
})
