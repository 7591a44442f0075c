/*
 * Browser tests of finding, buying and opening question banks. They go from the filtered list or
 * the category page to the product page, and from there to the study tab or the order page.
 * Coupons, a sign-in that has ended and an iPhone without payment are covered on the product page.
 * Several tests read categories or durations with `ask` first, so the expected names and ids come
 * from the server.
 */
import {
  answer,
  ask,
  button,
  dialog,
  doubleTap,
  endSignIns,
  iPhone,
  latestCoupon,
  leavePage,
  newcomer,
  sendSignIn,
  signIn,
  visit,
} from './candidate'
import { expect, test, type Page } from './fixtures'
import { fail, respond } from './network'

const list = 'shopPackage/QuestionCenterPage/QuestionListPage'
const bankPage = (id: number) => `shopPackage/ShopDetailPage/QuestionDetailPage?id=${id}`

const names = (page: Page) => page.locator('article h2')

async function expectStudyTabAt(page: Page, bank: string) {
  await expect(page).toHaveURL(/StudyCenterPage/)
  await expect(page.getByRole('tab', { name: bank })).toHaveAttribute('aria-selected', 'true')
}

test('a user filters the question banks and opens one on the study tab', async ({ page }) => {
  const sent: object[] = []
  page.on('request', (request) => {
    // For another address this gives `false`, and a request without a body gives null. The `?.`
    // below copes with both, so the condition simply fails. Requests for further pages are left
    // out, because scrolling may add them.
    const fields = request.url().endsWith('/api/product/list') && request.postDataJSON()
    if (fields?.page === 1 && fields.product_type === 5) sent.push(fields)
  })
  await signIn(page)
  // The interview category is the third one. Categories are asked for with `product_type` 4, while
  // the list itself is requested with 5.
  const [, , interview] = await ask(page, '/product/category', { product_type: 4 })
  const [child] = interview.children
  await visit(page, list)
  await expect(names(page)).toHaveCount(4)

  await button(page, '筛选').click()
  await page.getByRole('tab', { name: interview.name }).click()
  await button(page, child.name).click()
  await expect(names(page)).toHaveText(['面试知识问答题库'])

  // "重置" sends no request and keeps the category.
  await button(page, '筛选').click()
  await button(page, '重置').click()
  await expect(button(page, '综合')).toHaveAttribute('aria-pressed', 'true')
  await button(page, '价格').click()
  // The list must have exactly these three entries: opening, category and price. A request caused
  // by `重置` would be a fourth and fail the check, and the last entry shows that the category
  // survived the reset.
  await expect
    .poll(() => sent)
    .toMatchObject([
      { sub_cate_id: 0, sortType: 'sort' },
      { sub_cate_id: child.id, sortType: 'sort' },
      { sub_cate_id: child.id, sortType: 'sort_price', pricesort: 'asc' },
    ])

  await button(page, '切换为双列').click()
  await page.getByText(/包含\d+道试题/).click()
  await expectStudyTabAt(page, '面试知识问答题库')
})

test('the list of a category replaces the category page', async ({ page }) => {
  const [, local] = await ask(page, '/product/category', { product_type: 4 })
  const [child] = local.children
  await visit(page, 'shopPackage/QuestionCenterPage/QuestioncatPage')
  await page.getByRole('tab', { name: local.name }).click()
  await button(page, child.name).click()
  await expect(names(page)).toHaveText(['云南导游基础知识题库'])
  await expect(page.getByRole('heading', { name: child.name, exact: true })).toBeVisible()
  // One page in the document means that the category page was replaced and doesn't lie under the
  // list.
  await expect(page.locator('.page')).toHaveCount(1)
})

test("a bank's owner opens it for study from its product page, although another bank was the last one", async ({
  page,
}) => {
  await signIn(page)
  await visit(page, bankPage(502))

  // The bank has to be stored as the last one before the study tab opens. If this fails, the user
  // gets a dialog and stays on the product page, where the next try works.
  const recover = await fail(page, '/question/joinQuestionLastID')
  await button(page, '去学习').click()
  await answer(page)
  await expect(page).toHaveURL(/QuestionDetailPage\?id=502/)

  await recover()
  await button(page, '去学习').click()
  await expectStudyTabAt(page, '云南导游基础知识题库')
})

