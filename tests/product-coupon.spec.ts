import { answer, button, confirmPayment, dialog, interrupt, leavePage, newcomer, signIn, visit } from './candidate'
import { expect, test } from './fixtures'
import { answered, fail, hold, respond } from './network'

const coupon = 'shopPackage/ShopDetailPage/CouponDetailPage'
const invitation = 'otherPackage/CouponSharePage/CouponSharePage?id=1'

test('a user buys a coupon with the second try, once, and its copies open the order', async ({ page }) => {
  await signIn(page, newcomer)
  await visit(page, `${coupon}?id=1401&scene=${encodeURIComponent('id=1412&shareId=7&yguserid=3')}`)
  const orders = await hold(page, '/productCoupon/couponCreateOrder')
  const confirm = async () => {
    await button(page, '立即抢购').click()
    await confirmPayment(page)
  }
  await confirm()
  await orders.release()
  await answer(page, '取消')
  await expect(page.getByText('支付失败')).toBeVisible()

  await confirm()
  await answer(page, '支付')
  await expect(page).toHaveURL(/MyCouponPage/)
  const order = { coupon_id: '1412', share_id: '7', yguserid: '3', pay_type: 'ali', paymethod: 'ali', isgzh: 0 }
  expect(orders.calls).toMatchObject([order, order])

  const copies = page.getByRole('article', { name: '5元随心购券包' })
  await expect(copies).toHaveCount(5)
  await copies.first().getByRole('button', { name: '5元随心购券包' }).click()
  await expect(page.getByText('优惠券已发放用户')).toBeVisible()
})

test('a user gets a free coupon through the payment sheet, and then the list of coupons opens', async ({ page }) => {
  await signIn(page)
  await visit(page, `${coupon}?id=1405`)
  await expect(page.getByText('限免')).toBeVisible()
  await button(page, '立即抢购').click()
  await confirmPayment(page)
  await expect(page.getByText('支付成功')).toBeVisible()
  await expect(page.getByRole('article').first()).toContainText('2元见面礼券')
})

test('a visitor sees the products of a coupon, and must sign in to buy it', async ({ page }) => {
  await visit(page, `${coupon}?id=1411`)
  await page.getByText('全场指定商品可用').click()
  const goods = page.getByRole('dialog', { name: '指定可用商品' })
  await expect(goods).toBeVisible()
  // A tap next to the sheet, which must not close it.
  await page.mouse.click(100, 20)
  await goods.getByRole('button', { name: '英语导游口试强化' }).click()
  await expect(page).toHaveURL(/ShopDetailPage\/ShopDetailPage\?id=307/)

  await leavePage(page)
  await goods.getByRole('button', { name: '关闭' }).click()
  await button(page, '立即抢购').click()
  await expect(page).toHaveURL(/LoginPage/)
})

test.describe('an invitation', () => {
  test.use({ permissions: ['clipboard-read', 'clipboard-write'] })

  test("is sent to a friend as a link with the user's id, or as a poster", async ({ page }) => {
    await signIn(page)
    await visit(page, invitation)
    await expect(page.getByText('已成功邀请4人')).toBeVisible()
    await button(page, '立即邀请').click()
    await button(page, '复制链接').click()
    await expect(page.getByText('复制成功')).toBeVisible()
    const link = await page.evaluate(() => navigator.clipboard.readText())
    expect(link).toContain('shareId=10001')

    await button(page, '分享给好友').click()
    await expect(dialog(page)).toContainText(link)
    await expect(dialog(page)).toContainText('邀好友领红包')
    await answer(page)
    await button(page, '立即邀请').click()
    await button(page, '面对面邀请').click()
    await expect(page.locator('.van-image-preview img')).toBeVisible()
    await expect(button(page, '复制链接')).toBeHidden()
  })

  test('asks a user without a phone number for one whenever the page is shown, and can be loaded again', async ({
    page,
  }) => {
    await respond(page, '/productCoupon/couponDetail', { data: { discount_amount: 30, isLogin: 1, mobile: '' } })
    const reconnect = await fail(page, '/productCoupon/couponDetail')
    await signIn(page)
    // The user's record has a phone number. If it came while the sheet is open, the sheet would close.
    const recordKnown = answered(page, '/user/personalTalentData')
    await visit(page, invitation)
    const retry = button(page, '重试')
    await expect(retry).toBeVisible()
    await recordKnown
    await reconnect()
    await retry.click()
    const binding = page.getByRole('heading', { name: '绑定你的手机号' })
    await expect(binding).toBeVisible()
    await button(page, '关闭').click()
    await expect(binding).toBeHidden()
    await interrupt(page)
    await expect(binding).toBeVisible()
  })
})
