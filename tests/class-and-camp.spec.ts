/*
 * Drives two kinds of product page, `ClassDetailPage` and `TrainingCampPage`, through a browser
 * and checks what they show, where their buttons lead and which values the order page receives.
 * Each `describe` block has its own `open`, which goes straight to the page by address. Tests that
 * follow a button read the next page's query with `queryOf`, and several then return with
 * `leavePage` to see whether the earlier state was kept. Failed or late answers come from `fail`
 * and `hold`, which have to be set up before the tap that sends the request.
 */
import { answer, ask, button, dialog, latestCoupon, leavePage, newcomer, signIn, tapAtOnce, visit } from './candidate'
import { expect, test, type Page } from './fixtures'
import { answered, fail, hold } from './network'

/**
 * Without `exact` a name matches as a substring, so '课程' would also match a tab called '课程列表'.
 */
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true })
const period = (page: Page, name: string) => page.getByRole('radio', { name })
/**
 * Role locators skip hidden elements, so this counts only the rows of the panel that is showing.
 */
const rows = (page: Page) => page.getByRole('tabpanel').getByRole('listitem')

/** Waits for a page and returns the query in its address. */
async function queryOf(page: Page, name: string) {
  // `page.url()` doesn't wait, so reading it without this check could return the address of the
  // page being left.
  await expect(page).toHaveURL(new RegExp(`/${name}\\?`))
  // For `CreateOrderPage?gid=403&count=1` this gives `{ gid: '403', count: '1' }`. Values are
  // strings, so the expected numbers are quoted too.
  return Object.fromEntries(new URLSearchParams(page.url().split('?').at(-1)))
}

test.describe('a class', () => {
  const open = (page: Page, id = 403) => visit(page, `shopPackage/ShopDetailPage/ClassDetailPage?id=${id}`)

  test('shows the products on its tabs, and loads a failed page and a failed tab again', async ({ page }) => {
    await signIn(page, newcomer)
    await open(page)
    await tab(page, '课程').click()
    await expect(rows(page)).toHaveCount(10)
    await expect(page.getByText('买家评价')).toBeHidden()

    // Set only after the first ten rows have loaded, so it is the next page that fails. The
    // request keeps failing until `recover()`.
    let recover = await fail(page, '/product/classCourse')
    await button(page, '点击加载更多').click()
    await expect(page.getByText('加载失败')).toBeVisible()
    await recover()
    await page.getByText('点击加载更多').click()
    // The ten rows from before the failure stay and two are added. With nothing left to load, the
    // button goes away.
    await expect(rows(page)).toHaveCount(12)
    await expect(page.getByText('点击加载更多')).toBeHidden()

    recover = await fail(page, '/product/classCourse')
    await tab(page, '直播课').click()
    await expect(button(page, '重试')).toBeVisible()
    // A tab whose first page fails must not go on showing the 12 rows of the tab before it.
    await expect(rows(page)).toHaveCount(0)
    await recover()
    await button(page, '重试').click()
    await expect(rows(page)).toHaveCount(2)

    await rows(page).first().click()
    await expect(page).toHaveURL(/ShopDetailPage\?id=60\d/)
    await leavePage(page)
    // Nobody taps the tab again, so this passes only if the page kept '直播课' selected.
    await expect(page.getByRole('tabpanel', { name: '直播课' }).getByRole('listitem')).toHaveCount(2)
  })

  test('has a header that marks the current section and scrolls to the others', async ({ page }) => {
    const header = page.getByRole('tablist', { name: '页面导航' })
    // The locator is evaluated anew at each check, so it follows the mark from one section to the
    // next.
    const marked = header.getByRole('tab', { selected: true })
    const reviews = page.getByRole('region', { name: '买家评价' })
    await open(page)
    await expect(reviews).toBeVisible()
    await expect(header).toBeHidden()

    // Puts the reviews at the top of the viewport. The header appears only once the page has
    // scrolled down this far.
    await reviews.evaluate((block) => block.scrollIntoView())
    await expect(marked).toHaveText('详情')

    await header.getByText('须知').click()
    await expect(page.getByText('购物须知')).toBeInViewport()
    await expect(marked).toHaveText('须知')

    await header.getByText('班课').click()
    await expect(page.getByText('热销中')).toBeInViewport()
    await expect(header).toBeHidden()
  })

  test('is ordered at once with "立即使用", and the next order uses the claimed coupon', async ({ page }) => {
    const order = { specsId: '4031', count: '1', gid: '403', product_type: '4', type: 'normal' }
    await signIn(page, newcomer)
    await open(page)
    // Claimed before ordering on purpose: '立即使用' must still send `couponId` '0', and only the
    // later '立即抢购' sends the claimed coupon.
    await page.getByRole('button', { name: '满199减50' }).click()
    await button(page, '立即使用').click()
    expect(await queryOf(page, 'CreateOrderPage')).toMatchObject({ ...order, couponId: '0' })

    await leavePage(page)
    await expect(page.getByRole('button', { name: '满199减50 已领' })).toBeVisible()
    await button(page, '立即抢购').click()
    expect(await queryOf(page, 'CreateOrderPage')).toMatchObject({ ...order, couponId: await latestCoupon(page) })
  })

  test('asks visitors to sign in before it shows its contents', async ({ page }) => {
    await open(page, 404)
    await tab(page, '题集').click()
    await button(page, '去登录').click()
    await expect(page).toHaveURL(/H5LoginPage/)
  })
})

