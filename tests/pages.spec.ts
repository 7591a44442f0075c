/*
 * Checks how the app's pages and the browser's history stay in step: links, reloads, back and
 * forward, double taps, typed addresses and embedded pages. Each test moves through a few real
 * pages and then compares the address with what is visible. Both are needed, since the address can
 * change before the page does. Slow or failing requests are added where a page must be left, or
 * must stay open, while something is still pending.
 */
import { answer, ask, button, closeNotice, confirmPayment, dialog, signIn, signInPage, visit } from './candidate'
import { expect, test } from './fixtures'
import { hold, respond } from './network'

/**
 * The query has to survive a reload, so the first test compares the complete address.
 */
const gifts = '/#/pages/userPackage/MyGiftPage/MyGiftPage?shareId=7'

test('a link opens its page, and a reload opens the same page again', async ({ page }) => {
  await page.goto(gifts)
  const title = page.getByRole('heading', { name: '我的赠品' })
  await expect(title).toBeVisible()
  await page.reload()
  await expect(title).toBeVisible()
  await expect(page).toHaveURL(gifts)
})

test('on a page that a link has opened, the home button takes a signed-out user to the sign-in page', async ({
  page,
}) => {
  await page.goto(gifts)
  await page.getByRole('button', { name: '首页' }).click()
  await expect(page).toHaveURL(/H5LoginPage/)
})

test('a page that a link has opened in a new window stays open after "back", and the next press closes the window', async ({
  page,
}) => {
  await visit(page, signInPage)
  const opened = page.waitForEvent('popup')
  // `void` drops the window that `open` returns, because evaluate would otherwise try to hand it
  // back to the test.
  await page.evaluate((url) => void open(url), gifts)
  const popup = await opened
  await expect(popup.getByRole('heading', { name: '我的赠品' })).toBeVisible()
  await popup.goBack()
  // The page itself can't read its position in the history, so the test asks the browser through
  // its DevTools protocol, which needs Chromium.
  const browser = await popup.context().newCDPSession(popup)
  await expect
    .poll(async () => {
      const { currentIndex, entries } = await browser.send('Page.getNavigationHistory')
      // Index 0 means that no entry is left before this one, so another press of "back" has
      // nowhere to go within the window. The state is polled because the history changes with a
      // delay.
      return [currentIndex, entries[currentIndex]?.url]
    })
    .toEqual([0, expect.stringContaining(gifts)])
  await expect(popup.getByRole('heading', { name: '我的赠品' })).toBeVisible()
})

test("the browser's back and forward buttons change between the pages", async ({ page }) => {
  await visit(page, signInPage)
  const agreement = page.getByRole('heading', { name: '用户协议', level: 1 })
  await page.getByRole('button', { name: '《用户协议》' }).click()
  await expect(agreement).toBeVisible()
  await page.goBack()
  await expect(agreement).toBeHidden()
  await expect(page).toHaveURL(/H5LoginPage/)
  await page.goForward()
  await expect(agreement).toBeVisible()
})

test('after a reload, the user goes back and forward through all pages that were open', async ({ page }) => {
  const row = (name: string) => page.getByRole('button', { name })
  await signIn(page)
  await visit(page, 'userPackage/SettingPage/SettingPage')
  await row('账户与安全').click()
  await row('修改密码').click()
  await expect(page).toHaveURL(/Checkcode/)

  const broken = /AccountPage-/
  // The reload has dropped the loaded code, so going back needs this file again. The failure must
  // leave the user on the page that is open.
  await page.route(broken, (route) => route.abort())
  await page.reload()
  await button(page, '返回').click()
  await closeNotice(page, '页面打开失败，请检查网络后重试')
  await expect(page).toHaveURL(/Checkcode/)
  await page.unroute(broken)

  await button(page, '返回').dblclick()
  // A trial click waits until the button is visible, at rest and not covered, but doesn't press
  // it. This shows that its page is on top and the transition is over. Here it also proves that
  // the double click closed one page and not two.
  await row('修改密码').click({ trial: true })
  await page.goBack()
  await row('意见反馈').click({ trial: true })
  await page.goForward()
  await row('修改密码').click({ trial: true })
  await expect(page).toHaveURL(/AccountPage/)
})

