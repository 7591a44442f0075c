import { answer, ask, button, closeNotice, dialog, leavePage, newcomer, signIn, tapAtOnce, visit } from './candidate'
import { expect, test, type Page } from './fixtures'
import { fail, hold } from './network'
import { openSheet, reportedPractice } from './practice'

const home = 'userPackage/trainCampPage/trainCampInfoPage?id=901&attr_id=9011'

const card = (page: Page, title: string) => page.getByRole('region', { name: title })

/** The button of a day in the row of days. */
function dayButton(page: Page, daysAgo: number) {
  const day = new Date()
  day.setDate(day.getDate() - daysAgo)
  return page.getByRole('button', { name: new RegExp(`^周. ${day.getDate()}$`) })
}

test('a user finishes interrupted homework, and its day then opens the report', async ({ page }) => {
  await signIn(page)
  for (const question_id of [504010018, 504010013, 504010017, 504010019]) {
    await ask(page, '/question/answer', { practice_id: 7106, question_id, answer: ['A'] })
  }
  await visit(page, home)
  await dayButton(page, 1).click()
  const homework = card(page, '课后作业')
  await homework.getByRole('button', { name: '去做作业' }).click()
  await expect(dialog(page)).toContainText('您上次有未完成的作业，是否继续?')
  await answer(page, '继续答题')
  await expect(page).toHaveURL(/campPracticePage\?.*last_practice_id=7106/)

  await openSheet(page)
  await button(page, '提交').click()
  expect(await reportedPractice(page)).toBe(7106)
  await leavePage(page)

  await expect(homework).toContainText('已完成')
  await homework.getByRole('button', { name: '查看记录' }).click()
  expect(await reportedPractice(page)).toBe(7106)
})

test('a day never shows the lesson of another day', async ({ page }) => {
  await signIn(page)
  await visit(page, home)
  const lesson = card(page, '本日课程')
  await expect(lesson).toBeVisible()

  const days = await hold(page, '/TrainCamp/getDayCourse')
  await dayButton(page, 3).click()
  await days.asked()
  await expect(lesson).toBeHidden()
  await tapAtOnce(dayButton(page, 2))
  await days.release()
  await expect(lesson).toContainText('应变步骤带背')

  const recover = await fail(page, '/TrainCamp/getDayCourse')
  await dayButton(page, 1).click()
  await expect(button(page, '重试')).toBeVisible()
  await expect(lesson).toBeHidden()
  await recover()
  await button(page, '重试').click()
  await expect(lesson).toContainText('讲解技能直播')
})

test.describe(() => {
  test.use({ tenant: 'college' })

  test("a student who hasn't joined a camp reads so, and comes back to the camp's product page", async ({ page }) => {
    await signIn(page, newcomer)
    await visit(page, 'shopPackage/ShopDetailPage/TrainingCampPage?id=901')
    const recover = await fail(page, '/TrainCamp/detail')
    await button(page, '去学习').click()
    await button(page, '重试').click({ trial: true })
    await recover()
    await button(page, '重试').click()
    await closeNotice(page, '您还没有加入该营期')
    await expect(page).toHaveURL(/TrainingCampPage/)
  })
})
