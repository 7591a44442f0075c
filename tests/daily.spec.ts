/*
 * Checks the daily practice through its calendar, its list of past days and its practice page, and
 * also the gift that a friend's link brings to the study center. Dates are counted from today with
 * `day`, so no test depends on a fixed date. For a later day, `comeBackAfter` moves the browser's
 * clock and then interrupts the app. A lost network is set up with `fail` before the step that
 * should meet it.
 */
import { day } from '../tenant/rules/dates'
import { answer, ask, button, dialog, interrupt, leavePage, newcomer, signIn, visit } from './candidate'
import { expect, test, type Page } from './fixtures'
import { fail, hold, respond } from './network'
import { atQuestion, modes, openSheet, reportedPractice, swipe } from './practice'

const calendarOf = (bank: number) => `examPackage/priacticeDayListPage/priacticeDayListPage?id=${bank}`

/**
 * `Number` drops the leading zeros, because the names of the cells have none: month '03', day '07'
 * and the stamp '已打卡' give '3月7日 已打卡'. The year is not in the name, so the right month must
 * already be on the screen.
 */
function cell(page: Page, date: string, stamp: string) {
  const [, month, number] = date.split('-').map(Number)
  return button(page, `${month}月${number}日 ${stamp}`)
}

test('a user makes up a missed day, which then is marked as done and opens its report', async ({ page }) => {
  const missed = day(-3)
  await signIn(page)
  await ask(page, '/user/userSetting', { set_type: 'set', setting: { practicemode: modes.exam } })
  await visit(page, 'mainPackage/StudyCenterPage/StudyCenterPage')
  await page.getByRole('button', { name: '每日一练' }).click()
  await expect(page.getByText(/连续打卡：\s*2\s*天/)).toBeVisible()
  await expect(button(page, '开始练习')).toBeEnabled()

  // On the first three days of a month, three days ago lies in the month before, so the calendar
  // has to turn back. One step is enough, as three days can't cross a whole month.
  if (missed.slice(0, 7) !== day().slice(0, 7)) await button(page, '上个月').click()
  // Before it is chosen, the day may have either stamp. Afterwards only '待补卡' is right.
  await cell(page, missed, '未打卡')
    .or(cell(page, missed, '待补卡'))
    .click()
  await expect(cell(page, missed, '待补卡')).toHaveAttribute('aria-pressed', 'true')
  await button(page, '补卡').dblclick()
  for (const number of [1, 2, 3, 4, 5]) {
    if (number > 1) await swipe(page)
    await atQuestion(page, number)
    // The questions depend on the day, so this chooses the first option of any kind.
    await page.getByRole('article').locator('[aria-checked]').first().click()
  }
  await openSheet(page)
  await button(page, '我要交卷').click()
  const practice = await reportedPractice(page)
  // The server must count the practice for the missed day, not for today, when it was really done.
  expect(await ask(page, '/question/getAnswerResult', { practice_id: practice })).toMatchObject({ day: missed })

  await leavePage(page)
  await expect(cell(page, missed, '已打卡')).toBeVisible()
  // Filling the gap joins two runs: the 2 days counted at the start, the missed day, and 2 days
  // from before it make 5.
  await expect(page.getByText(/连续打卡：\s*5\s*天/)).toBeVisible()
  await button(page, '查看记录').click()
  expect(await reportedPractice(page)).toBe(practice)

  // In another bank the same day is still missed. The button stays disabled until that bank's month has loaded.
  await leavePage(page)
  await expect(button(page, '查看记录')).toBeEnabled()
  const month = await hold(page, '/question/dayPracticeInfoV2')
  await page.getByRole('tab').nth(1).click()
  await expect(button(page, '补卡')).toBeDisabled()
  await month.release()
  await expect(cell(page, missed, '待补卡')).toBeVisible()
  await expect(button(page, '补卡')).toBeEnabled()
})

