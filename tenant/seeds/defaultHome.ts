/*
 * Describes the home tab used when a tenant has no template: its menu, a switch for each section
 * and the products on show. The shelves are filled through `productOf` when the module loads, so
 * each id listed must belong to a seeded product.
 */
import type { DefaultHomeData } from '../../src/common/api/pageTemplate'
import { productOf } from './products.ts'

/**
 * Each row has the type, the name and the first part of the icon's file name. The position is the
 * second part: the second row gives `bank-1.png`, so moving a row also changes its icon path.
 */
const menu = [
  ['course', '精选课程', 'course'],
  ['question', '题库', 'bank'],
  ['live', '直播课', 'live'],
  ['class', '班级', 'class'],
  ['traincamp', '训练营', 'camp'],
  ['exam', '考试', 'exam'],
  ['clock', '打卡督学', 'clock'],
  ['assess', '测评', 'assess'],
  ['shop', '商城', 'shop'],
  ['article', '资讯', 'information'],
  ['seckill', '限时秒杀', 'seckill'],
  ['discount', '限时折扣', 'discount'],
  ['coupon', '领券中心', 'coupon'],
  ['groupcourse', '组合课', 'box'],
  ['poiont_center', '积分中心', 'points'],
]

/**
 * Keeps the ids' order, which is the order on the shelf.
 */
const shelf = (...ids: number[]) => ids.map(productOf)

/** The home tab of a tenant without a template. */
export const defaultHome: DefaultHomeData = {
  tab: menu.map(([type, name, sign], index) => ({ type, name, icon: `/assets-server/emblem/${sign}-${index}.png` })),
  seckill: 1,
  discount: 1,
  live: 1,
  course: 1,
  shop: 1,
  article: 1,
  class: 1,
  poiont_center: 1,
  traincamp: 1,
  question: 1,
  clock: 1,
  exam: 1,
  assess: 1,
  livelist: shelf(601, 602),
  courselist: shelf(308, 301, 303, 305),
  shoplist: shelf(101, 103, 105, 106),
  classlist: shelf(401, 402, 403),
  camplist: shelf(901, 902),
  questionlist: shelf(501, 502, 504, 801),
  examlist: shelf(1001, 1011, 1003),
  clocklist: shelf(1101, 1107),
  assesslist: shelf(1201, 1203),
}
