import { ask, button, newcomer, signIn, visit } from './candidate'
import { expect, test } from './errand'

test.use({ tenant: 'college' })

test('a trial chapter of a question set is practised anew, and a locked one priced', async ({ page }) => {
  await signIn(page, newcomer)
  const begun = await ask(page, '/question/createPractice', { practice_type: 'course', target_id: 80101, version: 2 })
  await visit(page, 'shopPackage/ShopDetailPage/ShopDetailPage?id=801')
  await button(page, '去学习').click()
  await expect(page).toHaveURL(/questionSetListPage/)
  const chapter = (name: string) => page.getByRole('listitem').filter({ hasText: name })

  await chapter('导游管理').getByRole('button', { name: '购买后解锁' }).click()
  const sheet = page.getByRole('dialog').filter({ hasText: '选择购买时长' })
  await expect(sheet).toContainText(/实付¥\s*19\.90/)
  await button(page, '立即购买').click()
  await expect(page).toHaveURL(/CreateOrderPage\?.*specsId=8011/)
  await page.goBack()

  await chapter('旅游法与旅游者').getByRole('button', { name: '试用' }).click()
  await expect(page).toHaveURL(/chapterPracticePage/)
  await expect(page.getByText('《中华人民共和国旅游法》')).toBeVisible()
  const { practice_id } = await ask(page, '/question/lastPractice', { practice_type: 'course', target_id: 80101 })
  expect(practice_id).not.toBe(begun.practice_id)
})
