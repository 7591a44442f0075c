import { randomUUID } from 'node:crypto'
import { test as base, type BrowserContext } from '@playwright/test'
import type { KindName } from '../tenant/seeds/kinds'

export { expect, type Locator, type Page } from '@playwright/test'

export function enterNewWorld(context: BrowserContext, tenant: KindName, tabPopups = false) {
  const cookies = { world: `${tenant}.${randomUUID()}`, tabPopups: tabPopups ? 'on' : 'off' }
  return context.addCookies(
    Object.entries(cookies).map(([name, value]) => ({ name, value, domain: 'localhost', path: '/' })),
  )
}

/**
 * An errand has the tenant to itself, as it is at its start: a shop, unless `test.use({ tenant: 'college' })`.
 * A tab's advertisement comes a second late, between any two steps: it stays away unless `tabPopups` is set.
 */
export const test = base.extend<{ tenant: KindName; tabPopups: boolean }>({
  tenant: ['shop', { option: true }],
  tabPopups: [false, { option: true }],
  context: async ({ context, tenant, tabPopups }, use) => {
    await enterNewWorld(context, tenant, tabPopups)
    await use(context)
  },
})
