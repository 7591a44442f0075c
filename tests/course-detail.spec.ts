/*
 * Checks the product page ShopDetailPage in a browser, from the choice of a duration or a coupon
 * to the page that comes next. The small helpers at the top find the page's rows and sheets, and
 * `openTwiceLoaded` waits for the second answer of `/product/detail` before a test touches the
 * choice. What the page hands on is read back from the address with `queryOf`. The last two groups
 * change the browser's user agent or the tenant with `test.use`, which holds for their whole
 * `describe` block.
 */
import { giveawayPage } from '../tenant/seeds/giveaways'
import {
  answer,
  ask,
  button,
  dialog,
  iPhone,
  latestCoupon,
  leavePage,
  newcomer,
  signIn,
  signUp,
  visit,
} from './candidate'
import { expect, test, type Page } from './fixtures'
import { answered, fail, hold, respond } from './network'

const open = (page: Page, id: number) => visit(page, `shopPackage/ShopDetailPage/ShopDetailPage?id=${id}`)
/**
 * `hasText` needs only a part of the dialog's text. The default finds the sheet for the duration,
 * and other sheets are found by a text of their own.
 */
const sheet = (page: Page, text = '选择购买时长') => page.getByRole('dialog').filter({ hasText: text })
/**
 * The label has to match only the start of the name, because the rest changes: '选择' still finds
 * its row after the row shows the chosen duration. The label becomes part of a regular expression
 * as it is, so it must not contain characters with a special meaning there.
 */
const row = (page: Page, label: string) => page.getByRole('button', { name: new RegExp(`^${label}`) })

/** Opens a product for a user who has signed in. It loads twice for them, and the second load resets the choice. */
async function openTwiceLoaded(page: Page, id: number) {
  // The wait begins before the page opens and is awaited after it, so answers that arrive during
  // the opening count too.
  const loaded = answered(page, '/product/detail', 2)
  await open(page, id)
  await loaded
}

async function openSignedIn(page: Page, id: number, mobile = newcomer) {
  await signIn(page, mobile)
  await openTwiceLoaded(page, id)
}

async function queryOf(page: Page, name: string) {
  // `page.url()` reads the address once, without waiting, so the change of page has to be awaited
  // first.
  await expect(page).toHaveURL(new RegExp(`/${name}\\?`))
  // The route stands behind the `#`, so `URL.search` would not have its query; the text after the
  // last `?` does. From `CreateOrderPage?gid=303&count=1` comes `{ gid: '303', count: '1' }`. All
  // values are strings, and of a repeated name the last value stays.
  return Object.fromEntries(new URLSearchParams(page.url().split('?').at(-1)))
}

test('a visitor signs in, claims a coupon, changes the duration, and the order page gets both', async ({ page }) => {
  await open(page, 303)
  await expect(page.getByRole('heading', { level: 1 })).toHaveText('《全国导游基础知识》精讲课')
  await button(page, '立即抢购').click()
  await expect(page).toHaveURL(/H5LoginPage/)
  await signUp(page)

  await openTwiceLoaded(page, 303)
  await page.getByRole('button', { name: /^满199减50/ }).click()
  await button(page, '立即使用').click()
  await expect(page.getByRole('button', { name: /^满199减50\s*已领/ })).toBeDisabled()
  await sheet(page).getByRole('radio', { name: '两年' }).click()
  // The coupon has taken its 50 off here, so the two years alone cost 389.00, which is above the
  // 199 that the coupon asks for.
  await expect(sheet(page)).toContainText(/实付¥\s*339\.00/)
  await button(page, '立即购买').click()
  // Further entries in the address are allowed, because `toMatchObject` checks only the listed
  // ones. The coupon's id is asked for after the claim instead of being written down here.
  expect(await queryOf(page, 'CreateOrderPage')).toMatchObject({
    gid: '303',
    specsId: '3033',
    couponId: await latestCoupon(page),
    count: '1',
    product_type: '3',
    type: 'normal',
  })

  // Coming back from the order page must not lose the choice.
  await leavePage(page)
  await expect(row(page, '选择')).toContainText('已选时长：两年')
})

