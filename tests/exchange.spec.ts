import { ask, button, closeNotice, signIn, tapAtOnce, visit } from './candidate'
import { expect, test, type Page } from './fixtures'
import { hold, loseAnswer, respond } from './network'

const item = (id: number) => `shopPackage/ShopDetailPage/ExchangeDetailPage?id=${id}&shareId=7`
const gifts = 'userPackage/MyGiftPage/MyGiftPage'

/** Confirms with a double tap and returns the requests that were sent until the next page opened. */
async function confirm(page: Page, path: string, next: RegExp) {
  const order = await hold(page, path)
  await button(page, '确认兑换').dblclick()
  await order.release()
  await expect(page).toHaveURL(next)
  return order.calls
}

test('a user gets goods for points, sent to the default address', async ({ page }) => {
  await signIn(page)
  await visit(page, item(9))
  await expect(page.getByText('限兑2件')).toBeVisible()
  await button(page, '立即兑换').click()
  await expect(page.getByRole('button', { name: '李晓雯' })).toBeVisible()
  const sent = await confirm(page, '/IntegralProduct/exchange', /MyOrderListPage/)
  expect(sent).toMatchObject([{ id: '9', number: '1', share_id: '7', address_id: 6001 }])
  await expect(page.getByText('导游证卡套与挂绳').last()).toBeVisible()
})

test('if the chosen address was deleted on another device, the user sees the default one before goods go there', async ({
  page,
}) => {
  await signIn(page)
  await visit(page, item(9))
  await button(page, '立即兑换').click()
  await page.getByRole('button', { name: '李晓雯' }).click()
  await page.getByRole('article', { name: '李建国' }).getByRole('button', { name: '古城' }).click()
  await expect(page.getByRole('article')).toHaveCount(0)
  await ask(page, '/address/deleteAddress', { id: 6002 })
  const addresses = await hold(page, '/address/list')
  await page.reload()
  await tapAtOnce(button(page, '确认兑换'))
  await addresses.release()
  await closeNotice(page, '请选择收货地址')
  await expect(page.getByRole('button', { name: '李晓雯' })).toBeVisible()
})

test('a user gets a coupon for points, which needs no address', async ({ page }) => {
  await signIn(page)
  const held = async () => (await ask(page, '/user/myCoupon', { status: 'wait', limit: 100 })).length
  const before = await held()
  await visit(page, item(13))
  await expect(page.getByText('库存 999+')).toBeVisible()
  await button(page, '立即兑换').click()
  await expect(button(page, '确认兑换')).toBeVisible()
  await expect(page.getByText('收货地址')).toBeHidden()
  const [sent] = await confirm(page, '/IntegralProduct/exchange', /MyOrderListPage/)
  expect(sent).not.toHaveProperty('address_id')
  expect(await held()).toBe(before + 1)
})

test("if the answer is lost or the phone drops the app, the user isn't offered the same exchange again", async ({
  page,
}) => {
  await signIn(page)
  const exchanged = async () => (await ask(page, '/IntegralProduct/order', { limit: 100 })).length
  const before = await exchanged()
  await visit(page, item(13))
  await button(page, '立即兑换').click()
  await loseAnswer(page, '/IntegralProduct/exchange')
  const exchange = await hold(page, '/IntegralProduct/exchange')
  await button(page, '确认兑换').click()
  await exchange.asked()
  // From now on, a reload opens the user's exchanges.
  await expect(page).toHaveURL(/myExchangeOrderPage/)
  await exchange.release()
  await closeNotice(page, '请先查看我的兑换')
  await button(page, '确认兑换').click()
  await expect(button(page, '确认兑换')).toBeHidden()
  expect(await exchanged()).toBe(before + 1)
})

test('claiming goods as a gift needs an address and happens once, claiming a course needs no address', async ({
  page,
}) => {
  await signIn(page)
  const recover = await respond(page, '/address/list', { data: [] })
  await visit(page, gifts)
  await button(page, '立即领取').first().click()
  await expect(page.getByText('已选：标准版')).toBeVisible()
  await button(page, '确认兑换').click()
  await closeNotice(page, '请选择收货地址')

  await recover()
  await page.getByRole('button', { name: '请填写收货地址' }).click()
  await page.getByRole('article', { name: '李建国' }).getByRole('button', { name: '古城' }).click()
  await expect(page.getByRole('article')).toHaveCount(0)
  expect(await confirm(page, '/user/receiveGift', /MyGiftPage/)).toMatchObject([{ id: '8004', address_id: 6002 }])
  await expect(page.getByRole('article').first()).toContainText('已领取')

  await button(page, '立即领取').nth(1).click()
  await expect(page.getByText('已选：一年').last()).toBeVisible()
  await expect(page.getByText('李建国')).toBeHidden()
  expect(await confirm(page, '/user/receiveGift', /MyGiftPage/)).toMatchObject([{ id: '8003', address_id: 0 }])
})

test("sold-out goods can't be ordered, and after a refusal the order page stays open", async ({ page }) => {
  await signIn(page)
  await visit(page, item(14))
  await button(page, '立即兑换').click()
  await closeNotice(page, '商品库存不足')
  await expect(page).toHaveURL(/ExchangeDetailPage/)

  await visit(page, item(16))
  await button(page, '立即兑换').click()
  await button(page, '确认兑换').click()
  await closeNotice(page, '积分不足')
  await expect(button(page, '确认兑换')).toBeVisible()
  await expect(page).toHaveURL(/exchangeCreateOrderPage/)
})

test('a visitor who opens a points item is told to sign in', async ({ page }) => {
  await visit(page, item(9))
  await closeNotice(page, '登录异常')
  await expect(page).not.toHaveURL(/ExchangeDetailPage/)
})
