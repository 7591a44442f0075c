import { answer, button, closeNotice, dialog, interrupt, scrollToEnd, signIn, visit } from './candidate'
import { expect, test, type Page } from './fixtures'
import { fail, hold } from './network'

const courses = 'userPackage/MyStudyPage/MyStudyPage'
const path = '/user/myProduct'

test('after network failures the user sees a message, and loads the courses by trying again', async ({ page }) => {
  const area = page.getByRole('paragraph')
  await visit(page, courses)
  await expect(area).toHaveText('请先登录~')
  await expect(button(page, '重试')).toBeHidden()

  await signIn(page)
  let recover = await fail(page, path)
  const slow = await hold(page, path)
  await visit(page, courses)
  await expect(area.first()).toHaveText('加载中...')
  await slow.release()
  await expect(area).toHaveText('请求异常~')
  await recover()
  await button(page, '重试').click()
  const rows = page.getByText('有效期至')
  await expect(rows).toHaveCount(10)

  recover = await fail(page, path)
  await scrollToEnd(page)
  const again = button(page, '加载失败，点击重试')
  await expect(again).toBeVisible()
  await expect(rows).toHaveCount(10)
  await recover()
  await again.press('Enter')
  await expect(rows).toHaveCount(12)
  await expect(page.getByText('已经到底了')).toBeVisible()
})

for (const [kind, address, text] of [
  ['a course', 'shopPackage/ShopDetailPage/ShopDetailPage?id=303', '课程目录'],
  ['a calendar', 'examPackage/priacticeDayListPage/priacticeDayListPage?id=501', '今日待打卡'],
  [
    'a question',
    'examPackage/examCenterPage/singleQuestionPage?id=501&comeform=collect&showSingle=1&question_id=501010002',
    '小费',
  ],
  ['a ranking', 'shopPackage/ShopGoodsRankPage/ShopGoodsRankPage?product_type=1', 'TOP'],
  ['a tree of chapters', 'examPackage/chapterListPage/chapterListPage?id=501', '考前热身'],
  ['a list', 'userPackage/MyTrainCampPage/MyTrainCampPage', '营期'],
]) {
  test(`${kind} stays on the screen when the user returns to the app without a network`, async ({ page }) => {
    await signIn(page)
    await visit(page, address)
    const content = page.getByText(text).filter({ visible: true }).first()
    await expect(content).toBeVisible()

    await fail(page, '/**')
    const failed = page.waitForEvent('requestfailed')
    await interrupt(page)
    await failed
    // While the next request waits, the page still shows what the failure has done to it.
    const next = await hold(page, '/**')
    await interrupt(page)
    await next.asked()
    await expect(content).toBeVisible()
    await expect(dialog(page)).toBeHidden()
  })
}

test('a page that failed to load stays open if the user switches the network on before closing the message', async ({
  page,
}) => {
  const reconnect = await fail(page, '/product/detail')
  await visit(page, 'shopPackage/ShopDetailPage/ShopDetailPage?id=303')
  await expect(dialog(page)).toContainText('网络连接失败')
  await reconnect()
  await interrupt(page)
  await expect(page.getByText('课程目录')).toBeVisible()
  await closeNotice(page, '网络连接失败')

  // The page loads again, so it is still open.
  const next = await hold(page, '/product/detail')
  await interrupt(page)
  await next.asked()
})

const sales = {
  'a past paper': {
    address: 'examPackage/examHistoryListPage/examHistoryListPage?id=501',
    server: '/question/paper',
    price: '12.00',
    async choose(page: Page) {
      await page.getByRole('button', { name: '全科合卷' }).click()
      await answer(page, '购买试卷')
    },
  },
  'a membership': {
    address: 'userPackage/MyUsercenterPage/MyUsercenterPage?level_id=5&type=1',
    server: '/vipLevel/*',
    price: '39.90',
    choose: (page: Page) => button(page, '确认协议并开通会员').click(),
  },
}
for (const [thing, { address, server, price, choose }] of Object.entries(sales)) {
  test(`${thing} has its new price when the user comes back to the app`, async ({ page }) => {
    await signIn(page)
    await visit(page, address)
    await choose(page)
    await expect(page.getByText(price).last()).toBeVisible()
    await page.route(`**/api${server}`, async (route) => {
      const response = await route.fetch()
      await route.fulfill({ response, body: (await response.text()).replaceAll(price, '123.40') })
    })
    await interrupt(page)
    await expect(page.getByText('123.40').last()).toBeVisible()
  })
}