test("a user claims a free duration in the sheet, and the course appears in the user's courses", async ({ page }) => {
  await openSignedIn(page, 315)
  // The name comes from the server, so the last step can look for the course without repeating its
  // title here.
  const { name } = await ask(page, '/product/detail', { id: 315 })
  await button(page, '免费领取').click()
  // The button has to follow the choice: the last duration costs money, the first is free. Going
  // there and back checks both directions.
  await sheet(page).getByRole('radio').last().click()
  await expect(button(page, '立即购买')).toBeVisible()
  await sheet(page).getByRole('radio').first().click()
  // The search stays inside the sheet, since the page's own button, clicked above, has the same
  // name.
  await sheet(page).getByRole('button', { name: '免费领取' }).click()
  await expect(page.getByText('领取成功')).toBeVisible()
  await expect(page.getByText('内有效')).toBeVisible()
  await button(page, '去学习').last().click()
  expect(await queryOf(page, 'MediaStudyPage')).toMatchObject({ goodsId: '315', id: '0' })

  await visit(page, 'userPackage/MyStudyPage/MyStudyPage')
  await expect(page.getByRole('heading', { name })).toBeVisible()
})

test('a link from a chat group offers its free course at every load until the user claims it', async ({ page }) => {
  await signIn(page, newcomer)
  const loads = await hold(page, '/product/detail')
  await page.goto(`/#${giveawayPage}`)
  // Both loads must have asked before either gets its answer. The offer then has to be on the
  // screen after both answers, not just after the first.
  await expect.poll(() => loads.calls.length).toBe(2)
  await loads.release()
  const offer = sheet(page, '入群即学')
  await expect(offer).toContainText('进备考群')
  await offer.getByLabel('关闭').click()
  await expect(offer).toBeHidden()

  await row(page, '查看全部').first().click()
  await expect(page).not.toHaveURL(/ShopDetailPage/)
  await leavePage(page)
  // The user closed the sheet before, and nothing here opens it by hand. The offer has to come
  // back by itself after the return.
  await button(page, '立即领取').click()
  await expect(offer).toBeHidden()
  await expect(page.getByText('内有效')).toBeVisible()
})

test('the order of a bundle has the product type of goods only if the bundle contains goods', async ({ page }) => {
  await openSignedIn(page, 701)
  await button(page, '立即抢购').click()
  const contents = page.getByRole('region', { name: '所含内容' })
  await expect(contents).toContainText('导游资格考试教材全套')
  await contents.getByRole('tab', { name: '题库' }).click()
  await expect(contents.getByRole('heading', { name: /题库/ })).toBeVisible()
  await expect(contents).not.toContainText('导游资格考试教材全套')
  await button(page, '立即购买').click()
  // Bundle 701 lists textbooks among its contents and is ordered with type 1. Bundle 702 goes
  // through the same two buttons below and gets type 7.
  expect(await queryOf(page, 'CreateOrderPage')).toMatchObject({ gid: '701', product_type: '1' })

  await open(page, 702)
  await button(page, '立即抢购').click()
  await button(page, '立即购买').click()
  expect(await queryOf(page, 'CreateOrderPage')).toMatchObject({ gid: '702', product_type: '7' })
})

test('a product that fails to load shows the reason once and closes', async ({ page }) => {
  await signIn(page)
  await visit(page, 'userPackage/MyStudyPage/MyStudyPage')
  await respond(page, '/product/detail', { status: 400, msg: '商品已下架' })
  let failures = 0
  // `++failures > 1` is false for the first answer and true for the second, so this waits for two
  // failed loads. Checking earlier could miss a second dialog.
  const failed = page.waitForResponse((call) => call.url().endsWith('/product/detail') && ++failures > 1)
  await page.getByRole('heading', { name: '《导游业务》精讲课' }).click()
  await failed
  await expect(dialog(page)).toContainText('商品已下架')
  await answer(page)
  await expect(page).toHaveURL(/MyStudyPage$/)
  // One answer has to be enough. If each failed load had its own dialog, another one would still
  // be open here.
  await expect(dialog(page)).toBeHidden()
})

