import {
  answer,
  ask,
  button,
  closeNotice,
  dialog,
  expectHome,
  interrupt,
  lastCode,
  newcomer,
  signIn,
  stranger,
  swipeBack,
  visit,
} from './candidate'
import { expect, test } from './fixtures'
import { fail, hold, loseAnswer, respond } from './network'

const application = 'shopPackage/shareApplyPage/shareApplyPage'

test('a user who signed in with a chat account must add a phone number before applying as a sharer', async ({
  page,
}) => {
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

test('a user can apply again after a failed application, and return to the home tab', async ({ page }) => {
  await signIn(page, newcomer)
  await visit(page, 'mainPackage/shareApplyPage/shareApplyPage')
  const recover = await respond(page, '/user/sharerUserApply', { status: 400 })
  await button(page, '申请成为分销员').click()
  await closeNotice(page, '申请失败')
  await recover()
  await button(page, '申请成为分销员').click()
  await button(page, '知道了').click()
  await button(page, '返回').click()
  await expectHome(page)
})

test('a sharer withdraws commission once, to the entered account', async ({ page }) => {
  await signIn(page)
  const figures = () => ask(page, '/user/incomeIndex')
  const before = await figures()
  await visit(page, 'userPackage/MyIncomePage/MyIncomePage')
  await button(page, '申请提现').click()

  const amount = page.getByRole('textbox', { name: '申请提现金额' })
  const account = page.getByRole('textbox', { name: '账户' })
  await expect(account).toHaveValue(before.alipay.alipay_no)
  await amount.fill('28.4')
  await account.fill('lijianguo@example.com')
  // The user looks up the name in another app. On return, the page must keep what they have entered.
  const shown = page.waitForResponse('**/user/incomeIndex')
  await interrupt(page)
  await shown
  await page.getByLabel('姓名').fill('李建国')

  const recover = await loseAnswer(page, '/user/incomeWithdrawal')
  await button(page, '提交申请').click()
  await closeNotice(page, '请先查看提现明细')
  await recover()
  await expect(page.getByText(String((await figures()).amount))).toBeVisible()
  await expect(account).toHaveValue('lijianguo@example.com')
  await amount.fill('20')

  const sent = await hold(page, '/user/incomeWithdrawal')
  await button(page, '提交申请').dblclick()
  await sent.release()
  await closeNotice(page, '申请成功，等待商家处理')
  expect(sent.calls).toEqual([
    expect.objectContaining({ amount: '20', extra_info: 'lijianguo@example.com', name: '李建国', pay_type: 2 }),
  ])

  const after = await figures()
  expect(Number(after.amount)).toBeCloseTo(before.amount - 48.4)
  await expect(page.getByText(`¥ ${after.amount}`)).toBeVisible()
  await expect(page.getByText(after.frozen_amount)).toBeVisible()
  await page.getByRole('tab', { name: '提现明细' }).click()
  await expect(page.getByRole('listitem').first()).toContainText(/审核中.*-20\.00/)
})

test('a sharer creates a poster, and a tab never shows products of another kind', async ({ page }) => {
  await signIn(page)
  await visit(page, 'userPackage/MyShareListPage/MyShareListPage')
  const posters = await hold(page, '/product/createPoster')
  await button(page, '分享').first().dblclick()
  await posters.release()
  await page.locator('.picture-preview img').hover({ trial: true })
  expect(posters.calls).toHaveLength(1)
  await swipeBack(page)

  const recover = await fail(page, '/user/myPromotion')
  await page.getByRole('tab', { name: '商品' }).click()
  await expect(button(page, '重试')).toBeVisible()
  await expect(button(page, '分享')).toHaveCount(0)
  await recover()
  await button(page, '重试').click()
  await expect(button(page, '分享')).not.toHaveCount(0)
})
