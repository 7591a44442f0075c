/*
 * Tests the tools around a question: the scratch pad, zooming, the sound player and the
 * certificate shown before the report. Several of them compete with the pager for the same
 * gestures, so the tests check the question number after a swipe or drag. Files that fail to load
 * are simulated by aborting their requests.
 */
import { button, interrupt, swipeBack } from './candidate'
import { expect, test } from './fixtures'
import { respond } from './network'
import { atQuestion, choose, jumpTo, openSession, openSheet, reportedPractice, swipe } from './practice'

const everyType = 'chapterPracticePage?id=50101&product_id=501'

test('the scratch pad shows strokes and their start time, and a swipe from the edge closes it only if it is empty', async ({
  page,
}) => {
  const board = page.locator('canvas')
  // Each pixel has four bytes, all zero on an untouched canvas, so a single byte other than zero
  // counts as ink.
  const hasInk = () =>
    board.evaluate((canvas: HTMLCanvasElement) =>
      canvas.getContext('2d')!.getImageData(0, 0, canvas.width, canvas.height).data.some(Boolean),
    )
  const mark = page.getByText(/^\s*\d{4}-\d\d-\d\d\s*\d\d:\d\d:\d\d\s*$/)

  await openSession(page, everyType)
  await button(page, '草稿纸').click()
  await expect(mark).toBeHidden()
  await board.click()
  await expect(mark).toBeVisible()
  // The stroke must survive this gesture. The same gesture closes the pad further down, once it is
  // empty.
  await swipeBack(page)
  expect(await hasInk()).toBe(true)

  await button(page, '取消').click()
  await button(page, '草稿纸').click()
  await expect(mark).toBeHidden()
  expect(await hasInk()).toBe(false)
  await swipeBack(page)
  await expect(board).toBeHidden()
  await atQuestion(page, 1)
})

test('who has enlarged a question drags it without turning to the next one', async ({ page }) => {
  await openSession(page, everyType)
  await atQuestion(page, 1)
  const screen = await page.context().newCDPSession(page)
  // Enlarges the page as a pinch would. This goes through the DevTools protocol, so the test needs
  // a Chromium browser.
  await screen.send('Emulation.setPageScaleFactor', { pageScaleFactor: 1.5 })
  await swipe(page)
  await atQuestion(page, 1)
  await screen.send('Emulation.setPageScaleFactor', { pageScaleFactor: 1 })
  await swipe(page)
  await atQuestion(page, 2)
})

test('a recording can be loaded again and wound without changing the question, and stops with its question', async ({
  page,
}) => {
  await page.route('**/*.wav', (route) => route.abort())
  await openSession(page, everyType)
  await jumpTo(page, 10)
  await expect(page.getByRole('alert')).toContainText('音频加载失败')
  // The retry can succeed only once the recording is no longer blocked.
  await page.unroute('**/*.wav')
  await button(page, '重试').click()
  await expect(page.getByText('/ 00:06')).toBeVisible()
  await button(page, '暂停').click()

  const slider = page.getByRole('slider')
  // A handle keeps this very element, even if the pager later removes it from the page, so its
  // state can still be read after the swipe.
  const sound = (await page.locator('audio').elementHandle())!
  // Moves 90 pixels sideways, which could also pass for a swipe to another question. The sound
  // lasts six seconds and has to end up beyond the second one.
  await slider.dragTo(slider, { sourcePosition: { x: 10, y: 20 }, targetPosition: { x: 100, y: 20 } })
  await atQuestion(page, 10)
  expect(await sound.evaluate(({ currentTime }: HTMLAudioElement) => currentTime)).toBeGreaterThan(2)

  await button(page, '播放').click()
  await interrupt(page)
  // The button offers 播放 again, so the interruption has paused the sound.
  await button(page, '播放').click()
  await swipe(page, 'back')
  await atQuestion(page, 9)
  // A sound that has reached its end is paused as well, so ended rules out that it simply ran out.
  expect(await sound.evaluate(({ paused, ended }: HTMLAudioElement) => paused && !ended)).toBe(true)
})

test('the report opens even if the picture of the certificate fails to load', async ({ page }) => {
  await page.route('**/lost.png', (route) => route.abort())
  await respond(page, '/question/submit', { data: { certificate_img: '/lost.png' } })
  // Cuts the chapter down to one question, so a single answer completes it.
  await respond(page, '/question/chapterQuestion', { data: { question_ids: [501020001] } })
  await openSession(page, 'chapterPracticePage?id=50102&product_id=501')
  await choose(page, 'B')
  await openSheet(page)
  await button(page, '提交').click()

  const card = page.getByRole('dialog', { name: '证书' })
  await expect(card).toContainText('证书加载失败')
  await card.getByRole('button', { name: '关闭' }).click()
  await reportedPractice(page)
})
