import { day } from '../rules/dates.ts'
import { questionOf } from '../rules/library.ts'
import type { Collected, Note, Practice } from '../state/practice.ts'
import { library } from './library.ts'

const notes: [daysAgo: number, question: number, practice: number, content: string, isPublic?: boolean][] = [
  [1, 501010001, 7201, '通过是4月25日，施行是10月1日，别再看错题干。'],
  [2, 501010002, 7201, '三个“不得”：不得改行程、不得要小费、不得逼购物。', true],
  [8, 501040008, 7218, '找人 → 求助 → 联系饭店 → 报告旅行社 → 善后。', true],
  [5, 501030005, 7210, '导游证三年一换。'],
  [6, 501050007, 7211, '状元、榜眼、探花，探花排第三。'],
  [
    9,
    501050006,
    7219,
    '鱼嘴分水，飞沙堰泄洪排沙，宝瓶口引水。三处各管一件事，按水流的先后来记就不会漏选，面试讲都江堰也能用上。',
  ],
  [10, 502010004, 7220, '三道茶是白族的，去大理带团常会讲到。'],
  [12, 501280001, 7221, '火灾不坐电梯，走安全通道。'],
  [15, 501090002, 7223, '人数不够不成团：境内提前七日通知，出境提前三十日。'],
  [19, 501120001, 7226, '多选题拿不准的选项先回到法条里找原话。'],
  [22, 501130001, 7227, '拒绝履行又造成严重后果的，赔偿金是旅游费用的一到三倍。'],
  [34, 501050004, 0, '五台文殊，峨眉普贤，普陀观音，九华地藏。'],
  [47, 501050005, 0, '四大名园：苏州有拙政园和留园，另两座是颐和园和避暑山庄。'],
  [63, 501040002, 0, '漏接是团到了没人接，空接是人到了没有团，错接是接了别人的团。'],
]

/** The demo user's notes: some from this week, some from this month, some older. */
export const createNotes = () =>
  notes.map(([daysAgo, question_id, practice_id, content, isPublic = false], index): Note => ({
    id: 6001 + index,
    product_id: questionOf(library, question_id).bank,
    question_id,
    practice_id,
    content,
    isPublic,
    create_time: `${day(-daysAgo)} 10:24:00`,
  }))

/** The questions that the demo user has collected, by practice, the latest first. */
const collected: [practice: number, ...questions: number[]][] = [
  [7201, 501010002, 501010005, 501010009],
  [7217, 501030010],
  [7218, 501040007],
  [7219, 501050009],
  [7220, 502010002, 502010006],
  // One question from each sub-chapter.
  [7221, ...Array.from({ length: 12 }, (_, index) => 501210001 + index * 10_000)],
  [7222, 501410002],
  [7223, 501090004],
  [7225, 501110003],
  [7226, 501120003],
  [7227, 501130001],
  [7228, 501140002],
]

export const createCollected = (practices: Practice[]) =>
  collected.flatMap(([practice_id, ...questions]) => {
    const { product, target, kind, create_time } = practices.find(({ id }) => id === practice_id)!
    return questions.map((question_id): Collected => ({
      question_id,
      product_id: product,
      target_id: target,
      practice_id,
      practice_type: kind,
      create_time,
    }))
  })
