import { ask, button, leavePage, signIn, signInPage, visit } from './candidate'
import { expect, test, type Page } from './fixtures'
import { fail, respond } from './network'

const seckillPage = 'shopPackage/skillCenterPage/skillCenterPage'
const discountTab = 'mainPackage/DiscountCenterPage/DiscountCenterPage'
const pointsTab = 'mainPackage/IntegralCenterPage/IntegralCenterPage'

const noon = new Date('2025-03-05T12:00:00').getTime()
const afterNoon = (seconds: number) => noon / 1000 + seconds

const prices = { product_type: 3, sale_price: 99, original_price: 199, diff_price: 100 }

/** The timers of the first page, even while a product covers it. */
const timers = (page: Page) => page.locator('.page:first-child [role="timer"]')

/** Opens a page with these sales and stops the clock at noon. */
async function openAtNoon(page: Page, path: string, data: object[]) {
  await respond(page, '/product/sales', { data })
  await page.clock.install({ time: noon - 600_000 })
  await visit(page, path)
  await expect(timers(page).first()).toHaveText(/\d/)
  await page.clock.pauseAt(noon)
}

test('the timers of seckills run, stop while a product covers them, and are correct on return', async ({ page }) => {
  await openAtNoon(page, seckillPage, [
    { ...prices, product_id: 301, product_name: '法规精讲', stock_num: 8, end_time: afterNoon(90_000) },
    { ...prices, product_id: 302, product_name: '业务精讲', end_time: afterNoon(300) },
    { ...prices, product_id: 303, product_name: '没有期限' },
    { ...prices, product_id: 304, product_name: '早已结束', end_time: afterNoon(-3600) },
  ])
  await expect(page.getByRole('article').first()).toHaveText(/法规精讲\s*直降¥100\s*仅剩8件\s*秒¥99\s*原¥199\s*去抢购/)
  await expect(timers(page)).toHaveText(['1天01时00分00秒', '05分00秒', '分秒', '分秒'])
  await page.clock.runFor(1000)
  await expect(timers(page)).toHaveText(['1天00时59分59秒', '04分59秒', '分秒', '分秒'])

  await page.clock.resume()
  await button(page, '法规精讲').click()
  await expect(page).toHaveURL(/ShopDetailPage\?id=301$/)
  await expect(timers(page).first()).toBeHidden()
  const left = await timers(page).allTextContents()
  await page.clock.fastForward('10:00')
  expect(await timers(page).allTextContents()).toEqual(left)

  await fail(page, '/product/sales')
  await leavePage(page)
  await expect(timers(page)).toHaveText([/^1天00时49分/, '00分00秒', '分秒', '分秒'])

  await button(page, '返回').click()
  await expect(page).toHaveURL(/NewHomePage$/)
})

test('the timer belongs to the chosen sale and period, and both stay chosen on return as long as they exist', async ({
  page,
}) => {
  const goods = [{ id: 1, product: { ...prices, id: 302, product_id: 999, name: '业务精讲' } }]
  const period_time_attr = [
    { time: '08:00', type: 3, end: afterNoon(-7200) },
    { time: '10:00', type: 1, discount: 8.5, end: afterNoon(1800) },
    { time: '14:00', type: 2, end: afterNoon(14_400) },
  ]
  const range = { sub_title: '本周特惠', type: 1, end_time: afterNoon(172_800), goods }
  await openAtNoon(page, discountTab, [
    range,
    { sub_title: '整点抢购', type: 2, period_time_attr, goods },
    { sub_title: '筹备中', type: 2 },
  ])
  const tab = (name: string) => page.getByRole('tab', { name })
  const highlighted = page.getByRole('button', { pressed: true })
  await expect(timers(page)).toHaveText('2天00时00分00秒')

  await tab('筹备中').click()
  await expect(page.getByText('暂无数据~')).toBeVisible()
  await expect(timers(page)).toBeHidden()

  await tab('整点抢购').click()
  await expect(timers(page)).toHaveText('00时30分00秒')
  await page.getByText('抢购结束').click()
  await expect(timers(page)).toHaveText('0时0分0秒')
  await page.getByText('即将开抢').click()
  await expect(timers(page)).toHaveText('04时00分00秒')
  await expect(highlighted).toContainText('14:00')

  await page.clock.resume()
  await page.getByText('业务精讲').click()
  await button(page, '去抢购').click()
  await expect(page).toHaveURL(/ShopDetailPage\?id=302$/)
  await leavePage(page)
  await expect(highlighted).toContainText('14:00')
  await expect(timers(page)).toHaveText(/^03时59分/)

  await respond(page, '/product/sales', { data: [range] })
  await button(page, '去抢购').click()
  await expect(page).toHaveURL(/ShopDetailPage/)
  await leavePage(page)
  await expect(page.getByRole('tab', { selected: true })).toHaveText('本周特惠')
  await expect(timers(page)).toHaveText(/^1天23时59分/)
})

test('the points tab shows the total of the log, explains the rules and loads more goods', async ({ page }) => {
  await signIn(page)
  const logged = async (type: string) => {
    const rows: { integral: number }[] = await ask(page, '/user/integralLog', { type, page: 1, limit: 100 })
    return rows.reduce((total, { integral }) => total + integral, 0)
  }
  const balance = (await logged('add')) - (await logged('minus'))
  await visit(page, pointsTab)
  await expect(page.getByText(`${balance} 积分`)).toBeVisible()

  await button(page, '积分说明').click()
  await page.locator('.van-overlay').click({ position: { x: 10, y: 10 } })
  await expect(page.getByText('如何获得积分')).toBeVisible()
  await button(page, '知道了').click()
  await expect(page.getByText('如何获得积分')).toBeHidden()

  const cards = page.getByRole('article')
  await expect(cards).toHaveCount(10)
  await page.locator('.page-scroller').evaluate((scroller) => scroller.scrollTo(0, scroller.scrollHeight))
  await cards.filter({ hasText: '考前加油礼盒' }).getByText('立即兑换').click()
  await expect(page).toHaveURL(/ExchangeDetailPage\?id=14&/)
})

test('the points tab asks a visitor to sign in, also when they tap one of its entries', async ({ page }) => {
  await visit(page, pointsTab)
  await expect(page.getByText('请先登录~')).toBeVisible()
  await expect(button(page, '重试')).toBeHidden()
  await page.getByText('我的兑换').click()
  await expect(page).toHaveURL(new RegExp(signInPage))
})
