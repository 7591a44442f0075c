import { ask, button, newcomer, signIn, visit } from './candidate'
import { expect, test, type Page } from './fixtures'
import { hold } from './network'
import { atQuestion, option } from './practice'

const report = 'examPackage/examCenterPage/TestReportPage'

test("a number in a report opens the review at that question, and a paper's button opens it at the first", async ({
  page,
}) => {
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

/** Opens the data report of a bank. It reads the banks from `localStorage`, where the study tab stores them. */
async function openDataReport(page: Page, bank: number) {
  const { list } = await ask(page, '/question/questionNames')
  await page.addInitScript((banks) => (localStorage.qtopdata = banks), JSON.stringify(list))
  await visit(page, `reportPackage/questionReportPage/questionReportPage?id=${bank}`)
}

const chart = (page: Page, title: string) => page.getByRole('region', { name: title })
const points = (page: Page, title: string) => chart(page, title).locator('.point-value')
const figure = (page: Page, label: string) => page.locator(`dt:text-is("${label}") + dd`)

test("answers change the totals, today's value in the charts, and the user's rank", async ({ page }) => {
  const ownRank = page.getByRole('region', { name: '我的排名' })
  const ranking = 'examPackage/questionRankPage/questionRankPage?id=501'
  await signIn(page, newcomer)
  await visit(page, ranking)
  await expect(ownRank).toContainText('暂未上榜')
  await expect(page.getByRole('listitem')).toHaveCount(20)

  const practice_id = await ask(page, '/question/createPractice', { practice_type: 'chapter', target_id: 50102 })
  for (const [i, keys] of ['B', 'AC', 't', 'A'].entries()) {
    await ask(page, '/question/answer', { practice_id, question_id: 501020001 + i, answer: [...keys] })
  }

  await visit(page, ranking)
  await expect(ownRank).toHaveText(/第 \d+ 名\s*3$/)
  await openDataReport(page, 501)
  await expect(figure(page, '答题正确率')).toHaveText('75%')
  await expect(figure(page, '答题量')).toHaveText('4')
  await expect(points(page, '正确率趋势')).toHaveText(['0', '0', '0', '0', '0', '0', '75'])
  await expect(points(page, '答题数趋势').last()).toHaveText('4')
})

test('after a change of the bank, a chart keeps its period and shows nothing of the old bank', async ({ page }) => {
  await signIn(page)
  await openDataReport(page, 501)
  await chart(page, '正确率趋势').getByRole('tab', { name: '最近7周' }).click()
  await expect(page.locator('.point-value')).toHaveCount(21)

  const totals = await hold(page, '/QuestionStatistic/index')
  const trends = await hold(page, '/QuestionStatistic/detailStatistic')
  await page.getByRole('tab', { name: '云南' }).click()
  await expect(figure(page, '答题量')).toHaveText('–')
  await expect(page.locator('.point-value')).toHaveCount(0)

  await Promise.all([totals.release(), trends.release()])
  await expect(page.locator('.point-value')).toHaveCount(21)
  await expect(figure(page, '答题量')).toHaveText(/\d/)
  const asked = trends.calls.map(({ product_id, type, time_type }) => `${product_id} ${type} ${time_type}`)
  expect(asked.sort()).toEqual(['502 exam week', '502 qnumber week', '502 rate sevenweek'])
})
