/*
 * Plays payments whose outcome the app doesn't learn in the normal way, and checks that it finds
 * out later. The buying helpers stop at the opened payment; a test then pays, drops the app,
 * leaves it for a while or falsifies the report, and waits for the notice with the true result.
 * Where waiting times matter, the browser's clock is installed before the payment starts and moved
 * by hand.
 */
import {
  answer,
  ask,
  button,
  closeNotice,
  confirmPayment,
  dialog,
  interrupt,
  newcomer,
  owner,
  signIn,
  visit,
} from './candidate'
import { expect, test, type Page } from './fixtures'
import { respond } from './network'

/**
 * The phone drops the app while the user is in the payment provider's app, and loads it again. A reload in the browser would be
 * different: it lets the open payment fail first, and the app would notice that.
 */
async function dropApp(page: Page) {
  // The new page shares cookies and localStorage with the old one but has its own sessionStorage,
  // and routes set on the old page don't apply to it. Callers must go on with the returned page,
  // because the old one is closed.
  const next = await page.context().newPage()
  await next.goto(page.url())
  await page.close()
  return next
}

/** The user pays, but the phone never tells the app. */
async function payUnnoticed(page: Page) {
  // The request is passed on to the server, but the route is never fulfilled. The payment takes
  // place while the page keeps waiting for its answer.
  await page.route('**/cashier', (route) => void route.fetch())
  const paying = page.waitForRequest('**/cashier')
  await answer(page, '支付')
  await paying
}

const wallet = 'userPackage/MyWallet/MyWallet'
const orderPage = 'userPackage/MyOrderDetailPage/MyOrderDetailPage?id=7014'
/**
 * With `exact`, 50.00 isn't found inside a longer amount such as 150.00.
 */
const balance = (page: Page, amount: string) => expect(page.getByText(amount, { exact: true })).toBeVisible()

async function topUp(page: Page) {
  await visit(page, wallet)
  await page.getByRole('checkbox').click()
  await button(page, '立即储值').click()
  await confirmPayment(page)
}

async function buyCourse(page: Page) {
  const coupon = 'type=normal&couponId=4101'
  await visit(page, `shopPackage/CreateOrderPage/CreateOrderPage?gid=305&specsId=3051&count=1&product_type=3&${coupon}`)
  await expect(page.getByText('应付').getByText('¥208.00')).toBeVisible()
  await button(page, '提交订单').click()
  await confirmPayment(page, '微信')
}

async function buyLevel(page: Page) {
  // The same button is needed twice: the first click brings up the choice of the term, and the
  // second goes on with the chosen year.
  const buy = button(page, '确认协议并开通会员')
  await visit(page, 'userPackage/MyUsercenterPage/MyUsercenterPage?level_id=4&type=1')
  await buy.click()
  await page.getByRole('radio', { name: '1年' }).click()
  await buy.click()
  await answer(page)
  await confirmPayment(page)
}

test.describe('if the phone drops the app during a payment', () => {
  test.use({ reportDelay: 1500 })

  for (const { what, user, buy, isShown } of [
    {
      what: 'the order for a course',
      user: owner,
      buy: buyCourse,
      isShown: (page: Page) => expect(page.getByRole('heading', { name: '交易完成' })).toBeVisible(),
    },
    {
      what: 'a member level',
      user: newcomer,
      buy: buyLevel,
      isShown: (page: Page) => expect(page.getByRole('article', { name: '黄金会员' })).toContainText('已开通'),
    },
    { what: 'a top-up', user: newcomer, buy: topUp, isShown: (page: Page) => balance(page, '50.00') },
  ]) {
    test(`the user then sees that ${what} is paid`, async ({ page }) => {
      await signIn(page, user)
      await buy(page)
      await payUnnoticed(page)
      // From here only the new page counts. It opens at the address the old one had, and isShown
      // looks there without another visit.
      const next = await dropApp(page)
      await closeNotice(next, '您刚才的支付已成功')
      await isShown(next)
    })
  }
})

