/*
 * Answers the requests about products by passing the sent fields to rule functions and shaping
 * what they return. Handlers take `user` where the page can also be shown to a visitor, and call
 * `me()` where they can't go on without a user. Lists are searched or filtered first and cut by
 * `pageOf` afterwards, so a page counts only matching rows.
 */
import type { ProductPaths } from '../../src/common/api/product'
import { piecesInCart } from '../rules/carts.ts'
import { detailOf } from '../rules/details.ts'
import { claimFree } from '../rules/giveaways.ts'
import { offerFor } from '../rules/joining.ts'
import { catalogOf, lessonRowOf, lessonsOf, setChapterFor, taughtIn } from '../rules/lessons.ts'
import { recommended, search, specsOf, summaryOf, wareOf, zoneOf } from '../rules/products.ts'
import { watermarkOf } from '../rules/questions.ts'
import { isSame, pageOf } from '../rules/rows.ts'
import { purchasesOf } from '../seeds/buyers.ts'
import { categories } from '../seeds/categories.ts'
import { discounts, seckills } from '../seeds/sales.ts'
import type { Handlers } from './handlers.ts'

export const product: Handlers<ProductPaths> = {
  '/product/list': (query, { world }) => pageOf(search(world, query), query).map((ware) => summaryOf(world, ware)),
  '/product/detail': ({ id, work_act_id }, { user, world }) => ({
    ...detailOf(world, wareOf(world, id), user, work_act_id),
    vip_recommend: offerFor(world, user),
    order_num: purchasesOf(id).length,
  }),
  '/product/getFreePower': (sent, { me, world }) => {
    // A claim that isn't allowed makes `claimFree` throw, so `true` is sent only after a grant.
    claimFree(world, me(), sent)
    return true
  },
  '/product/classCourse': ({ id, product_type, ...page }, { me, world }) => {
    // The result is dropped; the call is here so that nothing is listed without a user.
    me()
    const parts = wareOf(world, id).parts.map((part) => wareOf(world, part))
    const asked = parts.filter((part) => isSame(part.product.product_type, product_type))
    // The row id joins bundle and part, so one course in two bundles gets two ids: part 301 of
    // bundle 701 becomes 701 * 1000 + 301 = 701301.
    return pageOf(asked, page).map(({ product, showcase }) => ({
      id: Number(id) * 1000 + product.id,
      content: {
        product_id: product.id,
        name: showcase.tags.join(' · '),
        sale_price: product.sale_price,
        product: { ...product, head_img: product.img },
      },
    }))
  },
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
  '/product/courseCata': ({ id, ...page }, { user, world }) => pageOf(catalogOf(world, id, user), page),
  '/product/sourceList': ({ product_id, cata_id, ...paging }, { user, world }) => {
    // Without a page number, the request is for a chapter of a question set, and the answer is its
    // question ids instead of lesson rows.
    if (!paging.page) return setChapterFor(world, user, cata_id).questions
    const lessons = lessonsOf(world.library, ...taughtIn(world, wareOf(world, product_id), user))
    // A missing `cata_id` counts as 0, which selects the lessons outside the listed chapters.
    const asked = lessons.filter(({ chapter }) => chapter === Number(cata_id ?? 0))
    return pageOf(asked, paging).map((lesson) => lessonRowOf(lesson, user))
  },
  // the app also shows these purchases in its barrage
  '/product/buyLog': ({ product_id, ...page }) => pageOf(purchasesOf(product_id), page),
  '/product/getWatermark': ({ product_id }, { user, world }) => watermarkOf(world, product_id, user),
}
