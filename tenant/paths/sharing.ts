import type { IndexPaths } from '../../src/common/api/indexFamily'
import type { IntegralCenterPaths } from '../../src/common/api/IntegralCenter'
import type { ProductPaths } from '../../src/common/api/product'
import { isSame, rowOf } from '../rules/rows.ts'
import type { Handlers } from './handlers.ts'

const store = 'shopPackage/ShopDetailPage'

/** The page that sells a product, by its kind. */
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

/** What a product's share sheet asks of three families. */
export const sharing: Handlers<IndexPaths & ProductPaths & IntegralCenterPaths> = {
  '/index/getSharePlatform': ({ product_id }, { world, origin }) => {
    // the app doesn't say whether it means points goods: they have ids of their own
    const isForPoints = world.pointsGoods.some(({ id }) => isSame(id, product_id))
    const page = isForPoints
      ? `${store}/ExchangeDetailPage`
      : pages[Number(rowOf(world.catalogue, product_id).product.product_type)]
    return { h5: `${origin}/#/pages/${page}?id=${product_id}` }
  },
  '/product/createPoster': ({ product_id, type }, { world, me }) => {
    me()
    const { img, name } = type === 1 ? rowOf(world.pointsGoods, product_id) : rowOf(world.catalogue, product_id).product
    return img.replace(/cover\/(.+)\.png$/, `poster/$1/${encodeURIComponent(name)}.png`)
  },
  '/IntegralCenter/setShareLog': () => true,
}
