import type { TemplateItem } from '../src/common/api/pageTemplate'
import {
  answer,
  ask,
  button,
  closeNotice,
  dialog,
  endSignIns,
  newcomer,
  sendSignIn,
  signIn,
  signInPage,
  tabButton,
  visit,
} from './candidate'
import { expect, test, type Locator, type Page } from './fixtures'
import { fail, hold, loseScript, respond } from './network'

const home = 'mainPackage/NewHomePage/NewHomePage'

type Item = Omit<TemplateItem, 'id'>

const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true })
const caption = (name: string) => ({ component: 'captiontext', setStyle: { name } })

async function visitTemplate(page: Page, component: (Item | null)[]) {
  await respond(page, '/index/customtemplate', {
    data: { customerHomePage: 1, templateJson: { headerPosition: 0 }, component },
  })
  await visit(page, home)
}

/** One item for each component name, from the tenant's two templates. */
async function everyItem(page: Page) {
  const templates = await Promise.all(
    [{}, { type: 1, id: 21 }].map((which) => ask(page, '/index/customtemplate', which)),
  )
  const items: Item[] = templates.flatMap(({ component }) => component)
  return [...new Map(items.map((item) => [item.component, item])).values()]
}

/** Finds the items that draw nothing. It puts each item between two captions and checks whether these touch. */
async function blankOf(page: Page, items: Item[]) {
  await visitTemplate(page, [...items.flatMap((item) => [caption(`#${item.component}`), item]), caption('#')])
  await expect(heading(page, '#')).toBeVisible()
  return page.getByRole('heading', { name: /^#/ }).evaluateAll((captions) => {
    const bands = captions.map((each) => each.parentElement!.getBoundingClientRect())
    return captions
      .filter((_, index) => bands[index + 1]?.top - bands[index].bottom < 1)
      .map((each) => each.textContent!.trim().slice(1))
  })
}

function errorsOn(page: Page) {
  const errors: string[] = []
  page.on('console', (message) => message.type() === 'error' && errors.push(message.text()))
  page.on('pageerror', ({ message }) => errors.push(message))
  return errors
}

const expectPlaying = (video: Locator) =>
  expect.poll(() => video.evaluate((player: HTMLVideoElement) => !player.paused && player.currentTime > 0)).toBe(true)

test.beforeEach(({ page }) => respond(page, '/index/popup', { data: [] }))

test('a template draws every block that the app knows and ignores the others', async ({ page }) => {
  const errors = errorsOn(page)
  const items = await everyItem(page)
  expect(items).toHaveLength(31)

  const blank = await blankOf(page, [{ component: 'lottery', setStyle: { name: '抽奖' } }, ...items])
  expect(blank).toEqual(['lottery', 'communitydownloadapp', 'communitytominiprogram'])
  expect(errors).toEqual([])
})

test('missing and null settings break no block', async ({ page }) => {
  const errors = errorsOn(page)
  const hollow = (await everyItem(page)).flatMap(({ component, setStyle }) => [
    { component },
    { component, setStyle: Object.fromEntries(Object.keys(setStyle!).map((name) => [name, null])) },
    { component, setStyle: { ...setStyle, imageList: [null, {}] } },
  ])
  await visitTemplate(page, [null, ...hollow, caption('到底了')])

  await expect(heading(page, '到底了')).toBeVisible()
  await expect(page.getByRole('main')).not.toContainText(/undefined|null|NaN/)
  expect(errors).toEqual([])
})

test('if the code of a block fails to load, the user can try again, and uses the other blocks meanwhile', async ({
  page,
}) => {
  await loseScript(page, 'SearchBlock')
  await visit(page, home)

  await expect(heading(page, '备考资讯')).toBeVisible()
  await expect(button(page, '分享')).toBeInViewport()
  await expect(page.getByRole('banner')).toHaveCount(0)
  await expect(dialog(page)).toBeHidden()
  await button(page, '重试').click()
  await expect(button(page, '搜索商品')).toBeVisible()
  await expect(button(page, '重试')).toBeHidden()
})

test('a user claims a coupon once, and it stays marked as claimed', async ({ page }) => {
  const coupon = page.getByRole('button', { name: /去领取|已领取/ }).first()
  await visit(page, home)
  await coupon.click()
  await expect(page).toHaveURL(new RegExp(signInPage))

  await signIn(page, newcomer)
  await visit(page, home)
  const recover = await respond(page, '/user/receiveCoupon', { status: 400, msg: '优惠券已领完' })
  await coupon.click()
  await expect(page.getByText('优惠券已领完')).toBeVisible()
  await expect(dialog(page)).toBeHidden()
  await expect(coupon).toContainText('去领取')
  await recover()

  const claim = await hold(page, '/user/receiveCoupon')
  await coupon.dblclick()
  await claim.release()
  await expect(coupon).toContainText('已领取')
  await coupon.click()
  await page.reload()
  await expect(coupon).toContainText('已领取')
  await expect(page.getByRole('button', { name: /已领取/ })).toHaveCount(1)
  expect(claim.calls).toHaveLength(1)
})

