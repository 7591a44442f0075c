import { ProductType, type CouponSummary, type Loose, type ProductSummary } from '@/common/api/records'
import { couponWords } from '@/common/coupon/couponKind'
import { aboveZero, asNumber, isOne, isValue, unlessEmpty } from '@/common/utils/loose'

/** What the global store knows that decides about prices and tags. */
export interface Display {
  isIos: boolean
  /** Off while nothing paid is offered on iOS. */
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
  /** Prices are for shops: a college's cards have none. */
  pricedInShops?: boolean
  /** The kinds that keep their price on iOS while nothing paid is offered there; all, unless they are named. */
  pricedOnIos?: number[]
  free: '限免' | '免费'
  signBeforeFree?: boolean
}

/** In the order in which they stand. A coupon is a word or says what it is worth. */
export type TagLabels = Partial<Record<keyof ProductSummary, string | ((coupon: CouponSummary) => string)>>

interface CardRules extends PriceRule {
  tags?: TagLabels
  /** The one tag that a college's cards leave out. */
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
  /** The entity card where it lists what comes with a purchase. */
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

/** On the common card the number 0 says that no sale price is set, and the text "0.00" that the product is free. */
const priceValue = (card: Card, { sale_price, price }: Priced) =>
  card === 'common' ? sale_price || (price ?? sale_price) : sale_price

/** The price of a product of this kind as the rule writes it; nothing where it shows none. */
export function priceBy(
  rule: PriceRule,
  value: Loose | undefined,
  kind: Loose | undefined,
  display: Display,
): ShownPrice | undefined {
  const { pricedInShops, pricedOnIos, free, signBeforeFree } = rule
  if (pricedInShops && !display.isShop) return undefined

  const nothingPaid = display.isIos && !display.isIosPay
  if (nothingPaid && pricedOnIos && !pricedOnIos.includes(Number(kind))) return undefined

  // what the server leaves out isn't known to be free
  if (unlessEmpty(value) === undefined) return undefined

  const isFree = Number(value) === 0
  const hasSign = !display.isIos && (!isFree || signBeforeFree)
  return { sign: hasSign ? '¥' : '', amount: isFree ? free : String(value) }
}

export const priceOn = (card: Card, product: Priced, display: Display) =>
  priceBy(rules[card], priceValue(card, product), product.product_type, display)

/** The struck price on the cards of goods. */
export const listPriceText = ({ original_price }: ProductSummary, isIos: boolean) =>
  original_price && (isIos ? original_price : `¥ ${original_price}`)

/** A flag, a coupon or a list of offers that the product has. */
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

/** On the cards of goods these kinds keep their 16:9 cover; all others are square. */
export const hasWidePicture = ({ product_type }: ProductSummary) =>
  [course, questionBank, liveCourse].some((kind) => isValue(product_type, kind))

/** The badge on a picture: a live course says how large its class is. */
export function badgeText({ product_type, product_type_name, max_users }: Partial<ProductSummary>) {
  if (!isValue(product_type, ProductType.liveCourse)) return product_type_name
  return aboveZero(max_users) ? `1V${max_users}` : '大班课'
}

/** How many use a product, as cards cap it. */
export const usersText = ({ virtual_sales }: ProductSummary) =>
  asNumber(virtual_sales) > 999 ? '999+' : String(asNumber(virtual_sales))

/** The same with the word for what they do. */
export function learnersText(product: ProductSummary) {
  return `${usersText(product)}${isValue(product.product_type, ProductType.assessment) ? '人测评' : '人学习'}`
}

/** A camp's own words, and whether it takes in students. */
export const enrolmentText = ({ tag_str, sign_hot }: ProductSummary) =>
  `${tag_str ?? ''}${isOne(sign_hot) ? '丨火热招生中' : ''}`

/** Pieces sold or people learning, as the common card counts them. */
export function demandText({ product_type, virtual_sales }: ProductSummary) {
  const count = asNumber(virtual_sales)
  const rounded = `${count}${count > 999 ? '+' : ''}`
  return isValue(product_type, ProductType.cartGoods) ? `销量：${rounded}` : `${rounded}人学习`
}

type Promoted = Pick<ProductSummary, 'is_seckill' | 'is_discount' | 'original_price' | 'sale_price'>

/** What a running seckill or discount takes off. In these lines the unit stands behind the amount. */
export function savingsOn({ is_seckill, is_discount, original_price, sale_price }: Partial<Promoted>, unit: string) {
  const saving = Number(original_price) - Number(sale_price)
  const cut = saving > 0 ? ` 直降${saving.toFixed(2)}${unit}` : ''
  const lines = [
    { kind: 'seckill', isRunning: isOne(is_seckill), text: `正在秒杀${cut}` },
    { kind: 'discount', isRunning: isOne(is_discount), text: `限时折扣${cut}` },
  ] as const
  return lines.filter(({ isRunning }) => isRunning)
}
