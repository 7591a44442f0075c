import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { gzipSync } from 'node:zlib'
import { signInPage, visit } from './candidate'
import { expect, test } from './fixtures'

test('the first screen takes at most 90 KB of script, style and font', async ({ page, wholeBuild }) => {
  const files = new Set<string>()
  page.on('request', (request) => {
    const counts = ['script', 'stylesheet', 'font'].includes(request.resourceType())
    if (counts && request.url().startsWith('http')) files.add(new URL(request.url()).pathname.replace('/whole/', ''))
  })
  // Stop the clock, so that the advertisement stays on the screen.
  await page.clock.install({ time: 0 })
  await page.clock.pauseAt(60_000)
  await page.goto('/whole/', { waitUntil: 'networkidle' })
  await expect(page.getByRole('button', { name: /跳过/ })).toBeVisible()

  const sizes = [...files].map((file) => ({ file, bytes: gzipSync(readFileSync(join(wholeBuild, file))).length }))
  const total = sizes.reduce((sum, { bytes }) => sum + bytes, 0)
  expect(sizes).not.toEqual([])
  expect(total, JSON.stringify(sizes, null, 1)).toBeLessThanOrEqual(90_000)
})

/** Addresses in libraries that the app never loads: names of formats, links in messages and licences, examples for parsers. */
const onlyText =
  /^\/\/(aomedia\.org\/emsg\/ID3$|www\.w3\.org\/(\d{4}|ns)\/|gionkunz\.github\.com\/chartist-js\/ct$|vuejs\.org\/error-reference\/|capacitorjs\.com\/docs\/|leafletjs\.com$|scanapp\.org$|github\.com\/(systemjs|zloirock|mebjas)\/|127\.0\.0\.%31|foo\.09)/

test('the build contains no address of another host', ({ wholeBuild }) => {
  const addresses = readdirSync(wholeBuild, { recursive: true, encoding: 'utf8' })
    .filter((file) => /\.(html|css|js)$/.test(file))
    .flatMap((file) =>
      [...readFileSync(join(wholeBuild, file), 'utf8').matchAll(/(?<=[:("'`])\/\/[\w-]+\.[\w./%-]+/g)]
        .filter(([address]) => !onlyText.test(address))
        .map(([address]) => `${file}: ${address}`),
    )
  expect(addresses).toEqual([])
})

test("an icon whose name isn't in the code is still drawn, and only such an icon loads the whole font", async ({
  page,
}) => {
  const fonts = () =>
    page.evaluate(async () => {
      await document.fonts.ready
      return [...document.fonts].map(({ status }) => status)
    })
  await visit(page, signInPage)
  const icon = page.locator('.van-icon-wechat')
  await expect(icon).toBeVisible()
  await expect.poll(fonts).toEqual(['unloaded', 'loaded'])
  await icon.evaluate(({ classList }) => classList.replace('van-icon-wechat', 'van-icon-umbrella-circle'))
  await expect.poll(fonts).toEqual(['loaded', 'loaded'])
})
