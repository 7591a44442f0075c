import { randomUUID } from 'node:crypto'
import { test as base, type BrowserContext } from '@playwright/test'
import type { KindName } from '../tenant/seeds/kinds'

export { expect, type Locator, type Page } from '@playwright/test'

export function enterNewWorld(context: BrowserContext, tenant: KindName, homePopup = false) {
  const cookies = { world: `${tenant}.${randomUUID()}`, homePopup: homePopup ? 'on' : 'off' }
  return context.addCookies(
    Object.entries(cookies).map(([name, value]) => ({ name, value, domain: 'localhost', path: '/' })),
  )
}

/**
 * An errand has the tenant to itself, as it is at its start: a shop, unless `test.use({ tenant: 'college' })`.
 * The home tab's advertisement comes a second late, between any two steps: it stays away unless `homePopup` is set.
 */
export const test = base.extend<{ tenant: KindName; homePopup: boolean }>({
  tenant: ['shop', { option: true }],
  homePopup: [false, { option: true }],
  context: async ({ context, tenant, homePopup }, use) => {
    await enterNewWorld(context, tenant, homePopup)
    await use(context)
  },
})
