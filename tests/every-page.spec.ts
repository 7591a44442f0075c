import addresses from '../gallery/addresses.json' with { type: 'json' }
import { kindNamed } from '../tenant/seeds/kinds'
import { signIn } from './candidate'
import { enterNewWorld, expect, test as base, type Page } from './fixtures'

// Opening a new browser tab takes three times as long as loading the app, so each worker reuses one tab.
const test = base.extend<object, { tab: Page }>({
  tab: [
    async ({ browser }, use, { project }) =>
      use(await browser.newPage({ ...project.use, viewport: { width: 320, height: 640 } })),
    { scope: 'worker' },
  ],
  page: async ({ tab, tenant }, use) => {
    await enterNewWorld(tab.context(), tenant)
    await use(tab)
    for (const event of ['console', 'pageerror', 'request']) tab.removeAllListeners(event)
    await tab.evaluate(() => localStorage.clear())
    await tab.goto('about:blank')
  },
})

const pathOf = (address: string) => address.split('?')[0]

for (const { address, tenant } of addresses) {
  test.describe(tenant, () => {
    test.use({ tenant: kindNamed(tenant) })

    test(`${address} opens`, async ({ page }) => {
      const { errors, untilIdle } = watch(page)
      // Without IntersectionObserver, as in the oldest web views, all pictures load at once. So all of them can be checked.
      await page.addInitScript(() => Reflect.deleteProperty(window, 'IntersectionObserver'))
      await signIn(page)
      await page.goto(`/#${address}`)
      await page.locator('.page').waitFor()
      await untilIdle()
      expect([...errors, ...(await page.evaluate(visibleErrors))]).toEqual([])
      expect(pathOf(new URL(page.url()).hash.slice(1)), 'the page stays open').toBe(pathOf(address))
    })
  })
}

/** Collects errors from the console and the network. */
function watch(page: Page) {
  const errors: string[] = []
  const reads: Promise<void>[] = []
  page.on('console', (line) => line.type() === 'error' && errors.push(`console: ${line.text()}`))
  page.on('pageerror', (error) => errors.push(`console: ${error.message}`))
  page.on('request', (request) => {
    const { pathname } = new URL(request.url())
    const read = async () => {
      const response = await request.response()
      if (!response) return
      if (pathname.startsWith('/api/')) {
        const { status, msg } = await response.json()
        if (status !== 200) errors.push(`refused: ${pathname} ${msg}`)
      } else if (request.resourceType() === 'image') {
        // The demo draws a picture for any name. For other wrong addresses the server sends the app's HTML.
        const isPicture = response.headers()['content-type']?.startsWith('image/')
        if (!isPicture || /undefined|null|NaN/.test(pathname)) errors.push(`broken picture: ${pathname}`)
      }
      // Videos and sounds continue to load, so don't wait for their end.
      if (request.resourceType() !== 'media') await response.finished()
    }
    reads.push(read().catch((error) => void errors.push(`unreadable: ${pathname} ${error.message}`)))
  })

  /** Waits until all answers are drawn and cause no further requests. */
  async function untilIdle() {
    for (let seen = 0; seen < reads.length;) {
      seen = reads.length
      await Promise.all(reads)
      await page.evaluate(async () => {
        for (const picture of document.images) picture.loading = 'eager'
        for (let frame = 0; frame < 3; frame++) await new Promise(requestAnimationFrame)
      })
    }
  }

  return { errors, untilIdle }
}

/** Finds errors on the screen. It runs in the browser. */
function visibleErrors() {
  const typed = [...document.querySelectorAll<HTMLInputElement>('input, textarea')].map(
    (box) => box.value + box.placeholder,
  )
  const lines = [...document.body.innerText.split('\n'), ...typed]
  const crossedOut = [...document.querySelectorAll<HTMLElement>('s, del')].map(({ innerText }) => innerText)
  const pictures = [...document.images].filter((picture) => picture.complete && picture.checkVisibility())
  // `.page-scroller` cuts off what is too wide, so the user can't see it.
  const frames = [document.documentElement, ...document.querySelectorAll('.page-scroller')]
  return [
    ...lines.filter((line) => /undefined|NaN/.test(line)).map((line) => `on the screen: ${line}`),
    // For a product without a former price, the server sends "0.00".
    ...crossedOut.filter((price) => /^\D*0(\.0+)?$/.test(price)).map((price) => `former price: ${price}`),
    ...pictures.filter(({ naturalWidth }) => !naturalWidth).map(({ outerHTML }) => `broken picture: ${outerHTML}`),
    ...frames
      .filter((frame) => frame.scrollWidth > frame.clientWidth)
      .map((frame) => `too wide: ${frame.scrollWidth}px`),
  ]
}
