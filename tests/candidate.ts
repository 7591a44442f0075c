import type { APIRequestContext } from '@playwright/test'
import { expect, type Locator, type Page } from './errand'

/** What a person at the phone does in several errands. */

let visits = 0

/** Opens a page as a link from outside does. A change after "#" alone would let the old page go on for a moment. */
export const visit = (page: Page, path: string) => page.goto(`/?${++visits}#/pages/${path}`)

export const signInPage = 'userPackage/LoginPage/H5LoginPage'

/** Has an account with nothing in it. */
export const newcomer = '13800000002'
/** Has no account yet. */
export const stranger = '13900000000'

export const field = (page: Page, label: string) => page.getByRole('textbox', { name: `${label}：`, exact: true })
export const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
export const tabButton = (page: Page, name: string) => page.getByRole('navigation').getByRole('button', { name })
export const dialog = (page: Page) => page.locator('.van-dialog')
export const answer = (page: Page, choice = '确定') => dialog(page).getByRole('button', { name: choice }).click()

/** Adds a picture to a form, or to a part of it, as from the phone's album. */
export async function pickPicture(page: Page, adder = '添加图片', part: Page | Locator = page) {
  const buffer = Buffer.from('R0lGODlhAQABAIAAAAAAAP///yH5BAEAAAAALAAAAAABAAEAAAIBRAA7', 'base64')
  const chooser = page.waitForEvent('filechooser')
  await part.getByRole('button', { name: adder, exact: true }).click()
  await (await chooser).setFiles({ name: 'picture.gif', mimeType: 'image/gif', buffer })
}

/** Reads what the app has to say, and answers it. */
export async function closeNotice(page: Page, text: string, choice?: string) {
  await expect(dialog(page)).toContainText(text)
  await answer(page, choice)
  await expect(dialog(page)).toBeHidden()
}

/** Reads the last text message to a number, as on its phone. */
export async function lastCode(request: APIRequestContext, mobile: string): Promise<string> {
  return (await (await request.get(`/sms/${mobile}`)).json()).code
}

/** Asks for a code and types what arrives. */
export async function typeCode(page: Page, mobile: string) {
  await button(page, '获取验证码').click()
  await expect(page.getByRole('button', { name: /\d+秒后重试/ })).toBeVisible()
  await field(page, '验证码').fill(await lastCode(page.request, mobile))
}

/** Home is whichever tab the tenant has put first. */
export async function expectHome(page: Page) {
  const [first] = (await (await page.request.post('/api/index/navList', { data: {} })).json()).data
  await expect(page).toHaveURL(new RegExp(first.page.path_url))
}

/** Signs up through the form and lands at home. Errands about anything else take `signIn`. */
export async function signUp(page: Page, mobile = stranger) {
  await visit(page, signInPage)
  await field(page, '手机号').fill(mobile)
  await typeCode(page, mobile)
  await page.getByRole('checkbox').click()
  await button(page, '立即登录').click()
  await expectHome(page)
  return mobile
}

/** The sign-in that waits for the next visit. */
const entering = new WeakMap<Page, string>()

const tokenOf = async (page: Page): Promise<string> =>
  entering.get(page) ??
  (page.url() === 'about:blank' ? '' : page.evaluate(() => JSON.parse(localStorage.token ?? '""')))

/** Signs in without the form, from the next visit on. An unknown number signs up; the default is who owns things. */
export async function signIn(page: Page, mobile = '13800000001') {
  const kept: Record<string, string> = await (await page.request.post(`/enter/${mobile}`)).json()
  await page.addInitScript((kept) => {
    // once only: who signs out stays out after a reload
    if (window !== top || location.protocol !== 'http:' || sessionStorage[kept.token]) return
    sessionStorage[kept.token] = 'entered'
    for (const [key, value] of Object.entries(kept)) localStorage[key] = JSON.stringify(value)
  }, kept)
  entering.set(page, kept.token)
  page.once('domcontentloaded', () => entering.delete(page))
}

/** Asks the tenant as the user who is signed in, behind the app's back. Answers its `data`; a refusal fails the errand. */
export async function ask(page: Page, path: string, fields: object = {}) {
  const headers = { authorization: await tokenOf(page) }
  const body = await (await page.request.post(`/api${path}`, { data: fields, headers })).json()
  expect(body, path).toMatchObject({ status: 200 })
  return body.data
}

/** The id under which an order takes the coupon that he claimed last. */
export async function latestCoupon(page: Page) {
  const [coupon] = await ask(page, '/user/myCoupon', { status: 'wait' })
  return String(coupon.id)
}

/** Taps a row of a sheet, and the same place again as soon as something else lies there. */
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

/** Closes the top page by the back key, and waits until it has slid away: till then its texts are found too. */
export async function leavePage(page: Page) {
  const top = await page.locator('.page').last().elementHandle()
  await page.goBack()
  await top!.waitForElementState('hidden')
}

/** Pulls a list to its end, anew if it lies there already. */
export const scrollToEnd = (page: Page) =>
  page.locator('.page-scroller').evaluate(async (scroller) => {
    scroller.scrollBy(0, -200)
    await new Promise(requestAnimationFrame)
    scroller.scrollTo(0, scroller.scrollHeight)
  })

/** A phone call comes between. */
export async function interrupt(page: Page) {
  for (const hidden of [true, false]) {
    await page.evaluate((value) => {
      Object.defineProperty(document, 'hidden', { value, configurable: true })
      document.dispatchEvent(new Event('visibilitychange'))
    }, hidden)
  }
}
