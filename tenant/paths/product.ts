import type { ProductPaths } from '../../src/common/api/product'
import { setOf } from '../rules/library.ts'
import { watermarkOf } from '../rules/questions.ts'
import { isSame, pageOf } from '../rules/rows.ts'
import { categories } from '../seeds/categories.ts'
import { products } from '../seeds/products.ts'
import { discounts, seckills } from '../seeds/sales.ts'
import type { Handlers } from './handlers.ts'

export const product: Handlers<ProductPaths> = {
  '/product/list': ({ product_type, keyword = '', ...page }) => {
    const rows = products.filter((each) => isSame(each.product_type, product_type) && each.name.includes(keyword))
    return pageOf(rows, page)
  },
  '/product/category': ({ product_type }) => categories[Number(product_type)] ?? [],
  '/product/sales': ({ type }) => (type === 'seckill' ? seckills() : discounts()),
  '/product/sourceList': ({ cata_id }, { world }) => setOf(world.library, 'course', cata_id).questions,
  '/product/getWatermark': ({ product_id }, { user, world }) => watermarkOf(world, product_id, user),
}
