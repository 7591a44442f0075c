/*
 * Follows a learner through dated classes in the `booking` tenant: from the schedule tab to a
 * class, on to another day's class through a sheet, and back by the same steps. The dates are
 * worked out from today, so the expected texts move with the calendar. The other tests check what
 * a visitor can do with a full class, and which day stays selected when classes fail to load or
 * days disappear.
 */
import { dayText } from '../src/common/utils/dates'
import { ask, button, closeNotice, interrupt, leavePage, signIn, visit } from './candidate'
import { expect, test, type Page } from './fixtures'
import { respond } from './network'

test.use({ tenant: 'booking' })

const classPage = 'schedulePackage/appointmentDetailPage/appointmentDetailPage'

/**
 * The `Date` constructor carries extra days into the next month: on 30 January, `dayAfter(2)` asks
 * for 32 January and gets 1 February.
 */
const dayAfter = (days: number) => {
  const today = new Date()
  return new Date(today.getFullYear(), today.getMonth(), today.getDate() + days)
}
const timetable = (page: Page) => page.getByRole('region', { name: '课表安排' })

test("a learner opens a class from the tab, then another day's class from its timetable, and returns the same way", async ({
  page,
}) => {
  await signIn(page)
  await visit(page, 'mainPackage/ScheduleCenterPage/ScheduleCenterPage')
  const tomorrow = dayText(dayAfter(1))
  await page.getByRole('radio', { name: tomorrow }).click()
  // Looks only inside a part that has finished loading, so that the tap can't hit a list that is
  // about to be replaced.
  await page
    .locator('[aria-busy=false]')
    .getByRole('article')
    .filter({ hasText: '晨间开嗓' })
    .getByRole('button', { name: '立即预约' })
    .click()
  await expect(page.getByText(`${tomorrow} 丨07:30~08:30`)).toBeVisible()
  await expect(page.getByRole('heading', { level: 1, name: '导游普通话与发声' })).toBeVisible()

  const later = dayAfter(2)
  // `getMonth()` counts from 0, hence the `+ 1`: 1 March becomes '3月1日'.
  const laterTitle = `${later.getMonth() + 1}月${later.getDate()}日`
  await button(page, '查看全部').click()
  const sheet = page.getByRole('dialog', { name: '课程安排' })
  await sheet.getByRole('radio', { name: laterTitle }).click()
  // The sheet doesn't show the school's other courses of that day.
  const rows = sheet.locator('[aria-busy=false]').getByRole('button', { name: /班课/ })
  // An array must match in number and order, so any further class in the sheet would fail the
  // test.
  await expect(rows).toHaveText([/晨间开嗓/, /平翘舌与前后鼻音/])
  await rows.last().click()
  await expect(page.getByText(`${dayText(later)} 丨18:00~19:00`)).toBeVisible()

  await leavePage(page)
  // The page has loaded again, but the sheet is still open with its day selected.
  await expect(sheet.getByRole('radio', { name: laterTitle })).toBeChecked()
  await button(page, '关闭').click()
  await expect(timetable(page).getByRole('radio', { name: laterTitle })).toBeChecked()
  // Only the day selected in the timetable has moved on. The class on the page is still
  // tomorrow's.
  await expect(page.getByText(`${tomorrow} 丨07:30~08:30`)).toBeVisible()
  await leavePage(page)
  await expect(page.getByRole('radio', { name: tomorrow })).toBeChecked()
})

test('a visitor sees the price of a full class and must sign in, and only then learns that it is full', async ({
  page,
}) => {
  await visit(page, `${classPage}?id=1107&shop_id=1`)
  // The price follows these words in the button's name, so only the beginning is matched.
  const book = page.getByRole('button', { name: /^首次体验价/ })
  await button(page, '分享').click()
  await expect(book).toBeHidden()
  await button(page, '取消').click()
  await book.click()
  await expect(page).toHaveURL(/LoginPage/)

  await signIn(page)
  await visit(page, `${classPage}?id=1107&shop_id=1`)
  await expect(button(page, '已约满')).toBeDisabled()
})

test('a day whose classes fail to load is empty, and the chosen day stays selected until it disappears', async ({
  page,
}) => {
  await visit(page, `${classPage}?id=1101&shop_id=1`)
  const days = timetable(page).getByRole('radio')
  const classes = timetable(page).getByRole('button', { name: '预约' })
  // Waits until the first day has classes. Otherwise the later count of 0 could pass before
  // anything had loaded.
  await expect(classes).not.toHaveCount(0)

  const failure = { status: 400, msg: '课表正在更新' }
  const recover = await respond(page, '/ScheduleCourse/list', failure)
  await days.nth(1).click()
  await closeNotice(page, failure.msg)
  await expect(classes).toHaveCount(0)
  await recover()
  await timetable(page).getByRole('button', { name: '重试' }).click()
  await expect(classes).not.toHaveCount(0)

  // The altered answers are built on the real record, so `dates_array` is the only thing that
  // changes.
  const record = await ask(page, '/ScheduleCourse/detail', { id: 1101, shop_id: 1 })
  const [first, chosen, ...later] = record.dates_array
  // With days A, B and C and B chosen, the first round leaves B and C, and B must stay selected.
  // The second leaves only A, so the choice falls back to it. In both rounds the expected day is
  // the first one.
  for (const dates_array of [[chosen, ...later], [first]]) {
    await respond(page, '/ScheduleCourse/detail', { data: { ...record, dates_array } })
    await interrupt(page)
    await expect(days).toHaveCount(dates_array.length)
    await expect(days.first()).toBeChecked()
    await expect(classes).not.toHaveCount(0)
  }
})
