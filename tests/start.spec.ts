import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import type { NavEntry } from '../src/common/api/indexFamily'
import {
  answer,
  ask,
  button,
  dialog,
  expectHome,
  fillInSignIn,
  owner,
  signIn,
  signInPage,
  tapAtOnce,
  visit,
} from './candidate'
import { expect, test, type Page } from './fixtures'
import { answered, fail, hold, respond } from './network'
import { atQuestion, choose } from './practice'

/** Stops the clock, so that time passes only when the test says so. */
async function stopClock(page: Page) {
  await page.clock.install({ time: '2025-03-05T09:00:00' })
  await page.clock.pauseAt('2025-03-05T10:00:00')
}

const skip = (page: Page, text: string | RegExp = /跳过/) => page.getByRole('button', { name: text })

test('the opening advertisement counts down, then the sign-in page opens', async ({ page }) => {
  await stopClock(page)
  await page.goto('/')
  for (const left of [3, 2, 1, 0]) {
    await expect(skip(page, `跳过 ${left}s`)).toBeVisible()
    await page.clock.runFor(1000)
  }
  await expect(page).toHaveURL(/H5LoginPage/)
})

test('a browser without modules signs in and answers a question, by its own bundle', async ({ page, wholeBuild }) => {
  const body = readFileSync(join(wholeBuild, 'index.html'), 'utf8')
    .replace(/<script type="module".*?<\/script>/g, '')
    .replaceAll('<script nomodule', '<script')
  await page.route(
    ({ pathname }) => pathname === '/whole/',
    (route) => route.fulfill({ body, contentType: 'text/html' }),
  )
  const script = page.waitForRequest(/index-legacy/)
  await page.goto('/whole/')
  await script
  await skip(page).click()
  await fillInSignIn(page, owner)

  await ask(page, '/user/userSetting', { set_type: 'set', setting: { practicetype: 1 } })
  await page.goto('/whole/?1#/pages/examPackage/examCenterPage/chapterPracticePage?id=50102&product_id=501')
  await atQuestion(page, 1)
  await choose(page, 'A')
  const practice = { target_id: 50102, mode: 'sort', practice_type: 'chapter' }
  await expect.poll(async () => (await ask(page, '/question/lastPractice', practice)).detail.length).toBe(1)
})

test('a user opens the advertisement, returns, and continues to the app', async ({ page }) => {
  // On a busy machine, the countdown could end before the tap.
  await stopClock(page)
  const report = await hold(page, '/index/openScreen')
  await page.goto('/')
  await skip(page).waitFor()
  await page.touchscreen.tap(180, 300)
  await page.touchscreen.tap(180, 300)
  await page.clock.resume()
  await report.release()
  await expect(page).toHaveURL(/MyAboutPage/)
  expect(report.calls).toHaveLength(1)
  await page.goBack()
  await skip(page).click()
  await expect(page).toHaveURL(/H5LoginPage/)
})

test('the advertisement for a question bank opens that bank, even if the app learns late who is signed in', async ({
  page,
}) => {
  const pageInfo = { path_url: '/pages/mainPackage/StudyCenterPage/StudyCenterPage' }
  await respond(page, '/index/advertScreen', { data: { id: 1, img: '', pageInfo, page_param: 503 } })
  const settings = await hold(page, '/index/setting')
  await signIn(page)
  const reported = answered(page, '/index/openScreen')
  await page.goto('/')
  await tapAtOnce(page.getByRole('button', { name: '查看详情' }))
  await reported
  await settings.release()
  await expect(page.getByRole('tab', { selected: true })).toHaveText('面试知识问答题库')
  expect(await ask(page, '/user/getLastQuestionId')).toBe(503)
})

