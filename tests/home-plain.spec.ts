import { button, dialog, newcomer, signIn, tabButton, visit } from './candidate'
import { expect, test, type Page } from './fixtures'
import { fail, hold, respond } from './network'

const home = 'mainPackage/NewHomePage/NewHomePage'

/** The titles of the sections that have a "查看更多". */
const titles = (page: Page) => page.locator('h2:has(~ button:has-text("查看更多"))')
const banner = (page: Page) => button(page, '查看详情').first()

test.use({ tenant: 'plain' })
test.beforeEach(({ page }) => respond(page, '/index/popup', { data: [] }))

const promotions = ['限时秒杀', '限时折扣']
const exams = ['打卡督学', '精选考试', '测评']

test('a shop shows all sections in order, and points goods only to signed-in users', async ({ page }) => {
  const above = [...promotions, '直播课', '精选课程', '商城精选', '热门资讯', '精选班课']
  const below = ['训练营', '题库练习', ...exams]
  await visit(page, home)
  await expect(titles(page)).toHaveText([...above, ...below])
  await expect(dialog(page)).toBeHidden()

  await signIn(page)
  await visit(page, home)
  await expect(titles(page)).toHaveText([...above, '积分兑换', ...below])
})

test.describe('a college', () => {
  test.use({ tenant: 'college-plain' })

  test('leaves out the sections for shops, and its menu opens the lists', async ({ page }) => {
    await signIn(page)
    await visit(page, home)
    await expect(titles(page)).toHaveText(['精选课程', '热门资讯', '训练营', '题库练习', ...exams])
    await button(page, '打卡督学').click()
    await expect(page).toHaveURL(/examListPage\?product_type=11&shareId=\d+$/)
  })
})

test("a user opens a bank from the home tab, and it is selected although the user's record is still loading", async ({
  page,
}) => {
  const bank = '云南导游基础知识题库'
  await signIn(page, newcomer)
  await visit(page, home)
  await expect(button(page, bank)).toBeVisible()
  const record = await hold(page, '/user/personalTalentData')
  await button(page, bank).click()
  await expect(page.getByRole('tab', { selected: true })).toHaveText(bank)
  await record.release()
})

test("the coupons don't move when the menu and the banners load late", async ({ page }) => {
  const [data, banners] = [await hold(page, '/index/index'), await hold(page, '/index/banner')]
  await visit(page, home)
  const coupon = page.getByRole('button', { name: '去领取' }).first()
  const top = async () => (await coupon.boundingBox())!.y
  const before = await top()
  await data.release()
  await expect(button(page, '题库').first()).toBeVisible()
  await banners.release()
  await expect(banner(page)).toBeVisible()
  expect(await top()).toBeCloseTo(before, 0)
})

test('after a network failure the user can load the sections again, and failed banners show no message', async ({
  page,
}) => {
  await fail(page, '/index/banner')
  const recover = await fail(page, '/index/index')
  await visit(page, home)
  await expect(page.getByText('请求异常~')).toBeVisible()
  await expect(tabButton(page, '我的')).toBeVisible()
  await expect(dialog(page)).toBeHidden()
  await recover()
  await button(page, '重试').click()
  await expect(titles(page).first()).toBeVisible()
  await expect(banner(page)).toBeHidden()
})

test('the user can try again if the code of the layout fails to load', async ({ page }) => {
  const code = '**/DefaultLayout-*.js'
  await page.route(code, (route) => route.abort())
  await visit(page, home)
  await expect(page.getByText('请求异常~')).toBeVisible()
  await page.unroute(code)
  await button(page, '重试').click()
  await expect(banner(page)).toBeVisible()
})