test('if the sign-in has ended, "去学习" opens the bank after a new one', async ({ page }) => {
  await signIn(page)
  await visit(page, bankPage(502))
  // A trial click waits until the button can be clicked but doesn't click it. So the page is ready
  // before the sign-in ends, and the tap below is what meets the ended sign-in.
  await button(page, '去学习').click({ trial: true })
  await endSignIns(page)
  await button(page, '去学习').click()
  await sendSignIn(page)
  // The bank opens without a second tap on `去学习`.
  await expectStudyTabAt(page, '云南导游基础知识题库')
})

test('the chosen duration survives the reload after claiming a coupon, and the order page gets both', async ({
  page,
}) => {
  await signIn(page, newcomer)
  const { specs } = await ask(page, '/product/detail', { id: 501 })
  // The second duration is chosen so that a fall back to the first would be noticed.
  const longer = page.getByRole('radio', { name: specs[1].name })
  await visit(page, bankPage(501))
  await button(page, '立即抢购').click()
  await longer.click()
  await expect(page.getByText(/^\s*实付/)).toContainText(String(specs[1].sale_price))
  await button(page, '关闭').click()

  await page.getByRole('button', { name: /减20 领$/ }).click()
  await button(page, '立即使用').click()
  await expect(page.getByRole('button', { name: /减20 已领$/ })).toBeDisabled()
  // The coupon is already marked as claimed here, so the choice is checked after the product has
  // changed on the page, not before.
  await expect(longer).toBeChecked()
  await button(page, '立即购买').click()
  // The newest coupon can be asked for only now, after the claim. The address must carry its id
  // together with that of the chosen duration.
  const line = `specsId=${specs[1].id}&count=1&gid=501&couponId=${await latestCoupon(page)}&product_type=5&type=normal`
  await expect(page).toHaveURL(new RegExp(`CreateOrderPage\\?${line}`))

  await leavePage(page)
  await expect(page.getByText(`已选时长：${specs[1].name}`)).toBeVisible()
})

test('the coupon sheet stays open if the claim is refused, and lists the coupon after a successful claim', async ({
  page,
}) => {
  await signIn(page, newcomer)
  await visit(page, bankPage(501))
  const held = page.getByRole('region', { name: '待使用优惠券' }).getByRole('article')
  const couponLine = page.getByRole('button', { name: /立减 ¥ 20/ })
  // Two quick taps must leave one sheet that works normally, as the steps below need it.
  await doubleTap(couponLine)

  const recover = await respond(page, '/user/receiveCoupon', { status: 400, msg: '优惠券已领完' })
  await button(page, '领取').click()
  await expect(page.getByText('优惠券已领完')).toBeVisible()
  // The server's refusal must not add the coupon to the list.
  await expect(held).toHaveCount(0)

  await recover()
  await button(page, '领取').click()
  await expect(page.getByText('恭喜您获得补贴红包')).toBeVisible()
  await expect(button(page, '领取')).toBeHidden()
  // The last visible overlay is the latest in the document. The click lands near its left edge,
  // away from the content in the middle, which closes the message.
  await page
    .locator('.van-overlay:visible')
    .last()
    .click({ position: { x: 10, y: 100 } })
  await couponLine.click()
  await expect(held).toHaveCount(1)
})

test.describe('on an iPhone without payment', () => {
  test.use({ userAgent: iPhone })

  test('the durations show their prices, but none can be ordered', async ({ page }) => {
    // An empty list here is what leaves the iPhone without payment.
    await respond(page, '/index/display', { data: [] })
    await signIn(page, newcomer)
    await visit(page, bankPage(501))
    await expect(button(page, 'IOS支付暂不可用')).toBeDisabled()
    await page.getByText('已选时长').click()
    // The button can be tapped, but it leads to the message and not to an order.
    await button(page, '立即购买').click()
    await expect(dialog(page)).toContainText('IOS支付暂不可用')
  })
})
