import {
  answer,
  ask,
  button,
  closeNotice,
  confirmPayment,
  dialog,
  leavePage,
  newcomer,
  signIn,
  tapAtOnce,
  visit,
} from './candidate'
import { expect, test, type Page } from './fixtures'
import { answered, fail, hold } from './network'

const centre = 'userPackage/MyUsercenterPage/MyUsercenterPage'
const tab = 'mainPackage/UserCenterPage/UserCenterPage'

const buy = (page: Page) => button(page, '确认协议并开通会员')

/** Pays in the payment provider's app, or cancels there. */
async function payByPhone(page: Page, choice: '支付' | '取消', price: string) {
  await confirmPayment(page)
  await expect(dialog(page)).toContainText(price)
  await answer(page, choice)
}

test("a user can't open a lesson without a membership, buys it after a cancelled payment, and then can", async ({
  page,
}) => {
  const orders = await hold(page, '/vipLevel/createOrder')
  await signIn(page, newcomer)
  await visit(page, 'mainPackage/wordCenterPage/wordCenterPage?id=1302')
  const lesson = page.getByRole('listitem').filter({ hasText: '法规口诀带背' }).getByRole('button')
  await lesson.click()
  await closeNotice(page, '开通会员畅享更多会员权益！', '开通会员')
  await expect(page).toHaveURL(/MyUsercenterPage\?level_id=4&type=1/)

  // The second tap must not hit the sheet that the first one opens.
  await buy(page).dblclick()
  await page.getByRole('radio', { name: '1年' }).click()
  await buy(page).click()
  await closeNotice(page, '请阅读并勾选会员开通协议')
  void orders.release()
  await payByPhone(page, '取消', '¥99.00')
  await closeNotice(page, '支付失败')

  await buy(page).click()
  await payByPhone(page, '支付', '¥99.00')
  await closeNotice(page, '开通成功')
  await expect(page.getByRole('article', { name: '黄金会员' })).toContainText('已开通')
  // Otherwise, the same tap would buy another year.
  await expect(page.getByRole('radio', { name: '1年' })).toBeHidden()
  expect(orders.calls).toMatchObject(Array(2).fill({ vip_id: 4, valid_date: 365, pay_type: 'ali' }))

  // The list has two pages.
  const reloaded = answered(page, '/ResourcePack/source', 2)
  await leavePage(page)
  await reloaded
  await lesson.click()
  await expect(page).toHaveURL(/wordStudyPage/)
})

test('a user who joins with an order is a member on the pages below', async ({ page }) => {
  await signIn(page, newcomer)
  await visit(page, 'mainPackage/MemberCenterPage/MemberCenterPage')
  await page.getByRole('button', { name: '开通会员立享专项特权' }).click()
  await buy(page).click()
  await page.getByText('普通话与发声训练').click()
  await button(page, '立即抢购').click()
  await button(page, '立即购买').click()
  await page.getByRole('checkbox', { name: '黄金会员' }).click()
  await expect(page.getByText('会员费')).toBeVisible()
  await button(page, '提交订单').click()
  await payByPhone(page, '支付', '¥')
  await expect(page).toHaveURL(/MyOrderListPage/)

  await leavePage(page)
  await leavePage(page)
  await expect(page.getByRole('article', { name: '黄金会员' })).toContainText('已开通')
  // Otherwise, the next tap would buy the level once more.
  await expect(page.getByRole('heading', { name: '会员套餐' })).toBeHidden()
  await leavePage(page)
  await expect(page.getByRole('button', { name: '已享会员V4专项特权' })).toBeVisible()
})

test('the user buys the member level on the screen, even if its details fail to load', async ({ page }) => {
  await signIn(page, newcomer)
  await fail(page, '/vipLevel/detail')
  await visit(page, centre)
  await page.getByRole('tab', { name: '钻石会员' }).click()
  await closeNotice(page, '网络连接失败')
  await buy(page).click()
  await buy(page).click()
  await answer(page)
  const order = await hold(page, '/vipLevel/createOrder')
  await confirmPayment(page)
  await order.asked()
  expect(order.calls).toMatchObject([{ vip_id: 5 }])
})

test('a user buys a savings card on the tab and claims its coupon once', async ({ page }) => {
  await signIn(page, newcomer)
  await visit(page, tab)
  await page.getByRole('tab', { name: '省钱卡' }).click()
  await button(page, '立即开通').first().click()
  await answer(page)
  await payByPhone(page, '支付', '¥29.90')
  await closeNotice(page, '开通成功')
  await expect(page.getByText('累计已省')).toBeVisible()

  const claims = await hold(page, '/VipLevel/reciveSavingCoupon')
  await button(page, '领取').nth(1).dblclick()
  await claims.release()
  await expect(page.getByText('已领取')).toBeVisible()
  // The remaining time of the coupon is shown even after a quick change of tabs. The new tab begins at its top.
  await page.getByRole('tab', { name: '会员卡' }).click()
  await page.getByText('猜你喜欢').scrollIntoViewIfNeeded()
  await page.getByRole('tab', { name: '省钱卡' }).click()
  await expect(page.getByText(/^\d\d到期$/)).toBeVisible()
  await expect(page.getByText('累计已省')).toBeInViewport()
  expect(claims.calls).toMatchObject([{ card_id: 1, week_num: 1, key: 1 }])
  expect(await ask(page, '/user/myCoupon', { status: 'wait' })).toHaveLength(1)
})

test('a user can claim coupons of the chosen week as soon as they have loaded', async ({ page }) => {
  await signIn(page)
  await visit(page, `${centre}?level_id=1&type=2`)
  const week = (n: number) => page.getByRole('button', { name: `第${n}周` })
  const recover = await fail(page, '/VipLevel/changeWeek')
  await week(3).click()
  await closeNotice(page, '网络连接失败')
  await expect(week(1)).toHaveAttribute('aria-pressed', 'true')

  await recover()
  const coupons = await hold(page, '/VipLevel/changeWeek')
  await week(3).click()
  await coupons.asked()
  await expect(button(page, '领取').first()).toBeDisabled()
  // Back to the first week, whose coupons are still shown: the late coupons of week 3 must not replace them.
  await tapAtOnce(week(1))
  await coupons.release()
  await week(3).click()
  await button(page, '领取').first().click()
  await expect(page.getByText('领取成功')).toBeVisible()
  expect(coupons.calls.slice(0, 2)).toMatchObject([{ week_num: 3 }, { week_num: 3 }])
})
