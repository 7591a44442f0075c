/*
 * Lists the specifications of a product, from `variants` if it has an entry there and otherwise
 * from a default for its type. Each price is the product's price plus `dearer`, added in fen so
 * that amounts such as 28.2 don't bring in floating-point errors. Ids follow the order of the
 * variants, with room for nine per product.
 */
import { toFen, toYuan } from '../rules/pricing.ts'
import type { Specification } from '../state/catalogue.ts'

/** `dearer` is the difference to the price of the product's first specification. `stock` is for goods only. */
type Variant = Omit<Specification, 'id' | 'price'> & { dearer: number; stock?: number }

const edition = (name: string, stock: number, dearer = 0): Variant => ({ name, stock, dearer })
const duration = (name: string, days: number, dearer = 0): Variant => ({ name, days, dearer })
/**
 * The contents are the ids of the bundled products. The term is fixed at 365 days.
 */
const bundle = (name: string, contents: number[], dearer = 0): Variant => ({ ...duration(name, 365, dearer), contents })

/**
 * Numbers start at 8: `periods(21, -11, 1, 10, 40)` gives periods 8 to 11, each of 21 days.
 * Product 902 adds its period 10 by hand, after the generated 8 and 9.
 */
const periods = (days: number, ...openings: number[]) =>
  openings.map((opensIn, index): Variant => ({ name: `第${index + 8}期`, days, opensIn, dearer: 0 }))

const oneOrTwoYears = (dearer: number) => [duration('一年', 365), duration('两年', 730, dearer)]

/**
 * The first variant of each product has `dearer` 0, so the first specification costs exactly the
 * product's price. The third one of product 103 gets id 1033 and costs 28.2 more. Reordering
 * variants changes their ids.
 */
const variants: Record<number, Variant[] | undefined> = {
  101: [edition('标准版', 260), edition('教材＋同步习题', 60, 60)],
  102: [edition('标准版', 150)],
  103: [edition('标准版', 66), edition('有声版（扫码听示范）', 20, 10), edition('精装签名版', 3, 28.2)],
  104: [edition('藏青', 500), edition('朱红', 398), edition('松绿', 2)],
  105: [edition('1.2米', 60), edition('1.6米', 4, 10)],
  106: [edition('有线款', 0), edition('无线款', 0, 70)],
  107: [edition('A5 横线', 240), edition('A5 方格', 180), edition('B5 横线', 0, 6)],
  109: [edition('350毫升', 45), edition('500毫升', 5, 10)],
  110: [edition('单面印', 120), edition('双面印', 80, 4)],
  120: [edition('平装', 90), edition('精装', 12, 20)],
  125: [edition('平装', 75), edition('彩图典藏版', 8, 30)],
  130: [edition('标准版', 0)],
  201: [edition('标准版', 40)],

  301: oneOrTwoYears(100),
  302: oneOrTwoYears(100),
  303: [duration('半年', 182), duration('一年', 365, 60), duration('两年', 730, 140)],
  305: oneOrTwoYears(120),
  315: [duration('试学七天', 7), duration('一年', 365, 79)],
  401: oneOrTwoYears(300),
  501: oneOrTwoYears(70),
  502: oneOrTwoYears(30),
  503: [duration('三个月', 90), duration('半年', 182, 20), duration('一年', 365, 50)],

  701: [bundle('基础套装', [101, 501, 301]), bundle('全科套装', [101, 501, 301, 302, 303], 300)],
  702: [bundle('一年', [305, 306, 503])],
  703: [bundle('一年', [304, 312, 313, 502])],

  901: periods(21, -11, 1, 10, 40),
  902: [...periods(14, -30, 6), { name: '第10期 · 一对一点评', days: 14, opensIn: 27, dearer: 100 }],
  903: periods(7, 5, 19),
  910: periods(7, -20),
}

/** The specifications of products that aren't in `variants`. */
function usual(product_type: number) {
  // Types 1 and 2 get a stock and no term; the types below get a term and no stock.
  if (product_type <= 2) return [edition('标准版', 200)]
  // `periods(7, 5)` is a single period, number 8.
  return product_type === 9 ? periods(7, 5) : [duration('一年', 365)]
}

/** A specification's id is the product's id followed by one digit. */
export const specificationsOf = (id: number, product_type: number, price: number) =>
  (variants[id] ?? usual(product_type)).map(({ dearer, ...variant }, index) => ({
    ...variant,
    id: id * 10 + index + 1,
    price: toYuan(toFen(price) + toFen(dearer)),
  }))
