import { expect, test, type Page } from '@playwright/test'

const signInPage = '/#/pages/userPackage/LoginPage/H5LoginPage'

/** A number that nobody else in this run has. */
const newNumber = () => `139${Math.random().toString().slice(2, 10).padEnd(8, '0')}`

const field = (page: Page, label: string) => page.getByRole('textbox', { name: `${label}：`, exact: true })
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })

/** Asks for a code and reads it on the demo's phone. */
async function typeCode(page: Page, mobile: string) {
  await button(page, '获取验证码').click()
  await expect(page.getByRole('button', { name: /60秒后重试|59秒后重试/ })).toBeVisible()
  const { code } = await (await page.request.get(`/sms/${mobile}`)).json()
  await field(page, '验证码').fill(code)
}

async function signUp(page: Page, mobile = newNumber()) {
  await page.goto(signInPage)
  await field(page, '手机号').fill(mobile)
  await typeCode(page, mobile)
  await page.getByRole('checkbox').click()
  await button(page, '立即登录').click()
  await expect(page).toHaveURL(/MemberCenterPage/)
  return mobile
}

test('a new candidate signs up by code, sets a password and comes in with it', async ({ page }) => {
  const mobile = await signUp(page)

  await page.goto('/#/pages/userPackage/SettingPage/Checkcode')
  await typeCode(page, mobile)
  await button(page, '确认提交').click()
  await field(page, '新密码').fill('daoyou2025')
  await field(page, '确认密码').fill('daoyou2025')
  await button(page, '确认修改').click()
  await expect(page).toHaveURL(/H5LoginPage/)

  await button(page, '账号密码登录').click()
  await field(page, '手机号').fill(mobile)
  await field(page, '密码').fill('daoyou2025')
  await button(page, '立即登录').click()
  await expect(page.locator('.van-dialog')).toContainText('请阅读《用户协议》《隐私协议》并勾选同意')
  await page.locator('.van-dialog').getByText('确定').click()
  await page.getByRole('checkbox').click()
  await button(page, '立即登录').click()
  await expect(page).toHaveURL(/MemberCenterPage/)
})
