/*
 * Buys membership cards and groups of cards in the app, from the detail page through the payment
 * sheet to the list of orders, and uses a new card for a class. Requests that create an order are
 * held and recorded, so a test can tap twice, fail a payment and then compare exactly what the
 * server was asked to create. The effect is checked on the user's side too, in the card pack or in
 * the server's list of cards. The interceptions have to be set up before the step that sends the
 * request.
 */
import { dayText } from '../src/common/utils/dates'
import { answer, ask, button, closeNotice, confirmPayment, dialog, newcomer, signIn, visit } from './candidate'
import { expect, test, type Page } from './fixtures'
import { hold, respond } from './network'

test.use({ tenant: 'booking' })

const cardPage = 'schedulePackage/userCardDetailPage/userCardDetailPage'
const activityPage = 'schedulePackage/activityDetailPage/activityDetailPage'
const pack = 'schedulePackage/userCardPackPage/userCardPackPage'

/**
 * Checks the amount while the provider's dialog is open, so a wrong price fails the test before
 * the payment is answered.
 */
async function payByPhone(page: Page, choice: '支付' | '取消', price: string) {
  await confirmPayment(page)
  await expect(dialog(page)).toContainText(price)
  await answer(page, choice)
}

/**
 * Stops at the order form of the trial class. The caller still has to choose how to pay, accept
 * the terms and submit.
 */
async function bookTomorrowsFirstClass(page: Page) {
  await visit(page, 'mainPackage/ScheduleCenterPage/ScheduleCenterPage')
  const today = new Date()
  // Date carries an overflowing day into the next month: on 31 January, day 32 becomes 1 February.
  const tomorrow = dayText(new Date(today.getFullYear(), today.getMonth(), today.getDate() + 1))
  await page.getByRole('radio', { name: tomorrow }).click()
  // Matches an article only inside a container that has finished loading, so the click waits for
  // the chosen day's classes.
  const morning = page.locator('[aria-busy=false]').getByRole('article').filter({ hasText: '晨间开嗓' })
  await morning.getByRole('button', { name: '立即预约' }).click()
  await page.getByRole('button', { name: /^首次体验价/ }).click()
}

test('a learner buys a card for ten classes with the second try and books a class with it', async ({ page }) => {
  const orders = await hold(page, '/ScheduleOrder/createCardOrder')
  await signIn(page, newcomer)
  await visit(page, `${cardPage}?id=3002&shareId=77`)
  await button(page, '立即开通').first().dblclick()
  await button(page, '确认购买').click()
  await closeNotice(page, '请阅读并同意会员购买协议')
  await page.getByRole('checkbox').click()
  // The release waits for the first order request, which a later step sends. Awaiting it here
  // would block the test before that step could run.
  void orders.release()
  await button(page, '确认购买').dblclick()
  await expect(button(page, '立即支付')).toBeVisible()
  await page.goBack()
  await expect(button(page, '立即支付')).toBeHidden()
  await button(page, '确认购买').dblclick()
  await payByPhone(page, '取消', '¥688.00')
  await closeNotice(page, '支付失败')
  await button(page, '确认购买').click()
  await payByPhone(page, '支付', '¥688.00')
  await expect(page).toHaveURL(/MyCardOrdersPage/)
  await expect(page.getByRole('region', { name: /^订单/ })).toContainText('班课十次卡')
  // The share ID comes from the page's address and stays a string, while the other IDs are numbers
  // here.
  const order = { order_type: 5, activity_id: 0, card_item_id: 300201, share_id: '77', pay_type: 'ali', isgzh: 0 }
  // The purchase was confirmed three times, and one of these attempts was left with the back key.
  // Two orders are expected; an array must match in length too, so an extra order from a double
  // click fails here.
  expect(orders.calls).toMatchObject([order, order])

  await bookTomorrowsFirstClass(page)
  await page.getByRole('radio', { name: '班课十次卡' }).click()
  await page.getByRole('checkbox').click()
  await button(page, '提交订单').click()
  await expect(page).toHaveURL(/paySuccessPage/)

  const recover = await respond(page, '/ScheduleUserCard/list', { status: 400, msg: '卡包正在整理' })
  await visit(page, pack)
  await closeNotice(page, '卡包正在整理')
  // The first load of the pack failed, so the list has to come from a new request, which only now
  // reaches the server.
  await recover()
  await page.getByRole('tab', { name: '次数卡' }).click()
  // The card for ten classes has paid for one booking: 10 - 1 = 9.
  await expect(page.getByText('剩余可用次数：9次')).toBeVisible()
  await page.getByRole('tab', { name: '储值卡' }).click()
  await expect(page.getByText('暂无数据~')).toBeVisible()
})

