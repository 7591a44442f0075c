/*
 * Follows a mock exam from its purchase with a coupon through a break and the handing in to the
 * next attempt, and checks the likes on other users' records. The start button names the attempts
 * that are left, so the tests read from it whether one has been used. The clock is installed
 * before the app loads, because the first test later jumps over the waiting time.
 */
import {
  answer,
  button,
  closeNotice,
  confirmPayment,
  endSignIns,
  leavePage,
  newcomer,
  sendSignIn,
  signIn,
  visit,
} from './candidate'
import { expect, test } from './fixtures'
import { atQuestion, choose, jumpTo, openSheet, option, swipe } from './practice'

test('a user buys an exam with a coupon, takes it with a break, hands it in, and can repeat it after the waiting time', async ({
  page,
}) => {
  await page.clock.install()
  await signIn(page, newcomer)
  await visit(page, 'otherPackage/examListPage/examListPage')
  await page.getByText('全国统考第二次全真模考').click()

  await page.getByRole('button', { name: /减5/ }).click()
  await expect(page.getByText('恭喜您获得补贴红包')).toBeVisible()
  await button(page, '关闭').click()
  await button(page, '立即购买(券后)¥ 9.9').click()
  // The coupon takes 5 off the price: 9.90 - 5 = 4.90.
  await expect(page.getByText('应付').getByText('¥4.90')).toBeVisible()
  await button(page, '提交订单').click()
  await confirmPayment(page, '支付宝')
  await answer(page, '支付')
  await expect(page.getByText('已完成')).toBeVisible()
  await leavePage(page)

  await button(page, '开始考试（剩余3次考试机会）').click()
  await atQuestion(page, 1)
  await choose(page, 'A')
  await swipe(page)
  await atQuestion(page, 2)
  await leavePage(page)
  // A break uses up no attempt, so there are still 3. Only handing in brings the number down to 2.
  await button(page, '开始考试（剩余3次考试机会）').click()
  await closeNotice(page, '您上次有未完成的考试，是否继续?', '继续答题')
  await atQuestion(page, 1)
  await expect(option(page, 'A')).toBeChecked()
  // `entries` counts from 0 and question 1 has its answer already, hence the 2: 'AB' goes to
  // question 2, 'T' to 3, 'A' to 4 and 'B' to 5.
  for (const [place, letter] of ['AB', 'T', 'A', 'B'].entries()) {
    await jumpTo(page, place + 2)
    await choose(page, letter)
  }
  await openSheet(page)
  await button(page, '提交').click()
  await expect(page).toHaveURL(/examReportPage/)
  await leavePage(page)

  const start = button(page, '开始考试（剩余2次考试机会）')
  // The pattern accepts 00 to 39 seconds, as some of the time may have passed. The jump of 31
  // seconds below must end the wait.
  await expect(page.getByText(/^还有 00:00:[0-3]\d 才可进行下一次考试~$/)).toBeVisible()
  await expect(start).toBeDisabled()
  await page.clock.fastForward('00:31')
  await expect(start).toBeEnabled()
  await expect(page.getByRole('region', { name: '我的考试' })).toContainText('全国统考第二次全真模考')
})

test("a user likes another user's exam record, and takes it back after a new sign-in", async ({ page }) => {
  await signIn(page)
  await visit(page, 'otherPackage/examDetailPage/examDetailPage?id=1001')
  const own = page.getByRole('region', { name: '我的考试' })
  await expect(own).toContainText('考试得分：60分')
  const first = page.getByRole('region', { name: '考试记录' }).getByRole('article').first()
  await first.getByRole('button', { name: '点赞 11' }).click()
  const heart = first.getByRole('button', { name: '点赞 12' })
  await expect(heart).toHaveAttribute('aria-pressed', 'true')

  await endSignIns(page)
  await heart.click()
  await sendSignIn(page)
  await expect(own).toContainText('考试得分：60分')
  // The click without a sign-in must have changed nothing: the heart still says 12, and only this
  // one brings it back to 11.
  await heart.click()
  await expect(first.getByRole('button', { name: '点赞 11' })).toBeVisible()
})
