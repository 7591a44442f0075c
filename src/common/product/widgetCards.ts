/**
 * The texts on the cards of a page template's list widgets. Their rules differ from each other and from those of the B- cards.
 */
import type { PointsItem } from '@/common/api/pageTemplate'
import type { ProductCouponSummary } from '@/common/api/productCoupon'
import { ProductType, type Loose, type ProductSummary } from '@/common/api/records'
import { aboveZero, isOne, isValue, listOf, unlessEmpty } from '@/common/utils/loose'
import { hotIcon } from './countIcons'
import {
  courseLabels,
  priceBy,
  tagsBy,
  type Display,
  type PriceRule,
  type ShownPrice,
  type Tag,
  type TagLabels,
} from './productCards'

const { cartGoods, course, questionBank } = ProductType
const lessons: number[] = [course, ProductType.class, questionBank]

// This is intended: of the template's widgets, only the one for courses hides its prices in a college.
const priceRules = {
  course: {
    pricedInShops: true,
    pricedOnIos: Object.values(ProductType).filter((kind) => !lessons.includes(kind)),
    free: '限免',
  },
  goods: { pricedOnIos: [cartGoods], free: '限免' },
  goodsRow: { free: '限免' },
  coupon: { free: '限免' },
  exam: { free: '免费' },
  /** For the default layout. */
  examInShops: { pricedInShops: true, free: '免费' },
} satisfies Record<string, PriceRule>

/** The price on a widget's card, or undefined if the card shows none. A price below 0 counts as free. */
export function widgetPrice(
  rule: keyof typeof priceRules,
  { sale_price, product_type }: { sale_price?: Loose; product_type?: Loose },
  display: Display,
) {
  return priceBy(priceRules[rule], Number(sale_price) < 0 ? 0 : sale_price, product_type, display)
}

export function pointsPrice({ price }: PointsItem): ShownPrice | undefined {
  if (unlessEmpty(price) === undefined) return undefined
  return { sign: '', amount: aboveZero(price) ? `${price}积分` : '限免' }
}

/** A count on a widget's card. Above 999 it is "999+". A count that the server doesn't send is left empty, not 0. */
export const capped = (count?: Loose) => (Number(count) > 999 ? '999+' : String(count ?? ''))

export const hasCoupon = ({ coupon }: ProductSummary) => !!unlessEmpty(coupon) && !isValue(coupon, 0)

const offers = (labels: TagLabels, product: ProductSummary) =>
  tagsBy(labels, { ...product, coupon: hasCoupon(product) })

export const courseTags = (product: ProductSummary) => offers(courseLabels, product)

/** "多件折扣" appears only together with other tags. */
export function goodsTags(product: ProductSummary): Tag[] {
  const tags = offers(
    {
      is_free_shipping: '包邮',
      is_gift: '赠',
      is_presale: '预售',
      is_seckill: '秒杀',
      is_discount: '折扣',
      coupon: '券',
    },
    product,
  )
  return tags.length ? [...tags, ...offers({ multi_item_discount: '多件折扣' }, product)] : []
}

/** The tags that the tenant has written for an exam, a clock-in product or an assessment. */
export const writtenTags = ({ tags }: Pick<ProductSummary, 'tags'>): Tag[] => listOf(tags).map((text) => ({ text }))

/** The properties of `CardFoot` on the card for a coupon that the shop sells. */
export const couponFoot = ({ virtual_sales, price }: ProductCouponSummary, display: Display) => ({
  icon: hotIcon,
  count: `${capped(virtual_sales)}人购买`,
  price: widgetPrice('coupon', { sale_price: price }, display),
})

const pictured: number[] = [cartGoods, course, ProductType.class, ProductType.liveCourse, ProductType.bundle]
const questions: number[] = [questionBank, ProductType.questionSet]

/**
 * What separates a course card from the next one: its picture or a line. For question banks and sets the tenant decides, and if
 * they haven't, there is neither.
 */
export function courseMark({ product_type }: ProductSummary, question_has_img?: Loose) {
  if (!questions.includes(Number(product_type))) return pictured.includes(Number(product_type)) ? 'picture' : undefined
  if (isOne(question_has_img)) return 'picture'
  return isValue(question_has_img, 0) ? 'line' : undefined
}
