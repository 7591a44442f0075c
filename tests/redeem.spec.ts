import { button, closeNotice, leavePage, newcomer, signIn, visit } from './candidate'
import { expect, test } from './fixtures'
import { hold } from './network'

test('a user corrects a wrong redeem code and gets the course once', async ({ page }) => {
  await signIn(page, newcomer)
  await visit(page, 'userPackage/MyExchangePage/MyExchangePage')
  const code = page.getByRole('textbox', { name: '兑换码' })
  await button(page, '兑换').click()
  await closeNotice(page, '请输入兑换码')

  const redeeming = await hold(page, '/user/markingCode')
  await code.fill(' DAOYOU309')
  await button(page, '兑换').dblclick()
  await redeeming.release()
  await closeNotice(page, '兑换码无效或已被使用')
  await expect(code).toHaveValue(' DAOYOU309')
  await code.fill('DAOYOU309')
  await button(page, '兑换').click()
  await expect(page.getByText('兑换成功')).toBeVisible()
  await code.press('Enter')
  await expect(page).toHaveURL(/MyCodeLogPage/)
  expect(redeeming.calls).toMatchObject([{ code: ' DAOYOU309' }, { code: 'DAOYOU309' }])

  await expect(page.getByText('兑换码：DAOYOU309')).toBeVisible()
  await button(page, '法律法规一百个高频考点').click()
  await expect(page).toHaveURL(/ShopDetailPage\/ShopDetailPage\?id=309/)
  await leavePage(page)
  await leavePage(page)
  await expect(code).toBeVisible()
})

test('each kind of redeem code has a list, whose entries open what the user got', async ({ page }) => {
  await signIn(page)
  await visit(page, 'userPackage/MyCodeLogPage/MyCodeLogPage')
  // Exams can't be opened from here.
  await expect(page.getByText('全国统考第二次全真模考')).toBeVisible()
  await expect(button(page, '全国统考第二次全真模考')).toBeHidden()

  await page.getByRole('tab', { name: '省钱卡' }).click()
  await button(page, '考证省钱卡').click()
  await expect(page).toHaveURL(/MyUsercenterPage\?level_id=1&type=2/)
  await leavePage(page)
  await page.getByRole('tab', { name: '会员卡' }).click()
  await button(page, '黄金会员').click()
  await expect(page).toHaveURL(/MyUsercenterPage\?level_id=4&type=1/)
})
