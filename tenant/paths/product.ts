import type { ProductPaths } from '../../src/common/api/product'
import { piecesInCart } from '../rules/carts.ts'
import { setOf } from '../rules/library.ts'
import { recommended, search, specsOf, summaryOf, zoneOf } from '../rules/products.ts'
import { watermarkOf } from '../rules/questions.ts'
import { pageOf } from '../rules/rows.ts'
import { purchasesOf } from '../seeds/buyers.ts'
import { categories } from '../seeds/categories.ts'
import { discounts, seckills } from '../seeds/sales.ts'
import type { Handlers } from './handlers.ts'

export const product: Handlers<ProductPaths> = {
  '/product/list': (query, { world }) => pageOf(search(world, query), query).map((ware) => summaryOf(world, ware)),
  '/product/recommend': ({ count, product_type, id }, { world }) =>
    recommended(world, product_type, id)
      .slice(0, count)
      .map((ware) => summaryOf(world, ware)),
  '/product/getMultiItemProduct': ({ product_id }, { user, world }) => ({
    list: zoneOf(world, product_id).map((ware) => ({ ...summaryOf(world, ware), specs: specsOf(world, ware) })),
    cartnum: piecesInCart(user),
  }),
  '/product/category': ({ product_type }) => categories[Number(product_type)] ?? [],
  '/product/sales': ({ type }, { world }) => (type === 'seckill' ? seckills(world) : discounts()),
  '/product/sourceList': ({ cata_id }, { world }) => setOf(world.library, 'course', cata_id).questions,
  // the barrage shows the same purchases
  '/product/buyLog': ({ product_id, ...page }) => pageOf(purchasesOf(product_id), page),
  '/product/getWatermark': ({ product_id }, { user, world }) => watermarkOf(world, product_id, user),
}
