/*
 * Puts together the record for a product's page. detailOf spreads the results of the helpers here
 * and of other rule modules into one object, so where two of them share a key, the later one wins.
 * Goods get facts about cart and shipping, and everything else gets facts about study content. The
 * user may be absent, in which case the personal fields fall back to values such as 0 or an empty
 * text.
 */
import type { ProductDetail } from '../../src/common/api/productDetail'
import type { Loose } from '../../src/common/api/records'
import type { Ware } from '../state/catalogue.ts'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { mayStudy } from './access.ts'
import { assessFactsOf } from './assessments.ts'
import { piecesInCart } from './carts.ts'
import { clockFactsOf } from './clockRecords.ts'
import { couponsOn } from './coupons.ts'
import { day } from './dates.ts'
import { examFactsOf } from './exams.ts'
import { giveawayOf } from './giveaways.ts'
import { taughtIn } from './lessons.ts'
import { isPaid } from './membership.ts'
import { holdingOf } from './ownership.ts'
import { isPeriod, scheduleOf } from './periods.ts'
import { pointsFor } from './points.ts'
import { shipping } from './pricing.ts'
import { endOf, isGoods, search, specsOf, summaryOf, wareOf } from './products.ts'
import { watermarkOf } from './questions.ts'
import { isSame } from './rows.ts'

/** How many best sellers of each product type get the ranking's badge. */
const badges = 3

function pricesOf(world: World, ware: Ware, user?: User) {
  const { promotion, product } = ware
  const detail = promotion && { name: promotion.name, tag: promotion.name, end_time: endOf(promotion) }
  // The rows of specsOf are matched with the ware's own specs by position, so both lists must have
  // the same order and length. For a period, `power` tells whether the user holds that very
  // period, not just the product.
  const specs = specsOf(world, ware).map((spec, index) => {
    const period = ware.specs[index]
    return isPeriod(period)
      ? { ...spec, ...scheduleOf(period), power: Number(!!holdingOf(user, ware.id, spec.id)) }
      : spec
  })
  // The promotion's type decides which field is filled: 2 gives `seckill`, 1 gives `discount`. At
  // most one of them is set, and without a promotion both are null.
  return {
    specs,
    seckill: promotion?.type === 2 ? { seckill_price: product.sale_price, detail } : null,
    discount: promotion?.type === 1 ? { detail } : null,
    // during a promotion there is no member discount
    is_member_discount: Number(!promotion && ware.specs.some(({ price }) => price > 0)),
    gift_integral: pointsFor(product),
  }
}

/**
 * Access and its end come from different places: mayStudy decides `power`, and the holding gives
 * the end time. The end time is an empty text if the product is closed, if there is no holding, or
 * if the holding has no end.
 */
function ownershipOf(world: World, ware: Ware, user?: User, activity?: Loose) {
  const isOpen = mayStudy(world, user, ware)
  const giveaway = giveawayOf(world, ware, activity)
  return {
    power: Number(isOpen),
    power_end_time: (isOpen && holdingOf(user, ware.id)?.end_time) || '',
    is_collect: Number(!!user?.has.favourites.includes(ware.id)),
    is_show_userlevel: Number(!!ware.product.is_user_free && !isOpen),
    show_level_id: world.levels.find(isPaid)?.id,
    workchatstatus: Number(!!giveaway),
    workchat: giveaway ? { name: giveaway.name } : null,
  }
}

function extrasOf(world: World, ware: Ware) {
  const gifts = ware.gifts.map((id) => wareOf(world, id))
  // A task stores just a product id and a price. The full product is added because the filters
  // below sort tasks into exams and clock-ins by its type. The price shown is the one set for the
  // task.
  const tasks = ware.showcase.tasks.map(({ product, price }) => ({
    product_id: product,
    sale_price: price,
    product: wareOf(world, product).product,
  }))
  // indexOf looks for this very object, so search must return the wares themselves and not copies.
  // It counts from 0: index 2 becomes place 3, which still gets the badge, and index 3 becomes
  // place 4, which doesn't.
  const place = search(world, { product_type: ware.product.product_type, sortType: 'real_sales' }).indexOf(ware) + 1
  return {
    gifts: gifts.map((gift) => ({ ...summaryOf(world, gift), attr_name: gift.specs[0].name })),
    task_exams: tasks.filter(({ product }) => isSame(product.product_type, 10)),
    task_clock: tasks.filter(({ product }) => isSame(product.product_type, 11)),
    is_recommend_hot_rank: Number(place <= badges),
    recommendhotNumber: place,
  }
}

/**
 * Two scopes are used here. Chapters, lessons and homework questions are counted over all product
 * ids that taughtIn returns, but the `class_` numbers look at the ware's direct parts alone.
 */
function studyFactsOf(world: World, ware: Ware, user?: User) {
  const { id, product, parts, showcase } = ware
  const { courseChapters, lessons, homework } = world.library
  const taught = taughtIn(world, ware, user)
  const isOwn = (row: { product: number }) => taught.includes(row.product)
  // The comparison is strict, so a part counts only if its product_type is a number.
  const count = (type: number) => parts.filter((part) => wareOf(world, part).product.product_type === type).length
  // `qnumber` counts questions, not homework sets: sets of 5 and 8 questions give 13.
  return {
    ...watermarkOf(world, id, user),
    is_proper_product: Number(showcase.isExclusive),
    is_end: Number(!showcase.isGrowing),
    hot: Number(product.virtual_sales) * 3,
    cata_number: courseChapters.filter(isOwn).length,
    course_content_count: lessons.filter(isOwn).length,
    qnumber: homework.filter(isOwn).flatMap(({ questions }) => questions).length,
    class_course_number: count(3),
    class_tiku_number: count(5),
    class_live_number: count(6),
    class_tiji_number: count(8),
  }
}

/**
 * The shipping date of a presale is worked out at each call, so it stays 15 days ahead of the
 * current day.
 */
const goodsFactsOf = ({ product, showcase }: Ware, user?: User) => ({
  cart_num: piecesInCart(user),
  main_video: showcase.video ?? '',
  expect_shipping_time: product.is_presale ? day(15) : '',
  shipping_fee: `运费${shipping.fee}元，满${shipping.freeFrom}元包邮`,
  after_sales_service: { seven_day_no_reason_return: Number(product.product_type === 1) },
})

/** A product as its own page shows it. `activity` is the id of the join-the-group activity whose link the user opened. */
export function detailOf(world: World, ware: Ware, user?: User, activity?: Loose): Omit<ProductDetail, 'order_num'> {
  // The subtitle and tags are placed before the summary, so a summary field of the same name would
  // replace them. The pictures and content come after it and take precedence.
  const { pictures, content, subtitle, tags } = ware.showcase
  return {
    sub_title: subtitle,
    tags,
    ...summaryOf(world, ware),
    head_imgs: pictures,
    content,
    ...pricesOf(world, ware, user),
    ...couponsOn(world, user, ware),
    ...ownershipOf(world, ware, user, activity),
    ...extrasOf(world, ware),
    ...(isGoods(ware) ? goodsFactsOf(ware, user) : studyFactsOf(world, ware, user)),
    ...examFactsOf(world, ware, user),
    ...assessFactsOf(world, ware.id, user),
    ...clockFactsOf(world, ware),
    goods_detail_is_show_barrage: 1,
    goods_detail_is_show_sales_volume: 1,
    goods_detail_is_show_buy_record: 1,
    evaluate_show: 1,
  }
}
