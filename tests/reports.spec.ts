import { button, signIn, visit } from './candidate'
import { expect, test } from './errand'
import { atQuestion, option } from './practice'

const report = 'examPackage/examCenterPage/TestReportPage'

test('a report’s cell opens the review at that question, and a paper’s button at its first', async ({ page }) => {
  await signIn(page)
  await visit(page, `${report}?id=7217`)
  await expect(page.getByRole('heading', { name: '练习报告' })).toBeVisible()
  await button(page, '4').click()
  await atQuestion(page, 4)
  await expect(option(page, 'A')).toBeChecked()
  await expect(option(page, 'B')).toBeDisabled()

  await visit(page, `${report}?id=7203`)
  await expect(page.getByText('得分：70/100')).toBeVisible()
  await expect(page.getByRole('heading', { name: '答题报告' })).toBeVisible()
  await expect(button(page, '4')).toHaveCount(0)
  await button(page, '查看解析').click()
  await atQuestion(page, 1)
  await expect(option(page, 'B')).toBeChecked()
})
