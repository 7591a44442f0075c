import { button, dialog, leavePage, signIn, visit } from './candidate'
import { expect, test } from './fixtures'
import { fail } from './network'

test.use({ tenant: 'booking' })

test("an order of two cards shows the rules of one card at a time, and the list doesn't load again on return", async ({
  page,
}) => {
  const asked: { page: number }[] = []
  page.on('request', (call) => call.url().endsWith('/ScheduleOrder/list') && asked.push(call.postDataJSON()))
  await signIn(page)
  await visit(page, 'schedulePackage/MyOrderListPage/MyCardOrdersPage?status=-1')
  const order = page.getByRole('region', { name: /^订单/ }).filter({ hasText: '班课二十次卡' })
  await expect(order).toContainText('模考三次卡')
  await expect(order).toContainText('实付款¥ 1616.00')
  await expect(order).toContainText('退款成功 ¥ 644.00')
  const picture = { x: 60, y: 100 }
  await order.getByRole('button', { name: /^查看订单/ }).click({ position: picture })

  await expect(page.getByRole('heading', { name: '已退款' })).toBeVisible()
  const allRules = button(page, '查看全部')
  await allRules.last().click()
  await button(page, '适用校区 展开').click()
  await button(page, '可约课程 展开').click()
  await expect(page.getByText('昆明翠湖校区')).toBeVisible()
  await expect(button(page, '适用校区 收起')).toBeVisible()
  await allRules.first().click()
  await expect(page.getByText('昆明翠湖校区')).toBeHidden()
  await expect(button(page, '可约课程 展开')).toHaveCount(1)

  await leavePage(page)
  await expect(order).toBeVisible()
  const loads = asked.filter((sent) => sent.page === 1)
  expect(loads).toEqual([{ m_id: expect.anything(), order_type: 5, type: 'course', page: 1, limit: 10 }])
})

test('a running bargain opens its progress page, and its order page loads after a failure', async ({ page }) => {
  await signIn(page)
  await visit(page, 'schedulePackage/MyOrderListPage/MyActivityOrdersPage')
  await page.getByRole('tab', { name: '砍价中' }).click()
  const order = page.getByRole('region', { name: /^订单/ })
  await expect(order).toHaveCount(1)
  await order.getByRole('button', { name: '查看进度' }).click()
  await expect(page).toHaveURL(/bargainDoingDetailPage\?id=\d+/)
  await leavePage(page)

  const recover = await fail(page, '/ScheduleOrder/detail')
  await order.getByRole('button', { name: /^查看订单/ }).click()
  await expect(button(page, '重试')).toBeVisible()
  await expect(dialog(page)).toBeHidden()
  await recover()
  await button(page, '重试').click()
  await expect(page.getByRole('heading', { name: '砍价中' })).toBeVisible()
  await expect(page.getByRole('heading', { name: '卡组内所含卡项（1）' })).toBeVisible()
})
