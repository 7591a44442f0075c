import { button, dialog, leavePage, signIn, tabButton, visit } from './candidate'
import { expect, test, type Page } from './fixtures'
import { fail, hold } from './network'

const shop = 'mainPackage/ShopCenterPage/ShopCenterPage'
const search = 'shopPackage/ShopSearchPage/ShopSearchPage'

const book = '导游资格考试历年真题详解'

const products = (page: Page) => page.getByRole('article')
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true })
async function pullToEnd(page: Page) {
  await page.locator('.page-scroller').last().hover()
  await page.mouse.wheel(0, 10_000)
}

async function searchFor(page: Page, word: string) {
  await page.getByRole('searchbox').first().fill(word)
  await page.keyboard.press('Enter')
}

/** Collects the fields of all further requests for a path. */
function sentTo(page: Page, path: string) {
  const calls: object[] = []
  page.on('request', (request) => request.url().endsWith(`/api${path}`) && calls.push(request.postDataJSON()))
  return calls
}

test('a user scrolls through the books, opens one, and finds others by category and by search', async ({ page }) => {
  const calls = sentTo(page, '/product/list')
  await signIn(page)
  await visit(page, 'mainPackage/MemberCenterPage/MemberCenterPage')
  await tabButton(page, '商城').click()
  await expect(products(page)).toHaveCount(10)
  await page.getByRole('searchbox').fill('没有确认')
  await pullToEnd(page)
  await expect(products(page)).toHaveCount(20)
  expect(calls.at(-1)).toMatchObject({ product_type: 1, page: 2, keyword: '' })

  await button(page, book).click()
  await expect(page).toHaveURL(/GoodsDetailPage\?id=102&shareId=\d+$/)
  await leavePage(page)
  await expect(products(page)).toHaveCount(20)

  await button(page, '全部分类').click()
  const panel = page.getByRole('dialog', { name: '选择分类' })
  await panel.getByRole('tab', { name: '带团装备' }).click()
  await expect(page.getByRole('tab', { name: '带团装备', selected: true })).toHaveCount(2)
  await expect(button(page, book)).toHaveCount(0)
  await panel.getByRole('tab', { name: '图书教材' }).click()
  await button(page, '真题习题').click()
  await expect(page).toHaveURL(/classificationSecond\?id=\d+&title=.+&product_type=1/)
  await leavePage(page)
  await expect(panel).toBeVisible()
  await searchFor(page, '历年真题详解')
  await expect(products(page), 'the user can search while the panel is open').toHaveText([new RegExp(book)])
  await tab(page, '图书教材').first().click()
  await expect(panel).toBeHidden()
})

test('if a change of the category fails, the old goods disappear and "重试" loads the new ones', async ({ page }) => {
  await visit(page, shop)
  await expect(button(page, book)).toBeVisible()
  const recover = await fail(page, '/product/category')
  await tab(page, '带团装备').click()
  await expect(button(page, '重试')).toBeVisible()
  await expect(products(page)).toHaveCount(0)
  await expect(dialog(page)).toBeHidden()

  await recover()
  await button(page, '重试').click()
  await expect(button(page, '可伸缩导游旗杆')).toBeVisible()
})

test('a user finds a book by search, and the word stays in the history after a reload', async ({ page }) => {
  const types = await hold(page, '/index/getAllType')
  await visit(page, search)
  await expect(page.getByRole('searchbox')).toBeFocused()
  await searchFor(page, '太早')
  const hiddenResults = page.waitForResponse('**/api/product/list')
  await types.release()
  await hiddenResults
  await pullToEnd(page)
  await expect(page.getByText('暂无搜索历史记录,试试搜索吧')).toBeVisible()

  const results = await hold(page, '/product/list')
  await searchFor(page, '历年真题详解')
  await expect(tab(page, '课程')).toBeVisible()
  await expect(products(page)).toHaveCount(0)
  await results.release()
  await tab(page, '商品').click()
  await button(page, book).click()
  await expect(page).toHaveURL(/GoodsDetailPage\?id=102$/)

  // A search does nothing until the page knows the types of products. Then it loads the results behind the history.
  const typesKnown = page.waitForRequest('**/api/product/list')
  await visit(page, search)
  await typesKnown
  await button(page, '历年真题详解').click()
  await expect(page.getByRole('searchbox')).toHaveValue('历年真题详解')
  await expect(tab(page, '商品')).toBeAttached()
  await expect(products(page)).toHaveCount(0)
  await button(page, '清空').click()
  await expect(products(page)).toHaveCount(10)

  await page.reload()
  await button(page, '清空历史').click()
  await page.reload()
  await expect(page.getByText('暂无搜索历史记录,试试搜索吧')).toBeVisible()
})

test('loading more camps uses the last search word, not what the user has typed since', async ({ page }) => {
  const calls = sentTo(page, '/product/list')
  await visit(page, 'shopPackage/trainCampListPage/trainCampListPage')
  await expect(products(page)).toHaveCount(10)
  await page.getByRole('searchbox').fill('面试开口')
  await pullToEnd(page)
  await expect(products(page).nth(10)).toBeAttached()
  expect(calls.at(-1)).toMatchObject({ product_type: 9, page: 2, keyword: '' })

  await button(page, '搜索').click()
  await products(page).filter({ hasText: '十四天面试开口营' }).click()
  await expect(page).toHaveURL(/TrainingCampPage\?id=\d+$/)
})

test.describe('a college', () => {
  test.use({ tenant: 'college', tabPopups: true })

  test('a reader closes the advertisement and finds an article by category and search word', async ({ page }) => {
    await signIn(page)
    await visit(page, 'mainPackage/InformationCenterPage/InformationCenterPage')
    await button(page, '关闭').click()
    await expect(button(page, '分享')).toHaveCount(0)

    await page.getByRole('searchbox').fill('错题本')
    await tab(page, '备考方法').click()
    const articles = page.locator('.article-row')
    await expect(articles).toHaveText([/错题本不是抄题本/])
    await articles.click()
    await expect(page).toHaveURL(/InformationDetailPage\?id=8&title=/)
  })
})
