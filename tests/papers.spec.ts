/*
 * Buys exam papers through the pages a user sees and resumes an unfinished mock exam. The
 * purchases share one helper that stops at the choice of the payment method, so the test itself
 * decides how to pay and which answers are held or lost. Results are checked twice: on the screen,
 * and through the API, which gives the wallet balance and the practice log. Within a test the
 * steps build on each other, as a later purchase starts from the balance that the earlier one
 * left.
 */
import { answer, ask, button, closeNotice, confirmPayment, dialog, signIn, visit } from './candidate'
import { expect, test, type Page } from './fixtures'
import { fail, hold, loseAnswer } from './network'
import { atQuestion, choose, swipe } from './practice'

/**
 * A plain string matches part of a button's name, so a price or a title is enough to find a paper.
 */
const row = (page: Page, name: string) => page.getByRole('button', { name })
/**
 * The amount is text with two decimals, such as '86.50', so the tests compare strings.
 */
const balance = async (page: Page) => (await ask(page, '/wallet/myWallet')).user_money

/** Taps a paper and confirms the purchase. The choice of the payment method is open then. */
async function order(page: Page, buttonName: string) {
  // Both double clicks imitate an impatient user. The final wait makes sure that the purchase
  // dialog is gone before the caller deals with the payment.
  await row(page, buttonName).dblclick()
  await answer(page, '购买试卷')
  await button(page, '立即购买').dblclick()
  await expect(button(page, '立即购买')).toBeHidden()
}

test('a user buys a mock exam after a cancelled payment, and pays once despite double taps', async ({ page }) => {
  // Must be in place before the first order, since the progress text is checked while its answer
  // is held back. The same object also collects the fields of both orders for the comparison at
  // the end.
  const orders = await hold(page, '/question/createOrder')
  const charges: string[] = []
  page.on('request', (request) => request.url().endsWith('/cashier') && charges.push(request.postData()!))
  await signIn(page)
  await visit(page, 'examPackage/moniexamListPage/moniexamListPage?id=501')
  await row(page, '考前押题密卷（A卷）').click()

  await order(page, '¥19.90 购买试卷')
  await confirmPayment(page)
  await expect(page.getByText('交易进行中')).toBeVisible()
  await orders.release()
  // The flag s lets the dot match line breaks, as the provider and the amount may stand on
  // different lines.
  await expect(dialog(page)).toContainText(/支付宝.*¥19\.90/s)
  await answer(page, '取消')
  await expect(dialog(page)).toContainText('支付失败')
  await answer(page)

  await order(page, '¥19.90 购买试卷')
  await confirmPayment(page, '微信')
  await expect(dialog(page)).toContainText('微信支付')
  await dialog(page).getByRole('button', { name: '支付' }).dblclick()
  await button(page, '开始模考').click()
  await atQuestion(page, 1)

  expect(orders.calls).toMatchObject([
    { paper_id: 501006, pay_type: 'ali', isgzh: 0 },
    { paper_id: 501006, pay_type: 'wx', isgzh: 0 },
  ])
  // Two orders were made but one charge is expected: the first payment was cancelled, and the
  // double tap on the second must count once.
  expect(charges).toHaveLength(1)
  // The paper was paid through 微信, so the wallet keeps its full amount.
  expect(await balance(page)).toBe('86.50')
})

test("if the answer to a paper's order is lost, the user can't order again, and sees after a reload that the paper is theirs", async ({
  page,
}) => {
  await signIn(page)
  await visit(page, 'examPackage/moniexamListPage/moniexamDetailPage?id=501006')
  await order(page, '¥19.90 购买试卷')
  await loseAnswer(page, '/question/createOrder')
  // The page has already loaded the paper, so this hits the next attempt to load it. With both
  // answers missing, the page can't tell whether the order went through.
  const reconnect = await fail(page, '/question/paperInfo')
  await confirmPayment(page, '¥86.50')
  await closeNotice(page, '请先查看试卷是否已开通')
  // A second order could charge the user twice, so the button has to stay away while the result is
  // unknown.
  await expect(row(page, '购买试卷')).toBeHidden()
  await reconnect()
  await button(page, '重试').click()
  await expect(button(page, '开始模考')).toBeVisible()
})

test('a user pays a past paper from the balance, and the next purchase shows the remaining balance', async ({
  page,
}) => {
  await signIn(page)
  await visit(page, 'examPackage/examHistoryListPage/examHistoryListPage?id=501')
  await button(page, '价格').click()
  await button(page, '价格').click()
  await expect(page.getByRole('listitem').first()).toContainText('名师精讲卷')

  await order(page, '全科合卷')
  await confirmPayment(page, '¥86.50')
  await expect(row(page, '全科合卷').getByRole('img', { name: '去答题' })).toBeVisible()
  // The paper costs 12.00, and 86.50 less 12.00 leaves 74.50.
  expect(await balance(page)).toBe('74.50')

  await order(page, '名师精讲卷')
  // Fails if the payment choice still shows the balance from before the first purchase.
  await expect(page.getByRole('radio', { name: '¥74.50' })).toBeChecked()
  await button(page, '关闭').click()

  await row(page, '全科合卷').click()
  await button(page, '开始答题').click()
  await atQuestion(page, 1)
})

test('a user continues an unfinished mock exam from the bar below the list', async ({ page }) => {
  await signIn(page)
  await visit(page, 'examPackage/moniexamListPage/moniexamListPage?id=501')
  await row(page, '导游业务专项模考').click()
  await button(page, '开始模考').dblclick()
  for (const number of [1, 2]) {
    await atQuestion(page, number)
    await choose(page, 'B')
    await swipe(page)
  }
  await atQuestion(page, 3)
  await button(page, '返回').click()
  await answer(page, '暂不交卷')
  // Waits until the exam has gone, so that the next click on 返回 belongs to the page behind it.
  await expect(page.getByRole('timer')).toBeHidden()
  await button(page, '返回').click()

  const bar = page.getByRole('region', { name: '未完成的考试' })
  // Two of six questions were answered. The pattern accepts 45:00 as well as 44:58, because the
  // clock runs during the test.
  await expect(bar).toContainText(/导游业务专项模考\s*考试进度 2\/6\s*4[45]:\d\d/)
  await button(page, '继续考试').click()
  await expect(page).toHaveURL(/paperExamPage.*practice_id=\d+/)
  await expect(page.getByRole('timer')).toHaveText(/4[45]:\d\d/)
  // Neither the double tap on the start button nor the continuation may create a second practice.
  expect(await ask(page, '/question/practiceLog', { product_id: 501, target_id: 501010 })).toHaveLength(1)
})
