import { ask, button, visit } from './candidate'
import { expect, test, type Page } from './fixtures'
import { hold, respond } from './network'

const home = 'mainPackage/NewHomePage/NewHomePage'

const section = (page: Page, title: string) =>
  page.locator('.page section', { has: page.getByRole('heading', { name: title, exact: true }) })

test.beforeEach(({ page }) => respond(page, '/index/popup', { data: [] }))

test('"去抢购" on a card of a template opens its product once only', async ({ page }) => {
  const imageList = [
    { id: 301, product_type: 3, name: '法规精讲', price: 99, original_price: 199, discount_price: 100 },
  ]
  const setStyle = { name: '今日特惠', commodityType: '3', imageList }
  const component = [
    { component: 'listswitchskill', setStyle: { name: '没有商品', commodityType: 5, imageList: null } },
    { component: 'listswitchdiscount', setStyle },
  ]
  await respond(page, '/index/customtemplate', { data: { customerHomePage: 1, component } })
  await visit(page, home)
  await expect(section(page, '今日特惠')).toContainText(/拼手速，抢低价.*法规精讲\s*¥100\s*¥99\s*原¥199/)
  await expect(section(page, '没有商品')).toBeHidden()

  await button(page, '去抢购').click()
  await expect(page).toHaveURL(/ShopDetailPage\?id=301$/)
  await page.goBack()
  await expect(page).toHaveURL(/NewHomePage$/)
})

test.describe('in the default layout', () => {
  test.use({ tenant: 'plain' })

  test('offers appear without moving the page, and a single offer opens with its button', async ({ page }) => {
    const [{ goods }] = await ask(page, '/product/sales', { type: 'limit_discount' })
    await page.route('**/api/product/sales', (route) =>
      route.request().postDataJSON().type === 'seckill'
        ? route.fallback()
        : route.fulfill({ json: { status: 200, data: [{ goods: [goods[0]] }] } }),
    )
    const sales = await hold(page, '/product/sales')
    await visit(page, home)
    const top = async () =>
      (await section(page, '直播课').boundingBox())!.y - (await section(page, '限时秒杀').boundingBox())!.y
    const before = await top()
    await sales.release()
    await expect(section(page, '限时秒杀').getByRole('button', { name: '¥' }).nth(1)).toBeVisible()
    await expect(button(page, '去抢购')).toBeVisible()
    expect(await top()).toBeCloseTo(before, 0)

    await button(page, '去抢购').click()
    await expect(page).toHaveURL(new RegExp(`DetailPage\\?id=${goods[0].product.product_id}$`))
  })

  test("a discounted product without a page can't be tapped, alone or in a row", async ({ page }) => {
    const camp = { product: { product_id: 901, product_type: 9, name: '笔试营' } }
    const course = { product: { product_id: 301, product_type: 3, name: '法规精讲' } }
    const offer = (name: string) => section(page, '限时折扣').getByRole('button', { name })

    await respond(page, '/product/sales', { data: [{ goods: [camp] }] })
    await visit(page, home)
    await expect(offer('去抢购')).toBeDisabled()

    await respond(page, '/product/sales', { data: [{ goods: [camp, course] }] })
    await visit(page, home)
    await expect(offer('笔试营')).toBeDisabled()
    await expect(offer('法规精讲')).toBeEnabled()
  })

  test('the setting for exams also shows the clock-in products, which have a separate list', async ({ page }) => {
    const data = await ask(page, '/index/index')
    await respond(page, '/index/index', { data: { ...data, clock: 0, exam: 1 } })
    await visit(page, home)
    await expect(section(page, '精选考试')).toContainText('人参与考试')
    await section(page, '打卡督学').getByRole('button', { name: '查看更多' }).click()
    await expect(page).toHaveURL(/clockListPage$/)
  })
})
