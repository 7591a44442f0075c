/*
 * Turns two short tables into the offers for school cards: activities, which sell groups of cards
 * at a set price, and bargains, in which friends bring the price down from the list price to a
 * floor. Ids come from the position in the table, and the seeded card orders refer to them, so new
 * rows and groups belong at the end. Prices may be strings or numbers in the tables; `amountOf`
 * takes both.
 */
import { listPriceOf } from '../rules/cardItems.ts'
import { amountOf } from '../rules/pricing.ts'
import type { Bargain, CardActivity } from '../state/schoolCards.ts'
import { section } from './descriptions.ts'
import { schoolCards } from './schoolCards.ts'

interface ActivityRow {
  name: string
  /**
   * Separated by single spaces, because `split` cuts at each one.
   */
  tags: string
  /** How often each user may buy, and in how many days the activity ends. */
  limit: number
  days: number
  points: string[]
  /**
   * An id that appears twice stands for two cards of that kind, as in the first group of 4001.
   */
  groups: [price: CardActivity['min_price'], ...items: number[]][]
}

const activityRows: ActivityRow[] = [
  {
    name: '双人同行备考套餐',
    tags: '两张十次卡 各自使用',
    limit: 2,
    days: 26,
    points: [
      '<b>两张卡都进您的卡包</b>，和同学一起约课，或者自己慢慢用。',
      '<b>两个人约同一节课</b>，可以坐在一起对练。',
    ],
    groups: [
      ['888.00', 300201, 300201],
      [1188, 300201, 300201, 301201],
      ['1680.00', 300202, 300202],
      ['2380.00', 300202, 300301],
    ],
  },
  {
    name: '面试冲刺组合：班课加私教',
    tags: '班课月卡 私教五次',
    limit: 1,
    days: 12,
    points: ['<b>班课练开口</b>，每天都有人听你讲。', '<b>私教找问题</b>，每个星期由考官看一次。'],
    groups: [
      [1580, 300101, 300301],
      ['2280.00', 300501, 300301],
    ],
  },
  {
    name: '开学季学期组合',
    tags: '学期卡 模考三次卡 限大学生',
    limit: 1,
    days: 40,
    points: ['<b>平时上班课</b>，期末前模考三次。', '<b>第一次上课</b>，请带上学生证。'],
    groups: [['999.00', 300801, 301201]],
  },
  {
    name: '早起的人先拿证',
    tags: '晨间开嗓 模考一次',
    limit: 3,
    days: 18,
    points: ['<b>每天一小时开嗓</b>，一个月以后去考场试一试。'],
    groups: [
      ['268.00', 300701, 301301],
      [588, 300702, 301301],
    ],
  },
]

const groupsOf = (activity: number, { groups }: ActivityRow) =>
  groups.map(([price, ...items], n) => ({ id: activity * 100 + n + 1, price: amountOf(price), items }))

/** The groups of activity 4001 have the ids 400101, 400102, … */
export const cardActivities = activityRows.map((row, index): CardActivity => {
  const id = 4001 + index
  // `min_price` is the price of the cheapest group, 888 for activity 4001. `Number` is needed
  // there because some prices are strings.
  return {
    id,
    poster_img: `/assets-server/cover/activity-${id}.png`,
    name: row.name,
    tags: row.tags.split(' '),
    min_price: amountOf(Math.min(...row.groups.map(([price]) => Number(price)))),
    limit_number: row.limit,
    opensIn: -9,
    closesIn: row.days,
    content: section('活动说明', row.points),
    groups: groupsOf(id, row),
  }
})

type BargainRow = [name: string, floor: Bargain['floor_price'], tags: string, friends: number, items: number[]]

const bargainRows: BargainRow[] = [
  ['班课十次卡 砍到底价', '399.00', '请朋友帮忙 180天有效', 13, [300201]],
  ['全真模考一次', 9.9, '考官打分 限新学员', 3, [301301]],
  ['面试私教体验课', '49.00', '一小时 任选老师', 8, [301401]],
]

/**
 * The start price is computed from the list prices of the cards, so it follows them when they
 * change. The three bargains close in 21, 28 and 35 days. The text takes its number from
 * `friends`, so the two can't differ.
 */
export const bargains = bargainRows.map(([name, floor_price, tags, friends, items], index): Bargain => ({
  id: 5001 + index,
  poster_img: `/assets-server/cover/bargain-${5001 + index}.png`,
  name,
  tags: tags.split(' '),
  start_price: listPriceOf({ school: { cards: schoolCards } }, items),
  floor_price: amountOf(floor_price),
  friends,
  items,
  opensIn: -15,
  closesIn: 21 + index * 7,
  content: section('怎么砍价', [
    `<b>发起砍价</b>，把链接发给朋友，${friends}位朋友帮忙就能到最低价。`,
    '<b>每位朋友</b>只能帮您砍一次，越早来的砍得越多。',
    '<b>随时可以付款</b>，按当时的价格购买；付款以后不能再砍。',
  ]),
}))
