import type { IndexPaths } from '../../src/common/api/indexFamily'
import type { ProductPaths } from '../../src/common/api/product'
import type { Loose } from '../../src/common/api/records'
import { wareOf } from '../rules/products.ts'
import { isSame, rowOf } from '../rules/rows.ts'
import { sharedItemOf } from '../rules/sharedItems.ts'
import type { World } from '../state/world.ts'
import type { Handlers } from './handlers.ts'

const store = 'shopPackage/ShopDetailPage'

/** The page that sells a product, by product type. */
const pages: Record<number, string> = {
  1: `${store}/GoodsDetailPage`,
  2: `${store}/GoodsDetailPage`,
  3: `${store}/ShopDetailPage`,
  4: `${store}/ClassDetailPage`,
  5: `${store}/QuestionDetailPage`,
  6: `${store}/ShopDetailPage`,
  7: `${store}/ShopDetailPage`,
  8: `${store}/ShopDetailPage`,
  9: `${store}/TrainingCampPage`,
  10: 'otherPackage/examDetailPage/examDetailPage',
  11: 'otherPackage/clockDetailPage/clockDetailPage',
  12: 'otherPackage/assessCenterPage/assessDetailPage',
}

/** The name and the picture that a share sheet shows. `type` is 1 for points goods, and 2 for a coupon that is sold. */
function nameAndImageOf(world: World, id?: Loose, type?: number) {
  if (type === 1) return rowOf(world.pointsGoods, id)
  return type === 2 ? rowOf(world.soldCoupons, id) : wareOf(world, id).product
}

/** A link to something that users can book at the school, or to a card that pays for it. */
function linkToSchool(world: World, wanted: Loose) {
  const { id, page, more } = sharedItemOf(world, wanted)
  const query = Object.entries({ id, ...more }).map((pair) => pair.join('='))
  return `#/pages/schedulePackage/${page}?${query.join('&')}`
}

/** The paths that the share sheets call. They belong to two families. */
export const sharing: Handlers<IndexPaths & ProductPaths> = {
  '/index/getSharePlatform': ({ product_id, type }, { world, origin }) => {
    if (type === 'schedule') return { h5: `${origin}/${linkToSchool(world, product_id)}` }
    // The request doesn't say what kind of id it is. Points goods and coupons that are sold share no ids with products.
    const isAmong = (rows: readonly { id: Loose }[]) => rows.some(({ id }) => isSame(id, product_id))
    const page = isAmong(world.pointsGoods)
      ? `${store}/ExchangeDetailPage`
      : isAmong(world.soldCoupons)
        ? `${store}/CouponDetailPage`
        : pages[Number(wareOf(world, product_id).product.product_type)]
    return { h5: `${origin}/#/pages/${page}?id=${product_id}` }
  },
  '/product/shareInfo': ({ id, type }, { world }) => {
    const { name, img } = nameAndImageOf(world, id, type)
    return { title: `${name}｜${world.settings.appname}`, img }
  },
  '/product/createPoster': ({ product_id, type }, { world, me }) => {
    me()
    const { img, name } = nameAndImageOf(world, product_id, type)
    return img.replace(/cover\/(.+)\.png$/, `poster/$1/${encodeURIComponent(name)}.png`)
  },
}
