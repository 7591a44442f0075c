import {
  ask,
  button,
  closeNotice,
  confirmPayment,
  answer,
  endSignIns,
  expectHome,
  newcomer,
  sendSignIn,
  show,
  signIn,
  visit,
} from './candidate'
import { expect, test, type Page } from './fixtures'
import { respond } from './network'
import { atQuestion, choose, openSession, openSheet, reportedPractice } from './practice'

/** The same browser has the app open twice. Both windows share its storage. */

const homework = 'userPackage/trainCampCenterPage/traindoHomeworkPage?id=901108'
const text = (page: Page) => page.getByRole('textbox', { name: '我的作答' })

/** The user opens a link, and the browser shows it in a second window. */
async function openBeside(page: Page, path: string) {
  await show(page, false)
  const other = await page.context().newPage()
  await visit(other, path)
  return other
}

/** The user goes from one window to the other. */
async function change(from: Page, to: Page) {
  await show(from, false)
  await show(to)
}

test('a visitor who signs in in one window is also signed in in the other', async ({ page }) => {
  const chapters = 'examPackage/chapterListPage/chapterListPage?id=501'
  await visit(page, chapters)
  await expect(button(page, '去登录')).toBeVisible()
  const other = await page.context().newPage()
  await signIn(other)
  await visit(other, chapters)
  await expect(other.getByText('考前热身')).toBeVisible()
  await change(other, page)
  await expect(page.getByText('考前热身')).toBeVisible()
})

test('a window starts again if another user has signed in in the other one', async ({ page }) => {
  await signIn(page)
  await visit(page, homework)
  await text(page).fill('先接站')
  await show(page, false)
  const other = await page.context().newPage()
  await signIn(other, newcomer)
  await visit(other, 'userPackage/SettingPage/SettingPage')
  await expect(other.getByText('账户与安全')).toBeVisible()
  const record = page.waitForRequest('**/api/user/personalTalentData')
  await change(other, page)
  expect((await record).headers().authorization).toBe(await other.evaluate(() => JSON.parse(localStorage.token!)))
  await expectHome(page)
})

test('after a new sign-in in one window, the other one goes on with what the user has typed', async ({ page }) => {
  await signIn(page)
  await visit(page, homework)
  await text(page).fill('先接站')
  await endSignIns(page)
  await button(page, '提交作业').click()
  await expect(button(page, '立即登录')).toBeVisible()
  const other = await openBeside(page, homework)
  await sendSignIn(other)
  await expect(text(other)).toHaveValue('先接站')
  await change(other, page)
  await expect(text(page)).toHaveValue('先接站')
  await button(page, '提交作业').click()
  await closeNotice(page, '提交作业成功')
})

test('homework goes on with the text from the other window, until it is handed in', async ({ page }) => {
  await signIn(page)
  await visit(page, homework)
  await text(page).fill('先接站')
  const other = await openBeside(page, homework)
  await expect(text(other)).toHaveValue('先接站')
  await text(other).fill('先接站，再入住')
  await change(other, page)
  await expect(text(page)).toHaveValue('先接站，再入住')
  await change(page, other)
  await button(other, '提交作业').click()
  await closeNotice(other, '提交作业成功')
  await change(other, page)
  await expect(text(page)).toBeDisabled()
})

test('an order that was paid in one window is not for sale in the other, although the server still calls it unpaid', async ({
  page,
}) => {
  const order = 'userPackage/MyOrderDetailPage/MyOrderDetailPage?id=7014'
  const pay = (page: Page) => button(page, '继续支付')
  await signIn(page)
  await visit(page, order)
  await expect(pay(page)).toBeVisible()
  await respond(page, '/user/orderDetail', { data: await ask(page, '/user/orderDetail', { id: 7014 }) })
  const other = await openBeside(page, order)
  await pay(other).click()
  await confirmPayment(other, '微信')
  await answer(other, '支付')
  await closeNotice(other, '支付成功')
  await change(other, page)
  await expect(pay(page)).toBeHidden()
})

test('a member level that was bought in one window is not for sale in the other', async ({ page }) => {
  const centre = 'userPackage/MyUsercenterPage/MyUsercenterPage?level_id=4&type=1'
  async function choosePayment(page: Page) {
    const buy = button(page, '确认协议并开通会员')
    await buy.click()
    await buy.click()
    await answer(page)
    await expect(button(page, '立即支付')).toBeVisible()
  }
  await signIn(page, newcomer)
  await visit(page, centre)
  await choosePayment(page)
  const other = await openBeside(page, centre)
  await choosePayment(other)
  await confirmPayment(other, '微信')
  await answer(other, '支付')
  await closeNotice(other, '开通成功')
  await change(other, page)
  await expect(page.getByRole('article', { name: '黄金会员' })).toContainText('已开通')
  await expect(button(page, '立即支付')).toBeHidden()
})

test('the checkout shows an address that the user has changed in the other window', async ({ page }) => {
  await signIn(page)
  await visit(
    page,
    'shopPackage/CreateOrderPage/CreateOrderPage?gid=101&specsId=1011&count=1&product_type=1&type=normal',
  )
  await expect(page.getByText('学府路28号')).toBeVisible()
  const other = await openBeside(page, 'userPackage/MyAddressListPage/MyAddressListPage')
  await other.getByRole('article').filter({ hasText: '学府路28号' }).getByRole('button', { name: '编辑' }).click()
  await other.getByRole('textbox', { name: '详细地址' }).fill('学府路30号')
  await button(other, '保存').click()
  await closeNotice(other, '保存成功')
  await change(other, page)
  await expect(page.getByText('学府路30号')).toBeVisible()
})

test('a changed setting keeps those from the other window', async ({ page }) => {
  const settings = 'examPackage/questionSetPage/questionSetPage'
  await signIn(page)
  await visit(page, settings)
  const other = await openBeside(page, settings)
  await other.getByText('300题').click()
  const saved = () => ask(page, '/user/userSetting', { set_type: 'get' })
  await expect.poll(saved).toMatchObject({ practiceNum: 300 })
  await change(other, page)
  await page.getByText('背题模式').click()
  await expect.poll(saved).toMatchObject({ practiceNum: 300, practicemode: 1 })
})

test('the phone loads a window again whose practice was handed in in the other one, and the report opens', async ({
  page,
}) => {
  await openSession(page, 'paperExamPage?id=501003&product_id=501', 'exam')
  await atQuestion(page, 1)
  const other = await openBeside(page, page.url().split('/pages/')[1]!)
  await atQuestion(other, 1)
  await change(other, page)
  for (const number of [1, 2, 3]) {
    await atQuestion(page, number)
    await choose(page, number < 3 ? 'A' : 'T')
    await openSheet(page)
    await button(page, number < 3 ? String(number + 1) : '我要交卷').click()
  }
  const handedIn = await reportedPractice(page)
  await other.reload()
  expect(await reportedPractice(other)).toBe(handedIn)
})
