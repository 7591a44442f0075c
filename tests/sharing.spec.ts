import { answer, ask, button, dialog, doubleTap, signIn, visit } from './candidate'
import { expect, test, type Page } from './fixtures'
import { fail, hold, respond } from './network'

const course = 'shopPackage/ShopDetailPage/ShopDetailPage'
const name = '《全国导游基础知识》精讲课'

// The best sellers below may contain the same product.
const headline = (page: Page, name: string) => page.getByRole('heading', { name, level: 2 }).first()
const clipboard = (page: Page) => page.evaluate(() => navigator.clipboard.readText())

/** Opens the share sheet. The title bar has a button with the same name, which opens the page's menu. */
async function openSheet(page: Page) {
  await visit(page, `${course}?id=303`)
  // The second tap must not close the sheet.
  await doubleTap(button(page, '分享').filter({ hasText: '分享' }))
  await expect(button(page, '复制链接')).toBeVisible()
}

test.use({ permissions: ['clipboard-read', 'clipboard-write'] })

test("a visitor copies a product's link, and it opens the product in a new browser tab", async ({ page, context }) => {
  const reports = await hold(page, '/IntegralCenter/setShareLog')
  await openSheet(page)
  await expect(button(page, '生成海报')).toHaveCount(0)
  await button(page, '复制链接').click()
  await expect(page.getByText('复制成功')).toBeVisible()
  await reports.asked()
  const link = await clipboard(page)
  await button(page, '取消').click()
  await expect(button(page, '复制链接')).toBeHidden()

  const tab = await context.newPage()
  await tab.goto(link)
  await expect(headline(tab, name)).toBeVisible()
})

test('the links of other kinds of products open their pages', async ({ page }) => {
  const kinds = { 101: 'GoodsDetailPage', 401: 'ClassDetailPage', 501: 'QuestionDetailPage', 901: 'TrainingCampPage' }
  for (const [id, kindsPage] of Object.entries(kinds)) {
    await page.goto('about:blank')
    const { name } = await ask(page, '/product/detail', { id })
    await page.goto((await ask(page, '/index/getSharePlatform', { product_id: id })).h5)
    await expect(headline(page, name)).toBeVisible()
    await expect(page).toHaveURL(new RegExp(kindsPage))
  }
})

test("if the link can't be loaded, the clipboard stays unchanged, and each further tap tries again", async ({
  page,
}) => {
  const reports = await hold(page, '/IntegralCenter/setShareLog')
  const endEmpty = await respond(page, '/index/getSharePlatform', { data: { h5: '' } })
  const endFailing = await fail(page, '/index/getSharePlatform')
  await openSheet(page)
  await page.evaluate(() => navigator.clipboard.writeText('准考证号'))

  for (const end of [endFailing, endEmpty]) {
    await button(page, '复制链接').click()
    await answer(page)
    await expect(dialog(page)).toBeHidden()
    expect(await clipboard(page)).toBe('准考证号')
    await end()
  }
  await button(page, '复制链接').click()
  await expect.poll(() => clipboard(page)).toContain(`${course}?id=303`)
  await expect.poll(() => reports.calls.length).toBe(3)
})

test('a signed-in user creates a poster, which replaces the sheet', async ({ page }) => {
  await signIn(page)
  const reports = await hold(page, '/IntegralCenter/setShareLog')
  const posters = await hold(page, '/product/createPoster')
  await openSheet(page)
  await button(page, '生成海报').dblclick()
  await posters.release()

  const poster = page.locator('.van-image-preview img')
  await expect(poster).toBeVisible()
  await expect(button(page, '生成海报')).toBeHidden()
  expect(await (await page.request.get((await poster.getAttribute('src'))!)).text()).toContain(name)
  expect(posters.calls).toMatchObject([{ product_id: 303, type: 0 }])
  expect(reports.calls).toHaveLength(1)

  await page.goBack()
  await expect(poster).toBeHidden()
  await expect(headline(page, name)).toBeVisible()
})

test("a user shares a page to a chat or to Moments, with the product's name until the card has loaded", async ({
  page,
}) => {
  async function shareTo(target: string) {
    await page.getByLabel('分享', { exact: true }).click()
    await button(page, target).click()
    await expect(dialog(page)).toContainText(`分享到${target}`)
    await expect(dialog(page)).toContainText(`${course}?shareId=10001&id=303`)
  }

  await signIn(page)
  await respond(page, '/product/shareInfo', { data: { title: '一起考导游证', img: '/assets-server/banner/1.png' } })
  const card = await hold(page, '/product/shareInfo')
  const record = await hold(page, '/user/personalTalentData')
  await visit(page, `${course}?id=303`)
  await expect(headline(page, name)).toBeVisible()
  // The link needs the sharer's id, so it waits for the user's record. Otherwise the sharer would get no commission.
  await Promise.all([shareTo('微信好友'), record.release()])
  await expect(dialog(page)).toContainText(name)

  await Promise.all([page.waitForResponse('**/product/shareInfo'), card.release()])
  await answer(page)
  await shareTo('朋友圈')
  await expect(dialog(page)).toContainText(/一起考导游证.*banner\/1\.png/s)
})