test('only the owner of a course can open its tasks', async ({ page }) => {
  // A locator is looked up again at each use, so this one serves both the visitor and, further
  // down, the owner.
  const task = sheet(page, '学习后任务').getByRole('article').last()
  await open(page, 303)
  await row(page, '任务').click()
  // `dispatchEvent` skips the checks that `click` makes, such as whether the element is enabled or
  // covered. Even then no other page may open, and the sheet must still be there to close.
  await task.dispatchEvent('click')
  await sheet(page, '学习后任务').getByLabel('关闭').click()
  await expect(page).toHaveURL(/ShopDetailPage/)

  await openSignedIn(page, 303, '13800000001')
  await row(page, '任务').click()
  await task.click()
  expect(await queryOf(page, 'examDetailPage')).toMatchObject({ link_product_id: '303' })
})

test('pictures that were hidden under another page load when the user scrolls to them', async ({ page }) => {
  const recommended = page.getByRole('region', { name: '猜你喜欢' }).locator('img').last()
  await open(page, 303)
  // A picture without `src` has not begun to load.
  await expect(recommended).not.toHaveAttribute('src')
  // A real click would first scroll the row into view, which could bring the pictures near enough
  // to load. The bare event leaves the page where it is.
  await row(page, '查看全部').first().dispatchEvent('click')
  await expect(page).toHaveURL(/productBuyListPage/)
  await leavePage(page)
  await page.getByRole('region', { name: '猜你喜欢' }).scrollIntoViewIfNeeded()
  await expect(recommended).toBeVisible()
})

test.describe('on an iPhone without payment', () => {
  test.use({ userAgent: iPhone })

  test("the user can't even get free products", async ({ page }) => {
    await respond(page, '/index/display', { data: [] })
    await openSignedIn(page, 308)
    await expect(button(page, 'IOS支付暂不可用')).toBeDisabled()
    await row(page, '选择').click()
    await button(page, '免费领取').click()
    await expect(dialog(page)).toContainText('IOS支付暂不可用')
    // The message alone would not prove that nothing was claimed, so the server is asked as well.
    expect(await ask(page, '/product/detail', { id: 308 })).toMatchObject({ power: '0' })
  })

  test('a course can be bought as soon as the server says so, even if its first answer is lost', async ({ page }) => {
    // The failure has to be in place before the page opens, or the first answer would get through.
    // After `recover` the test neither clicks nor reloads, so the button has to change without the
    // user's help.
    const recover = await fail(page, '/index/display')
    await openSignedIn(page, 303)
    await expect(button(page, 'IOS支付暂不可用')).toBeVisible()
    await recover()
    await expect(button(page, '立即抢购')).toBeVisible()
  })
})

test.describe('in a college', () => {
  test.use({ tenant: 'college' })

  test('nothing is sold, and "去学习" passes the durations to the next page', async ({ page }) => {
    await openSignedIn(page, 303)
    await expect(page.getByRole('region', { name: '学习后任务' })).toBeVisible()
    await expect(page.getByText('热销中')).toBeHidden()
    await expect(row(page, '选择')).toBeHidden()
    await button(page, '去学习').click()
    // `specs` is JSON inside the query, so it is taken out and parsed for its own check. That
    // check wants exactly three durations in this order, though each may have more fields than
    // `id`.
    const { specs, ...query } = await queryOf(page, 'questionSetListPage')
    expect(query).toMatchObject({ goodsId: '303', isPay: 'false' })
    expect(JSON.parse(specs)).toMatchObject([{ id: 3031 }, { id: 3032 }, { id: 3033 }])
  })
})
