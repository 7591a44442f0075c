import { answer, button, dialog, expectHome, lastCode, stranger, visit } from './candidate'
import { expect, test } from './errand'
import { hold } from './network'

const application = 'shopPackage/shareApplyPage/shareApplyPage'

test('who came in by chat account binds a number before he applies as a sharer', async ({ page }) => {
  const apply = button(page, '申请成为分销员')
  const sent = await hold(page, '/user/sharerUserApply')

  await visit(page, application)
  await apply.click()
  await page.getByRole('checkbox').click()
  await button(page, '聊天账号登录').click()
  await answer(page, '允许')
  await expectHome(page)

  await visit(page, application)
  await apply.click()
  await page.getByPlaceholder('请输入手机号').fill(stranger)
  await button(page, '获取验证码').click()
  await expect(page.getByRole('button', { name: /\d+秒后重试/ })).toBeVisible()
  await page.getByPlaceholder('请输入短信验证码').fill(await lastCode(page.request, stranger))
  const reloaded = page.waitForResponse('**/user/personalTalentData')
  await button(page, '确认').click()
  await reloaded
  await expect(page.getByText('绑定你的手机号')).toBeHidden()
  expect(sent.calls).toEqual([])

  await apply.dblclick()
  await sent.release()
  await expect(page.getByText('已申请成功，请耐心等待商家联系')).toBeVisible()
  expect(sent.calls).toHaveLength(1)
  await button(page, '知道了').click()

  await apply.click()
  await expect(dialog(page)).toContainText('您已提交过申请')
})
