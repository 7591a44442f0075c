/*
 * Exercises the points centre, where opening the page already sends the daily sign-in. Held
 * answers keep a request open while the user or the page acts again, and the recorded calls then
 * show whether anything was sent twice. Other tests replace answers with refusals, or move the
 * browser's clock instead of waiting for real time to pass.
 */
import { ask, button, closeNotice, dialog, field, interrupt, newcomer, signIn, signInPage, visit } from './candidate'
import { expect, test, type Page } from './fixtures'
import { answered, fail, hold, respond } from './network'

const centre = 'userPackage/MyExchangeIntergal/MyExchangeIntergal'

const reminder = (page: Page) => page.getByRole('switch', { name: '签到提醒' })
/**
 * The locator is looked up again at each use, so it still finds the task after the user has left
 * the page and come back.
 */
const task = (page: Page, name: string) => page.getByRole('listitem').filter({ hasText: name })

test('a user gets the points for the daily sign-in and for a task only once, and switches the reminder on', async ({
  page,
}) => {
  await signIn(page, newcomer)
  // Keeps the sign-in unanswered while the page loads its data a second time. That data can't
  // report the sign-in yet, and the page must not send another.
  const signIns = await hold(page, '/IntegralCenter/sign')
  await visit(page, centre)
  await signIns.asked()
  // Starts to listen before the interruption, as a quick answer would otherwise be missed.
  const loadedAgain = answered(page, '/IntegralCenter/index')
  await interrupt(page)
  await loadedAgain
  await signIns.release()
  await expect(page.getByText('签到成功')).toBeVisible()
  await expect(page.getByRole('heading', { name: '已经连续签到 1 天' })).toBeVisible()

  const profile = task(page, '完善个人资料')
  await profile.getByRole('button', { name: '去完成' }).click()
  await page.getByLabel('姓名').fill('周远')
  await button(page, '保存').click()
  await closeNotice(page, '编辑成功')

  // With the first claim still open, the second click of the double click arrives before the page
  // knows the result.
  const claims = await hold(page, '/IntegralCenter/receive')
  await profile.getByRole('button', { name: '领取' }).dblclick()
  await claims.release()
  await expect(page.getByText('积分领取成功')).toBeVisible()
  await expect(profile.getByRole('button', { name: '已完成' })).toBeVisible()
  await expect(button(page, '我的积分：22')).toBeVisible()
  expect(claims.calls).toHaveLength(1)

  await reminder(page).click()
  await expect(reminder(page)).toBeChecked()
  // A reload discards the state held in the page's memory, so the switch has to be restored from
  // what was stored.
  await page.reload()
  await expect(reminder(page)).toBeChecked()
  expect(signIns.calls).toHaveLength(1)
})

test('the page sends the daily sign-in only once, even if the server still reports it as missing', async ({ page }) => {
  await signIn(page)
  // The answer is read before the sign-in and then repeated, so the server seems to report a
  // missing sign-in even after one has succeeded.
  await respond(page, '/IntegralCenter/index', { data: await ask(page, '/IntegralCenter/index') })
  const loads = await hold(page, '/IntegralCenter/index')
  const signIns = await hold(page, '/IntegralCenter/sign')
  await visit(page, centre)
  await loads.release()
  await signIns.release()
  // One load opens the page and another follows the sign-in. A page that trusted the repeated
  // answer would go on signing in and loading.
  await expect.poll(() => loads.calls.length).toBe(2)
  // Gives an unwanted further request time to show up before the counts are compared.
  await reminder(page).click()
  await expect(reminder(page)).toBeChecked()
  expect([signIns.calls.length, loads.calls.length]).toEqual([1, 2])
})

test('when the server refuses the daily sign-in, a reminder or a claim, the page shows the reason and stays the same', async ({
  page,
}) => {
  await signIn(page)
  await respond(page, '/IntegralCenter/sign', { status: 400, msg: '今日已签到' })
  await respond(page, '/IntegralCenter/signNotice', { status: 400, msg: '提醒暂不可用' })
  await respond(page, '/IntegralCenter/receive', { status: 400, msg: '活动太火爆了' })
  await visit(page, centre)
  await closeNotice(page, '今日已签到')

  await reminder(page).click()
  await closeNotice(page, '提醒暂不可用')
  await expect(reminder(page)).not.toBeChecked()

  const order = task(page, '完成第一笔订单').getByRole('button', { name: '领取' })
  await order.click()
  await closeNotice(page, '活动太火爆了')
  await expect(order).toBeEnabled()
})

test('the page tells a signed-out user to sign in, but not if they have opened the sign-in page', async ({ page }) => {
  // Has to come before the visit, so that the page's timers run on the controlled clock.
  await page.clock.install()
  await visit(page, centre)
  // The list of goods offers it, too.
  const signIn = button(page, '去登录').first()
  await expect(signIn).toBeVisible()
  await page.clock.runFor(1500)
  await closeNotice(page, '登录异常')

  await visit(page, centre)
  await signIn.click()
  await expect(page).toHaveURL(new RegExp(signInPage))
  // The same 1.5 seconds that brought up the notice above pass again, but now the sign-in page is
  // open and no dialog may appear.
  await page.clock.runFor(1500)
  await field(page, '手机号').fill(newcomer)
  await expect(dialog(page)).toBeHidden()
})

test('the next morning, the tab asks the user to sign in again, even without a network', async ({ page }) => {
  await signIn(page, newcomer)
  await ask(page, '/IntegralCenter/sign')
  await visit(page, 'mainPackage/MemberCenterPage/MemberCenterPage')
  await expect(button(page, '已签到')).toBeVisible()
  // Without this answer, the page can learn of the new day from its own clock alone.
  await fail(page, '/study/getStudyStatistics')
  await page.clock.setFixedTime(Date.now() + 24 * 3600_000)
  await interrupt(page)
  await expect(button(page, '签到')).toBeVisible()
})
