/*
 * Follows orders from the list and from their own page: paying, cancelling, running out of time,
 * and receiving a parcel. The hard cases are those in which the phone, the payment provider and
 * the server disagree about a payment. Tests create them by delaying the provider's report, by
 * holding or replacing the server's answers, and by moving the browser's clock. They use the same
 * few orders, which are expected in their initial state when a test starts.
 */
import { answer, ask, button, closeNotice, confirmPayment, dialog, iPhone, leavePage, signIn, visit } from './candidate'
import { expect, test, type Page } from './fixtures'
import { answered, hold, respond } from './network'

const list = 'userPackage/MyOrderListPage/MyOrderListPage'

/**
 * The IDs are the ends of the order numbers shown in the list, which is how `card` finds an order.
 */
const unpaid = 7014
/** An unpaid order for goods. */
const goods = 7015
const sent = 7012

/**
 * The name must end with the ID, but more digits may come before it.
 */
const card = (page: Page, order: number) => page.getByRole('region', { name: new RegExp(`订单\\d*${order}$`) })
const press = (page: Page, order: number, text: string) =>
  card(page, order).getByRole('button', { name: text, exact: true }).click()

/** Chooses a payment by phone, and stops at the provider's dialog. */
async function payByPhone(page: Page) {
  // Names the method explicitly, because the caller's next step answers the dialog of this
  // provider.
  await confirmPayment(page, '微信')
  await expect(dialog(page)).toContainText('演示：微信支付')
}

test('a user pays an order from the list after cancelling the first payment', async ({ page }) => {
  await signIn(page)
  await visit(page, `${list}?status=unpay`)
  await press(page, unpaid, '继续支付')
  await payByPhone(page)
  await answer(page, '取消')
  await closeNotice(page, '支付失败')
  await press(page, unpaid, '继续支付')
  await payByPhone(page)
  await answer(page, '支付')
  await closeNotice(page, '支付成功')
  // The list is filtered to unpaid orders, so a paid one has to disappear from it.
  await expect(card(page, unpaid)).toBeHidden()
  expect(await ask(page, '/user/orderDetail', { id: unpaid })).not.toMatchObject({ status: '0' })
})

test.describe('on an iPhone', () => {
  // Only the user agent changes, which is enough for the app to offer other payment methods.
  test.use({ userAgent: iPhone })

  test('a user can pay by phone for an order of goods, but not for one of courses', async ({ page }) => {
    const sheet = page.getByRole('dialog', { name: '选择您的支付方式' })
    const methods = sheet.getByRole('radio')
    await signIn(page)
    await visit(page, `${list}?status=unpay`)
    await press(page, goods, '继续支付')
    // An array demands exactly these radios in this order, so an additional method would fail as
    // well.
    await expect(methods).toHaveText([/余额/, '微信', '支付宝'])
    await sheet.getByRole('button', { name: '关闭' }).click()
    await press(page, unpaid, '继续支付')
    await expect(methods).toHaveText([/余额/])

    await visit(page, `userPackage/MyOrderDetailPage/MyOrderDetailPage?id=${goods}`)
    await button(page, '继续支付').click()
    // Repeats the check on the order's own page, where paying by phone for goods must also get as
    // far as the provider.
    await payByPhone(page)
  })
})

test.describe('if the payment provider reports later than the phone', () => {
  test.use({ reportDelay: 2000 })

  test('an order that was paid on its page appears as paid in the list below, which loads only once', async ({
    page,
  }) => {
    const loads: string[] = []
    // Listens before the list is opened, so that its first load is counted too.
    page.on('request', (request) => request.url().endsWith('/user/orderList') && loads.push(request.postData()!))
    await signIn(page)
    await visit(page, list)
    const openOrder = () => card(page, unpaid).getByRole('button').first().click()
    await openOrder()
    await expect(page.getByRole('timer')).toBeVisible()
    // The list below may still hold a button with this text; the last one belongs to the page on
    // top.
    await button(page, '继续支付').last().click()
    await payByPhone(page)
    await answer(page, '支付')
    await expect(page.locator('.van-toast').getByText('支付结果确认中')).toBeVisible()
    await closeNotice(page, '支付成功')
    // Until the page shows the paid order, the user can't leave it.
    await expect(page.getByRole('heading', { name: '交易完成' })).toBeVisible()
    await leavePage(page)
    await expect(card(page, unpaid)).toContainText('已完成')
    await openOrder()
    await expect(page.getByRole('heading', { name: '交易完成' })).toBeVisible()
    await leavePage(page)
    await expect(card(page, unpaid)).toContainText('已完成')
    // One request opens the list and one more updates it after the payment. Looking at the
    // unchanged order again must not add a third.
    expect(loads).toHaveLength(2)
  })
})

