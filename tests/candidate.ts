import { expect, type APIRequestContext, type Page } from '@playwright/test'

/** What a person at the phone does in several errands. */

let visits = 0

/** Opens a page as a link from outside does. A change after "#" alone would let the old page go on for a moment. */
export const visit = (page: Page, path: string) => page.goto(`/?${++visits}#/pages/${path}`)

export const signInPage = 'userPackage/LoginPage/H5LoginPage'

/** A number that nobody else in this run has. */
export const newNumber = () => `139${Math.random().toString().slice(2, 10).padEnd(8, '0')}`

export const field = (page: Page, label: string) => page.getByRole('textbox', { name: `${label}：`, exact: true })
export const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
export const dialog = (page: Page) => page.locator('.van-dialog')
export const answer = (page: Page, choice = '确定') => dialog(page).getByRole('button', { name: choice }).click()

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

/** Signs up by code and lands on the "my" tab. */
export async function signUp(page: Page, mobile = newNumber()) {
  await visit(page, signInPage)
  await field(page, '手机号').fill(mobile)
  await typeCode(page, mobile)
  await page.getByRole('checkbox').click()
  await button(page, '立即登录').click()
  await expect(page).toHaveURL(/MemberCenterPage/)
  return mobile
}

/** Signs in by password; unless told otherwise as the demo's candidate who owns things. */
export async function signIn(page: Page, mobile = '13800000001', password = 'daoyou888') {
  await visit(page, signInPage)
  await button(page, '账号密码登录').click()
  await field(page, '手机号').fill(mobile)
  await field(page, '密码').fill(password)
  await page.getByRole('checkbox').click()
  await button(page, '立即登录').click()
  await expect(page).toHaveURL(/MemberCenterPage/)
}