test('a user who has cancelled in the payment app reads where to look first, and can then pay', async ({ page }) => {
  // The clock holds for the whole browser context, so it also rules the page that dropApp opens
  // later.
  await page.context().clock.install()
  await signIn(page)
  await visit(page, orderPage)
  await button(page, '继续支付').click()
  await confirmPayment(page, '微信')
  await expect(dialog(page)).toContainText('演示：微信支付')
  const next = await dropApp(page)
  await expect(next.getByRole('heading', { name: '支付结果确认中' })).toBeVisible()
  // While the result is being looked up, the user must not be able to pay a second time. The
  // button comes back once the ten seconds are over.
  await expect(button(next, '继续支付')).toBeHidden()
  await next.clock.fastForward('00:10')
  await closeNotice(next, '请先查看我的订单，以免重复支付')
  await button(next, '继续支付').click()
  await confirmPayment(next, '微信')
  await answer(next, '支付')
  await closeNotice(next, '支付成功')
})

test('a user who leaves the payment app by the task switcher soon sees that the level is paid', async ({ page }) => {
  await page.clock.install()
  await signIn(page, newcomer)
  await buyLevel(page)
  await payUnnoticed(page)
  // Each departure starts the five seconds anew.
  for (const seconds of [4, 4, 1]) {
    await expect(page.locator('.van-toast').getByText('交易进行中')).toBeVisible()
    // Eight seconds pass in the first two rounds, yet the toast must still be there in the third,
    // as neither stretch of four reaches five. The last round has no departure: 4 + 1 = 5 brings
    // the notice.
    if (seconds > 1) await interrupt(page)
    await page.clock.fastForward(1000 * seconds)
  }
  await closeNotice(page, '您刚才的支付已成功')
  await expect(page.getByRole('article', { name: '黄金会员' })).toContainText('已开通')
  await expect(page.getByRole('radio', { name: '1年' })).toBeHidden()
})

test('the wallet shows a payment that the provider has reported after more than ten seconds', async ({ page }) => {
  await page.clock.install()
  await signIn(page, newcomer)
  // The log stays empty for the app until `report` is called, as if the provider had not reported
  // yet.
  const report = await respond(page, '/wallet/log', { data: [] })
  await topUp(page)
  await answer(page, '支付')
  await expect(page.locator('.van-toast').getByText('支付结果确认中')).toBeVisible()
  await page.clock.fastForward('00:10')
  await closeNotice(page, '支付结果确认中，请勿重复支付')
  // A new attempt during the uncertainty must lead to the same warning and not to a second
  // payment.
  await button(page, '立即储值').click()
  await closeNotice(page, '支付结果确认中，请勿重复支付')
  await report()
  await page.clock.fastForward('00:05')
  await closeNotice(page, '您刚才的支付已成功')
  await balance(page, '50.00')
})

test.describe('if the phone reports a failure although the money was taken', () => {
  test.use({ reportDelay: 1500 })

  test('the page of the order soon shows that it is paid', async ({ page }) => {
    await signIn(page)
    await visit(page, orderPage)
    // The payment is completed on the server first, and only then is the page told `false`.
    // Without the first `await` the failure could arrive before the money is taken.
    await page.route('**/cashier', async (route) => {
      await route.fetch()
      await route.fulfill({ json: false })
    })
    await button(page, '继续支付').click()
    await confirmPayment(page, '微信')
    await answer(page, '支付')
    // Both notices must come in this order: the reported failure, then the correction.
    await closeNotice(page, '支付失败')
    await closeNotice(page, '您刚才的支付已成功')
    await expect(page.getByRole('heading', { name: '交易完成' })).toBeVisible()
    expect(await ask(page, '/user/orderDetail', { id: 7014 })).not.toMatchObject({ status: '0' })
  })
})