test('a slow start waits with the first page until the stored sign-in is ready', async ({ page }) => {
  await page.addInitScript(() => localStorage.setItem('token', '"kept"'))
  await respond(page, '/index/advertScreen', { data: false })
  await respond(page, '/user/personalTalentData', { data: { id: 7 } })
  const settings = await hold(page, '/index/setting')
  const record = page.waitForRequest('**/user/personalTalentData')
  const advert = page.waitForEvent('console', (line) => line.text().includes('/index/advertScreen'))
  await page.clock.install()
  await page.goto('/')
  await advert
  // Long enough that the first page would open the home tab.
  await page.clock.runFor(800)
  await settings.release()
  expect((await record).headers().authorization).toBe('kept')
  await expectHome(page)
})

test("the app starts with the tenant's own page if that is the first tab", async ({ page }) => {
  await signIn(page)
  const tabs: NavEntry[] = await ask(page, '/index/navList')
  await respond(page, '/index/navList', { data: tabs.filter(({ name }) => name === '发现') })
  await respond(page, '/index/advertScreen', { data: false })
  await page.goto('/')
  await expect(page.getByRole('heading', { name: '发现' })).toBeVisible()
})

test('a failed start opens only the error page, and its home button starts the app again', async ({ page }) => {
  await stopClock(page)
  const open = await respond(page, '/index/setting', { status: 400, msg: '店铺不存在' })
  await page.goto('/')
  await expect(dialog(page)).toContainText('温馨提示')
  await expect(dialog(page)).toContainText('店铺不存在')
  // The countdown ends under the dialog.
  await page.clock.runFor(5000)
  await answer(page)
  await expect(page).toHaveURL(/ErrorPage3/)
  await open()
  await page.clock.resume()
  await button(page, '首页').click()
  await expect(page).toHaveURL(/H5LoginPage/)
})

test("if the server refuses and the network then fails, the browser's own dialog shows the message", async ({
  page,
  context,
}) => {
  await stopClock(page)
  await respond(page, '/index/setting', { status: 400, msg: '店铺不存在' })
  const settings = await hold(page, '/index/setting')
  await page.goto('/')
  await skip(page).waitFor()
  await context.setOffline(true)
  const told = page.waitForEvent('dialog')
  await settings.release()
  expect((await told).message()).toContain('店铺不存在')
})

for (const [cause, calls, reply] of [
  ['the network is down', '**/api/**', undefined],
  ['only a gateway answers', '**/api/**', { status: 502, body: '<h1>Bad Gateway</h1>' }],
  ["the app's main script is missing", '**/assets/index-*.js', undefined],
  ["the app's styles are missing", '**/assets/index-*.css', undefined],
  ['the script that describes the phone is missing', '**/assets/web-*.js', undefined],
] as const) {
  test(`if ${cause} at the start, the user can try again at the same address`, async ({ page }) => {
    await page.route(calls, (route) => (reply ? route.fulfill(reply) : route.abort()))
    await visit(page, signInPage)
    await button(page, '重试').waitFor()
    await expect(dialog(page)).toBeHidden()
    await page.unroute(calls)
    await button(page, '重试').click()
    await expect(button(page, '立即登录')).toBeVisible()
  })
}

test('a link opens its page without the version and the navigation, and the tab bar follows', async ({ page }) => {
  await hold(page, '/index/checkVersion')
  const recover = await fail(page, '/index/navList')
  const failed = page.waitForEvent('requestfailed')
  await signIn(page)
  await visit(page, 'mainPackage/MemberCenterPage/MemberCenterPage')
  await expect(page.getByText('学习服务')).toBeVisible()
  await failed
  await expect(dialog(page)).toBeHidden()
  await recover()
  await expect(page.getByRole('navigation')).toBeVisible()
})

test('without the navigation, the user can try again, and home opens as soon as the server answers', async ({
  page,
}) => {
  await respond(page, '/index/advertScreen', { data: false })
  const recover = await fail(page, '/index/navList')
  await page.goto('/')
  await button(page, '重试').click({ trial: true })
  await recover()
  await expect(button(page, '立即登录')).toBeVisible()
  await expect(button(page, '重试')).toBeHidden()
})

