import type { Route } from '@playwright/test'
import { expect, type Page } from './fixtures'

/**
 * Imitates network problems between the app and the tenant server, and waits for its answers. Paths are those of the server:
 * '/user/myGift', '/index/*'.
 */

/** Returns a function that ends the interception. */
async function intercept(page: Page, path: string, handle: (route: Route) => unknown) {
  await page.route(`**/api${path}`, handle)
  return () => page.unroute(`**/api${path}`, handle)
}

/** Lets all requests for a path fail. Call the returned function to end it. */
export const fail = (page: Page, path: string) => intercept(page, path, (route) => route.abort())

/** The server handles the requests for a path, but the app gets no answer. Call the returned function to end it. */
export const loseAnswer = (page: Page, path: string) =>
  intercept(page, path, async (route) => {
    await route.fetch()
    await route.abort()
  })

/** Answers a path instead of the server, with `{ data }` or `{ status, msg }`. Call the returned function to end it. */
export const respond = (page: Page, path: string, body: object) =>
  intercept(page, path, (route) => route.fulfill({ json: { status: 200, msg: '', data: null, ...body } }))

/** Holds back the requests for a path until `release`. They then go to an earlier `respond` or `fail`, or to the server. */
export async function hold(page: Page, path: string) {
  const calls: Record<string, unknown>[] = []
  let letThrough: () => void
  const released = new Promise<void>((resolve) => (letThrough = resolve))
  await intercept(page, path, async (route) => {
    calls.push(route.request().postDataJSON())
    await released
    await route.fallback()
  })
  const asked = () => expect.poll(() => calls.length, `requests for ${path}`).toBeGreaterThan(0)
  return {
    /** The fields of all requests so far, including those after the release. */
    calls,
    /** Waits for the first request. */
    asked,
    /** Waits for the first request, then lets all requests through. */
    release: () => asked().then(letThrough),
  }
}

/** Lets a script fail until the app has been reloaded. Many browsers behave like this after a single failure. */
export async function loseScript(page: Page, name: string) {
  let isLost = false
  let isReloaded = false
  page.on('request', (request) => (isReloaded ||= isLost && request.isNavigationRequest()))
  await page.route(`**/${name}-*.js`, (route) => {
    isLost = true
    return isReloaded ? route.continue() : route.abort()
  })
}

/**
 * Waits until the app has received the next answer for a path, or the next `count` answers. Call it before the step that starts the
 * request.
 */
export const answered = (page: Page, path: string, count = 1) =>
  page.waitForEvent('requestfinished', (request) => request.url().endsWith(`/api${path}`) && --count === 0)
