import {
  answer,
  ask,
  button,
  closeNotice,
  confirmPayment,
  dialog,
  endSignIns,
  iPhone,
  leavePage,
  newcomer,
  sendSignIn,
  signIn,
  visit,
} from './candidate'
import { expect, test, type Page } from './fixtures'
import { fail, hold } from './network'

const wallet = 'userPackage/MyWallet/MyWallet'

const balance = (page: Page, amount: string) => expect(page.getByText(amount, { exact: true })).toBeVisible()

test('a user tops up the wallet with a package, then with a free amount', async ({ page }) => {
  await signIn(page, newcomer)
  await visit(page, wallet)
  await balance(page, '0.00')
  await page.getByRole('radio', { name: '售¥100' }).first().click()
  await button(page, '立即储值').click()
  await closeNotice(page, '请阅读并勾选会员储值协议')

  const order = await hold(page, '/wallet/createOrder')
  await confirmPayment(page)
  await order.release()
  await answer(page, '支付')
  await closeNotice(page, '储值成功')
  await balance(page, '100.00')

  const own = page.getByRole('textbox', { name: '自定义储值金额' })
  await own.fill('1e3')
  await button(page, '立即储值').click()
  await closeNotice(page, '请填写储值金额')
  await own.fill('20.5')
  await button(page, '立即储值').click()
  await confirmPayment(page)
  await answer(page, '支付')
  await closeNotice(page, '储值成功')
  await balance(page, '120.50')
  expect(order.calls).toMatchObject([
    { price: 100, is_ios: false },
    { price: '20.5', isIos: false },
  ])
})

test('after a new sign-in, the wallet shows what the user has spent on another phone', async ({ page }) => {
  await signIn(page)
  await visit(page, wallet)
  await balance(page, '86.50')
  await ask(page, '/question/createOrder', { paper_id: 501006, pay_type: 'yue' })
  await endSignIns(page)
  await page.getByRole('button', { name: '交易记录' }).click()
  await sendSignIn(page)
  await expect(page.getByText('消费-').first()).toBeVisible()
  await leavePage(page)
  await balance(page, '66.60')
})

test.describe('on an iPhone', () => {
  test.use({ userAgent: iPhone })

  test('a paid top-up whose confirmation is lost appears once after a reload', async ({ page }) => {
    await signIn(page, newcomer)
    await visit(page, wallet)
    const reconnect = await fail(page, '/wallet/setOrderStatus')
    const order = await hold(page, '/wallet/createOrder')
    await page.getByRole('checkbox').click()
    await button(page, '立即储值').dblclick()
    await order.release()
    await button(page, '支付').click()
    await expect(dialog(page)).toContainText('支付失败')
    await answer(page)
    await closeNotice(page, '网络连接失败')
    await balance(page, '0.00')
    expect(order.calls).toHaveLength(1)

    await reconnect()
    await page.reload()
    await balance(page, '50.00')
    await page.reload()
    await balance(page, '50.00')
    expect(await ask(page, '/wallet/log', { type: 'all' })).toHaveLength(1)
  })

  test('a user whose balance is too low for a course tops it up, comes back and pays', async ({ page }) => {
    await signIn(page)
    await visit(
      page,
      'shopPackage/CreateOrderPage/CreateOrderPage?gid=305&specsId=3051&count=1&product_type=3&type=normal',
    )
    await button(page, '提交订单').click()
    const spending = await hold(page, '/wallet/myWallet')
    await confirmPayment(page, '86.50')
    // The order is refused. The app asks for the balance again, and the user sees that it is busy.
    await expect(page.locator('.van-toast').getByText('加载中')).toBeVisible()
    await spending.release()
    await closeNotice(page, '余额不足', '去充值')
    await page.getByRole('radio', { name: '售300' }).click()
    await page.getByRole('checkbox').click()
    await button(page, '立即储值').click()
    await button(page, '支付').click()
    await balance(page, '386.50')
    await leavePage(page)
    await button(page, '提交订单').click()
    await confirmPayment(page)
    await expect(page.getByText('支付成功')).toBeVisible()
  })
})
