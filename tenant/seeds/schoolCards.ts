/*
 * Expands compact rows into the cards a school sells. Each card row holds its own item rows, and
 * the mapping at the end gives both levels their ids, passes the prices through `amountOf` and
 * fills in defaults that an item can override. Ids and cover pictures follow from the position of
 * a row, so inserting a card anywhere but at the end renumbers the cards after it.
 */
import { amountOf } from '../rules/pricing.ts'
import type { CardItem, CardKind, CardLimits, SchoolCard } from '../state/schoolCards.ts'

/**
 * The meaning of `units` depends on the card's kind: the rows have 0 for kind 1, a number of
 * classes for kind 2 and a balance for kind 3, such as 2200 for a card that costs 2000.00. `more`
 * replaces the defaults of an item.
 */
type ItemRow = [name: string, price: CardItem['sale_price'], days: number, units: number, more?: Partial<CardItem>]

/**
 * `kind`, `sold` and `items` are renamed or expanded on the way to a `SchoolCard`; the other
 * fields are copied as they stand.
 */
interface CardRow {
  name: string
  kind: CardKind
  tag: string
  sold: number
  /**
   * The stored-value card has an empty object here and its text promises every campus and course,
   * so a key that is left out sets no limit of that sort.
   */
  limits: CardLimits
  intro: string
  items: ItemRow[]
  /** Sold only in activities and bargains. */
  isUnlisted?: true
}

/**
 * Several cards hold this same array, so it must not be changed in place.
 */
const groupClasses = [2001, 2002, 2003, 2004, 2006, 2007]
const kunming = [1, 2]

/**
 * Spread into an item, or passed as its whole `more`, to replace the default `activate_method` of
 * 2 with 1.
 */
const fromFirstUse: Partial<CardItem> = { activate_method: 1 }
const late = '开课四小时以内取消，按已上课计算。'

/**
 * The order decides the ids: the first row becomes 3001, the stored-value card in fourth place
 * 3004 and the last row 3014. Add new cards at the end. Prices may be strings or numbers.
 */
