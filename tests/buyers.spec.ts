import { visit } from './candidate'
import { expect, test } from './fixtures'
import { fail } from './network'

test('a visitor reads all reviews, although one page of them fails to load at first', async ({ page }) => {
  const rows = page.getByRole('listitem')
  const end = page.getByText('没有更多了啦')
  const scrollDown = () => page.locator('.page-scroller').evaluate((list) => list.scrollTo(0, list.scrollHeight))

  await visit(page, 'shopPackage/CommentListPage/CommentListPage?id=301')
  await expect(page.getByText('买家评价（25）')).toBeVisible()
  await expect(rows).toHaveCount(10)

  const recover = await fail(page, '/comment/list')
  await scrollDown()
  await expect(page.getByText('加载失败')).toBeVisible()
  await recover()
  await page.getByText('点击重试').click()
  await expect(rows).toHaveCount(20)
  await expect(end).toBeHidden()

  await scrollDown()
  await expect(end).toBeVisible()
  await expect(rows).toHaveCount(25)

  await visit(page, 'shopPackage/CommentListPage/CommentListPage?id=306')
  await expect(page.getByText('买家评价（0）')).toBeVisible()
  await expect(end).toBeVisible()
})
