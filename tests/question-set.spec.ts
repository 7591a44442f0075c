import { answer, ask, button, confirmPayment, leavePage, newcomer, signIn, visit } from './candidate'
import { expect, test } from './fixtures'

test.use({ tenant: 'college' })

test('a trial chapter of a question set always starts a new practice, and buying the set unlocks the others', async ({
  page,
}) => {
  await signIn(page, newcomer)
  const begun = await ask(page, '/question/createPractice', { practice_type: 'course', target_id: 80101, version: 2 })
  await visit(page, 'shopPackage/ShopDetailPage/ShopDetailPage?id=801')
  await button(page, '去学习').click()
  await expect(page).toHaveURL(/questionSetListPage/)
  const press = (chapter: string, name: string) =>
    page.getByRole('listitem').filter({ hasText: chapter }).getByRole('button', { name }).click()

  await press('旅游法与旅游者', '试用')
  await expect(page).toHaveURL(/chapterPracticePage/)
  await expect(page.getByText('《中华人民共和国旅游法》')).toBeVisible()
  const { practice_id } = await ask(page, '/question/lastPractice', { practice_type: 'course', target_id: 80101 })
  expect(practice_id).not.toBe(begun.practice_id)
  await leavePage(page)

  await press('导游管理', '购买后解锁')
  const sheet = page.getByRole('dialog').filter({ hasText: '选择购买时长' })
  await expect(sheet).toContainText(/实付¥\s*19\.90/)
  await button(page, '立即购买').click()
  await expect(page).toHaveURL(/CreateOrderPage\?.*specsId=8011/)
  await button(page, '提交订单').click()
  await confirmPayment(page, '微信')
  await answer(page, '支付')
  await expect(page).toHaveURL(/MyOrderListPage/)
  await leavePage(page)
  await press('导游管理', '练习')
  await expect(page).toHaveURL(/chapterPracticePage/)
})
