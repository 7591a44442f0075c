/*
 * Compares the home tab and one custom page with the widget names, link kinds and sale prices that
 * they should show. `itemsOfBothPages` follows the navigation list to the custom page and joins
 * the components of both templates into one list, from which the tests collect sets of values. The
 * requests go out as `visitor`. The sale test compares three sources: the seeded products, the
 * answer of the sales path and the widget on the page.
 */
import { expect, it } from 'vitest'
import type { PageTemplate, PromotedItem, TemplateLink } from '../../src/common/api/pageTemplate'
import type { DiscountActivity, SeckillItem } from '../../src/common/api/product'
import { products } from '../seeds/products.ts'
import { renewWorld, visitor } from './testWorld.ts'

/**
 * The trim matters: without it, the line break at the start would make the split yield an empty
 * first key.
 */
const keys = `
  commoditysearch follow communitypowder communityfriend couponswitching communitydownloadapp communitytominiprogram
  storeinformation pictureads graphicnavigation captiontext notice magiccube auxiliarysegmentation entertheshop videoss
  storenotecard listswitching listswitching2 listswitching3 listswitching4 listswitching5 listswitching6 listswitching9
  listswitching19 listswitching20 listswitching21 listswitchdiscount listswitchskill listswitchexchange assessswitching`
  .trim()
  .split(/\s+/)

/**
 * Leaves out undefined, so that items without the property don't add a value to the set.
 */
const distinct = (values: unknown[]) => new Set(values.filter((each) => each !== undefined))

/** The items of the home tab and of the custom page that the navigation list opens. */
async function itemsOfBothPages() {
  // Relies on the order of the navigation list: the fourth entry holds the id of the custom page.
  const [, , , { page_param }] = await visitor('/index/navList')
  const pages: PageTemplate[] = [
    await visitor('/index/customtemplate'),
    await visitor('/index/customtemplate', { id: page_param, type: 1 }),
  ]
  return pages.flatMap(({ component }) => component) as {
    component: string
    setStyle: TemplateLink & { imageList?: (TemplateLink & PromotedItem)[] }
  }[]
}

it.each(['shop', 'college'] as const)(
  'the two templates of a %s contain every widget and every kind of link',
  async (kind) => {
    renewWorld(kind)
    const items = await itemsOfBothPages()
    const entries = items.flatMap(({ setStyle }) => setStyle.imageList ?? [])
    // Fails for a missing widget as well as for one that isn't among the keys.
    expect(distinct(items.map(({ component }) => component))).toEqual(new Set(keys))
    // in this order: article, product, category, page, no link
    expect(distinct(entries.map(({ linktype }) => linktype))).toEqual(new Set([9, 10, 11, 12, 13]))
    expect(distinct(items.map(({ setStyle }) => setStyle.type))).toEqual(new Set([10, 11, 12]))
    expect(
      distinct([...entries, ...items.map(({ setStyle }) => setStyle)].map(({ pageInfo }) => pageInfo?.target)),
    ).toEqual(new Set(['navigateTo', 'switchTab', 'reLaunch', 'redirectTo']))
  },
)

it('a sale and its widget list the products that have its flag, with their prices', async () => {
  const seckills: SeckillItem[] = await visitor('/product/sales', { type: 'seckill' })
  const activities: DiscountActivity[] = await visitor('/product/sales', { type: 'limit_discount' })
  // Seckill items come as a flat list, but discounted products are nested in the goods of each
  // activity.
  const discounts = activities.flatMap(({ goods }) => goods!.map(({ product }) => product))
  const items = await itemsOfBothPages()

  for (const [flag, sale, key] of [
    ['is_seckill', seckills, 'listswitchskill'],
    ['is_discount', discounts, 'listswitchdiscount'],
  ] as const) {
    const prices = new Map(products.filter((each) => each[flag]).map((each) => [each.id, each.sale_price]))
    const { imageList } = items.find(({ component }) => component === key)!.setStyle
    // Maps compare without regard to order, so the sale must have exactly the flagged products, at
    // their seeded prices.
    expect(new Map(sale.map((each) => [each.product_id, each.sale_price]))).toEqual(prices)
    // The widget may show a part of the sale. An id without the flag has no entry in `prices`, so
    // its price wouldn't match.
    expect(imageList!.map(({ price }) => price)).toEqual(imageList!.map(({ id }) => prices.get(id)))
  }
})
