import { randomUUID } from 'node:crypto'
import { test as base, type BrowserContext } from '@playwright/test'
import type { KindName } from '../tenant/seeds/kinds'

export { expect, type Locator, type Page } from '@playwright/test'

export const enterNewWorld = (context: BrowserContext, tenant: KindName) =>
  context.addCookies([{ name: 'world', value: `${tenant}.${randomUUID()}`, domain: 'localhost', path: '/' }])

/** An errand has the tenant to itself, as it is at its start: a shop, unless `test.use({ tenant: 'college' })`. */
export const test = base.extend<{ tenant: KindName }>({
  tenant: ['shop', { option: true }],
  context: async ({ context, tenant }, use) => {
    await enterNewWorld(context, tenant)
    await use(context)
  },
})
