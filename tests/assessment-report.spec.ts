/*
 * Browser tests of the report of a finished assessment: buying its analysis, and sharing it with a
 * friend. The friend's part runs in a second browser context, which gets the link from the first
 * one's clipboard and ends at the sign-in page when buying.
 */
import { button, confirmPayment, leavePage, signIn, visit } from './candidate'
import { expect, test } from './fixtures'

const pages = 'otherPackage/assessCenterPage'

test('a user buys the analysis of a finished assessment and sees it on returning to the report', async ({ page }) => {
  await signIn(page)
  await visit(page, `${pages}/assessDetailPage?id=1203`)
  await button(page, '查看报告').click()
  await page.getByRole('button', { name: '点击查看' }).click()
  await button(page, '解锁3个维度的分析和建议').dblclick()
  await button(page, '立¥19.90').click()
  await button(page, '提交订单').click()
  await confirmPayment(page, '余额支付')
  await expect(page.getByText('支付成功')).toBeVisible()

  await leavePage(page)
  await expect(page.getByText('本次测评结果为：')).toBeVisible()
})

test.describe(() => {
  test.use({ permissions: ['clipboard-read', 'clipboard-write'] })

  test('a friend without an account reads a shared report and goes on to the assessment', async ({
    page,
    context,
    browser,
  }) => {
    await signIn(page)
    await visit(page, `${pages}/answerReportPage?id=7230`)
    await page.getByRole('button', { name: '分享报告' }).click()
    await button(page, '复制链接').click()
    await expect(page.getByText('链接已复制')).toBeVisible()
    // The clipboard belongs to the browser, so it is read inside the page. This needs the
    // permissions granted for this group.
    const link = await page.evaluate(() => navigator.clipboard.readText())

    // A second phone with the same cookies, so it uses the same tenant.
    const phone = await browser.newContext({ storageState: { cookies: await context.cookies(), origins: [] } })
    // The empty `origins` of this context leave out the local storage of the first phone.
    const friend = await phone.newPage()
    await friend.goto(link)
    await expect(friend.getByText('李晓雯')).toBeVisible()
    await expect(friend.getByText('本次测评结果为：')).toBeVisible()
    await friend.getByRole('region', { name: '相关推荐' }).getByRole('button').first().click()
    await expect(friend).toHaveURL(/assessDetailPage/)
    await button(friend, '立即抢购').click()
    // Being sent to sign in also shows that the copied cookies brought the tenant along, but not
    // the user's sign-in.
    await expect(friend).toHaveURL(/H5LoginPage/)
    // The test opened this context itself, so it also closes it. The `page` fixture is cleaned up
    // by Playwright.
    await phone.close()
  })
})
