/*
 * Checks the ways to sign in to the `college` tenant and what each kind of user sees afterwards.
 * `beforeEach` brings every test to the sign-in form with its checkbox ticked. Two tests then use
 * `endSignIns` to see how an open page reacts when the sign-in no longer counts.
 */
import {
  button,
  endSignIns,
  field,
  leavePage,
  sendSignIn,
  signUp,
  stranger,
  tabButton,
  typeCode,
  visit,
} from './candidate'
import { expect, test } from './fixtures'

test.use({ tenant: 'college' })

test.beforeEach(async ({ page }) => {
  await visit(page, 'mainPackage/MemberCenterPage/MemberCenterPage')
  await page.getByText('登录/注册').click()
  await page.getByRole('checkbox').click()
})

test('staff members sign in with a password and find their services and department', async ({ page }) => {
  await field(page, '手机号').fill('13800000001')
  await field(page, '密 码').fill('daoyou888')
  await button(page, '立即登录').click()
  await tabButton(page, '我的').click()
  for (const service of ['课程', '题库', '训练营', '证书', '收藏', '考试', '打卡', '测评']) {
    // Skips buttons inside `nav`, which could otherwise match a service's name as well and make
    // the locator ambiguous.
    await expect(button(page, service).and(page.locator(':not(nav *)'))).toBeVisible()
  }
  await button(page, '李晓雯').click()
  await expect(page.getByText('部门')).toBeVisible()
  await expect(button(page, '保存')).toBeHidden()
})

test('a visitor signs in with a text-message code', async ({ page }) => {
  const mobile = stranger
  await field(page, '角 色').click()
  await button(page, '游客').click()
  await field(page, '手机号').fill(mobile)
  await typeCode(page, mobile)
  await button(page, '立即登录').click()
  await tabButton(page, '我的').click()
  // The name ends with the last four digits of the number: one ending in 1234 gives '学员1234'.
  await button(page, `学员${mobile.slice(-4)}`).click()
  await expect(page.getByText('用户名')).toBeVisible()
  await expect(page.getByText('部门')).toBeHidden()

  // Has to come before going back, so that the earlier page is the one to discover that the
  // sign-in has ended.
  await endSignIns(page, mobile)
  await leavePage(page)
  await expect(page.getByText('登录已过期')).toBeVisible()
  // The role chosen before is remembered, so the visitor needn't choose it again.
  await expect(field(page, '角 色')).toHaveValue('游客')
})

test('a student whose sign-in has ended signs in on the same page as before, and goes on', async ({ page }) => {
  const mobile = await signUp(page)
  await visit(page, 'userPackage/MyOrderListPage/MyOrderListPage')
  await expect(page.getByText('暂无数据~')).toBeVisible()
  await endSignIns(page, mobile)
  await page.getByRole('tab', { name: '待付款' }).click()
  await expect(page).toHaveURL(/H5LoginPage/)
  await sendSignIn(page, mobile)
  // There is no second `visit`: signing in must lead back to the order list by itself.
  await expect(page.getByText('暂无数据~')).toBeVisible()
})
