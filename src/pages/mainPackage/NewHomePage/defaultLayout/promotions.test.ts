/*
 * Checks which page each product type opens from the discount section. Types that are inert are
 * never passed on, so nothing is recorded for them.
 */
import { createPinia, setActivePinia } from 'pinia'
import { expect, it, vi } from 'vitest'
import type { SaleProduct } from '@/common/api/product'
import { isInert, openDiscounted } from './promotions'

/**
 * The mock below is moved above the imports, so the array it fills must be hoisted too.
 */
const opened = vi.hoisted((): string[] => [])
vi.mock('@/platform/pages', () => {
  const open = (url: string) => void opened.push(url.replace(/.*\//, ''))
  return { navigateTo: open, reLaunch: open }
})

it.each<[types: number[], page?: string]>([
  [[1, 2], 'GoodsDetailPage?id=7'],
  [[3, 6, 7], 'ShopDetailPage?id=7'],
  [[4], 'ClassDetailPage?id=7'],
  [[5], 'QuestionDetailPage?id=7'],
  [[8, 9, 10, 11, 12]],
])('a discounted product of the kinds %j opens %s', async (types, page) => {
  setActivePinia(createPinia())
  for (const type of types) {
    const product = { product_id: 7, product_type: String(type) } as SaleProduct
    if (!isInert(product)) await openDiscounted(product)
    // Taking the entry out also empties the record for the next type.
    expect(opened.pop()).toBe(page)
  }
})
