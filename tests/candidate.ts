import type { APIRequestContext, BrowserContext } from '@playwright/test'
import { expect, type Locator, type Page } from './fixtures'

/** Steps that a user takes in several tests. */

let visits = 0

/** Opens a page like a link from outside. The address changes before "#" too, so that the browser loads the app again. */
export const visit = (page: Page, path: string) => page.goto(`/?${++visits}#/pages/${path}`)

export const signInPage = 'userPackage/LoginPage/H5LoginPage'

/** The number of a user who owns something of every kind. */
export const owner = '13800000001'
/** The number of a user with an empty account. */
export const newcomer = '13800000002'
/** A number without an account. */
export const stranger = '13900000000'

/** How the browser of an iPhone identifies itself. */
export const iPhone = 'Mozilla/5.0 (iPhone; CPU iPhone OS 17_0 like Mac OS X) AppleWebKit/605.1.15 Mobile/15E148'

export const field = (page: Page, label: string) => page.getByRole('textbox', { name: `${label}：`, exact: true })
export const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
export const tabButton = (page: Page, name: string) => page.getByRole('navigation').getByRole('button', { name })
export const dialog = (page: Page) => page.locator('.van-dialog')
export const answer = (page: Page, choice = '确定') => dialog(page).getByRole('button', { name: choice }).click()

/** Adds a picture to a form, or to a part of it. */
export async function pickPicture(page: Page, adder = '添加图片', part: Page | Locator = page) {
  const buffer = Buffer.from('R0lGODlhAQABAIAAAAAAAP///yH5BAEAAAAALAAAAAABAAEAAAIBRAA7', 'base64')
  const chooser = page.waitForEvent('filechooser')
  await part.getByRole('button', { name: adder, exact: true }).click()
  await (await chooser).setFiles({ name: 'picture.gif', mimeType: 'image/gif', buffer })
}

/**
 * Makes the app behave as if it were installed on a phone. If the test then adds a picture, the app opens the phone's camera, which
 * never returns a photo. Without `hasCamera`, the phone answers at once that the camera has failed.
 */
export const installApp = (context: BrowserContext, system: 'android' | 'ios', hasCamera = true) =>
  context.addInitScript(
    ([system, hasCamera]) => {
      const answers: Record<string, unknown> = { getInfo: { version: '2.0.1' }, showActions: { index: 1 } }
      const plugins = { App: 'getInfo', ActionSheet: 'showActions', Camera: 'takePhoto' }
      Object.assign(window, {
        CapacitorCustomPlatform: { name: system },
        Capacitor: {
          PluginHeaders: Object.entries(plugins).map(([name, method]) => ({
            name,
            methods: [{ name: method, rtype: 'promise' }],
          })),
          nativePromise(_: string, method: string) {
            console.log(method)
            return answers[method] ?? (hasCamera ? new Promise(() => {}) : Promise.reject({}))
          },
        },
      })
    },
    [system, hasCamera] as const,
  )

/** Checks the text of a dialog and closes it with a button. */
export async function closeNotice(page: Page, text: string, choice?: string) {
  await expect(dialog(page)).toContainText(text)
  await answer(page, choice)
  await expect(dialog(page)).toBeHidden()
}

/**
 * Taps "立即支付" twice in the payment sheet, which must pay only once. Before that, it chooses a method, or keeps the one that the
 * sheet has chosen. A tap before the sheet has made this choice pays nothing.
 */
export async function confirmPayment(page: Page, method?: string) {
  const sheet = page.getByRole('dialog', { name: '选择您的支付方式' })
  await expect(sheet.getByRole('radio', { checked: true })).toBeVisible()
  if (method) await sheet.getByRole('radio', { name: method }).click()
  await button(page, '立即支付').dblclick()
}

/** Reads the code in the last text message to a number. */
export async function lastCode(request: APIRequestContext, mobile: string): Promise<string> {
  return (await (await request.get(`/sms/${mobile}`)).json()).code
}

/** Requests a text-message code and types it. */
export async function typeCode(page: Page, mobile: string) {
  await button(page, '获取验证码').click()
  await expect(page.getByRole('button', { name: /\d+秒后重试/ })).toBeVisible()
  await field(page, '验证码').fill(await lastCode(page.request, mobile))
}

/** Expects the home tab: the first tab in the tenant's navigation. */
export async function expectHome(page: Page) {
  const [first] = (await (await page.request.post('/api/index/navList', { data: {} })).json()).data
  await expect(page).toHaveURL(new RegExp(first.page.path_url))
}

/** Fills in the sign-in form and sends it. */
export async function sendSignIn(page: Page, mobile = owner) {
  await field(page, '手机号').fill(mobile)
  await typeCode(page, mobile)
  await page.getByRole('checkbox').click()
  await button(page, '立即登录').click()
}

/** Signs in through the form and waits for the home tab. */
export async function fillInSignIn(page: Page, mobile: string) {
  await sendSignIn(page, mobile)
  await expectHome(page)
}

/** Signs up through the form and waits for the home tab. Tests about other things use `signIn`, which is faster. */
export async function signUp(page: Page, mobile = stranger) {
  await visit(page, signInPage)
  await fillInSignIn(page, mobile)
  return mobile
}

