/*
 * Two browser tests of booking classes on the schedule page, run as the `booking` tenant. The
 * first carries a campus, a class tab and a date from the schedule into the address of the detail
 * page. The second makes `/ScheduleCourse/list` fail or answer late and checks which classes and
 * messages are on the screen.
 */
import { dayText } from '../src/common/utils/dates'
import { button, closeNotice, dialog, leavePage, signIn, tabButton, visit } from './candidate'
import { expect, test } from './fixtures'
import { hold, respond } from './network'

test.use({ tenant: 'booking' })

const centre = 'mainPackage/ScheduleCenterPage/ScheduleCenterPage'

test('a learner opens a class of next month at another campus on the right date, and the campus stays selected', async ({
  page,
}) => {
  await signIn(page)
  await visit(page, centre)
  await button(page, '选择校区 昆明翠湖校区').click()
  await page.getByRole('button', { name: '昆明呈贡大学城校区' }).click()
  await expect(button(page, '选择校区 昆明呈贡大学城校区')).toBeVisible()
  await page.getByRole('radio').nth(1).click()
  await expect(page.getByRole('heading', { name: /零基础第一课/ })).toBeVisible()

  await button(page, '全部日期').click()
  await button(page, '下个月').click()
  await button(page, '15').click()
  // The row of days now begins with the picked day. The second day stays selected.
  const today = new Date()
  // The 15th was picked, so the second day of the row is the 16th. In December `getMonth() + 1` is
  // 12, which `Date` turns into January of the next year.
  const date = dayText(new Date(today.getFullYear(), today.getMonth() + 1, 16))
  await expect(page.getByRole('radio', { name: date })).toBeChecked()
  await page.locator('[aria-busy=false]').getByRole('button', { name: '立即预约' }).first().click()
  await expect(page).toHaveURL(new RegExp(`appointmentDetailPage\\?id=12\\d\\d&shop_id=2&date=${date}`))

  await leavePage(page)
  await tabButton(page, '首页').click()
  await expect(page).toHaveURL(/NewHomePage/)
  await expect(button(page, '选择校区 昆明呈贡大学城校区')).toBeVisible()
})

test('classes of one tab never appear under another, and a failed reload keeps the list without a message on the next page', async ({
  page,
}) => {
  await visit(page, centre)
  const groupClass = page.getByRole('heading', { name: /晨间开嗓/ })
  await expect(groupClass).toBeVisible()

  const failure = { status: 400, msg: '课表正在更新' }
  const recover = await respond(page, '/ScheduleCourse/list', failure)
  await page.getByRole('tab', { name: '私教' }).click()
  await closeNotice(page, failure.msg)
  // The failed request was for a newly chosen tab, so the group classes of the former tab must be
  // gone although nothing has replaced them.
  await expect(groupClass).toBeHidden()
  await recover()
  await button(page, '重试').click()
  const lesson = page.getByRole('button', { name: '一对一导游词打磨' })
  await expect(lesson).toBeVisible()

  // A tap on the current tab asks for the list again. This time the classes on the screen belong
  // to that tab, so they stay in spite of the failure.
  await respond(page, '/ScheduleCourse/list', failure)
  await page.getByRole('tab', { name: '私教' }).click()
  await closeNotice(page, failure.msg)
  await expect(lesson).toBeVisible()

  const late = await hold(page, '/ScheduleCourse/list')
  await page.getByRole('tab', { name: '私教' }).click()
  await late.asked()
  await lesson.click()
  await expect(page).toHaveURL(/LoginPage/)
  // The wait must start before the release, or the answer could pass unnoticed. `toBeHidden`
  // succeeds at once when there is no dialog, so the check at the end means something only after
  // the late answer has arrived.
  const answered = page.waitForResponse('**/ScheduleCourse/list')
  await late.release()
  await answered
  await page.getByRole('checkbox').click()
  await expect(dialog(page)).toBeHidden()
})
