import { ask, button, signIn, visit } from './candidate'
import { expect, test, type Page } from './errand'

const list = 'shopPackage/QuestionCenterPage/QuestionListPage'

const names = (page: Page) => page.locator('article h2')

async function expectStudyTabAt(page: Page, bank: string) {
  await expect(page).toHaveURL(/StudyCenterPage/)
  await expect(page.getByRole('tab', { name: bank })).toHaveAttribute('aria-selected', 'true')
}

test('a candidate narrows the banks and chooses one, on which the tab opens', async ({ page }) => {
  const sent: object[] = []
  page.on('request', (request) => {
    const fields = request.url().endsWith('/api/product/list') && request.postDataJSON()
    if (fields?.page === 1 && fields.product_type === 5) sent.push(fields)
  })
  await signIn(page)
  const [, , interview] = await ask(page, '/product/category', { product_type: 4 })
  const [child] = interview.children
  await visit(page, list)
  await expect(names(page)).toHaveCount(4)

  await button(page, '筛选').click()
  await page.getByRole('tab', { name: interview.name }).click()
  await button(page, child.name).click()
  await expect(names(page)).toHaveText(['面试知识问答题库'])

  // "重置" asks nothing and keeps the category
  await button(page, '筛选').click()
  await button(page, '重置').click()
  await expect(button(page, '综合')).toHaveAttribute('aria-pressed', 'true')
  await button(page, '价格').click()
  await expect
    .poll(() => sent)
    .toMatchObject([
      { sub_cate_id: 0, sortType: 'sort' },
      { sub_cate_id: child.id, sortType: 'sort' },
      { sub_cate_id: child.id, sortType: 'sort_price', pricesort: 'asc' },
    ])

  await button(page, '切换为双列').click()
  await page.getByText(/包含\d+道试题/).click()
  await expectStudyTabAt(page, '面试知识问答题库')
})

test('the picker gives its place to the list of a category', async ({ page }) => {
  const [, local] = await ask(page, '/product/category', { product_type: 4 })
  const [child] = local.children
  await visit(page, 'shopPackage/QuestionCenterPage/QuestioncatPage')
  await page.getByRole('tab', { name: local.name }).click()
  await button(page, child.name).click()
  await expect(names(page)).toHaveText(['云南导游基础知识题库'])
  await expect(page.getByRole('heading', { name: child.name, exact: true })).toBeVisible()
  await expect(page.locator('.page')).toHaveCount(1)
})