test.describe('a camp', () => {
  const open = (page: Page, query: string) => visit(page, `shopPackage/ShopDetailPage/TrainingCampPage?${query}`)

  test('shows the button for the chosen period, and keeps the choice after a reload', async ({ page }) => {
    await signIn(page)
    await open(page, 'id=901')
    // No period has been chosen yet, so 9011 is the one the page selects by itself.
    await button(page, '去学习').click()
    expect(await queryOf(page, 'trainCampInfoPage')).toMatchObject({ id: '901', attr_id: '9011' })
    await leavePage(page)

    await tab(page, '课程列表').click()
    await period(page, '开始报名').click()
    // Choosing a period also switches back to the introduction, although '课程列表' was open.
    await expect(tab(page, '训练营介绍')).toHaveAttribute('aria-selected', 'true')
    await button(page, '新营期筹备中，看看其他').click()
    await expect(page).toHaveURL(/trainCampListPage/)

    // The wait starts before going back, or a quick answer could be missed. Without it the last
    // check might look at the page before it has loaded again.
    const reload = page.waitForResponse('**/product/detail')
    await leavePage(page)
    await reload
    await expect(period(page, '开始报名')).toBeChecked()
  })

  test('lists the lessons of the chosen period, and opens the trial lesson', async ({ page }) => {
    await signIn(page, newcomer)
    await open(page, 'id=901')
    await period(page, '报名中').click()
    // Opened after the period is chosen, because choosing one switches the tab back to the
    // introduction.
    await tab(page, '课程列表').click()
    await button(page, '点击加载更多').click()
    // `nth` counts from 0, so the ninth row reads '09' and the eleventh '11': numbers have two
    // digits and run on across the pages.
    await expect(rows(page).nth(8)).toHaveText(/^\s*09/)
    await expect(rows(page).nth(10)).toHaveText(/^\s*11/)

    await rows(page).first().getByText('试学').click()
    const lesson = { goodsId: '901', attr_id: '9013', currentIndex: '0', type: 'video' }
    expect(await queryOf(page, 'MediaStudyCampPage')).toMatchObject(lesson)
  })

  test('gives the user the chosen free period and no other', async ({ page }) => {
    await signIn(page, newcomer)
    await open(page, 'id=903')
    await period(page, '第9期').click()
    await page.getByRole('button', { name: '立即抢购' }).click()
    await expect(page.getByText('领取成功')).toBeVisible()
    await expect(button(page, '去学习')).toBeVisible()
    // An array in `toMatchObject` must also have the same length, so there are exactly two periods
    // and only the second now belongs to the user.
    expect((await ask(page, '/product/detail', { id: 903 })).specs).toMatchObject([{ power: '0' }, { power: '1' }])
  })

  test('opens the order page for a paid period, but not if its price fails or the choice changes', async ({ page }) => {
    // The price is part of the button's name, so the click waits until the page shows the price of
    // the chosen period.
    const buy = (price: number) => page.getByRole('button', { name: `立即抢购 ¥${price}` }).click()
    await signIn(page)
    await open(page, 'id=902')
    await expect(page.getByRole('radio'), 'the finished period is not shown').toHaveCount(2)

    const recover = await fail(page, '/order/calcPrice')
    await buy(299)
    await answer(page)
    await expect(dialog(page)).toBeHidden()
    await recover()

    // Holds back the price of the 299 period, so that the choice can change while the answer is
    // still on its way.
    const price = await hold(page, '/order/calcPrice')
    await buy(299)
    await tapAtOnce(period(page, '一对一点评'))
    // Starts listening before the release. Awaiting it afterwards makes sure that the outdated
    // answer has arrived before the other period is bought.
    const priced = answered(page, '/order/calcPrice')
    await price.release()
    await priced
    await buy(399)
    expect(await queryOf(page, 'CreateOrderPage')).toMatchObject({
      specsId: '9023',
      gid: '902',
      product_type: '9',
      couponId: '4101',
    })
    // One call for each period. The answer for 9022 came after the choice had changed, so only
    // 9023 may reach the order page.
    expect(price.calls).toMatchObject([{ attr_id: 9022 }, { attr_id: 9023, number: 1, action: 'calc' }])
  })
})
