/*
 * Checks a points order before and after shipping, and the log of earned and spent points. Both
 * tests keep a page open, change the data behind it through a request of their own, and then
 * interrupt the page, which has to show the new state without a reload.
 */
import { ask, interrupt, signIn, visit } from './candidate'
import { expect, test } from './fixtures'
import { respond } from './network'

const folder = 'userPackage/MyExchangeIntergal'

test('an order paid with points waits for the merchant, and then shows that it was shipped', async ({ page }) => {
  await signIn(page)
  // Read before the answer is replaced, because the replacement is a copy of this order, and its
  // order_no is needed for the merchant's request.
  const order = await ask(page, '/IntegralProduct/orderDetail', { order_id: 9312 })
  // Some tenants' servers send an empty list for a missing record.
  const useServer = await respond(page, '/IntegralProduct/orderDetail', { data: { ...order, express_info: [] } })
  await visit(page, `${folder}/myExchangeOrderPage`)
  await page.getByText('考点速记卡（二百张）').first().click()
  await expect(page).toHaveURL(/myExchangeOrderDetailPage\?id=9312/)
  await expect(page.getByText('等待商家发货')).toBeVisible()
  await expect(page.getByText('发货时间')).toBeHidden()

  // The order of these three steps matters: the replaced answer has to go and the merchant has to
  // act before the interruption makes the page load again.
  await useServer()
  await page.request.get(`/merchant/${order.order_no}`)
  await interrupt(page)
  await expect(page.getByText('商家已发货')).toBeVisible()
  await expect(page.getByText('发货时间')).toBeVisible()
  await expect(page.getByText('等待商家发货')).toBeHidden()
})

test('the points log marks earned and spent points differently, and loads the latest entries on return', async ({
  page,
}) => {
  await signIn(page)
  await visit(page, `${folder}/myExchangeLogPage`)
  const rows = page.getByRole('listitem')
  // The anchor tells the two kinds apart: '+5 积分' matches here, while spent points have to start
  // with the digit.
  await expect(rows.first().getByText(/^\+\d+ 积分/)).toBeVisible()
  await ask(page, '/IntegralCenter/sign')
  await interrupt(page)
  await expect(rows.first()).toContainText('每日签到，连续第4天')

  await page.getByRole('tab', { name: '消耗记录' }).click()
  await expect(rows.first().getByText(/^\d+ 积分/)).toBeVisible()
  // The wheel scrolls whatever is under the pointer, so the pointer has to be over the list first.
  await rows.last().hover()
  await page.mouse.wheel(0, 3000)
  await expect(page.getByText('没有更多记录了')).toBeVisible()
})
