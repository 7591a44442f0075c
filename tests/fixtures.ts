import { randomUUID } from 'node:crypto'
import { existsSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test as base, type BrowserContext } from '@playwright/test'
import type { KindName } from '../tenant/seeds/kinds'

export { expect, type Locator, type Page } from '@playwright/test'

export function enterNewWorld(context: BrowserContext, tenant: KindName, tabPopups = false, reportDelay = 0) {
  const cookies = {
    world: `${tenant}.${randomUUID()}`,
    tabPopups: tabPopups ? 'on' : 'off',
    reportDelay: String(reportDelay),
  }
  return context.addCookies(
    Object.entries(cookies).map(([name, value]) => ({ name, value, domain: 'localhost', path: '/' })),
  )
}

/** Even on a busy machine. */
const buildTime = 600_000

/**
 * Each test has a separate tenant with its first contents. It is a shop, unless the file says `test.use({ tenant: 'college' })`.
 * Advertisements on the tabs are off, because they pop up after a second and would cover any step. `tabPopups` switches them on.
 * The payment provider reports a payment to the tenant at once, or after `reportDelay` milliseconds.
 */
export const test = base.extend<{ tenant: KindName; tabPopups: boolean; reportDelay: number }, { wholeBuild: string }>({
  /**
   * The folder of the build that users get, with the bundle for old browsers. It is served at `/whole/`. All other tests
   * use a quicker build for new browsers, and begin before this one is ready.
   */
  wholeBuild: [
    async ({}, use) => {
      const folder = join(process.env.APP_FOLDER!, 'whole')
      await expect.poll(() => existsSync(folder), { timeout: buildTime }).toBe(true)
      await use(folder)
    },
    { scope: 'worker', timeout: buildTime },
  ],
  tenant: ['shop', { option: true }],
  tabPopups: [false, { option: true }],
  reportDelay: [0, { option: true }],
  context: async ({ context, tenant, tabPopups, reportDelay }, use) => {
    await enterNewWorld(context, tenant, tabPopups, reportDelay)
    await use(context)
  },
})