test('home waits only three seconds for the advertisement', async ({ page }) => {
  const advert = await hold(page, '/index/advertScreen')
  await page.clock.install()
  await page.goto('/')
  await advert.asked()
  await page.clock.runFor(3500)
  await expect(page).toHaveURL(/H5LoginPage/)
})

test('on a slow network, the loading mask stays until the page of a link is there', async ({ page }) => {
  const mask = page.locator('.van-toast--loading')
  let arrive = () => {}
  const isSlow = new Promise<void>((resolve) => (arrive = resolve))
  await page.route(/H5LoginPage-/, (route) => isSlow.then(() => route.continue()))
  const settings = await hold(page, '/index/setting')
  await page.clock.install()
  await visit(page, signInPage)
  await settings.asked()
  await page.clock.runFor(1000)
  await expect(mask).toBeVisible()
  const navigation = page.waitForRequest('**/index/navList')
  await settings.release()
  await navigation
  await page.clock.runFor(1000)
  await expect(mask).toBeVisible()
  arrive()
  await expect(button(page, '立即登录')).toBeVisible()
  await page.clock.runFor(1000)
  await expect(mask).toBeHidden()
})

test("if the first page can't be loaded, the user can try again until it opens", async ({ page, context }) => {
  const code = /H5LoginPage-/
  await page.route(code, (route) => route.abort())
  await visit(page, signInPage)
  const retry = button(page, '重试')
  await retry.waitFor()
  await context.setOffline(true)
  const failed = page.waitForEvent('requestfailed', (request) => new URL(request.url()).pathname === '/')
  await retry.click()
  await failed
  await context.setOffline(false)
  await page.unroute(code)
  await retry.click()
  await expect(button(page, '立即登录')).toBeVisible()
})

test('pictures that the network has lost appear once it is back', async ({ page }) => {
  const icons = '**/frontweb/newtab/*'
  await page.route(icons, (route) => route.abort())
  await signIn(page)
  const lost = page.waitForEvent('requestfailed')
  await visit(page, 'mainPackage/MemberCenterPage/MemberCenterPage')
  await lost
  await page.unroute(icons)
  const icon = page.getByRole('navigation').locator('img').first()
  await expect.poll(() => icon.evaluate((img: HTMLImageElement) => img.naturalWidth)).toBeGreaterThan(0)
})

test('a closed shop shows its message once, and a reload starts the app after the shop has opened', async ({
  page,
}) => {
  const open = await respond(page, '/index/*', { status: 432 })
  await page.goto('/')
  await expect(dialog(page)).toContainText('您的店铺正在装修中')
  await answer(page)
  await expect(page).toHaveURL(/ErrorPage2/)
  await expect(dialog(page)).toBeHidden()

  await open()
  await page.reload()
  await expect(page).toHaveURL(/H5LoginPage/)
})

test('the message about a forced upgrade stays open while the app starts behind it', async ({ page }) => {
  const data = { id: 5, url: 'https://example.com/app.apk', desc: '修复若干问题', force: 1 }
  await respond(page, '/index/checkVersion', { data })
  await respond(page, '/index/advertScreen', { data: false })
  await page.goto('/')
  await expect(page).toHaveURL(/H5LoginPage/)
  await expect(dialog(page)).toContainText('修复若干问题')
  await expect(dialog(page).getByText('以后再说')).toBeHidden()
})

test('a double tap answers only one dialog, and the next one stays open', async ({ page }) => {
  await respond(page, '/index/checkVersion', { data: { id: 5, url: 'https://example.com/app.apk', desc: '修复问题' } })
  await respond(page, '/index/navList', { status: 400, msg: '导航有误' })
  const navigation = await hold(page, '/index/navList')
  await page.goto('/#/pages/userPackage/SettingPage/SettingPage')
  await expect(dialog(page)).toContainText('修复问题')
  const failed = page.waitForResponse('**/index/navList')
  await navigation.release()
  await failed
  await dialog(page).getByRole('button', { name: '以后再说' }).dblclick()
  await expect(dialog(page)).toContainText('导航有误')
  await answer(page)
  await expect(page).toHaveURL(/ErrorPage3/)
})