test("the daily practice can be loaded again after a failure, and offers to buy a bank that the user doesn't own", async ({
  page,
}) => {
  await signIn(page, newcomer)
  // This runs before the app's own code at each load, so the app starts with 502 stored while the
  // address says 503. The check at the end of the test shows that the address decides.
  await page.addInitScript(() => (localStorage.q_id = '502'))
  const recover = await fail(page, '/question/checkDayPractice')
  await visit(page, calendarOf(503))
  await expect(button(page, '重试')).toBeEnabled()
  await recover()
  await button(page, '重试').click()

  const reconnect = await fail(page, '/question/*')
  // The requests under `/question/` fail now, so the calendar and its button have to stay usable
  // with what was loaded before.
  await interrupt(page)
  await expect(page.getByText(/连续打卡：\s*0\s*天/)).toBeVisible()
  await expect(button(page, '开始练习')).toBeEnabled()
  await reconnect()
  await button(page, '开始练习').click()
  await expect(dialog(page)).toContainText('每日一练需开通题库才能练习！')
  await answer(page, '开通题库')
  await expect(page).toHaveURL(/QuestionDetailPage\?id=503/)
})

/** Lets the user come back to the app some days later. */
async function comeBackAfter(page: Page, days: number) {
  // `Date.now()` is the clock of the test, not the one set in the page. Days are therefore counted
  // from the real today: calls with 1 and then 2 move the page one day further the second time,
  // not two.
  await page.clock.setFixedTime(Date.now() + days * 24 * 3600_000)
  await interrupt(page)
}

test('the list of past days loads again when the user comes back on another day', async ({ page }) => {
  await signIn(page)
  await visit(page, 'examPackage/EverydayStudyPage/EverydayStudyPage?id=501')
  await expect(button(page, '重练')).not.toHaveCount(0)
  await fail(page, '/question/dayPracticeLog')
  // Without waiting for the failed request, the old list could still be there just because nothing
  // had been asked yet.
  const failed = page.waitForEvent('requestfailed')
  await comeBackAfter(page, 1)
  await failed
  await expect(button(page, '重练'), 'without a network, the old list stays').not.toHaveCount(0)

  await respond(page, '/question/dayPracticeLog', { data: [] })
  await comeBackAfter(page, 2)
  await expect(button(page, '重练')).toHaveCount(0)
})

test("the next morning, yesterday's practice no longer counts as today's, even without a network", async ({ page }) => {
  await signIn(page)
  const info = { today_practice_count: 1, practice_id: 1, monthDayData: [] }
  await respond(page, '/question/dayPracticeInfoV2', { data: info })
  await visit(page, calendarOf(501))
  await expect(page.getByText('今日已打卡')).toBeVisible()
  // No answer can correct the screen now, so the page has to notice the new day from its clock.
  await fail(page, '/question/*')
  await comeBackAfter(page, 1)
  await expect(page.getByText('今日待打卡')).toBeVisible()
})

test('a refused practice begins when the user returns after getting the bank', async ({ page }) => {
  await signIn(page, newcomer)
  await page.addInitScript(() => (localStorage.q_id = '503'))
  const address = `dayPracticePage?id=503&comeform=day&practice_type=day&exam_type=${day()}`
  await visit(page, `examPackage/examCenterPage/${address}`)
  await answer(page, '开通题库')
  await expect(page).toHaveURL(/QuestionDetailPage\?id=503/)
  // The bank is obtained by a direct request, not on the page. The practice page can learn of it
  // only when the user returns.
  await ask(page, '/user/markingCode', { code: 'DAOYOULIBAO' })
  await leavePage(page)
  await atQuestion(page, 1)
})

test("a user claims a friend's gift once, although the first try fails and the next is a double tap", async ({
  page,
}) => {
  await signIn(page, '13800000003')
  await visit(page, 'mainPackage/StudyCenterPage/StudyCenterPage?shareId=10001')
  const claim = page.getByRole('listitem').filter({ hasText: '好友助学礼包' }).getByRole('button', { name: '立即领取' })

  const recover = await fail(page, '/PackageQrcode/recieveCoupon')
  await claim.click()
  await answer(page)
  await recover()

  // Holding the answers puts both taps before the first answer, which is when a second claim could
  // slip through.
  const claims = await hold(page, '/PackageQrcode/recieveCoupon')
  await claim.dblclick()
  await claims.release()
  await expect(page.getByText('成功领取：【好友助学礼包】')).toBeVisible()
  // An array must match in its length too, so the two taps may have sent just one request.
  expect(claims.calls).toMatchObject([{ rule_id: 81, order_id: 8101, share_user_id: '10001' }])
  expect(await ask(page, '/user/myCoupon', { status: 'wait' })).toHaveLength(2)

  await page.reload()
  // This entry shows that the page has drawn its gifts. Without it, a count of 0 would also be
  // true of a page that is still empty.
  await expect(page.getByText('正版教材礼包')).toBeVisible()
  await expect(claim).toHaveCount(0)
})