test.describe('if the payment provider never reports a payment', () => {
  test.use({ reportDelay: 3_600_000 })

  test('the user is told not to pay again, and can neither pay nor cancel the order', async ({ page }) => {
    await page.clock.install()
    await signIn(page)
    await visit(page, list)
    await press(page, unpaid, '继续支付')
    await payByPhone(page)
    // The hold is never released, so the app's questions about the payment stay unanswered, even
    // after the reload.
    const questions = await hold(page, '/user/orderDetail')
    await answer(page, '支付')
    // The clock may only move once the app has started asking. Timers that don't exist yet
    // wouldn't be moved.
    await questions.asked()
    await page.clock.fastForward('00:10')
    await closeNotice(page, '支付结果确认中，请勿重复支付')
    // Phones often drop the app while the user pays in another one.
    for (const comeBack of [() => {}, () => page.reload()]) {
      // The first round changes nothing and checks the open list. The second reloads, so the
      // warning must come from something that outlives the page.
      await comeBack()
      await expect(card(page, unpaid)).toContainText('支付结果确认中')
      await expect(card(page, unpaid).getByRole('button', { name: /继续支付|取消订单/ })).toBeHidden()
    }
  })
})

test("an order whose time runs out isn't cancelled during the payment", async ({ page }) => {
  await page.clock.install()
  await signIn(page)
  await visit(page, 'userPackage/MyOrderDetailPage/MyOrderDetailPage?id=7014')
  const timer = page.getByRole('timer')
  // Half an hour remains at first; the second form allows for the seconds that pass while the page
  // loads.
  await expect(timer).toContainText(/00:(30:00|29:\d\d)/)
  const cancelling = await hold(page, '/user/cancelOrder')
  await button(page, '继续支付').click()
  await payByPhone(page)
  // Only the browser's clock moves forward. The server would still see time left, so its answer is
  // replaced by one that says the time is over.
  const recover = await respond(page, '/user/orderDetail', { data: { id: unpaid, status: 0, overtime: 0 } })
  // Starts waiting before the clock moves, so that the answer can't be missed. The check for
  // cancellations makes sense only after the app has received it.
  const load = answered(page, '/user/orderDetail')
  await page.clock.fastForward('30:00')
  await load
  await expect(timer).toContainText('00:00:00')
  // The order looks expired now, but the payment dialog is still open, so nothing may have been
  // sent.
  expect(cancelling.calls).toEqual([])

  await answer(page, '取消')
  await closeNotice(page, '支付失败')
  await cancelling.asked()
  // The server must answer for itself again before it carries out the cancellation, or the page
  // would go on reading the invented unpaid order.
  await recover()
  await cancelling.release()
  await expect(page.getByRole('heading', { name: '交易关闭' })).toBeVisible()
  expect(cancelling.calls).toMatchObject([{ order_id: unpaid, text: '暂时不想买了' }])
})

test("a user can't cancel an order whose failed payment has arrived after all", async ({ page }) => {
  await signIn(page)
  await visit(page, list)
  await press(page, unpaid, '继续支付')
  await payByPhone(page)
  await answer(page, '取消')
  await closeNotice(page, '支付失败')
  await respond(page, '/user/orderDetail', { data: { status: 4 } })
  // Must come after `respond`: the route added last runs first and then falls back to the earlier
  // one. In the other order, the hold would never see a request.
  const question = await hold(page, '/user/orderDetail')
  await press(page, unpaid, '取消订单')
  // Waits for the app's question, which proves that it asks for the order's state before it offers
  // the cancellation.
  await question.release()
  await closeNotice(page, '您刚才的支付已成功')
  await expect(button(page, '确认取消')).toBeHidden()
})

test('a user cancels an order and chooses a reason', async ({ page }) => {
  await signIn(page)
  await visit(page, list)
  await press(page, unpaid, '取消订单')
  await page.getByRole('radio', { name: '选错了商品或规格' }).click()
  const cancelling = await hold(page, '/user/cancelOrder')
  await button(page, '确认取消').click()
  await closeNotice(page, '确认取消订单？')
  // Waits until the confirmed request has been sent, then lets it reach the server.
  await cancelling.release()
  await expect(card(page, unpaid)).toContainText('交易关闭')
  await expect(button(page, '确认取消')).toBeHidden()
  expect(cancelling.calls).toMatchObject([{ order_id: unpaid, text: '选错了商品或规格' }])
})

test('a user follows a parcel and confirms its receipt', async ({ page }) => {
  await signIn(page)
  await visit(page, list)
  await press(page, sent, '查看物流')
  await expect(page).toHaveURL(/ShowShippingPage\?id=7012&product_type=1&gid=\d+/)
  await expect(page.getByRole('listitem').last()).toContainText('商家')
  await leavePage(page)

  // The first button of the card opens the order itself, not one of its actions.
  await card(page, sent).getByRole('button').first().click()
  await expect(page).toHaveURL(/MyOrderDetailPage\?id=7012/)
  await button(page, '确认收货').last().click()
  await closeNotice(page, '确认收到货了吗？')
  await expect(page.getByRole('heading', { name: '交易完成' })).toBeVisible()
  await expect(button(page, '去评价')).toBeVisible()
  await leavePage(page)
  await expect(card(page, sent)).toContainText('已完成')
})
