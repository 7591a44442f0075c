import { randomUUID } from 'node:crypto'
import { test as base } from '@playwright/test'
import type { KindName } from '../tenant/seeds/kinds'

export { expect, type Locator, type Page } from '@playwright/test'

/** An errand has the tenant to itself, as it is at its start: a shop, unless `test.use({ tenant: 'college' })`. */
export const test = base.extend<{ tenant: KindName }>({
  tenant: ['shop', { option: true }],
  context: async ({ context, tenant, baseURL }, use) => {
    await context.addCookies([{ name: 'world', value: `${tenant}.${randomUUID()}`, url: baseURL }])
    await use(context)
  },
})
