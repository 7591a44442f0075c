import type { ScheduleHaggleSummary } from '../../src/common/api/ScheduleHaggle'
import type { ScheduleSellCardSummary } from '../../src/common/api/ScheduleSellCard'
import type { SchoolCard } from '../state/school.ts'

type CardRow = [name: string, kind: string, tag: string, sold: number, price: string, campuses: number[]]

const kunming = [1, 2]
const everywhere = [1, 2, 3, 4, 5]

const cardRows: CardRow[] = [
  ['班课月卡', '期限卡', '每天一节', 1286, '499.00', everywhere],
  ['班课十次卡', '次数卡', '180天有效', 999, '688.00', everywhere],
  ['面试私教五次卡', '次数卡', '考官一对一', 326, '1380.00', [1, 2, 5]],
  ['备考储值卡', '储值卡', '充2000送200', 458, '2000.00', everywhere],
  ['班课季卡', '期限卡', '每天两节', 612, '1280.00', [1, 2, 5]],
  ['班课三十次卡', '次数卡', '一年有效', 274, '1880.00', [1, 2, 5]],
  ['晨间开嗓月卡', '期限卡', '早课专享', 187, '199.00', [1]],
  ['大学生学期卡', '期限卡', '凭学生证', 843, '899.00', kunming],
  ['英语口试十次卡', '次数卡', '外语类考生', 96, '968.00', [1]],
  ['面试私教十次卡', '次数卡', '可两人共用', 118, '2580.00', [1]],
  ['班课年卡：从第一次开口到带第一个团，全年班课任选，模考每月两次', '期限卡', '全年任选', 203, '3980.00', [1, 5]],
  ['模考三次卡', '次数卡', '考前冲刺', 1001, '328.00', [1, 5]],
]

/** The first campus has more than a list shows at once, the last one none. */
export const schoolCards = cardRows.map(
  ([name, card_type_name, tag, sale_number, min_price, campuses], i): SchoolCard => ({
    id: 3001 + i,
    cover: `/assets-server/cover/pass-${3001 + i}.png`,
    name,
    card_type_name,
    tag,
    sale_number,
    min_price,
    campuses,
  }),
)

const activityRows: [name: string, price: string, tags: string][] = [
  ['双人同行备考套餐', '888.00', '两张十次卡 各自使用'],
  ['面试冲刺组合：班课加私教', '1580.00', '班课月卡 私教三次'],
  ['开学季学期组合', '999.00', '学期卡 模考三次卡 限大学生'],
  ['早起的人先拿证', '268.00', '晨间开嗓 模考一次'],
]

export const cardActivities = activityRows.map(([name, min_price, tags], i): ScheduleSellCardSummary => ({
  id: 4001 + i,
  poster_img: `/assets-server/cover/activity-${4001 + i}.png`,
  name,
  tags: tags.split(' '),
  min_price,
}))

const bargainRows: [name: string, floor: string, tags: string][] = [
  ['班课十次卡 砍到底价', '399.00', '请朋友帮忙 180天有效'],
  ['全真模考一次', '9.90', '考官打分 限新学员'],
  ['面试私教体验课', '49.00', '一小时 任选老师'],
]

export const bargains = bargainRows.map(([name, floor_price, tags], i): ScheduleHaggleSummary => ({
  id: 5001 + i,
  poster_img: `/assets-server/cover/bargain-${5001 + i}.png`,
  name,
  tags: tags.split(' '),
  floor_price,
}))
