/*
 * Browser tests of the article page: its locks, comments, likes, sharing and video. They open an
 * article through `read` and act on the page as a user does, while `ask` talks to the server
 * directly to prepare data behind the page's back. Replaced, failing or held answers bring about
 * states that are hard to reach by tapping. The last group runs as another tenant, `college`,
 * where sharing is absent.
 */
import {
  answer,
  ask,
  button,
  confirmPayment,
  dialog,
  leavePage,
  newcomer,
  signIn,
  signInPage,
  visit,
} from './candidate'
import { expect, test, type Page } from './fixtures'
import { fail, hold, respond } from './network'

/**
 * The query goes into the address as it is. A caller must encode a value that has its own `=` or
 * `&`, as the test with `scene` does.
 */
const read = (page: Page, query: string) => visit(page, `shopPackage/InformationPage/InformationDetailPage?${query}`)
/**
 * Replies are articles of this region too, so they count in the order and number of the list.
 */
const comments = (page: Page) => page.getByRole('region', { name: '评论区' }).getByRole('article')

test('a paid article stays locked after a cancelled payment and opens after a completed one', async ({ page }) => {
  // Takes the order up to the payment dialog and leaves the answer to the caller, because the
  // cancelled and the completed payment differ only from there on. The double click must still
  // lead to one payment that can be answered.
  async function order() {
    await button(page, '购买查看全部').click()
    await expect(page.getByText('¥6.00', { exact: true })).toBeVisible()
    await button(page, '立即购买').dblclick()
    await expect(button(page, '立即购买')).toBeHidden()
    await confirmPayment(page)
  }
  // This heading belongs to the locked part, so its visibility tells whether the article is open.
  const pastTheOpening = page.getByRole('heading', { name: '三种行为，同一档罚款' })
  await signIn(page, newcomer)
  await read(page, 'id=6')

  await order()
  // The hold must be in place before the answer, because the page may load the article again right
  // after it. So the message is checked while that reload is still open, and the lock after it.
  const reload = await hold(page, '/article/detail')
  await answer(page, '取消')
  await expect(page.getByText('支付失败')).toBeVisible()
  await reload.release()
  await expect(pastTheOpening).toBeHidden()

  await order()
  await answer(page, '支付')
  await expect(pastTheOpening).toBeVisible()
  await expect(button(page, '购买查看全部')).toBeHidden()
})

test("a visitor who taps a locked article gets the teacher's QR code or the sign-in page, depending on the lock", async ({
  page,
}) => {
  await read(page, 'id=3')
  await button(page, '添加老师企微查看全部').click()
  await button(page, '老师的二维码').click()
  await expect(page.locator('.picture-preview img')).toHaveAttribute('src', /code\/3/)

  await read(page, 'id=2')
  await button(page, '开通会员查看全部').click()
  await expect(page).toHaveURL(new RegExp(signInPage))
})

test('a scanned article loads again when the reader returns from a related article', async ({ page }) => {
  await signIn(page, newcomer)
  // Encoding makes the whole text one value: `id=4&shareId=10001` becomes
  // `id%3D4%26shareId%3D10001`. Unencoded, `shareId` would be a parameter of its own and `scene`
  // would end after `id=4`.
  await read(page, `scene=${encodeURIComponent('id=4&shareId=10001')}`)
  await page.getByRole('button', { name: '从会计到导游' }).click()
  await expect(page.getByRole('heading', { name: '先算好淡季的账' })).toBeVisible()
  // The comment is sent past the app while the related article is open. The page underneath can't
  // know of it, so it can appear there only if article 4 loads again.
  await ask(page, '/article/comment', { article_id: 4, parent_id: 0, content: '写得真好' })
  await leavePage(page)
  await expect(comments(page).first()).toContainText('写得真好')
})

test("an article's video stops when the reader opens another page", async ({ page }) => {
  await signIn(page, newcomer)
  const article = await ask(page, '/article/detail', { id: 4 })
  const content = '<video controls src="/assets-server/lesson/308001.mp4"></video>'
  // The real article is kept and just its content is replaced, so the page still gets the other
  // fields it needs, such as those for the related articles.
  await respond(page, '/article/detail', { data: { ...article, content } })
  await read(page, 'id=4')
  const video = page.locator('video').first()
  await video.evaluate((player: HTMLVideoElement) => player.play())
  await page.getByRole('button', { name: '从会计到导游' }).click()
  await expect(video).toBeHidden()
  // This check needs the element to be in the document still, so the first page is hidden, not
  // removed. Hiding a video doesn't pause it, which is why both are checked.
  await expect(video).toHaveJSProperty('paused', true)
})