test('if the user jumps back to before a typed address, the history returns to the open page', async ({ page }) => {
  await visit(page, signInPage)
  await page.getByRole('button', { name: '《用户协议》' }).click()
  await expect(page.getByRole('heading', { name: '用户协议', level: 1 })).toBeVisible()
  // Cuts off the leading '/#', since the browser adds the '#' to the hash itself.
  await page.evaluate((url) => (location.hash = url), gifts.slice(2))
  await button(page, '去登录').click()
  await expect(page).toHaveURL(/H5LoginPage/)
  await page.evaluate(() => {
    // Listens before the jump, because history.go returns at once and the event follows later. The
    // last step replaces the event by nothing, so that it isn't passed to the test.
    const hasJumped = new Promise((resolve) => addEventListener('popstate', resolve, { once: true }))
    history.go(-3)
    return hasJumped.then(() => {})
  })
  await expect(page).toHaveURL(/H5LoginPage/)
})

test('a double tap on the back arrow closes only one page', async ({ page }) => {
  await signIn(page)
  await visit(page, 'userPackage/SettingPage/SettingPage')
  await page.getByRole('button', { name: '账户与安全' }).click()
  await page.getByRole('button', { name: '修改密码' }).click()
  await expect(page).toHaveURL(/Checkcode/)
  await button(page, '返回').dblclick()
  // This button belongs to the account page, the one directly below the page that was closed.
  await page.getByRole('button', { name: '账号注销' }).click({ trial: true })
  await expect(page).toHaveURL(/AccountPage/)
})

test('the user can leave a page that loads slowly, and its loading mask goes with it', async ({ page }) => {
  await signIn(page)
  await visit(page, 'userPackage/SettingPage/SettingPage')
  const slow = await hold(page, '/question/myCorrection')
  await page.getByRole('button', { name: '我的纠错' }).click()
  // The request must be under way before the user leaves, so that the mask is there because of it.
  // It is never released, so only leaving the page can remove the mask.
  await slow.asked()
  const mask = page.locator('.van-toast--loading')
  await expect(mask).toBeVisible()
  await button(page, '返回').click()
  await expect(page).toHaveURL(/SettingPage/)
  await expect(mask).toBeHidden()
})

test('no arrow leads away in the middle of a payment', async ({ page }) => {
  await signIn(page)
  const order = await hold(page, '/vipLevel/createOrder')
  await visit(page, 'userPackage/MyUsercenterPage/MyUsercenterPage')
  await button(page, '确认协议并开通会员').click()
  await button(page, '确认协议并开通会员').click()
  await answer(page)
  await confirmPayment(page)
  await order.asked()
  // Tapped while the order is still being created, which is when leaving would separate the user
  // from the payment.
  await button(page, '返回').click()
  await order.release()
  // The app asks for money only if the user is still on the page.
  await expect(dialog(page)).toContainText('支付')
  await expect(page).toHaveURL(/MyUsercenterPage/)
})

test('links in an embedded web page never replace the app, and one tap on the back arrow closes the page', async ({
  page,
}) => {
  const service_info = { tel_default: 0, work_weixin_link: 'https://service.example/1' }
  // The real settings are read before the interception starts, and only the service entry is
  // replaced, so the rest of the app works as usual.
  await respond(page, '/index/setting', { data: { ...(await ask(page, '/index/setting')), service_info } })
  await page.route('https://service.example/*', (route) => {
    // The last digit of the address is the step: page 1 links to 2, page 2 to 3. The link "out"
    // tries to replace the whole window.
    const step = Number(route.request().url().slice(-1))
    const body = `<a href="/${step + 1}">to ${step + 1}</a> <a href="/9" target="_top">out</a>`
    return route.fulfill({ contentType: 'text/html', body })
  })
  await signIn(page)
  await visit(page, 'mainPackage/MemberCenterPage/MemberCenterPage')
  await expect(page.getByText('学习服务')).toBeVisible()
  await button(page, '我的客服').click()
  // Wait until the page has slid in. A click in the frame doesn't wait for that, and could miss the link.
  await page.locator('iframe').hover({ trial: true })
  // "out" comes first: "to 2" can be found afterwards only if the app and the frame are still
  // there. Two more links then lead to page 3, which offers "to 4".
  for (const link of ['out', 'to 2', 'to 3']) await page.frameLocator('iframe').getByText(link).click()
  await expect(page.frameLocator('iframe').getByText('to 4')).toBeVisible()
  // The links in the frame may have added entries to the history, yet one tap has to be enough.
  await button(page, '返回').click()
  await expect(page).toHaveURL(/MemberCenterPage/)

  await button(page, '设置').click()
  await expect(page).toHaveURL(/SettingPage/)
  // Shows that the history still fits the pages after the frame is gone: one step back from the
  // settings must reach the member page.
  await page.goBack()
  await expect(button(page, '我的客服')).toBeVisible()
})
