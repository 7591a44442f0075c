/*
 * Opens the page on which the user studies a product or sees past answers, passing the product's
 * fields as parameters. The keys equal the steps `lessons`, `history` and `chapters` of
 * `mainButton`, so a renamed step must change in both places. The step `buy` has no page here.
 */
import type { ProductDetail } from '@/common/api/productDetail'
import { goPageWithLogin } from '@/common/utils/goPage'
import { isOne, listOf } from '@/common/utils/loose'

export const studyPages = {
  lessons: ({ id }: ProductDetail) =>
    goPageWithLogin({
      url: '/pages/shopPackage/MediaStudyPage/MediaStudyPage',
      params: { goodsId: id, id: 0, currentIndex: -1, topindex: -1 },
    }),

  history: ({ id }: ProductDetail) =>
    goPageWithLogin({
      url: '/pages/userPackage/MyPracticeHistoryPage/MyPracticeHistoryPage',
      params: { id, type: 'course' },
    }),

  // A college user can get here without owning the product, so `isPay` is worked out from `power`
  // instead of being assumed.
  chapters: (product: ProductDetail) =>
    goPageWithLogin({
      url: '/pages/shopPackage/questionSetListPage/questionSetListPage',
      params: {
        title: product.name,
        isPay: isOne(product.power),
        product_type: product.product_type,
        // A query can only contain texts.
        specs: JSON.stringify(listOf(product.specs)),
        studynum: product.qnumber,
        studyId: 0,
        p_cat_id: 0,
        goodsId: product.id,
        from: 1,
        open_watermark: product.open_watermark,
        watermark_text: product.watermark_text,
      },
    }),
}
