import { expect, test } from '@playwright/test'
import { answer, button, signUp } from './candidate'

test('a candidate gives himself a name and a picture, and sees them on his tab', async ({ page }) => {
  await signUp(page)
  await button(page, '编辑资料').click()

  const picker = page.waitForEvent('filechooser')
  await button(page, '更新头像').click()
  const picture = Buffer.from('<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"/>')
  await (await picker).setFiles({ name: 'me.svg', mimeType: 'image/svg+xml', buffer: picture })
  await expect(page.locator('img[src^="/bucket/"]')).toBeVisible()
  await page.getByLabel('用户名').fill('云岭新人')

  await page.route('**/user/userInfoEdit', (route) => route.abort(), { times: 1 })
  await button(page, '保存').click()
  await expect(page.getByText('编辑失败')).toBeVisible()

  const saved = page.waitForRequest('**/user/userInfoEdit')
  await button(page, '保存').click()
  // what his record lacks and he has left alone isn't sent
  expect(Object.keys((await saved).postDataJSON()).sort()).toEqual(['img', 'm_id', 'name'])
  await answer(page)

  await expect(button(page, '云岭新人')).toBeVisible()
  await expect(button(page, '编辑资料').locator('img')).toHaveAttribute('src', /^\/bucket\//)
})
