import type { UserInfo } from '../../src/common/api/user'
import { day } from '../rules/dates.ts'
import { keepSecond, lessonsOf } from '../rules/lessons.ts'
import { grant, holdingOf } from '../rules/ownership.ts'
import { createUser, type User } from '../state/user.ts'
import { addresses } from './addresses.ts'
import { seedBalance } from './balances.ts'
import { seedCampWork } from './campWork.ts'
import { seedClockIns } from './clockWork.ts'
import { seedCoupons } from './couponsInHand.ts'
import { seedGiftPackages } from './giftPackages.ts'
import { seedIncome } from './income.ts'
import { library } from './library.ts'
import { seedMembership } from './membership.ts'
import { createCollected, createNotes } from './notes.ts'
import { createGifts, createOrders } from './orders.ts'
import { seedPoints } from './points.ts'
import { createPractices } from './practices.ts'
import { catalogue } from './products.ts'
import { seedRedeemed } from './redeemCodes.ts'

const password = 'daoyou888'

export const accountHint =
  `Accounts: 13800000001 owns products, 13800000002 is new. The password is ${password}. ` +
  'Text messages are shown here and at /sms/<number>. Each visit to /merchant/<phone number> confirms the next contact ' +
  'that this user has added by scanning a QR code.'

/**
 * The accounts that exist from the start. `demoUser` owns something of every kind, and has the name `owner` in the tests.
 * `newcomer` owns nothing, and `climber` is close to the next member level.
 */
export function createPeople(department?: string[]) {
  const person = (id: number, nickname: string, mobile: string, more?: Pick<UserInfo, 'base' | 'department'>) =>
    createUser({ id, nickname, mobile, avatar: `/assets-server/avatar/${id}.png`, ...more }, { password })

  const demoUser = person(10001, '李晓雯', '13800000001', {
    base: { real_name: '李晓雯', id_card: '', birthday: '1998-06-12' },
    department,
  })
  const newcomer = person(10002, '陈默', '13800000002')
  const climber = person(10003, '王志远', '13800000003')

  seedDemoUser(demoUser)
  grant({ catalogue }, climber, 308)
  seedGiftPackages(demoUser, climber)
  demoUser.has.invited = [10101, 10103, 10104, 10107]
  climber.has.contacts = ['teacher']
  climber.growth = 860
  return [demoUser, newcomer, climber]
}

/**
 * The demo user's products. `progress` is the number of finished lessons, or a text to show under the product's name.
 * `days` are the remaining days. For courses, exams, clock-in products and assessments the text is calculated.
 */
const owned: [product: number, progress: string | number, days: number][] = [
  [301, 12, 290],
  [302, 14, 290],
  [303, 11, 290],
  [304, 3, 182],
  [306, 0, 182],
  [307, 0, 96],
  [308, 6, 365],
  [309, 4, 120],
  [310, 3, 120],
  [311, 0, 75],
  [312, 2, 40],
  [313, 0, 9],
  [401, '4门课程 · 1个题库 · 考前直播', 275],
  [402, '2门课程 · 模拟面试直播', 160],
  [501, '共6820题 · 已做1286题', 317],
  [502, '共1560题 · 已做240题', 317],
  [504, '共200题 · 已做200题', 365],
  [601, '随笔试全程班开通', 275],
  [602, '随面试特训班开通', 160],
  [801, '随笔试全程班开通', 275],
  [901, '第12天 · 今日作业未完成', 30],
  [1001, '', 60],
  [1002, '', 60],
  [1003, '', 365],
  [1004, '', 365],
  [1005, '', 365],
  [1006, '', 365],
  [1008, '', 60],
  [1011, '', 90],
  [1101, '', 21],
  [1102, '', 16],
  [1104, '', 30],
  [1108, '', 12],
  [1109, '', 75],
  [1201, '', 365],
  [1202, '', 365],
]