const cardRows: CardRow[] = [
  {
    name: '班课月卡',
    kind: 1,
    tag: '班课任选',
    sold: 1286,
    limits: { courses: groupClasses },
    intro: '适合考前一两个月集中练习。班课随时约，不用算次数。',
    items: [
      ['班课月卡', '499.00', 30, 0, { desc1: '每节课可预约一个名额。', desc2: late }],
      ['班课双月卡', 938, 60, 0, { ...fromFirstUse, desc1: '每节课可预约一个名额。' }],
    ],
  },
  {
    name: '班课十次卡',
    kind: 2,
    tag: '180天有效',
    sold: 999,
    limits: { courses: groupClasses },
    intro: '一次一节，可以和同学一起用。约几个名额，就用几次。',
    items: [
      ['班课十次卡', '688.00', 180, 10, { allow_gift: 1, desc1: '可以为同行的同学一起预约。', desc2: late }],
      ['班课二十次卡', '1288.00', 300, 20, { ...fromFirstUse, allow_gift: 1 }],
    ],
  },
  {
    name: '面试私教五次卡',
    kind: 2,
    tag: '考官一对一',
    sold: 326,
    limits: { campuses: [1, 2, 5], courses: [2010], teachers: [103, 110, 112] },
    intro: '由带过考场的老师一对一模考，每次都有录像和打分表。',
    items: [['面试私教五次卡', 1380, 120, 5, { ...fromFirstUse, desc1: '请至少提前一天预约，方便老师准备考题。' }]],
  },
  {
    name: '备考储值卡',
    kind: 3,
    tag: '充2000送200',
    sold: 458,
    limits: {},
    intro: '全部校区、全部课程都能用，按课程原价扣款。',
    items: [
      ['储值2000元', '2000.00', 1095, 2200, { allow_gift: 1, desc2: '余额不能提现。' }],
      ['储值3000元', '3000.00', 1095, 3360, { allow_gift: 1, desc2: '余额不能提现。' }],
      ['储值5000元', 5000, 1095, 5800, { allow_gift: 1, desc1: '另送一次学习规划。', desc2: '余额不能提现。' }],
    ],
  },
  {
    name: '班课季卡',
    kind: 1,
    tag: '省出半个月',
    sold: 612,
    limits: { campuses: [1, 2, 5], courses: groupClasses },
    intro: '从报名到进考场，正好三个月。',
    items: [['班课季卡', '1280.00', 90, 0, { ...fromFirstUse, desc1: '每节课可预约一个名额。', desc2: late }]],
  },
  {
    name: '班课三十次卡',
    kind: 2,
    tag: '一年有效',
    sold: 274,
    limits: { campuses: [1, 2, 5], courses: groupClasses },
    intro: '时间不固定的同学，一年里慢慢用。',
    items: [['班课三十次卡', 1880, 365, 30, { allow_gift: 1 }]],
  },
  {
    name: '晨间开嗓月卡',
    kind: 1,
    tag: '早课专享',
    sold: 187,
    limits: { campuses: [1], courses: [2002], teachers: [102], times: ['07:00-09:00'] },
    intro: '每天早上七点半，一个小时，把嗓子叫醒。',
    items: [
      ['晨间开嗓月卡', '199.00', 30, 0, { desc1: '请自带温水，课前不要吃得太饱。' }],
      ['晨间开嗓季卡', '529.00', 90, 0],
    ],
  },
  {
    name: '大学生学期卡',
    kind: 1,
    tag: '凭学生证',
    sold: 843,
    limits: {
      campuses: kunming,
      courses: groupClasses,
      weekdays: [1, 2, 3, 4, 5],
      times: ['08:00-12:00', '13:00-22:00'],
    },
    intro: '一个学期，从周一到周五，没课的时候就来上课。',
    items: [['大学生学期卡', 899, 140, 0, { desc1: '第一次上课请出示学生证。', desc2: late }]],
  },
  {
    name: '英语口试十次卡',
    kind: 2,
    tag: '外语类考生',
    sold: 96,
    limits: { campuses: [1], courses: [2005, 2012], teachers: [105] },
    intro: '小班和一对一都能用，全程只说英语。',
    items: [['英语口试十次卡', '968.00', 180, 10, { desc1: '第一次上课前有十分钟的电话测试。' }]],
  },
  {
    name: '面试私教十次卡',
    kind: 2,
    tag: '可两人共用',
    sold: 118,
    limits: { campuses: [1], courses: [2010], teachers: [103] },
    intro: '两个人一起备考，轮流当考生，也轮流听点评。',
    items: [['面试私教十次卡', '2580.00', 180, 10, { ...fromFirstUse, allow_gift: 1 }]],
  },
  {
    name: '班课年卡：从第一次开口到带第一个团，全年班课任选，模考不限次数',
    kind: 1,
    tag: '全年任选',
    sold: 203,
    limits: { campuses: [1, 5], courses: groupClasses },
    intro: '今年考证，明年带团，一张卡陪到底。',
    items: [['班课年卡', '3980.00', 365, 0, { ...fromFirstUse, desc2: late }]],
  },
  {
    name: '模考三次卡',
    kind: 2,
    tag: '考前冲刺',
    sold: 1001,
    limits: { campuses: [1, 5], courses: [2004] },
    intro: '和现场考试一样的流程：抽题、讲解、问答、打分。',
    items: [
      ['模考三次卡', 328, 90, 3, { desc1: '请提前十分钟到场抽签。' }],
      ['模考六次卡', 598, 180, 6, { desc1: '请提前十分钟到场抽签。' }],
    ],
  },
  {
    name: '单次模考卡',
    kind: 2,
    tag: '体验价',
    sold: 512,
    limits: { campuses: [1, 5], courses: [2004] },
    intro: '先试一次，看看离考场还有多远。',
    items: [['全真模考一次', 128, 60, 1, { desc1: '请提前十分钟到场抽签。' }]],
    isUnlisted: true,
  },
  {
    name: '私教体验卡',
    kind: 2,
    tag: '体验价',
    sold: 237,
    limits: { courses: [2009, 2010, 2011, 2012] },
    intro: '一小时，老师任选，先找准最该练的地方。',
    items: [['面试私教体验课一次', '328.00', 60, 1, fromFirstUse]],
    isUnlisted: true,
  },
]

/** The first campus has more cards than one page of the list. Card 3001 has the items 300101, 300102, … */
export const schoolCards = cardRows.map(({ kind, sold, items, ...card }, index): SchoolCard => {
  // The third row has index 2, so it gets id 3003, the cover `pass-3003.png` and the item id 3003
  // * 100 + 0 + 1 = 300301. Item ids stay unique up to 100 items per card.
  const id = 3001 + index
  // `card` holds the fields that keep their names, including `isUnlisted` where it is set. In the
  // items, `more` is spread last so that its values win over the defaults; where it is undefined,
  // the spread adds nothing.
  return {
    ...card,
    id,
    card_type: kind,
    cover: `/assets-server/cover/pass-${id}.png`,
    sale_number: sold,
    items: items.map(([name, sale_price, days, units, more], n) => ({
      id: id * 100 + n + 1,
      name,
      sale_price: amountOf(sale_price),
      days,
      units,
      activate_method: 2,
      allow_gift: 0,
      desc1: '',
      desc2: '',
      ...more,
    })),
  }
})