test('a learner buys the group of cards chosen last, once, and gets all its cards', async ({ page }) => {
  const orders = await hold(page, '/ScheduleOrder/createCardOrder')
  await signIn(page)
  // The same query runs again at the end, and the group must have added two cards. This works only
  // while the user has fewer cards than the limit of 100.
  const before = await ask(page, '/ScheduleUserCard/list', { card_type: -1, page: 1, limit: 100 })
  await visit(page, `${activityPage}?id=4004`)
  await page.getByRole('radio', { name: '卡组2' }).click()
  await button(page, '立即开通').dblclick()
  const sheet = page.getByRole('dialog', { name: '早起的人先拿证' })
  await expect(sheet).toContainText('已选：卡种2')
  // The choice in the sheet replaces the one made on the page, so both the price and the ordered
  // item must be those of the first group.
  await sheet.getByRole('radio', { name: '卡组1' }).click()
  await expect(sheet).toContainText('售价： ¥ 268.00')

  await button(page, '确认购买').click()
  await closeNotice(page, '请阅读并勾选会员购买协议')
  // Closing the notice is enough here to go on to the payment. The card page in the test above
  // needs the checkbox and another click.
  await confirmPayment(page, '余额支付')
  await orders.release()
  await closeNotice(page, '余额不足')
  await button(page, '确认购买').dblclick()
  await page.getByRole('radio', { name: '微信' }).click()
  await payByPhone(page, '支付', '¥268.00')
  await expect(page).toHaveURL(/MyCardOrdersPage/)
  const group = { order_type: 3, activity_id: '4004', card_item_id: 400401 }
  expect(orders.calls).toMatchObject([
    { ...group, pay_type: 'yue' },
    { ...group, pay_type: 'wx' },
  ])
  const after = await ask(page, '/ScheduleUserCard/list', { card_type: -1, page: 1, limit: 100 })
  expect(after).toHaveLength(before.length + 2)
})

test('a learner whose payment for a group of cards is unconfirmed finds it in the list that opens', async ({
  page,
}) => {
  // The fake clock must be there before the app starts its timers, or fastForward couldn't move
  // them.
  await page.clock.install()
  await signIn(page)
  await visit(page, `${activityPage}?id=4004`)
  await button(page, '立即开通').click()
  await button(page, '确认购买').click()
  await closeNotice(page, '请阅读并勾选会员购买协议')
  await confirmPayment(page, '微信')
  await expect(dialog(page)).toContainText('演示：微信支付')
  // The pattern also covers the creation of orders, so it may only start once the payment dialog
  // shows that the order exists.
  const report = await respond(page, '/ScheduleOrder/*', { data: [] })
  await answer(page, '支付')
  await expect(page.locator('.van-toast').getByText('支付结果确认中')).toBeVisible()
  await page.clock.fastForward('00:10')
  await closeNotice(page, '支付结果确认中，请勿重复支付')
  await expect(page).toHaveURL(/MyActivityOrdersPage/)
  await expect(page.getByText('暂无数据~')).toBeVisible()
  await report()
  // The server answers again, and five more seconds let the app ask once more and learn of the
  // payment.
  await page.clock.fastForward('00:05')
  await closeNotice(page, '您刚才的支付已成功')
  await expect(page.getByRole('region', { name: /^订单/ }).first()).toContainText('早起的人先拿证')
})

test("a visitor must sign in to buy a card, and can't buy an activity", async ({ page }) => {
  await visit(page, `${activityPage}?id=4001`)
  await expect(button(page, '立即开通')).toBeDisabled()
  await button(page, '分享').click()
  await expect(button(page, '客服')).toBeHidden()
  await button(page, '取消').click()
  await expect(button(page, '客服')).toBeVisible()

  await visit(page, `${cardPage}?id=3001`)
  // Unlike the activity's button, the card's button is enabled for a visitor and leads to the
  // sign-in page.
  await button(page, '立即开通').first().click()
  await expect(page).toHaveURL(/LoginPage/)
})
