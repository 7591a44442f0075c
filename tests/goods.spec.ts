import {
  answer,
  ask,
  button,
  closeNotice,
  expectHome,
  latestCoupon,
  leavePage,
  newcomer,
  signIn,
  tapAtOnce,
  visit,
} from './candidate'
import { expect, test, type Page } from './fixtures'
import { answered, fail, hold, respond } from './network'

const speeches = 'shopPackage/ShopDetailPage/GoodsDetailPage?id=103'

const sheet = (page: Page) => page.getByRole('dialog').filter({ has: page.getByRole('radiogroup') })
const spec = (page: Page, name: string) => page.getByRole('radio', { name })
const press = (page: Page, name: string) => sheet(page).getByRole('button', { name }).click()
const chooseRow = (page: Page) => page.getByRole('button', { name: /^选择/ })
const cartIcon = (page: Page) => page.getByRole('button', { name: /(?<!加入)购物车/ })

async function arrive(page: Page) {
  await signIn(page, newcomer)
  await visit(page, speeches)
}

test('a newcomer adds goods to the cart up to the stock, and finds them on the cart tab', async ({ page }) => {
  await arrive(page)
  await button(page, '加入购物车').click()
  await spec(page, '精装签名版').click()
  await press(page, '增加')
  await expect(sheet(page)).toContainText(/136\.00\s*剩余 3 件/)
  await press(page, '加入购物车')
  await expect(cartIcon(page)).toHaveText(/购物车\s*2/)

  // The sheet opens with the same specification, quantity and button as before.
  await chooseRow(page).click()
  await press(page, '加入购物车')
  await closeNotice(page, '库存不足')
  await expect(cartIcon(page)).toHaveText(/购物车\s*2/)

  await visit(page, 'mainPackage/CartCenterPage/CartCenterPage')
  await expect(page.getByRole('listitem', { name: '云南导游词精选二十篇' })).toContainText('精装签名版')
})

test("the rows of a product leave out the pictures that its specifications and gifts don't have", async ({ page }) => {
  await signIn(page, newcomer)
  const product = await ask(page, '/product/detail', { id: 103 })
  const [first, ...others] = product.specs
  const specs = [first, ...others.map((other: object) => ({ ...other, thumb_img: '' }))]
  await respond(page, '/product/detail', { data: { ...product, specs, gifts: [{ id: 1, name: '书签', img: null }] } })
  await visit(page, speeches)
  await expect(chooseRow(page).locator('img')).toHaveCount(1)
  await expect(page.getByRole('button', { name: /^赠品/ }).locator('img')).toHaveCount(0)
})

test("a newcomer orders the whole stock with a claimed coupon, but can't order more than the stock", async ({
  page,
}) => {
  await arrive(page)
  await page.getByRole('button', { name: /立减券.*领$/ }).click()
  const reloaded = answered(page, '/product/detail')
  await button(page, '立即使用').click()
  await reloaded
  await spec(page, '精装签名版').click()
  for (let piece = 1; piece < 4; piece++) await press(page, '增加')
  await press(page, '立即购买')
  await closeNotice(page, '商品库存不足')

  await button(page, '立即购买').click()
  await press(page, '减少')
  await press(page, '立即购买')
  const line = `specsId=1033&count=3&gid=103&couponId=${await latestCoupon(page)}&product_type=1&type=normal`
  await expect(page).toHaveURL(new RegExp(`CreateOrderPage\\?${line}`))
  expect(await ask(page, '/cart/list')).toEqual([])
})

test('if the price of a specification fails, the old one is selected again and nothing is bought', async ({ page }) => {
  await arrive(page)
  await button(page, '立即购买').click()
  await expect(spec(page, '标准版')).toBeChecked()

  await fail(page, '/order/calcPrice')
  const price = await hold(page, '/order/calcPrice')
  await spec(page, '精装签名版').click()
  await tapAtOnce(sheet(page).getByRole('button', { name: '立即购买' }))
  await price.release()
  await answer(page)
  await expect(spec(page, '标准版')).toBeChecked()
  await expect(sheet(page).getByText('39.80')).toBeVisible()
  await expect(page).toHaveURL(/GoodsDetailPage/)
})

test('the video starts by itself, and pauses under another page or when the user swipes it away', async ({ page }) => {
  await arrive(page)
  const video = page.locator('video')
  // The video is short, so repeat it.
  await video.evaluate((player: HTMLVideoElement) => (player.loop = true))
  await expect(video).toHaveJSProperty('paused', false)

  await cartIcon(page).click()
  await expect(page).toHaveURL(/MyCartListPage/)
  await expect(video).toHaveJSProperty('paused', true)
  await leavePage(page)
  await expect(video).toHaveJSProperty('paused', false)

  await video.dragTo(video, { sourcePosition: { x: 320, y: 150 }, targetPosition: { x: 40, y: 150 } })
  await expect(video).not.toBeInViewport({ ratio: 0.1 })
  await expect(video).toHaveJSProperty('paused', true)
})

for (const gesture of ['tap', 'click'] as const) {
  test(`"主页" opens the home tab with a ${gesture}`, async ({ page }) => {
    await arrive(page)
    await button(page, '主页').last()[gesture]()
    await expectHome(page)
  })
}
