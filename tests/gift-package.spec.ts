import { ask, button, closeNotice, expectHome, leavePage, newcomer, signIn, stranger, visit } from './candidate'
import { expect, test, type Page } from './fixtures'
import { hold } from './network'

const folder = 'userPackage/PackageQrcodeDetail'
const book = `${folder}/PackageQrcodeDetail?id=1`

const orderNumber = (page: Page) => page.getByRole('textbox', { name: '商品订单号' })
const offer = (page: Page) => page.getByRole('dialog', { name: '助学计划翻倍享' })

test.use({ permissions: ['clipboard-read', 'clipboard-write'] })

test('a user gets a gift package for an order number and passes its coupons on to a friend', async ({ page }) => {
  await signIn(page, newcomer)
  await visit(page, book)
  const exchange = await hold(page, '/PackageQrcode/exchange')
  await orderNumber(page).fill('880016800099')
  await button(page, '立即领取').dblclick()
  await exchange.release()
  await expect(page.getByText('订单号有误')).toBeVisible()
  await button(page, '我知道了').click()
  await expect(orderNumber(page)).toHaveValue('880016800099')

  await orderNumber(page).fill('880016800032')
  await button(page, '立即领取').click()
  await expect(page.getByText('成功领取：【正版教材礼包】')).toBeVisible()
  expect(exchange.calls).toHaveLength(2)
  await button(page, '去使用').click()
  await expectHome(page)

  await visit(page, `${folder}/shareCouponPage`)
  await button(page, '去分享').click()
  await button(page, '分享给好友').click()
  await button(page, '复制链接').click()
  await expect(page.getByText('链接已复制')).toBeVisible()
  const [, link] = (await page.evaluate(() => navigator.clipboard.readText())).split('#/pages/')

  const offered = page.waitForResponse('**/PackageQrcode/getOnlyCoupon')
  await visit(page, link)
  expect((await (await offered).json()).data).toEqual([])
  await expect(orderNumber(page)).toBeVisible()
  await expect(offer(page)).toBeHidden()

  await signIn(page, stranger)
  const claims = await hold(page, '/PackageQrcode/recieveCoupon')
  await visit(page, link)
  await expect(offer(page)).toContainText('获得【正版教材礼包】中的以下权益×1')
  await offer(page).getByRole('button', { name: '立即领取' }).dblclick()
  await claims.release()
  await expect(page.getByText('成功领取：【正版教材礼包】')).toBeVisible()
  expect(claims.calls).toMatchObject([{ rule_id: 82, share_user_id: '10002' }])
  expect(await ask(page, '/user/myCoupon', { status: 'wait' })).toHaveLength(4)
})

test('a visitor can read the gift page, but must sign in to claim a gift', async ({ page }) => {
  const offers = await hold(page, '/PackageQrcode/getOnlyCoupon')
  await visit(page, book)
  await button(page, '获取订单号').click()
  await expect(page.getByText('一个订单号只能领取一次')).toBeVisible()
  await button(page, '关闭').click()

  await button(page, '立即领取').click()
  await closeNotice(page, '请输入兑换订单号')
  await orderNumber(page).fill('880016800032')
  await button(page, '立即领取').click()
  await expect(page.getByRole('dialog', { name: '兑换失败' })).toContainText('登录异常')
  await button(page, '我知道了').click()
  await expect(orderNumber(page)).toHaveValue('880016800032')
  expect(offers.calls).toEqual([])
})

test('the chosen gift stays chosen after a look at a product, and an unknown gift package opens the home tab', async ({
  page,
}) => {
  await signIn(page)
  await visit(page, book)
  const chosen = page.getByRole('button', { pressed: true })
  await page.getByRole('button', { name: '全科通关礼包' }).click()
  await expect(chosen).toContainText('全科通关礼包')
  await page.getByRole('button', { name: '旅游合同与纠纷案例解析' }).click()
  await expect(page).toHaveURL(/ShopDetailPage/)
  await leavePage(page)
  await expect(chosen).toContainText('全科通关礼包')

  await visit(page, `${folder}/PackageQrcodeDetail?id=99`)
  await closeNotice(page, '记录不存在')
  await expectHome(page)
})
