import type { Route } from '@playwright/test'
import { expect, type Page } from './errand'

/** What stands between the app and the tenant in several errands. A path is the server's own: '/user/myGift', '/index/*'. */

/** Gives back how to end it. */
async function intercept(page: Page, path: string, handle: (route: Route) => unknown) {
  await page.route(`**/api${path}`, handle)
  return () => page.unroute(`**/api${path}`, handle)
}

/** Lets the network fail for a path, until what this gives back is called. */
export const fail = (page: Page, path: string) => intercept(page, path, (route) => route.abort())

/** Lets the tenant do what a path asks for, but not the app hear of it, until what this gives back is called. */
export const loseAnswer = (page: Page, path: string) =>
  intercept(page, path, async (route) => {
    await route.fetch()
    await route.abort()
  })

/** Answers a path in the tenant's place, until what this gives back is called: `{ data }` or `{ status, msg }`. */
export const respond = (page: Page, path: string, body: object) =>
  intercept(page, path, (route) => route.fulfill({ json: { status: 200, msg: '', data: null, ...body } }))

/** Keeps a path's calls waiting. Released, they go on to an earlier `respond` or `fail`, or to the tenant. */
export async function hold(page: Page, path: string) {
  const calls: Record<string, unknown>[] = []
  let letGo: () => void
  const released = new Promise<void>((resolve) => (letGo = resolve))
  await intercept(page, path, async (route) => {
    calls.push(route.request().postDataJSON())
    await released
    await route.fallback()
  })
  const asked = () => expect.poll(() => calls.length, `${path} is asked`).toBeGreaterThan(0)
  return {
    /** The fields of each call so far, also of those after the release. */
    calls,
    /** Waits for the first call. */
    asked,
    /** Waits for the first call, then lets all through from now on. */
    release: () => asked().then(letGo),
  }
}
