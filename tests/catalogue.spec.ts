import { ask, button, leavePage, scrollToEnd, tapAtOnce, visit } from './candidate'
import { expect, test, type Page } from './fixtures'
import { fail, hold } from './network'

const courses = 'mainPackage/CourseCenterPage/CourseCenterPage'

/** The names in the list, without the recommended products below it. */
const names = (page: Page) => page.locator('article:not([aria-label="猜你喜欢"] *) h2')
const sortKey = (page: Page, name: string) => page.getByRole('group', { name: '排序' }).getByRole('button', { name })

/** Expects the list to show the server's first rows for these fields. */
async function expectList(page: Page, fields: object, limit = 10) {
  const rows: { name: string }[] = await ask(page, '/product/list', { product_type: 3, page: 1, limit, ...fields })
  await expect(names(page)).toHaveText(rows.map(({ name }) => name))
}

/** The fields of each request for page 1. Later pages don't count, because a click may scroll a short list to its end. */
function freshLoads(page: Page) {
  const calls: Record<string, unknown>[] = []
  page.on('request', (request) => {
    const sent = request.url().endsWith('/api/product/list') && request.postDataJSON()
    if (sent?.page === 1) calls.push(sent)
  })
  return calls
}

test('a user sorts the courses, loads more after a failure, opens one, and finds the list unchanged on return', async ({
  page,
}) => {
  const cheapest = { sortType: 'sort_price', pricesort: 'asc' }
  await visit(page, courses)
  await expectList(page, {})
  await scrollToEnd(page)
  await expectList(page, {}, 20)
  // It waits for the last row. Otherwise the next rows would push it down.
  const recommended = page.getByRole('region', { name: '猜你喜欢' })
  await expect(recommended).toBeHidden()
  await scrollToEnd(page)
  await expectList(page, {}, 30)
  await expect(recommended).toBeVisible()

  await sortKey(page, '价格').click()
  await expectList(page, cheapest)
  await expect(names(page).first()).toBeInViewport()

  let recover = await fail(page, '/product/list')
  await scrollToEnd(page)
  await expect(page.getByText('加载失败')).toBeVisible()
  await recover()
  await scrollToEnd(page)
  await expectList(page, cheapest, 20)

  await names(page).nth(12).click()
  await expect(page).toHaveURL(/ShopDetailPage\/ShopDetailPage\?id=3\d\d/)
  await leavePage(page)
  await expectList(page, cheapest, 20)
  await expect(names(page).nth(12)).toBeInViewport()

  // The cheapest courses must not stay on the screen as if they were the newest.
  recover = await fail(page, '/product/list')
  await sortKey(page, '最新').click()
  await expect(names(page)).toHaveCount(0)
  await recover()
  await button(page, '重试').click()
  await expectList(page, { sortType: 'create_time' })
})

test("the classes load before the filter's categories, and a chosen category keeps the sort direction", async ({
  page,
}) => {
  const sent = freshLoads(page)
  const drawer = page.getByRole('region', { name: '筛选分类' })
  const tree = await hold(page, '/product/category')
  await visit(page, 'shopPackage/classListPage/classListPage?sub_cate_id=311')
  await expectList(page, { product_type: 4, sub_cate_id: 311 })
  expect(sent[0]).not.toHaveProperty('cate_id')
  await expect(button(page, '筛选')).toBeHidden()
  await tree.release()

  await sortKey(page, '价格').click()
  await button(page, '筛选').click()
  await page.goBack()
  await expect(drawer).toBeHidden()
  await expect(sortKey(page, '价格')).toHaveAttribute('aria-pressed', 'true')
  await button(page, '筛选').click()
  await drawer.getByRole('tab', { name: '面试班' }).click()
  await button(page, '中文导游').click()
  await expect(drawer).toBeHidden()
  await expectList(page, { product_type: 4, sub_cate_id: 321 })

  await button(page, '筛选').click()
  await button(page, '重置').click()
  await expectList(page, { product_type: 4 })
  expect(sent.map(({ sortType, pricesort, sub_cate_id }) => [sortType, pricesort, sub_cate_id])).toEqual([
    ['sort', 'desc', 311],
    ['sort_price', 'asc', 311],
    ['choosecat', 'asc', 311],
    ['sort', 'asc', 321],
    ['sort', 'asc', 0],
  ])
})

test('sorting the courses waits for the categories, and requests them again after a failure', async ({ page }) => {
  const sent = freshLoads(page)
  const recover = await fail(page, '/product/category')
  await visit(page, courses)
  await expect(button(page, '重试')).toBeVisible()
  await recover()

  const tree = await hold(page, '/product/category')
  await sortKey(page, '最新').click()
  await tapAtOnce(sortKey(page, '价格'))
  await tree.release()
  await expectList(page, { sortType: 'sort_price', pricesort: 'asc' })
  await expect(button(page, '筛选')).toBeVisible()
  expect([tree.calls.length, sent.length]).toEqual([1, 1])
})

test.describe('in a college', () => {
  test.use({ tenant: 'college' })

  test('the courses load after their categories, and change with the selected category and sub-category', async ({
    page,
  }) => {
    const sent = freshLoads(page)
    const recover = await fail(page, '/product/category')
    await visit(page, 'shopPackage/courseListPage/courseListPage?sub_cate_id=222')
    await expect(button(page, '重试')).toBeVisible()
    await recover()
    await button(page, '重试').click()
    await expectList(page, { sub_cate_id: 211 })

    await button(page, '导游业务').click()
    await expectList(page, { sub_cate_id: 212 })
    await page.getByRole('tab', { name: '面试通关' }).click()
    await expectList(page, { sub_cate_id: 221 })
    await page.getByRole('tab', { name: '新手入门' }).click()
    await expectList(page, { cate_id: 25 })

    expect(sent.map(({ cate_id, sub_cate_id }) => [cate_id, sub_cate_id])).toEqual([
      [21, 211],
      [21, 212],
      [22, 221],
      [25, 0],
    ])
    await expect(page.getByText('猜你喜欢')).toBeHidden()
  })
})
