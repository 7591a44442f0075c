import type { ProductListQuery, SortType } from '../../src/common/api/product'
import type { Loose, ProductSpec, ProductSummary } from '../../src/common/api/records'
import type { Promotion, Ware } from '../state/catalogue.ts'
import type { World } from '../state/world.ts'
import { hour } from './dates.ts'
import { unitPrice } from './pricing.ts'
import { isNamed, isSame, Refused, sorted } from './rows.ts'

export function wareOf({ catalogue }: Pick<World, 'catalogue'>, id?: Loose) {
  const ware = catalogue.find((each) => isSame(each.id, id))
  if (!ware) throw new Refused('商品不存在或已下架')
  return ware
}

export const isGoods = ({ product }: Pick<Ware, 'product'>) => Number(product.product_type) <= 2

/** How many pieces are left, in all specifications together. Undefined if the product has no stock: only goods have one. */
export const stockOf = ({ stock }: World, { specs }: Ware) =>
  stock.has(specs[0].id) ? specs.reduce((sum, { id }) => sum + stock.get(id)!, 0) : undefined

/** A product as lists show it, with its current stock and coupon. */
export const summaryOf = (world: World, ware: Ware): ProductSummary => ({
  ...ware.product,
  stock_num: stockOf(world, ware),
  coupon: world.coupons.find(({ products }) => products?.some(({ id }) => id === ware.id)) ?? null,
})

export const specsOf = ({ stock }: World, ware: Ware) =>
  ware.specs.map((spec): ProductSpec => ({
    id: spec.id,
    name: spec.name,
    sale_price: spec.price,
    thumb_img: ware.product.img,
    stock_num: stock.get(spec.id),
    activity: ware.promotion ? { type: ware.promotion.type, act_price: unitPrice(spec, ware) } : { type: 0 },
  }))

/** The hour at which the current period of the hourly sale began. Each period lasts two hours. */
export const presentPeriod = () => Math.floor(new Date().getHours() / 2) * 2

/** When a promotion ends, in seconds since the epoch. */
export const endOf = ({ days }: Pick<Promotion, 'days'>) => hour(days ? 24 * days : presentPeriod() + 2)

/** Any other sort type keeps the tenant's own order, which has no direction. */
const sortKeys: Partial<Record<SortType, (product: ProductSummary) => Loose | undefined>> = {
  // newer products have higher ids
  create_time: ({ id }) => id,
  real_sales: ({ virtual_sales }) => virtual_sales,
  sort_price: ({ sale_price }) => sale_price,
}

/**
 * The products that match a query, sorted. Links may send a first-level category as `sub_cate_id`, so both ids can
 * match any level.
 */
export function search({ catalogue }: World, query: ProductListQuery) {
  const { product_type, cate_id, sub_cate_id, keyword, sortType = 'sort', pricesort } = query
  const wanted = [cate_id, sub_cate_id].map(Number).filter(Boolean)
  const found = catalogue.filter(
    ({ product, categories }) =>
      (!product_type || isSame(product.product_type, product_type)) &&
      wanted.every((id) => categories.includes(id)) &&
      isNamed(product.name, keyword),
  )
  const key = sortKeys[sortType]
  return sorted(found, key && (({ product }) => key(product)), pricesort)
}

/** The best sellers of a product type that aren't sold out. Without a type, the best seller of each type. */
export function recommended(world: World, product_type?: Loose, beside?: Loose) {
  const ranked = search(world, { product_type, sortType: 'real_sales' }).filter(
    (ware) => !isSame(ware.id, beside) && stockOf(world, ware) !== 0,
  )
  if (product_type) return ranked
  const kinds = new Set(world.catalogue.map(({ product }) => product.product_type))
  return [...kinds].flatMap((kind) => ranked.find(({ product }) => product.product_type === kind) ?? [])
}

/** The products that have the same multi-item rules as this one. Without a product, those of the first zone. */
export function zoneOf({ catalogue }: World, product_id?: Loose) {
  const zone = catalogue.find((ware) => (product_id ? isSame(ware.id, product_id) : ware.zone))?.zone
  return catalogue.filter((ware) => zone && ware.zone === zone)
}
