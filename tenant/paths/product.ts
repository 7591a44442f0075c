import type { ProductPaths } from '../../src/common/api/product'
import { isSame, pageOf } from '../rules/rows.ts'
import { products } from '../seeds/products.ts'
import type { Handlers } from './handlers.ts'

export const product: Handlers<ProductPaths> = {
  '/product/list': ({ product_type, keyword = '', ...page }) => {
    const rows = products.filter((each) => isSame(each.product_type, product_type) && each.name.includes(keyword))
    return pageOf(rows, page)
  },
}
