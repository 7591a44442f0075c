import { signInPage, visit } from './candidate'
import { expect, test } from './errand'

const gifts = '/#/pages/userPackage/MyGiftPage/MyGiftPage?shareId=7'

test('a link opens its page after the start, and a reload opens it again', async ({ page }) => {
  await page.goto(gifts)
  const title = page.getByRole('heading', { name: '我的赠品' })
  await expect(title).toBeVisible()
  await page.reload()
  await expect(title).toBeVisible()
  await expect(page).toHaveURL(gifts)
})

test('who came by a link finds the way home', async ({ page }) => {
  await page.goto(gifts)
  await page.getByRole('button', { name: '首页' }).click()
  await expect(page).toHaveURL(/H5LoginPage/)
})

test('the browser’s buttons lead back and forth between the pages', async ({ page }) => {
  await visit(page, signInPage)
  const agreement = page.getByRole('heading', { name: '用户协议', level: 1 })
  await page.getByRole('button', { name: '《用户协议》' }).click()
  await expect(agreement).toBeVisible()
  await page.goBack()
  await expect(agreement).toBeHidden()
  await expect(page).toHaveURL(/H5LoginPage/)
  await page.goForward()
  await expect(agreement).toBeVisible()
})