/** Tokens of sign-ins that take effect with the next visit. */
const entering = new WeakMap<Page, string>()

const tokenOf = async (page: Page): Promise<string> =>
  entering.get(page) ??
  (page.url() === 'about:blank' ? '' : page.evaluate(() => JSON.parse(localStorage.token ?? '""')))

/**
 * Signs in without the form. It takes effect with the next visit. An unknown number gets a new account.
 */
export async function signIn(page: Page, mobile = owner) {
  const kept: Record<string, string> = await (await page.request.post(`/enter/${mobile}`)).json()
  await page.addInitScript((kept) => {
    // Only once. Otherwise a reload would sign the user in again after a sign-out.
    if (window !== top || location.protocol !== 'http:' || sessionStorage[kept.token]) return
    sessionStorage[kept.token] = 'entered'
    for (const [key, value] of Object.entries(kept)) localStorage[key] = JSON.stringify(value)
  }, kept)
  entering.set(page, kept.token)
  page.once('domcontentloaded', () => entering.delete(page))
}

/** Sends a request to the tenant server as the signed-in user, without the app. Returns `data`; a refusal fails the test. */
export async function ask(page: Page, path: string, fields: object = {}) {
  const headers = { authorization: await tokenOf(page) }
  const body = await (await page.request.post(`/api${path}`, { data: fields, headers })).json()
  expect(body, path).toMatchObject({ status: 200 })
  return body.data
}

/** The id of the coupon that the user claimed last, as orders use it. */
export async function latestCoupon(page: Page) {
  const [coupon] = await ask(page, '/user/myCoupon', { status: 'wait' })
  return String(coupon.id)
}

/** Sets a new password, as on another phone. This ends all sign-ins of the account. */
export async function endSignIns(page: Page, mobile = owner, password = 'daoyou2026') {
  // Wait until the user's record has arrived. If the server refused it, the sign-in page would open at once, and the app would take the
  // user for somebody else after the new sign-in.
  await page.waitForFunction(() => localStorage.user_id)
  await ask(page, '/login/sendCode', { mobile, scene: 'RESETPWD' })
  const yzcode = await lastCode(page.request, mobile)
  await ask(page, '/user/forgetPwd', { mobile, yzcode, password, repassword: password })
}

/**
 * Taps while a request is held. An ordinary click would wait for ever if the loading mask appeared first, which it does after a second.
 */
export const tapAtOnce = (target: Locator) => target.dispatchEvent('click')

/** Taps a row of a sheet, and taps the same place again as soon as something else is there. */
export async function doubleTap(row: Locator) {
  await row.click({ trial: true })
  await row.evaluate(async (button: HTMLElement) => {
    const { x, y, width, height } = button.getBoundingClientRect()
    const underFinger = () => document.elementFromPoint(x + width / 2, y + height / 2) as HTMLElement
    button.click()
    while (button.contains(underFinger())) await new Promise(requestAnimationFrame)
    underFinger().click()
  })
}

/** Closes the top page with the back key and waits until it is gone. Before that, locators would still find its texts. */
export async function leavePage(page: Page) {
  const top = await page.locator('.page').last().elementHandle()
  await page.goBack()
  await top!.waitForElementState('hidden')
}

/** Scrolls a list to its end. If it is there already, it scrolls up first, so that the list notices. */
export const scrollToEnd = (page: Page) =>
  page.locator('.page-scroller').evaluate(async (scroller) => {
    scroller.scrollBy(0, -200)
    await new Promise(requestAnimationFrame)
    scroller.scrollTo(0, scroller.scrollHeight)
  })

/** Moves a finger from one point of the screen to the next, then lifts it. */
export async function drag(page: Page, points: { x: number; y: number }[]) {
  const screen = await page.context().newCDPSession(page)
  for (const [i, point] of points.entries()) {
    await screen.send('Input.dispatchTouchEvent', { type: i ? 'touchMove' : 'touchStart', touchPoints: [point] })
  }
  await screen.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  await screen.detach()
}

/** Goes back by a swipe from the edge. Android takes the finger away from the page, and goes back when the user lifts it. */
export async function swipeBack(page: Page) {
  await page.clock.install()
  const screen = await page.context().newCDPSession(page)
  await screen.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x: 2, y: 300 }] })
  await screen.send('Input.dispatchTouchEvent', { type: 'touchCancel', touchPoints: [] })
  await screen.detach()
  await page.clock.runFor(400)
  await page.goBack()
}

/** Pulls the page down from its top, so that it loads again. Before that, it waits until no loading mask is in the way. */
export async function pullDown(page: Page) {
  const scroller = page.locator('.page-scroller').last()
  await scroller.evaluate((element) => element.scrollTo(0, 0))
  const path = [120, 200, 280, 360].map((y) => ({ x: 180, y }))
  await scroller.hover({ trial: true, position: path[0] })
  await drag(page, path)
}

/** Brings the app to the foreground, or sends it to the background. */
export const show = (page: Page, isShown = true) =>
  page.evaluate((hidden) => {
    Object.defineProperty(document, 'hidden', { value: hidden, configurable: true })
    document.dispatchEvent(new Event('visibilitychange'))
  }, !isShown)

/** Sends the app to the background and back, like a phone call. */
export async function interrupt(page: Page) {
  await show(page, false)
  await show(page)
}
