import {
  ask,
  button,
  closeNotice,
  endSignIns,
  expectHome,
  interrupt,
  leavePage,
  newcomer,
  sendSignIn,
  signIn,
  visit,
} from './candidate'
import { expect, test, type Locator, type Page } from './fixtures'
import { fail, hold } from './network'

const course = 308
const film = 308001
const filmLength = 180
const stream = 308002
const sound = 308003
const reading = 308005

const area = (page: Page) => page.getByRole('region', { name: '课时' })
const play = (page: Page) => area(page).getByRole('button', { name: '播放' }).click()
const choose = (page: Page, lesson: string) =>
  page.getByRole('listitem').filter({ hasText: lesson }).getByRole('button', { name: '学习', exact: true }).click()

const second = (media: Locator) => media.evaluate((player: HTMLMediaElement) => player.currentTime)
/** Waits for a `timeupdate` event after this second. `currentTime` alone would be ahead of the last event. */
const pass = (media: Locator, second: number) =>
  media.evaluate(
    (player: HTMLMediaElement, second) =>
      new Promise<void>((resolve) => {
        player.addEventListener('timeupdate', () => player.currentTime >= second && resolve())
      }),
    second,
  )
/** Pauses as soon as this second has begun, between two `timeupdate` events. */
const pauseAt = (media: Locator, second: number) =>
  media.evaluate(
    (player: HTMLMediaElement, second) =>
      new Promise<void>((resolve) => {
        player.addEventListener('pause', () => resolve(), { once: true })
        const look = () => (player.currentTime >= second ? player.pause() : requestAnimationFrame(look))
        look()
      }),
    second,
  )
const wind = (media: Locator, to: number) =>
  media.evaluate((player: HTMLMediaElement, to) => (player.currentTime = to), to)
const placeIn = async (page: Page, source_id: number): Promise<number> =>
  (await ask(page, '/study/source', { source_id })).last_time

async function claimCourse(page: Page) {
  await signIn(page, newcomer)
  await ask(page, '/product/getFreePower', { product_id: course })
}

test('a lesson continues at the second at which the user left it', async ({ page }) => {
  await claimCourse(page)
  await visit(page, `shopPackage/ShopDetailPage/ShopDetailPage?id=${course}`)
  await choose(page, '导游是怎样一份工作')
  await expect(area(page).locator('img'), 'the cover of its course').toBeVisible()
  await play(page)
  const video = area(page).locator('video')
  await expect.poll(() => second(video)).toBeGreaterThan(0)
  await wind(video, 70)
  await expect.poll(() => placeIn(page, film), 'progress is reported while the video plays').toBeGreaterThanOrEqual(70)
  const catalog = page.getByRole('region', { name: '课程目录' })
  await expect(catalog).toContainText(/学习进度[34]\d%/)
  await pauseAt(video, 72)
  const place = Math.trunc(await second(video))
  // The page below must not load the progress before the server has the last report.
  const lastReport = await hold(page, '/study/log')
  await leavePage(page)
  await lastReport.release()
  await expect.poll(() => placeIn(page, film), 'progress is reported when the user leaves').toBe(place)
  await expect(catalog).toContainText(`学习进度${Math.trunc((place / filmLength) * 100)}%`)

  await button(page, '去学习').click()
  await expect(video).toBeAttached()
  const begun = video.evaluate(
    (player: HTMLMediaElement) =>
      new Promise((resolve) => player.addEventListener('seeking', () => resolve(player.currentTime), { once: true })),
  )
  await play(page)
  expect(await begun).toBe(place)
  await expect.poll(() => second(video)).toBeGreaterThan(place)
})

test('whoever signs in above the lesson of another user keeps their own place in the course', async ({ page }) => {
  await claimCourse(page)
  await ask(page, '/study/log', { source_id: stream, time: 50 })
  const left = await ask(page, '/study/lastProcess', { product_id: course })
  await signIn(page)
  await visit(page, `shopPackage/MediaStudyPage/MediaStudyPage?id=${film}&goodsId=${course}`)
  await endSignIns(page)
  await play(page)
  await wind(area(page).locator('video'), 70)
  await sendSignIn(page, newcomer)
  await expectHome(page)
  expect(await ask(page, '/study/lastProcess', { product_id: course })).toEqual(left)
})

test('a stream plays on after a lost piece, then the user changes to an audio lesson, and its first progress report brings a picture', async ({
  page,
}) => {
  await claimCourse(page)
  await page.route('**/part0.m4s', (route) => route.abort(), { times: 1 })
  await visit(page, `shopPackage/MediaStudyPage/MediaStudyPage?id=${stream}&goodsId=${course}`)
  await play(page)
  const video = area(page).locator('video')
  await pass(video, 2)
  const recover = await fail(page, '/study/source')
  await choose(page, '笔试四科带背')
  await closeNotice(page, '网络连接失败')
  await recover()
  await choose(page, '笔试四科带背')
  await expect(video).toHaveCount(0)
  await expect.poll(() => placeIn(page, stream)).toBeGreaterThanOrEqual(2)

  await page.reload()
  await play(page)
  const audio = area(page).locator('audio')
  await expect.poll(() => second(audio)).toBeGreaterThan(0)
  await page.setViewportSize({ width: 1000, height: 600 })
  await expect(page.getByRole('listitem').first()).toBeInViewport()
  await interrupt(page)
  await wind(audio, 40)
  const picture = page.getByRole('dialog', { name: '图片' })
  await expect(picture.locator('img')).toBeInViewport()
  await page.goBack()
  await expect(picture).toBeHidden()
  expect(await placeIn(page, sound)).toBeGreaterThanOrEqual(40)

  await choose(page, '教材怎么选要点')
  await expect(area(page)).toContainText('合上书')
  await expect
    .poll(
      async () => (await ask(page, '/study/lastProcess', { product_id: course })).last_source_id,
      'the course continues with the text',
    )
    .toBe(reading)
})

test('a video that fails to load shows a message, and plays after a retry', async ({ page }) => {
  await claimCourse(page)
  await page.route('**/*.mp4', (route) => route.abort())
  await visit(page, `shopPackage/MediaStudyPage/MediaStudyPage?id=${film}&goodsId=${course}`)
  await play(page)
  await expect(area(page).getByRole('alert')).toContainText('视频加载失败')
  await page.unroute('**/*.mp4')
  await button(page, '重试').click()
  await expect.poll(() => second(area(page).locator('video'))).toBeGreaterThan(0)
})
