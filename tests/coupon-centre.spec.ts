/*
 * Tests claiming coupons in the coupon centre and on a shared coupon's page, and searching the
 * coupons that are sold. `hold` keeps a claim unanswered while the user taps again, and its
 * recorded calls then prove that a single request was sent. Refusals are imitated with `respond`.
 */
import { ask, button, closeNotice, dialog, newcomer, scrollToEnd, signIn, visit } from './candidate'
import { expect, test } from './fixtures'
import { hold, respond } from './network'

const centre = 'shopPackage/couponCenterPage/couponCenterPage'
const shared = 'shopPackage/couponCenterPage/couponInfoPage'

test('a user claims a coupon far down the list once, without losing the place, and uses it on the home tab', async ({
  page,
}) => {
  await signIn(page)
  await visit(page, centre)
  const coupon = page.getByRole('article', { name: '训练营早鸟券' })
  await expect(page.getByRole('article')).toHaveCount(10)
  // Ten coupons load at a time and this one is further down, so the end has to be reached more
  // than once.
  await scrollToEnd(page)
  await scrollToEnd(page)
  await expect(coupon).toContainText('含2张')

  // The claim stays open during the double tap, so the second tap falls into the time when a
  // repeat could be sent.
  const claims = await hold(page, '/user/receiveCoupon')
  await button(page, '立即领取').last().scrollIntoViewIfNeeded()
  await coupon.getByRole('button', { name: '立即领取' }).dblclick()
  await claims.release()
  await expect(page.getByText('领券成功')).toBeVisible()
  const use = coupon.getByRole('button', { name: '立即使用' })
  // The list must not jump back to the top when the claim changes it.
  await expect(use).toBeInViewport()
  expect(claims.calls).toMatchObject([{ coupon_id: 12, number: 2 }])

  await use.click()
  await expect(page).toHaveURL(/NewHomePage/)
})

test("a user must sign in to claim a friend's coupon, and claims it once", async ({ page }) => {
  // `scene` is a query within the query. Encoding keeps its `&` and `=` from being read as
  // parameters of the link itself. Its id 61 differs from the outer id 1, and the claim below
  // shows that 61 is used.
  const link = `${shared}?id=1&scene=${encodeURIComponent('id=61&shareId=10001&yguserid=9')}`
  const claims = await hold(page, '/user/receiveCoupon')
  await visit(page, link)
  await expect(page.getByRole('heading', { name: '好友专享立减券' })).toBeVisible()
  // The values are stored as JSON, so the strings contain their quotation marks.
  expect(await page.evaluate(() => [localStorage.share_id, localStorage.yguserid])).toEqual(['"10001"', '"9"'])
  await button(page, '立即领取').click()
  await expect(page).toHaveURL(/LoginPage/)
  expect(claims.calls).toEqual([])

  await signIn(page, newcomer)
  await visit(page, link)
  await button(page, '立即领取').dblclick()
  await claims.release()
  await closeNotice(page, '领取成功')
  await expect(page).not.toHaveURL(/couponInfoPage/)
  expect(claims.calls).toMatchObject([{ coupon_id: 61, number: 2 }])
  // One claim with `number: 2` gives two coupons, so two entries don't mean that it was sent
  // twice.
  expect(await ask(page, '/user/myCoupon', { status: 'wait' })).toMatchObject([{ coupon_id: 61 }, { coupon_id: 61 }])
})

test('a refused claim shows the reason and can be tried again', async ({ page }) => {
  await signIn(page, newcomer)
  // Stays in force for the whole test, so it refuses the claim on both pages.
  await respond(page, '/user/receiveCoupon', { status: 400, msg: '优惠券已领完' })
  await visit(page, centre)
  await button(page, '立即领取').first().click()
  await closeNotice(page, '优惠券已领完')
  await expect(button(page, '立即使用')).toHaveCount(0)

  await visit(page, `${shared}?id=61`)
  await button(page, '立即领取').click()
  await expect(page.getByText('优惠券已领完')).toBeVisible()
  // Unlike the centre, this page shows the reason without a dialog to close.
  await expect(dialog(page)).toBeHidden()
  await expect(button(page, '立即领取')).toBeVisible()
})

test('a user searches and sorts the coupons that are sold, and opens one', async ({ page }) => {
  await signIn(page)
  await visit(page, 'otherPackage/CouponGoodsPage/CouponGoodsPage')
  await page.getByPlaceholder('搜索商品券').fill('券包')
  await button(page, '搜索').click()
  await page.getByRole('button', { name: '价格' }).click()
  // Asks the server for what the page should have asked. The first tap on '价格' has to sort
  // upwards, and the names must match in number and order.
  const found = await ask(page, '/productCoupon/list', {
    page: 1,
    limit: 10,
    keyword: '券包',
    sortType: 'price',
    pricesort: 'asc',
  })
  await expect(page.locator('article h2')).toHaveText(found.map(({ name }: { name: string }) => name))
  await page.locator('article h2').first().click()
  await expect(page).toHaveURL(new RegExp(`CouponDetailPage\\?id=${found[0].id}`))
})