test('a reader replies to a comment after a failed try, likes the reply and removes the like', async ({ page }) => {
  // The tags test that a comment is shown as typed. If the page took them as markup, the visible
  // text would lack `<b>` and `</b>`, and the checks for `text` below would fail.
  const text = '<b>我也是</b>，一次就过了'
  await signIn(page)
  await read(page, 'id=1')
  await comments(page).filter({ hasText: '学汽修' }).getByRole('button', { name: '回复' }).click()
  await page.getByPlaceholder('在这写下评价~').fill(text)

  const recover = await fail(page, '/article/comment')
  // Waiting and clicking start together so that the failure can't be missed. The connection is
  // restored only after the first try has failed, or that try could succeed.
  await Promise.all([page.waitForEvent('requestfailed'), button(page, '提交').click()])
  await recover()
  await button(page, '提交').click()
  await expect(dialog(page)).toContainText('评论成功')
  await answer(page)
  await expect(button(page, '提交')).toBeHidden()
  // A list of texts demands exactly six comments in this order. The new reply is the fifth, behind
  // the existing reply `今晚就去` and before the next comment.
  await expect(comments(page)).toContainText(['三个闹钟', '护理', '学汽修', '今晚就去', text, '一起加油'])

  const thumb = comments(page).filter({ hasText: text }).getByRole('button', { name: '点赞' })
  // While the answer is held, the second click of the double click meets a like that is still on
  // its way.
  const likes = await hold(page, '/article/commentLike')
  await thumb.dblclick()
  await likes.release()
  await expect(page.getByText('点赞成功')).toBeVisible()
  await expect(thumb).toHaveAccessibleName('点赞 1')
  await expect(thumb).toHaveAttribute('aria-pressed', 'true')
  await thumb.click()
  await expect(thumb).toHaveAccessibleName('点赞 0')
  // One call comes from the double click and one from the removal. If both clicks of the double
  // click were sent, there would be three.
  expect(likes.calls).toHaveLength(2)
})

test('a reader likes and shares an article from its toolbar', async ({ page, context }) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write'])
  await signIn(page)
  await read(page, 'id=4')
  await page.getByRole('toolbar').getByRole('button', { name: '点赞 11' }).click()
  await expect(page.getByRole('toolbar').getByRole('button', { name: '点赞 12', pressed: true })).toBeVisible()

  await button(page, '分享文章').click()
  await button(page, '复制链接').click()
  await expect(page.getByText('链接已复制')).toBeVisible()
  expect(await page.evaluate(() => navigator.clipboard.readText())).toMatch(/DetailPage\?shareId=10001&id=4$/)
})

test("without comments in the tenant's settings, an article has no comment section and no toolbar", async ({
  page,
}) => {
  await signIn(page)
  // The inner `ask` is evaluated first, so it gets the tenant's real settings before `respond`
  // takes over that path. One field is then changed, and the others stay as they are.
  await respond(page, '/index/setting', { data: { ...(await ask(page, '/index/setting')), article_comment_open: '0' } })
  await read(page, 'id=1')
  // The related articles prove that the page has loaded. Without this wait, the two checks for
  // hidden parts would pass on a page that is still empty.
  await expect(page.getByRole('region', { name: '相关文章' })).toBeVisible()
  await expect(page.getByRole('region', { name: '评论区' })).toBeHidden()
  await expect(page.getByRole('toolbar')).toBeHidden()
  await expect(button(page, '分享')).toBeVisible()
})

test.describe('in a college', () => {
  test.use({ tenant: 'college' })

  test("an article can't be shared", async ({ page }) => {
    await signIn(page)
    await read(page, 'id=4')
    await expect(button(page, '写评论')).toBeVisible()
    // The name isn't exact here, so it also matches longer ones such as `分享文章`. The wait for `写评论`
    // comes first because a count of 0 would hold on an unloaded page too.
    await expect(page.getByRole('button', { name: '分享' })).toHaveCount(0)
  })
})
