/*
 * Follows coupons from the wallet to the products they are valid for, to the orders they came from
 * and to the moment they are spent, and checks the log of the wallet's money. Most tests start in
 * the wallet and come back to it, because what it shows after the return is often the point. Where
 * the timing of answers matters, `hold` or a wait for the response fixes the order of events.
 */
import { answer, button, confirmPayment, leavePage, signIn, visit } from './candidate'
import { expect, test, type Page } from './fixtures'
import { hold, respond } from './network'

const wallet = 'userPackage/MyCouponPage/MyCouponPage'

const coupon = (page: Page, name: string) => page.getByRole('article', { name, exact: true })
const tab = (page: Page, name: string) => page.getByRole('tab', { name })
const goods = (page: Page) => page.getByRole('dialog', { name: '优惠券可用商品' })

test('"去使用" opens the products of a coupon, or the home tab if it is valid for everything', async ({ page }) => {
  await signIn(page)
  await visit(page, wallet)
  await expect(coupon(page, '老学员回馈券')).toContainText('永久有效')
  await coupon(page, '考季通用券').getByRole('button', { name: '去使用' }).click()
  // Coupons don't link to camps.
  await expect(goods(page).getByText('十四天面试开口营')).toBeVisible()
  await expect(goods(page).getByRole('button', { name: '十四天面试开口营' })).toBeHidden()
  await goods(page).getByRole('button', { name: '《全国导游基础知识》精讲课' }).click()
  await expect(page).toHaveURL(/ShopDetailPage\/ShopDetailPage\?id=303&shareId=/)

  await leavePage(page)
  // The sheet with the products is still open after the return and has to be closed before another
  // coupon can be used.
  await button(page, '关闭').click()
  await coupon(page, '备考满减券').getByRole('button', { name: '去使用' }).click()
  // The `$` makes sure that the home tab opens without a query.
  await expect(page).toHaveURL(/NewHomePage$/)
})

test('a coupon that the user has spent is gone when they come back', async ({ page }) => {
  await signIn(page)
  await visit(page, wallet)
  await coupon(page, '面试课程券').getByRole('button', { name: '去使用' }).click()
  await goods(page).getByRole('button', { name: '导游面试：景点讲解技巧' }).click()
  await button(page, '立即抢购').click()
  await button(page, '立即购买').click()
  await expect(page.getByText('应付').getByText('¥198.00')).toBeVisible()
  await button(page, '提交订单').click()
  await confirmPayment(page, '微信')
  await answer(page, '支付')
  await expect(page).toHaveURL(/MyOrderListPage/)
  await leavePage(page)
  await leavePage(page)
  await expect(coupon(page, '面试课程券')).toBeHidden()
  // Another coupon must still be there, so an empty wallet doesn't pass the test.
  await expect(coupon(page, '备考满减券')).toBeVisible()
})

test("each tab loads its own coupons page by page, and used coupons can't be tapped", async ({ page }) => {
  await signIn(page)
  await visit(page, wallet)
  const rows = page.getByRole('article')
  await expect(rows).toHaveCount(8)
  // Set once the first tab has loaded, so that both of the next tabs are tapped while their
  // answers are withheld.
  const loading = await hold(page, '/user/myCoupon')
  await tab(page, '已过期').click()
  await tab(page, '已使用').click()
  await expect(rows).toHaveCount(0)
  await loading.release()
  // Both answers arrive together, but only the ten used coupons may show. The expired ones belong
  // to a tab that the user has already left.
  await expect(rows).toHaveCount(10)
  await expect(rows.getByRole('button')).toHaveCount(0)
  // The wheel acts where the mouse is, so the mouse has to be over the list first.
  await rows.last().hover()
  await page.mouse.wheel(0, 3000)
  await expect(rows).toHaveCount(14)
  // The tab that was left asks for its first page only. The second page belongs to the used
  // coupons and brings the rows from 10 to 14.
  expect(loading.calls).toMatchObject([
    { status: 'expire', page: 1 },
    { status: 'use', page: 1 },
    { status: 'use', page: 2 },
  ])
})

test('a bought coupon opens its order, which says whether it was refunded', async ({ page }) => {
  await signIn(page)
  await visit(page, wallet)
  await button(page, '100元报班抵扣券').click()
  await expect(page.getByText('优惠券已发放用户')).toBeVisible()
  // Each text has to be found in a different article, in this order.
  await expect(page.getByRole('article')).toContainText(['满699立减100¥68.90', '满1299立减200¥68.90'])
  await expect(page.getByText('退款时间')).toBeHidden()
  await leavePage(page)

  await tab(page, '已过期').click()
  // This tap must do nothing: the button that opens the order doesn't cover the label.
  await coupon(page, '30元备考代金券').getByText('已失效').click()
  // The order page can open only from this button, so the refund shown next belongs to this
  // coupon.
  await button(page, '30元备考代金券').click()
  await expect(page.getByText('卖家已退款，发放优惠券已失效')).toBeVisible()
  await expect(page.getByText('退款时间')).toBeVisible()
  await expect(page.getByText('优惠折扣')).toBeHidden()
})

test('the coupons of a recharge package show their products, and stay on the page if loading them again fails', async ({
  page,
}) => {
  await signIn(page)
  await visit(page, 'userPackage/userWalletRightPage/userWalletRightPage?id=4')
  await expect(coupon(page, '储值专享立减券')).toContainText('含5张')
  // A double tap must open one sheet. With two, the next locator would match two buttons and the
  // click would fail.
  await coupon(page, '储值专享备考券').getByRole('button', { name: '查看适用商品' }).dblclick()
  await goods(page).getByRole('button', { name: '面试特训班' }).click()
  await expect(page).toHaveURL(/ClassDetailPage\?id=402/)

  await respond(page, '/wallet/index', { status: 400, msg: '系统繁忙' })
  // Starts waiting before going back and is awaited before the check. Otherwise the coupon could
  // be seen before the failed answer arrived.
  const asked = page.waitForResponse('**/wallet/index')
  await page.goBack()
  await asked
  await expect(coupon(page, '储值专享立减券')).toBeVisible()
})

test("the wallet's log marks top-ups and expenses differently", async ({ page }) => {
  await signIn(page)
  await visit(page, 'userPackage/MyWalletLogPage/MyWalletLogPage')
  const rows = page.getByRole('listitem')
  // A top-up reads '¥ 100' and an expense '- ¥ 68.90'. The `^` in both patterns is what makes the
  // minus sign count.
  await expect(
    rows
      .filter({ hasText: '充值-' })
      .first()
      .getByText(/^¥ \d+(\.\d+)?$/),
  ).toBeVisible()
  await expect(
    rows
      .filter({ hasText: '消费-' })
      .first()
      .getByText(/^- ¥ [\d.]+$/),
  ).toBeVisible()
  await tab(page, '消费').click()
  await expect(rows.first()).toContainText('消费-')
  await expect(rows.filter({ hasText: '充值-' })).toHaveCount(0)
  await rows.last().hover()
  await page.mouse.wheel(0, 3000)
  await expect(page.getByText('已经到底了')).toBeVisible()
})
