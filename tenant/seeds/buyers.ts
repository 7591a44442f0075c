/*
 * Makes up the purchase log and the reviews of a product. The last digit of the product's id sets
 * how long each list is; buyers, texts and times then follow from the id and the position in the
 * list. Nothing is random or stored, so a product gets the same buyers and texts on each call,
 * while the review dates move along with today.
 */
import type { ProductReview } from '../../src/common/api/comment'
import type { BuyLogEntry } from '../../src/common/api/product'
import type { Loose } from '../../src/common/api/records'
import { day } from '../rules/dates.ts'
import { masked } from '../rules/reviews.ts'
import { isSame } from '../rules/rows.ts'
import { products } from './products.ts'

/** By the last digit of the product's id. 301 has several pages of both, 302 one full page of reviews, 306 nothing. */
const demand: [purchases: number, reviews: number][] = [
  [12, 4],
  [46, 25],
  [23, 10],
  [31, 13],
  [8, 3],
  [27, 7],
  [0, 0],
  [5, 0],
  [64, 18],
  [3, 1],
]

const names = ['周雨桐', '和丽春', '马骏', '沈知行', '玉香', '赵一鸣', '段云舒', '孙悦', '刀美兰', '顾星河', '林小满']

type Opinion = [score: number, content: string]

const onGoods: Opinion[] = [
  [5, '发货很快，第二天就到昆明了，包装也结实。'],
  [5, '和图片一样，做工比想象的好，已经推荐给一起备考的同学。'],
  [4, '东西不错，就是快递路上多走了一天。'],
  [5, '老师在课上推荐的，到手后觉得确实实用。\n活动时买了两件，一件送给室友，比单买划算不少。'],
  [5, '满意，好评。'],
  [3, '外包装的一角压皱了，好在不影响使用，客服回复也及时。'],
  [5, '第二次回购了，质量一直很稳定。'],
  [4, '价格实惠，希望以后多出几种规格。'],
  [5, '备考用的东西在这里一次买齐，省心。'],
]

const onLearning: Opinion[] = [
  [5, '重点抓得很准，跟着学完一遍，模考比上次多了二十分。'],
  [5, '零基础也跟得上，例子都是带团时真会遇到的事。'],
  [4, '内容很扎实，要是再多配一些练习就更好了。'],
  [5, '白天上班，只能在地铁上和睡前学，每次十几分钟刚刚好。\n去年差六分，今年一次通过，特地回来感谢老师。'],
  [5, '很实用，推荐。'],
  [3, '后半部分节奏有点快，我回头看了两遍才弄明白。'],
  [5, '容易混淆的考点都放在一起对比，记起来轻松多了。'],
  [4, '答疑很耐心，晚上提的问题第二天一早就有回复。'],
  [5, '大纲一变内容就跟着更新，不用自己到处找资料。'],
  [5, '同事去年用的就是这个，果然没让人失望。'],
  [4, '比自己啃书效率高，价格也合适。'],
  [5, '考前最后一周靠它查漏补缺，心里踏实多了。'],
  [5, '云南本地的内容讲得特别细，面试也用上了。'],
]

/** Finds how often a product was bought and reviewed. Unknown products and those without sales have 0 of both. */
function soldAs(productId?: Loose) {
  const product = products.find(({ id }) => isSame(id, productId))
  // Without `virtual_sales`, or without a product, the digit doesn't count. Product 301 ends in 1,
  // so it has 46 purchases and 25 reviews.
  const [purchases, reviews] = product?.virtual_sales ? demand[product.id % 10] : [0, 0]
  return { id: product?.id ?? 0, isGoods: Number(product?.product_type) <= 2, purchases, reviews }
}

/**
 * Picks name and picture by the same remainder, so a name keeps its picture. 301 % 11 is 4: the
 * fifth name, with 10305.png.
 */
function buyer(number: number) {
  const place = number % names.length
  return { avatar: `/assets-server/avatar/${10301 + place}.png`, name: masked(names[place]) }
}

function ago(minutes: number) {
  if (minutes < 60) return `${minutes}分钟前`
  return minutes < 1440 ? `${Math.floor(minutes / 60)}小时前` : `${Math.floor(minutes / 1440)}天前`
}

/** A product's purchases, the latest first. */
export function purchasesOf(productId?: Loose): BuyLogEntry[] {
  const { id, isGoods, purchases } = soldAs(productId)
  return Array.from({ length: purchases }, (_, index) => {
    const { avatar, name } = buyer(id + index)
    const num = isGoods ? [1, 2, 1, 1, 3][index % 5] : 1
    // The gaps grow with the square of the index, which keeps the latest first: 3, 22, then 79
    // minutes, shown as 1小时前.
    return { avatar, nickname: name, str: isGoods ? '购买了该商品' : '加入了学习', num, time: ago(3 + 19 * index ** 2) }
  })
}

/** A product's reviews, the latest first. */
export function reviewsOf(productId?: Loose): ProductReview[] {
  const { id, isGoods, reviews } = soldAs(productId)
  const opinions = isGoods ? onGoods : onLearning
  return Array.from({ length: reviews }, (_, index) => {
    // Steps of 3 reach all 11 names before one repeats, because 3 doesn't divide 11.
    const { avatar, name } = buyer(id + index * 3)
    const [score, content] = opinions[(id + index) % opinions.length]
    // One review a day, beginning yesterday. Hours run from 10 to 22 and minutes from 10 to 59, so
    // they need no padding; index 3 gives 12:11.
    const create_time = `${day(-1 - index)} ${10 + ((index * 5) % 13)}:${10 + ((index * 17) % 50)}`
    return { avatar, nickname_two: name, create_time, score, content }
  })
}
