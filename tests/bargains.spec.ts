/*
 * Browser tests of bargains, where a friend's help lowers the price of an offer, run as the
 * `booking` tenant. One test plays owner and friend in two browser contexts, joined by the copied
 * invitation link. The other stays with one user and counts the requests that create orders, to
 * tell a new order from the payment of an existing one.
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
  signIn,
  visit,
} from './candidate'
import { expect, test, type Page } from './fixtures'
import { hold, respond } from './network'

test.use({ tenant: 'booking', permissions: ['clipboard-read', 'clipboard-write'] })

const offer = 'schedulePackage/bargainDetailPage/bargainDetailPage?id=5003'
const price = (page: Page, amount: string) => page.getByText(`当前购买价 ¥ ${amount}`)

async function choose(page: Page, method: string) {
  await confirmPayment(page, method)
}

/**
 * Returns the invitation link as the app copied it. It is read inside the page, so the page's
 * context needs the clipboard permissions.
 */
async function copyInvitation(page: Page) {
  await button(page, '邀请帮砍').click()
  await button(page, '复制链接').click()
  await expect(page.getByText('链接已复制')).toBeVisible()
  return page.evaluate(() => navigator.clipboard.readText())
}

test('a friend lowers the price of a bargain, its owner pays the rest, and the friend starts another bargain', async ({
  page,
  context,
  browser,
}) => {
  await signIn(page)
  await visit(page, 'schedulePackage/barginCenterPage/barginCenterPage')
  await page.getByRole('button', { name: '面试私教体验课' }).click()
  await button(page, '发起砍价').dblclick()
  await expect(price(page, '328.00')).toBeVisible()
  const link = await copyInvitation(page)

  // A second phone with the same cookies, so it uses the same tenant.
  const phone = await browser.newContext({
    storageState: { cookies: await context.cookies(), origins: [] },
    permissions: ['clipboard-read', 'clipboard-write'],
  })
  const friend = await phone.newPage()
  await signIn(friend, newcomer)
  await friend.goto(link)
  // The double click must count as one help. The price falls once by 62, from 328.00 to the 266.00
  // that the owner sees below.
  await button(friend, '帮Ta砍一刀').dblclick()
  await expect(friend.getByText('你成功帮Ta砍掉了62元')).toBeVisible()
  await button(friend, '知道了').click()
  await expect(button(friend, '已砍过此商品')).toBeDisabled()
  await expect(friend.getByText('助力62 元')).toBeVisible()

  // The owner's page was open all the time and still shows the old price. The interruption is what
  // makes it show the new one.
  await interrupt(page)
  await expect(price(page, '266.00')).toBeVisible()
  await button(page, '当前价购买').click()
  await closeNotice(page, '确认支付当前价格266.00')
  await choose(page, '微信')
  await closeNotice(page, '¥266.00', '支付')
  await button(page, '原价购买').click()
  await closeNotice(page, '该活动只能参与一次哦!')
  expect(await ask(page, '/ScheduleHaggle/detail', { id: 5003 })).toMatchObject({ order: { status: '1' } })
  // The app keeps the payment on the phone for some minutes, and refuses a second one by itself. Delete what it has kept, so that only
  // the server's answer can tell the app that the bargain is paid.
  await page.evaluate(() => localStorage.clear())
  // Clearing removes everything the app kept there, so the test signs in again before the reload.
  await signIn(page)
  await page.reload()
  await button(page, '原价购买').click()
  await closeNotice(page, '该活动只能参与一次哦!')

  await button(friend, '我也要砍价拿').dblclick()
  // The friend's own bargain starts at the full 328.00 and without records. Nothing of the first
  // bargain is carried over.
  await expect(price(friend, '328.00')).toBeVisible()
  await expect(friend.getByText('暂无砍价记录')).toBeVisible()
  const { order } = await ask(friend, '/ScheduleHaggle/detail', { id: 5003 })
  // The link must name the friend's new order, not the bargain the friend came from.
  expect(await copyInvitation(friend)).toContain(`bargainDoingDetailPage?id=${order.id}`)
  await friend.reload()
  await expect(price(friend, '328.00')).toBeVisible()
  await phone.close()
})

test('a failed order can be paid with the next try, and starting a bargain takes no payment', async ({ page }) => {
  await signIn(page)
  await visit(page, offer)
  const recover = await respond(page, '/ScheduleOrder/createCardOrder', { status: 400, msg: '下单人数过多' })
  await button(page, '原价购买').click()
  await choose(page, '余额支付')
  await closeNotice(page, '下单人数过多')
  await recover()

  // Counting starts here, after the refused order, so that one isn't in `calls`. The hold keeps
  // the first request open while the second click arrives.
  const orders = await hold(page, '/ScheduleOrder/createCardOrder')
  await button(page, '发起砍价').dblclick()
  await orders.release()
  await expect(price(page, '328.00')).toBeVisible()
  // Exactly one entry means that the double click created one order. No payment dialog has to be
  // answered before the bargain appears, although the request names a `pay_type`.
  expect(orders.calls).toMatchObject([{ order_type: 4, activity_id: 5003, card_item_id: 0, pay_type: 'ali' }])

  await page.goBack()
  // The first round cancels the payment and the second completes it, so the same order must still
  // be payable after a cancellation.
  for (const choice of ['取消', '支付']) {
    await button(page, '原价购买').click()
    await choose(page, '微信')
    await expect(dialog(page)).toContainText('演示：微信支付')
    await answer(page, choice)
    if (choice === '取消') await closeNotice(page, '支付失败')
  }
  await expect(button(page, '邀请帮砍')).toBeDisabled()
  // The count is still 1 after two payments. Both were for the order created with the bargain, and
  // buying at the full price made no further one.
  expect(orders.calls).toHaveLength(1)
})
