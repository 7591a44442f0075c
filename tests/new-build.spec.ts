/*
 * Runs the app in a browser whose files no longer match those on the server, and checks that it
 * recovers by loading itself again. The old build is imitated with routes: the start page points
 * to a folder `old`, whose requests are answered from the current files, except for one page.
 * Removing the route of the start page is the moment at which the browser gets the new build.
 */
import { button, closeNotice, signIn, visit } from './candidate'
import { expect, test, type Page } from './fixtures'
import { loseScript } from './network'

/**
 * Pages are addressed in the hash, so the path is '/' for all of them. unroute needs this same
 * function to find the route again.
 */
const startPage = ({ pathname }: URL) => pathname === '/'

/** Opens the settings of an older build, whose files are in the folder `old`. Its page "账户与安全" isn't there any more. */
async function openOldBuild(page: Page) {
  await page.route(/\/old\//, (route) => route.continue({ url: route.request().url().replace('/old/', '/assets/') }))
  // Must follow the general route for the folder, because Playwright asks the route added last
  // first.
  await page.route(/\/old\/AccountPage/, (route) => route.fulfill({ status: 404 }))
  await page.route(startPage, async (route) => {
    // The app compares itself with the new build. Only the browser still gets the old one.
    if (!route.request().isNavigationRequest()) return route.continue()
    const response = await route.fetch()
    await route.fulfill({ response, body: (await response.text()).replaceAll('./assets/', './old/') })
  })
  await signIn(page)
  await visit(page, 'userPackage/SettingPage/SettingPage')
  return page.getByRole('button', { name: '账户与安全' })
}

const atAccount = async (page: Page) => {
  await expect(page.getByRole('heading', { name: '账户与安全' })).toBeVisible()
  await expect(page).toHaveURL(/AccountPage/)
}

test('if a new build has replaced the file of a page, the app loads itself again and opens that page above the others', async ({
  page,
}) => {
  const row = await openOldBuild(page)
  await row.waitFor()
  // From here on, a reload brings the new build. The click then fails on the missing file and
  // triggers that reload.
  await page.unroute(startPage)
  await row.click()
  await atAccount(page)
  await button(page, '返回').click()
  await expect(row).toBeVisible()
  await expect(page).toHaveURL(/SettingPage$/)
})

test('if the browser still has the start page of the old build, the app loads itself again only once', async ({
  page,
}) => {
  const row = await openOldBuild(page)
  await row.click()
  // The reload fetched the old start page again, so the file is still missing. The app must now
  // show an error instead of reloading forever.
  await expect(page.getByText('页面打开失败，请检查网络后重试')).toBeVisible()
  await page.unroute(startPage)
  await button(page, '重试').click()
  await atAccount(page)
})

test("if the browser never loads a page's code again after a failure, the second tap loads the app again and opens the page", async ({
  page,
}) => {
  await loseScript(page, 'AccountPage')
  await signIn(page)
  await visit(page, 'userPackage/SettingPage/SettingPage')
  const row = page.getByRole('button', { name: '账户与安全' })
  await row.click()
  await closeNotice(page, '页面打开失败，请检查网络后重试')
  await row.click()
  await atAccount(page)
})