test('a user whose sign-in has ended signs in again, and then claims the coupon', async ({ page }) => {
  const unclaimed = page.getByText('去领取').first()
  await signIn(page, newcomer)
  await visit(page, home)
  await unclaimed.click()
  await expect(page.getByText('已领取')).toHaveCount(1)

  await endSignIns(page, newcomer)
  await unclaimed.click()
  await sendSignIn(page, newcomer)
  await unclaimed.click()
  await expect(page.getByText('已领取')).toHaveCount(2)
})

test('the advertisement waits until the user has claimed the coupons of the gift packages', async ({ page }) => {
  const advert = page.locator('.van-popup img[src*="advert"]')
  await page.clock.install()
  await respond(page, '/index/popup', { data: [{ id: 1, img: '/assets-server/advert/popup-1.png' }] })
  await signIn(page, '13800000003')
  await visit(page, home)
  await expect(advert).toBeAttached()
  await page.clock.fastForward(1000)

  await button(page, '立即领取').first().click()
  await button(page, '去使用').click({ trial: true })
  await expect(advert).toBeHidden()
  await button(page, '去使用').click()
  await expect(advert).toBeVisible()
})

test('a template that fails to load shows a message and the tab bar, and can be loaded again', async ({ page }) => {
  const recover = await fail(page, '/index/customtemplate')
  const coupons = await hold(page, '/index/coupons')
  await visit(page, home)
  await answer(page)
  await expect(tabButton(page, '我的')).toBeVisible()
  expect(coupons.calls).toEqual([])

  await recover()
  await button(page, '重试').click()
  await expect(heading(page, '备考资讯')).toBeVisible()
  await coupons.release()
  await expect(page.getByRole('button', { name: /去领取/ }).first()).toBeVisible()
})

test("a shared custom page opens the home tab, and a visitor's link doesn't replace the stored sharer", async ({
  page,
  context,
}) => {
  async function openSharedLink() {
    await button(page, '分享').click()
    await button(page, '复制链接').click()
    await expect(page.getByText('链接已复制')).toBeVisible()
    const link = await page.evaluate(() => navigator.clipboard.readText())
    await page.evaluate(() => ['token', 'userInfo'].forEach((key) => localStorage.removeItem(key)))
    await page.goto(link)
    await expect(heading(page, '备考资讯')).toBeVisible()
    return link
  }
  const sharer = () => page.evaluate(() => Number(JSON.parse(localStorage.share_id)))

  await context.grantPermissions(['clipboard-read', 'clipboard-write'])
  await signIn(page)
  const { id } = await ask(page, '/user/personalTalentData')
  await visit(page, home)
  await tabButton(page, '发现').click()
  await expect(heading(page, '频道')).toBeVisible()
  expect(await openSharedLink()).toContain(`${home}?shareId=${id}`)
  expect(await sharer()).toBe(id)

  await visit(page, home)
  expect(await openSharedLink()).toContain(`${home}?shareId=0`)
  expect(await sharer()).toBe(id)
})

test('the QR code of a chat group opens as a large picture, and the back key or Escape closes it', async ({ page }) => {
  const code = page.locator('.van-image-preview img')
  await visit(page, 'mainPackage/NewHomePage/NewCustomPage?id=21')

  for (const close of [() => page.goBack(), () => page.keyboard.press('Escape')]) {
    await button(page, '加入群聊').click()
    await expect(code).toHaveAttribute('src', /code/)
    // Wait until the picture reacts to taps and keys.
    await code.click({ trial: true })
    await close()
    await expect(code).toBeHidden()
    await expect(page).toHaveURL(/NewCustomPage/)
  }
})

test('if the code that enlarges a picture fails to load, the user is told, and can load the app again', async ({
  page,
}) => {
  await loseScript(page, 'PictureViewer')
  await visit(page, 'mainPackage/NewHomePage/NewCustomPage?id=21')
  const join = button(page, '加入群聊')
  await join.click()
  await closeNotice(page, '图片打开失败，请检查网络后重试')
  await join.click()
  const reloaded = page.waitForEvent('load')
  await answer(page, '重新加载')
  await reloaded
  await join.click()
  await expect(page.locator('.picture-preview img')).toBeVisible()
})

test('a video loads only when it plays, and pauses under another page', async ({ page }) => {
  await signIn(page)
  const fetched: string[] = []
  page.on('request', (request) => request.resourceType() === 'media' && fetched.push(request.url()))
  const { setStyle } = (await everyItem(page)).find(({ component }) => component === 'videoss')!
  await visitTemplate(page, [
    { component: 'videoss', setStyle },
    { component: 'auxiliarysegmentation', setStyle: { blankHeight: 2000 } },
    { component: 'videoss', setStyle: { ...setStyle, autoplay: true } },
  ])
  const videos = page.locator('video')
  await expect(button(page, '播放').first().locator('img')).toBeVisible()
  expect(fetched).toEqual([])
  // The video is short, so repeat it.
  await videos.evaluateAll((all: HTMLVideoElement[]) => all.forEach((video) => (video.loop = true)))

  await videos.last().scrollIntoViewIfNeeded()
  await expectPlaying(videos.last())
  await tabButton(page, '我的').click()
  await expect(videos.last()).toHaveJSProperty('paused', true)
  await tabButton(page, '首页').click()
  await expectPlaying(videos.last())

  await expect(videos.first()).toHaveJSProperty('paused', true)
  await button(page, '播放').click()
  await expectPlaying(videos.first())
})
