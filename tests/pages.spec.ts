import { expect, test } from '@playwright/test'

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
