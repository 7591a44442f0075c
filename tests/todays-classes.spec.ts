import { answer, button, closeNotice, dialog, interrupt, signIn, visit } from './candidate'
import { expect, test, type Page } from './fixtures'
import { respond } from './network'

test.use({ tenant: 'booking' })

const classNamed = (page: Page, name: string) => page.getByRole('listitem').filter({ hasText: name })
const signInTo = (page: Page, name: string) => classNamed(page, name).getByRole('button', { name: '上课签到' }).click()

test.beforeEach(async ({ page }) => {
  await signIn(page)
  await visit(page, 'mainPackage/MemberCenterPage/CourseMemberCenterPage')
})

test("a learner signs in to today's class after the server has refused the first try", async ({ page }) => {
  const agree = await respond(page, '/ScheduleOrder/courseSign', { status: 400, msg: '未到签到时间' })
  await signInTo(page, '景点讲解实战')
  await answer(page)
  await closeNotice(page, '未到签到时间')

  await agree()
  await signInTo(page, '景点讲解实战')
  await answer(page)
  await closeNotice(page, '签到成功', '返回订单')
  await expect(classNamed(page, '景点讲解实战').getByRole('button', { name: '已签到' })).toBeDisabled()

  await page.reload()
  await expect(classNamed(page, '景点讲解实战').getByRole('button', { name: '已签到' })).toBeDisabled()
  await expect(classNamed(page, '一对一面试模考').getByRole('button', { name: '上课签到' })).toBeEnabled()
})

test('a visitor is asked to sign in to see their classes', async ({ page }) => {
  await page.evaluate(() => localStorage.clear())
  await page.reload()
  await expect(page.getByText('请登录', { exact: true })).toBeVisible()
  await button(page, '去登录').click()
  await expect(page).toHaveURL(/H5LoginPage/)
})

test("when the user returns to the app the next day, the tab shows that day's classes", async ({ page }) => {
  await expect(classNamed(page, '景点讲解实战')).toBeVisible()
  await page.clock.setFixedTime(Date.now() + 24 * 3600_000)
  await respond(page, '/ScheduleOrder/timetable', { data: { list: [] } })
  await interrupt(page)
  await expect(page.getByText('今日暂无未学课程哦~')).toBeVisible()
})

test('a user opens the scanner, cancels, and then scans a code', async ({ page }) => {
  await button(page, '扫码').click()
  await button(page, '取消').click()
  await expect(page.getByRole('dialog')).toBeHidden()
  await button(page, '扫码').click()
  await button(page, '扫到一个二维码').click()
  await expect(page.getByText('结果查询中')).toBeVisible()
  await expect(page.getByText('结果查询中')).toBeHidden()
  await expect(dialog(page)).toBeHidden()
})
