import {
  answer,
  ask,
  button,
  closeNotice,
  confirmPayment,
  dialog,
  interrupt,
  leavePage,
  signIn,
  visit,
} from './candidate'
import { expect, test, type Page } from './fixtures'
import { answered, fail, hold, loseAnswer, respond } from './network'

const course = 'shopPackage/CreateOrderPage/CreateOrderPage?gid=305&specsId=3051&count=1&product_type=3&type=normal'
const book = 'shopPackage/CreateOrderPage/CreateOrderPage?gid=103&specsId=1031&count=1&product_type=1&type=normal'

const sheet = (page: Page, name: string) => page.getByRole('dialog').filter({ hasText: name })
const due = (page: Page, amount: string) => page.getByText('应付').getByText(`¥${amount}`)
const coupons = (page: Page) => page.getByRole('button', { name: /^优惠券/ })

async function pay(page: Page, method: string) {
  await button(page, '提交订单').dblclick()
  await confirmPayment(page, method)
}

test('a user buys a course with a coupon, and pays with the money from a refund', async ({ page }) => {
  await signIn(page)
  await ask(page, '/user/applyRefund', { order_id: 7013, selids: [70130, 70131], type: 1, explain: '买错了' })
  const { order_no } = await ask(page, '/user/orderDetail', { id: 7013 })
  expect(await (await page.request.get(`/merchant/${order_no}`)).text()).toBe('已退款')

  await visit(page, 'shopPackage/ShopDetailPage/ShopDetailPage?id=305')
  await button(page, '立即抢购').click()
  await button(page, '立即购买').click()
  await expect(due(page, '198.00')).toBeVisible()
  await coupons(page).click()
  const choice = sheet(page, '使用规则')
  await expect(choice.getByRole('radio', { name: '面试课程券' })).toBeChecked()
  const previews = await hold(page, '/order/sure')
  await choice.getByRole('radio', { name: '备考满减券' }).click()
  await choice.getByRole('radio', { name: '面试课程券' }).click()
  const lateAnswer = page.waitForResponse('**/order/sure')
  await previews.release()
  await lateAnswer
  await choice.getByRole('radio', { name: '备考满减券' }).click()
  await expect(due(page, '208.00')).toBeVisible()
  await choice.getByRole('button', { name: '关闭' }).click()
  await page.getByRole('textbox', { name: '订单备注' }).fill('尽快开通')

  const orders = await hold(page, '/order/create')
  await pay(page, '余额支付')
  await orders.asked()
  // The phone may drop the app before the answer. A reload must not offer the same order again.
  await expect(page).toHaveURL(/MyOrderListPage/)
  await orders.release()
  await expect(page.getByText('支付成功')).toBeVisible()
  expect(orders.calls).toMatchObject([{ coupon_id: 4101, customer_notes: '尽快开通', pay_type: 'yue' }])

  await visit(page, 'userPackage/MyStudyPage/MyStudyPage')
  await expect(page.getByRole('heading', { name: '导游面试：景点讲解技巧' })).toBeVisible()
})

test('the checkout of a cart waits for the address, and a cancelled payment leaves one order in the list', async ({
  page,
}) => {
  await signIn(page)
  const [{ id }] = await ask(page, '/cart/list')
  const previews = await hold(page, '/order/sure')
  const orders = await hold(page, '/order/create')
  const addresses = await hold(page, '/address/list')
  await visit(page, 'mainPackage/CartCenterPage/CartCenterPage')
  await page.getByRole('checkbox', { name: '选择' }).first().click()
  await button(page, '结算(1)').click()
  await previews.release()
  await expect(page.getByText('正在加载收货地址')).toBeVisible()
  await expect(due(page, '53.00')).toBeVisible()
  const pricedForAddress = answered(page, '/order/sure')
  await addresses.release()
  await expect(page.getByText('学府路28号')).toBeVisible()
  await pricedForAddress
  await expect(due(page, '53.00')).toBeVisible()
  expect(previews.calls).toMatchObject([{ cart_ids: `${id}` }, { cart_ids: `${id}`, address_id: 6001 }])

  await pay(page, '支付宝')
  await orders.release()
  await answer(page, '取消')
  await expect(page.getByText('支付失败')).toBeVisible()
  await expect(page).toHaveURL(/MyOrderListPage\?status=all/)
  expect(orders.calls).toMatchObject([{ address_id: 6001, type: 'cart' }])
  await leavePage(page)
  await expect(page.getByText('购物数量（12）')).toBeVisible()
})

