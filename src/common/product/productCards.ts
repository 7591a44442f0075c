import { ProductType, type CouponSummary, type Loose, type ProductSummary } from '@/common/api/records'
import { couponWords } from '@/common/coupon/couponKind'
import { cannotPayOnIos } from '@/common/purchase/openOrderPage'
import { currencySign } from '@/common/store/global_store'
import { aboveZero, asNumber, isOne, isValue, unlessEmpty } from '@/common/utils/loose'

/** The fields of the global store that decide about prices and tags. */
export interface Display {
  isIos: boolean
  /** False if the tenant sells nothing on iOS. */
  isIosPay: boolean
  isShop: boolean
}

export interface ShownPrice {
  sign: '¥' | ''
  amount: string
}

export interface Tag {
  text: string
  filled?: boolean
}

export interface PriceRule {
  /** Only shops show the price. In a college, the card has none. */
  pricedInShops?: boolean
  /** The product types that show a price on iOS even if the tenant sells nothing there. By default all do. */
  pricedOnIos?: number[]
  free: '限免' | '免费'
  signBeforeFree?: boolean
}

/** The texts of the tags, in the order in which they are shown. The text for a coupon can depend on its value. */
export type TagLabels = Partial<Record<keyof ProductSummary, string | ((coupon: CouponSummary) => string)>>

interface CardRules extends PriceRule {
  tags?: TagLabels
  /** The one tag that a college doesn't show. */
  shopTag?: keyof ProductSummary
}

const { cartGoods, goods, course, questionBank, liveCourse, bundle } = ProductType

export const courseLabels: TagLabels = {
  is_free_shipping: '包邮',
  is_gift: '赠',
  is_seckill: '秒杀',
  is_discount: '折扣',
  coupon: '券',
  is_user_free: '会员免费',
}

const rules = {
  course: {
    pricedInShops: true,
    pricedOnIos: [cartGoods, goods, liveCourse, bundle],
    free: '限免',
    tags: courseLabels,
    shopTag: 'is_user_free',
  },
  gao: {
    pricedInShops: true,
    pricedOnIos: [cartGoods, goods, liveCourse, bundle],
    free: '免费',
    tags: {
      is_free_shipping: '包邮',
      is_gift: '赠',
      is_presale: '预售',
      coupon: '券',
      is_seckill: '秒杀',
      multi_item_discount: '多件折扣',
      is_user_free: '会员免费',
    },
  },
  entity: {
    free: '免费',
    signBeforeFree: true,
    tags: {
      is_gift: '含赠品',
      is_presale: '预售',
      is_free_shipping: '包邮',
      multi_item_discount: '多件折扣',
      coupon: ({ consume_desc }) => consume_desc,
    },
  },
  /** The entity card for a gift that comes with a purchase. */
  entityAct: { pricedOnIos: [], free: '免费', signBeforeFree: true },
  entityMore: {
    free: '免费',
    signBeforeFree: true,
    tags: { is_gift: '含赠品', is_free_shipping: '包邮', coupon: ({ consume_desc }) => consume_desc },
  },
  entity3: { pricedOnIos: [cartGoods], free: '免费', signBeforeFree: true },
  common: {
    pricedOnIos: [goods, course],
    free: '免费',
    tags: {
      is_free_shipping: '包邮',
      is_gift: '赠',
      is_seckill: '秒杀',
      is_discount: '折扣',
      coupon: (coupon) => couponWords(coupon).tag,
    },
  },
  exam: { pricedInShops: true, free: '免费' },
  groups: { pricedOnIos: [cartGoods], free: '限免' },
} satisfies Record<string, CardRules>

export type Card = keyof typeof rules

type Priced = Pick<ProductSummary, 'sale_price' | 'price' | 'product_type'>

/** On the common card, the number 0 means that there is no sale price, and the text "0.00" means that the product is free. */
const priceValue = (card: Card, { sale_price, price }: Priced) =>
  card === 'common' ? sale_price || (price ?? sale_price) : sale_price

