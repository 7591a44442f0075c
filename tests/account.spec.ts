/*
 * Covers both outcomes of deleting an account in the settings. When the server agrees, the user
 * lands on the login page and the number is free for a new account. When it refuses, the page, the
 * session and the stored token must survive.
 */
import { answer, button, dialog, newcomer, signIn, signUp, tabButton, visit } from './candidate'
import { expect, test } from './fixtures'
import { respond } from './network'

test('a user who deletes the account can sign up again with the same number', async ({ page }) => {
  const mobile = newcomer
  await signIn(page, mobile)
  await visit(page, 'userPackage/MyUserInfo/MyUserInfo')
  await page.getByPlaceholder('请输入用户名').fill('山间清风')
  await button(page, '保存').click()
  await answer(page)

  await visit(page, 'userPackage/SettingPage/SettingPage')
  await page.getByRole('button', { name: '账户与安全' }).click()
  await page.getByRole('button', { name: '账号注销' }).click()
  // Cancelling first shows that the dialog alone deletes nothing: the button still works and asks
  // again.
  await answer(page, '取消')
  await page.getByRole('button', { name: '账号注销' }).click()
  await expect(dialog(page)).toContainText('确认注销吗')
  await answer(page)
  await expect(dialog(page)).toContainText('已注销')
  await answer(page)
  await expect(page).toHaveURL(/H5LoginPage/)

  await signUp(page, mobile)
  await tabButton(page, '我的').click()
  // The name is built from the last four digits of the number. Seeing it instead of the name saved
  // above shows that this is a fresh account.
  await expect(button(page, `学员${mobile.slice(-4)}`)).toBeVisible()
})

test('the user stays signed in if the server refuses to delete the account', async ({ page }) => {
  await signIn(page)
  // The app turns this status into a dialog that asks for a membership, which is cancelled below
  // to stay on the page.
  await respond(page, '/login/logoff', { status: 115 })
  await visit(page, 'userPackage/SettingPage/AccountPage')
  await page.getByRole('button', { name: '账号注销' }).click()
  await answer(page)
  await expect(dialog(page)).toContainText('请先开通会员')
  await answer(page, '取消')
  await expect(dialog(page)).toBeHidden()
  await expect(page).toHaveURL(/AccountPage/)
  expect(await page.evaluate(() => localStorage.getItem('token'))).toBeTruthy()
})
