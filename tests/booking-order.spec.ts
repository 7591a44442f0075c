import {
  answer,
  ask,
  button,
  closeNotice,
  confirmPayment,
  dialog,
  interrupt,
  leavePage,
  newcomer,
  signIn,
  visit,
} from './candidate'
import { expect, test, type Page } from './fixtures'
import { hold, respond } from './network'

test.use({ tenant: 'booking' })

const classTime = 'schedulePackage/appointmentDetailPage/appointmentDetailPage'
const orderPage = 'schedulePackage/createOrderPage/createOrderPage'

const due = (page: Page, amount: string) => page.getByText('合计').getByText(`¥ ${amount}`)
const seats = (page: Page) => page.getByRole('button', { name: /^预约席位/ })
const submit = (page: Page) => button(page, '提交订单')

async function chooseSeats(page: Page, count: number) {
  await seats(page).click()
  await button(page, `${count}人`).click()
  await button(page, '确认').click()
  await expect(seats(page)).toContainText(`${count}人`)
}

/** Orders two seats, and stops at the dialog of the payment app. */
async function orderTwoSeats(page: Page) {
  await page.getByRole('button', { name: /^首次体验价/ }).click()
  await chooseSeats(page, 2)
  await expect(due(page, '127.00')).toBeVisible()
  await submit(page).click()
  await closeNotice(page, '请阅读并勾选服务协议')
  await page.getByRole('checkbox').click()
  await submit(page).dblclick()
  await confirmPayment(page, '微信')
  await expect(dialog(page)).toContainText('演示：微信支付')
}

test('a cancelled payment frees the seats, a completed payment keeps them', async ({ page }) => {
  await page.clock.install()
  await signIn(page, newcomer)
  const query = { id: 1101, shop_id: 1 }
  const { rest_number } = await ask(page, '/ScheduleCourse/detail', query)
  await visit(page, `${classTime}?id=1101&shop_id=1`)
  await orderTwoSeats(page)
  expect(await ask(page, '/ScheduleCourse/detail', query)).toMatchObject({ rest_number: rest_number - 2 })
  await answer(page, '取消')
  await closeNotice(page, '支付失败')
  await expect(page.locator('.van-toast').getByText('支付结果确认中')).toBeVisible()
  await page.clock.fastForward('00:05')
  await expect(page).toHaveURL(/MyOrderListPage\/MyOrderListPage\?status=0/)
  expect(await ask(page, '/ScheduleCourse/detail', query)).toMatchObject({ rest_number })

  await leavePage(page)
  await orderTwoSeats(page)
  await answer(page, '支付')
  await button(page, '返回预约').click()
  await expect(button(page, '已成功购买')).toBeVisible()
  const orders = await ask(page, '/ScheduleOrder/list', { order_type: '0', status: -1, page: 1, limit: 10 })
  expect(orders).toMatchObject([{ status: '1', schedule_number: 2 }, { schedule_number: 2 }])
})

test('a booking whose payment is cancelled late appears as cancelled in the open list', async ({ page }) => {
  await page.clock.install()
  await signIn(page, newcomer)
  await visit(page, `${classTime}?id=1101&shop_id=1`)
  await orderTwoSeats(page)
  let report: () => void
  const reported = new Promise<void>((resolve) => (report = resolve))
  await page.route('**/cashier', (route) => reported.then(() => route.fulfill({ json: false })))
  await answer(page, '支付')
  await interrupt(page)
  await page.clock.fastForward('00:05')
  await expect(page.locator('.van-toast').getByText('支付结果确认中')).toBeVisible()
  await page.clock.fastForward('00:10')
  await closeNotice(page, '暂时无法确认支付结果')
  const order = page.getByRole('region', { name: /^订单\d/ })
  await expect(order).toContainText('待支付')

  report!()
  await closeNotice(page, '支付失败')
  await expect(page.locator('.van-toast').getByText('支付结果确认中')).toBeVisible()
  await page.clock.fastForward('00:03')
  await expect(order).toContainText('已取消')
})

test('a card pays without a payment dialog, but a term card pays only one seat', async ({ page }) => {
  await signIn(page)
  const orders = await hold(page, '/ScheduleCourse/createOrder')
  const { class_time_date } = await ask(page, '/ScheduleCourse/sure', { id: 1101, is_hole: 0 })
  await visit(page, `${orderPage}?id=1101&is_hole=0`)
  await chooseSeats(page, 2)
  await page.getByRole('checkbox').click()
  await page.getByRole('radio', { name: '班课月卡' }).click()
  await submit(page).click()
  await closeNotice(page, '期限卡支付每节课仅可预约1人')
  await page.getByRole('radio', { name: '班课十次卡' }).click()
  await submit(page).dblclick()
  await orders.release()
  await expect(button(page, '返回预约')).toBeVisible()
  // The link names no day. The order names the one that the page has shown.
  expect(orders.calls).toMatchObject([{ date: class_time_date, pay_method: 2, number: 2, start_time: '' }])
})

test.describe('if the phone reports a failure although the money was taken', () => {
  test.use({ reportDelay: 1500 })

  test('the booking stays', async ({ page }) => {
    await signIn(page, newcomer)
    await visit(page, `${classTime}?id=1101&shop_id=1`)
    await orderTwoSeats(page)
    await page.route('**/cashier', async (route) => {
      await route.fetch()
      await route.fulfill({ json: false })
    })
    await answer(page, '支付')
    await closeNotice(page, '支付失败')
    await closeNotice(page, '您刚才的支付已成功，请查看我的订单')
    await expect(page).toHaveURL(/MyOrderListPage/)
    const [order] = await ask(page, '/ScheduleOrder/list', { order_type: 0, status: -1, page: 1, limit: 10 })
    expect(order).toMatchObject({ status: '1' })
  })
})

test('no order is sent if the seats are taken while the learner chooses how to pay', async ({ page }) => {
  await signIn(page)
  const preview = await ask(page, '/ScheduleCourse/sure', { id: 1101, is_hole: 0 })
  await visit(page, `${orderPage}?id=1101&is_hole=0`)
  await chooseSeats(page, 2)
  await page.getByRole('checkbox').click()
  await submit(page).click()
  const orders = await hold(page, '/ScheduleCourse/createOrder')
  await respond(page, '/ScheduleCourse/sure', { data: { ...preview, rest_number: 1 } })
  await interrupt(page)
  await expect(due(page, '98.00')).toBeVisible()
  await confirmPayment(page)
  await closeNotice(page, '请确认订单金额后重新提交')
  expect(orders.calls).toEqual([])
})

test('a learner books a private lesson for the chosen time and pays with a card', async ({ page }) => {
  await signIn(page)
  const orders = await hold(page, '/ScheduleCourse/createOrder')
  await visit(page, `${orderPage}?id=1113&is_hole=0`)
  await page.getByRole('button', { name: /^选择时间/ }).click()
  const last = page.getByRole('dialog').getByRole('radio').last()
  const start = (await last.textContent())!.trim()
  await last.click()
  await expect(page.getByRole('button', { name: /^选择时间/ })).toContainText(start)
  await page.getByRole('radio', { name: '储值2000元' }).click()
  await page.getByRole('checkbox').click()
  await submit(page).dblclick()
  await orders.release()
  await expect(button(page, '返回预约')).toBeVisible()
  expect(orders.calls).toMatchObject([{ pay_method: 2, number: 1, start_time: start }])
  await button(page, '查看订单').click()
  await expect(page).toHaveURL(/MyOrderListPage\/MyOrderListPage/)
})