test('an order is sent only with the amounts that the screen shows', async ({ page }) => {
  const orders: object[] = []
  page.on('request', (call) => call.url().endsWith('/order/create') && orders.push(call.postDataJSON()))
  await signIn(page)
  await visit(page, course)
  await expect(due(page, '198.00')).toBeVisible()

  const recover = await fail(page, '/order/sure')
  await coupons(page).click()
  await sheet(page, '使用规则').getByRole('radio', { name: '备考满减券' }).click()
  await answer(page)
  await sheet(page, '使用规则').getByRole('button', { name: '关闭' }).click()
  await expect(due(page, '--')).toBeVisible()
  await pay(page, '微信')
  await answer(page)

  await recover()
  await pay(page, '微信')
  await expect(dialog(page)).toContainText('请确认订单金额后重新提交')
  await answer(page)
  await expect(due(page, '208.00')).toBeVisible()
  expect(orders).toEqual([])

  const recoverAgain = await fail(page, '/order/sure')
  await pay(page, '微信')
  await answer(page)
  await expect(due(page, '208.00')).toBeVisible()
  await recoverAgain()
  await pay(page, '微信')
  await expect(dialog(page)).toContainText('¥208.00')
  expect(orders).toMatchObject([{ coupon_id: 4101 }])
})

test('if the answer to an order is lost, the user pays only once, and the button then opens the orders', async ({
  page,
}) => {
  await signIn(page)
  const previews = await hold(page, '/order/sure')
  await visit(page, book)
  await previews.release()
  await page.getByRole('button', { name: '学府路28号' }).click()
  await page.getByRole('article', { name: '李建国' }).getByRole('button', { name: '古城' }).click()
  await expect(due(page, '43.82')).toBeVisible()
  expect(previews.calls.filter((sent) => 'address_id' in sent && sent.address_id === 6002)).toHaveLength(1)

  const orders = () => ask(page, '/user/orderList', { status: 'unship', page: 1, limit: 10 })
  const before: object[] = await orders()
  await loseAnswer(page, '/order/create')
  await pay(page, '余额支付')
  await closeNotice(page, '请先查看我的订单')
  await interrupt(page)
  await expect(page).toHaveURL(/MyOrderListPage\?status=all/)
  await button(page, '提交订单').click()
  await expect(page.getByRole('region', { name: /^订单/ }).first()).toContainText('云南导游词精选二十篇')
  expect(await orders()).toHaveLength(before.length + 1)
})

test('a reload keeps the chosen address and the remark for this order, but not for the next one', async ({ page }) => {
  const address = (name: string) => page.getByRole('button', { name })
  const remark = page.getByRole('textbox', { name: '订单备注' })
  await signIn(page)
  await visit(page, book)
  await address('李晓雯').click()
  await page.getByRole('article', { name: '李建国' }).getByRole('button', { name: '古城' }).click()
  await remark.fill('请包装')

  const addresses = await hold(page, '/address/list')
  await page.reload()
  await expect(page.getByText('正在加载收货地址')).toBeVisible()
  await addresses.release()
  await expect(address('李建国')).toBeVisible()
  await expect(remark).toHaveValue('请包装')
  await expect(due(page, '43.82')).toBeVisible()
  const orders = await hold(page, '/order/create')
  await pay(page, '余额支付')
  await orders.release()
  await expect(page.getByText('支付成功')).toBeVisible()
  expect(orders.calls).toMatchObject([{ address_id: 6002, customer_notes: '请包装' }])

  await visit(page, book)
  await expect(address('李晓雯')).toBeVisible()
  await expect(remark).toHaveValue('')
})

test('the chosen address stays if the browser has dropped the tab, and loads the app again for each step back', async ({
  page,
}) => {
  await signIn(page)
  await visit(page, book)
  await page.getByRole('button', { name: '李晓雯' }).click()
  await page.evaluate(() => {
    const loadAgain = (event: Event) => {
      event.stopImmediatePropagation()
      location.reload()
    }
    addEventListener('popstate', loadAgain, { capture: true })
  })
  await page.getByRole('article', { name: '李建国' }).getByRole('button', { name: '古城' }).click()
  await expect(page.getByRole('button', { name: '李建国' })).toBeVisible()
  await expect(due(page, '43.82')).toBeVisible()
})

test('if a sale and a coupon end while the page is open, the user confirms the new amount, and orders without the coupon', async ({
  page,
}) => {
  await signIn(page)
  await visit(page, course)
  await expect(due(page, '198.00')).toBeVisible()
  const offered = await ask(page, '/order/sure', { product_id: 305, attr_id: 3051, number: 1 })
  const charge = (payAmount: string | number) => {
    const priceData = { ...offered.priceData, couponFee: '0.00', payAmount }
    return respond(page, '/order/sure', { data: { ...offered, priceData, user_coupon: [], coupon_id: 0 } })
  }
  await charge('298.00')
  const orders = await hold(page, '/order/create')
  await button(page, '提交订单').click()
  await interrupt(page)
  await confirmPayment(page, '微信')
  await closeNotice(page, '请确认订单金额后重新提交')
  await expect(due(page, '298.00')).toBeVisible()
  await charge(298)
  await pay(page, '微信')
  await orders.asked()
  expect(orders.calls).toMatchObject([{ coupon_id: 0 }])
})