const favourites = [
  ...[305, 301, 302, 303, 304, 306, 307, 309, 310, 312, 313, 314],
  ...[403, 503, 601, 701, 801, 101, 102, 106, 901, 902, 1002, 1102, 1201],
]

/** One entry for each case: with a gift, in a multi-item zone, ordinary, all of the stock, more than the stock, sold out. */
const cart: [product: number, spec: number, pieces: number][] = [
  [102, 1021, 1],
  [103, 1031, 2],
  [101, 1011, 1],
  [104, 1043, 2],
  [105, 1052, 6],
  [106, 1061, 1],
]

const certificates = ['笔试训练营结业证书', '全真模考优秀证书', '每日打卡满勤证书', '导游词晨读之星']

const corrections: [daysAgo: number, question: number, type: string, content: string, replay?: string][] = [
  [2, 501030004, '答案有问题', '我记得是提前30日通知，请老师核对一下。'],
  [11, 502010001, '有错别字,选项有问题', '选项中“玉龙雪山”写成了“玉龙雪出”。', '感谢反馈，选项已修正，奖励您20积分。'],
  [26, 501040005, '其他', '希望补充地陪与全陪职责的区别。', '已在解析中补充对照说明，祝您考试顺利！'],
]

const antiForgetting: [daysAgo: number, questions: number[]][] = [
  [2, [501010002]],
  [6, [501030004, 501030005, 501030007, 501030010]],
  [8, [501040002, 501040003, 501040006, 501050002, 501050006, 501050007]],
  [10, [502010002, 502010006, 502010009]],
]

/** Marks the first `count` lessons of a course as finished. */
function finishLessons(user: User, course: number, count: number) {
  const lessons = lessonsOf(library, course)
  for (const lesson of lessons.slice(0, count)) keepSecond(user, lesson, lesson.seconds, day(-2))
  // The user stopped in the middle of the next lesson.
  if (count && lessons[count]?.seconds) keepSecond(user, lessons[count], 75, day(-1))
}

function seedDemoUser(demoUser: User) {
  const { has } = demoUser
  const at = (daysAgo: number, time = '10:24:00') => `${day(-daysAgo)} ${time}`

  for (const [id] of owned) grant({ catalogue }, demoUser, id)
  has.products = owned.map(([id, progress, days]) => ({
    ...holdingOf(demoUser, id)!,
    extra: typeof progress === 'string' ? progress : '',
    end_time: day(days),
  }))

  for (const [id, progress] of owned) if (typeof progress === 'number') finishLessons(demoUser, id, progress)

  has.orders = createOrders()
  seedBalance(demoUser)
  has.gifts = createGifts()
  has.addresses = addresses.map((each) => ({ ...each }))
  has.cart = cart.map(([product_id, spec_id, number], index) => ({ id: 4001 + index, product_id, spec_id, number }))
  has.favourites = [...favourites]
  has.certificates = Array.from({ length: 23 }, (_, index) => ({
    certificate_name: certificates[index % certificates.length],
    cert_img: `/assets-server/cert/${(index % certificates.length) + 1}.png`,
    create_time: at(index * 13 + 3),
  }))
  has.practices = createPractices()
  seedClockIns(demoUser)
  seedCampWork(demoUser)

  seedCoupons(demoUser)
  seedMembership(demoUser)
  seedRedeemed(demoUser)
  has.corrections = corrections.map(([daysAgo, question_id, type, content, replay = '']) => ({
    question_id,
    type,
    content,
    create_time: at(daysAgo),
    status: replay ? 1 : 0,
    replay,
  }))
  has.notes = createNotes()
  has.collectedQuestions = createCollected(has.practices)
  has.antiForgetting = antiForgetting.flatMap(([daysAgo, ids]) =>
    ids.map((question_id) => ({ question_id, added: day(-daysAgo) })),
  )
  seedPoints(demoUser)
  seedIncome(demoUser)
  Object.assign(demoUser, { bank: 501, defaultAddress: addresses[0].id })
}
