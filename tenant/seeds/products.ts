import type { ProductSummary } from '../../src/common/api/records'
import { unitPrice } from '../rules/pricing.ts'
import { categoriesOf } from './categories.ts'
import { productRows, type ProductRow } from './productRows.ts'
import { termsOf } from './promotions.ts'
import { showcaseOf } from './showcases.ts'
import { specificationsOf } from './specifications.ts'

/** The kinds of products by `product_type`: their names, and how the names of their pictures begin. */
const kinds: Record<number, [name: string, picture: string]> = {
  1: ['商品', 'goods'],
  2: ['礼品', 'goods'],
  3: ['课程', 'course'],
  4: ['班级', 'class'],
  5: ['题库', 'bank'],
  6: ['直播课', 'live'],
  7: ['组合', 'bundle'],
  8: ['题集', 'set'],
  9: ['训练营', 'camp'],
  10: ['考试', 'exam'],
  11: ['打卡', 'clock'],
  12: ['测评', 'assess'],
}

export const productKinds = [3, 5, 4, 6, 9, 10, 11, 12, 8, 7, 1].map((state) => ({ name: kinds[state][0], state }))

/** For kinds from 9 on, the server sends codes and prices as strings. */
function wareOf([
  id,
  category,
  name,
  price,
  virtual_sales,
  { gifts = [], parts = [], linked = [], ...more } = {},
]: ProductRow) {
  const product_type = Math.floor(id / 100)
  const [product_type_name, picture] = kinds[product_type]
  const late = product_type >= 9
  const specs = specificationsOf(id, product_type, price)
  const terms = termsOf(id)
  const lowest = Math.min(...specs.map((spec) => unitPrice(spec, terms)))
  // All worlds share these records. What a sale changes must be stored in the world.
  const product: ProductSummary = Object.freeze({
    id,
    name,
    img: `/assets-server/cover/${picture}-${id}.png`,
    product_type: late ? String(product_type) : product_type,
    product_type_name,
    sale_price: late ? String(lowest) : lowest,
    original_price: terms.promotion && price,
    virtual_sales,
    is_discount: Number(terms.promotion?.type === 1),
    is_seckill: Number(terms.promotion?.type === 2),
    is_gift: Number(gifts.length > 0),
    multi_item_discount: terms.zone ?? [],
    ...more,
  })
  return {
    id,
    product,
    categories: categoriesOf(category),
    specs,
    gifts,
    parts,
    linked,
    showcase: showcaseOf(product, category),
    ...terms,
  }
}

/** All products of the tenant. */
export const catalogue = productRows.map(wareOf)

export const products = catalogue.map(({ product }) => product)

export const createStock = () =>
  new Map(
    catalogue.flatMap(({ specs }) => specs.flatMap(({ id, stock }) => (stock === undefined ? [] : [[id, stock]]))),
  )

function find(id: number) {
  const ware = catalogue.find((each) => each.id === id)
  if (!ware) throw new Error(`no product ${id}`)
  return ware
}

export const productOf = (id: number) => find(id).product

/** The specification whose price is shown in lists. */
export function firstSpecOf(product: number) {
  const [{ id, name }] = find(product).specs
  return { id, name }
}
