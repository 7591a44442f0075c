import { expect, test } from '@playwright/test'

test('the opening advertisement counts down and leads to the sign-in page', async ({ page }) => {
  await page.goto('/')
  for (const left of [3, 2, 1, 0]) await expect(page.getByRole('button', { name: `跳过 ${left}s` })).toBeVisible()
  await expect(page).toHaveURL(/H5LoginPage/)
})