/** Formats a price by the rule of a card. Returns undefined if the card shows no price. */
export function priceBy(
  rule: PriceRule,
  value: Loose | undefined,
  kind: Loose | undefined,
  display: Display,
): ShownPrice | undefined {
  const { pricedInShops, pricedOnIos, free, signBeforeFree } = rule
  if (pricedInShops && !display.isShop) return undefined

  if (cannotPayOnIos(display) && pricedOnIos && !pricedOnIos.includes(Number(kind))) return undefined

  // A missing price doesn't mean that the product is free.
  if (unlessEmpty(value) === undefined) return undefined

  const sign = currencySign(display.isIos)
  if (Number(value) === 0) return { sign: signBeforeFree ? sign : '', amount: free }
  return { sign, amount: String(value) }
}

export const priceOn = (card: Card, product: Priced, display: Display) =>
  priceBy(rules[card], priceValue(card, product), product.product_type, display)

/** Whether the product has this flag, coupon or list of offers. */
const has = (value: unknown) => isOne(value) || (typeof value === 'object' && Object.keys(value ?? {}).length > 0)

export function tagsBy(labels: TagLabels, flags: Partial<Record<keyof ProductSummary, unknown>>): Tag[] {
  return (Object.keys(labels) as (keyof ProductSummary)[])
    .filter((flag) => has(flags[flag]))
    .map((flag) => {
      const label = labels[flag]!
      if (typeof label === 'string') return { text: label }
      return { text: ['券', label(flags.coupon as CouponSummary)].filter(Boolean).join(' | '), filled: true }
    })
}

export function tagsOn(card: Card, product: ProductSummary, display: Display) {
  const { tags = {}, shopTag }: CardRules = rules[card]
  return tagsBy(tags, shopTag && !display.isShop ? { ...product, [shopTag]: 0 } : product)
}

/** On the cards for goods, these product types have a picture of 16:9. All others have a square one. */
export const hasWidePicture = ({ product_type }: ProductSummary) =>
  [course, questionBank, liveCourse].some((kind) => isValue(product_type, kind))

/** The badge on a picture. For a live course, it shows the size of the class. */
export function badgeText({ product_type, product_type_name, max_users }: Partial<ProductSummary>) {
  if (!isValue(product_type, ProductType.liveCourse)) return product_type_name
  return aboveZero(max_users) ? `1V${max_users}` : '大班课'
}

/** How many users a product has. Above 999 it is "999+". */
export const usersText = ({ virtual_sales }: ProductSummary) =>
  asNumber(virtual_sales) > 999 ? '999+' : String(asNumber(virtual_sales))

/** Adds what these users do, for example "12人学习". */
export function learnersText(product: ProductSummary) {
  return `${usersText(product)}${isValue(product.product_type, ProductType.assessment) ? '人测评' : '人学习'}`
}

/** The tenant's text for a training camp, and whether the camp accepts students. */
export const enrolmentText = ({ tag_str, sign_hot }: ProductSummary) =>
  `${tag_str ?? ''}${isOne(sign_hot) ? '丨火热招生中' : ''}`

/** How many pieces were sold or how many users are learning, as the common card shows it. */
export function demandText({ product_type, virtual_sales }: ProductSummary) {
  const count = asNumber(virtual_sales)
  const rounded = `${count}${count > 999 ? '+' : ''}`
  return isValue(product_type, ProductType.cartGoods) ? `销量：${rounded}` : `${rounded}人学习`
}

type Promoted = Pick<ProductSummary, 'is_seckill' | 'is_discount' | 'original_price' | 'sale_price'>

/** Texts that say how much a current seckill or discount saves. Here the currency comes after the amount. */
export function savingsOn({ is_seckill, is_discount, original_price, sale_price }: Partial<Promoted>, unit: string) {
  const saving = Number(original_price) - Number(sale_price)
  const cut = saving > 0 ? ` 直降${saving.toFixed(2)}${unit}` : ''
  const lines = [
    { kind: 'seckill', isRunning: isOne(is_seckill), text: `正在秒杀${cut}` },
    { kind: 'discount', isRunning: isOne(is_discount), text: `限时折扣${cut}` },
  ] as const
  return lines.filter(({ isRunning }) => isRunning)
}
