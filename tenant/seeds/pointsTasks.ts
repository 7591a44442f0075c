/*
 * Joins the one-time and the daily tasks into one list, where the position decides both the id and
 * `isDaily`.
 */
import type { PointsTask } from '../state/catalogue.ts'

type Row = [source: number, name: string, integral: number, desc: string, code?: number]

/**
 * Ids are positions from 1 on, and the demo user's finished task is stored as id 1, so the first
 * row must stay first.
 */
const once: Row[] = [
  [21, '完善个人资料', 20, '在“编辑资料”里填写真实姓名并保存，领取证书时会用到。'],
  [20, '完成第一笔订单', 50, '在店里任选一件商品下单，免费课程也算。'],
  [25, '加入备考交流群', 20, '扫码申请入群，和同学一起打卡、互相答疑。群主通过后即可领取积分。', 4],
  [26, '关注学习服务号', 10, '扫码关注，不错过报名、准考证和查分的提醒。关注生效后即可领取积分。', 2],
  [27, '添加班主任', 20, '扫码添加班主任，报名、选课有问题随时问。班主任通过后即可领取积分。', 1],
]

/**
 * These follow the five one-time tasks and get ids 6 to 9. Another one-time task would shift them
 * all.
 */
const daily: Row[] = [
  [23, '学一节课', 5, '打开“我的课程”，任意一节课学上几秒就算完成。'],
  [24, '做一道题', 5, '在“我的题库”里开始一次练习，答完一题即可领取。'],
  [28, '完成一次打卡', 10, '在“打卡督学”里完成当天的任意一项任务。'],
  [22, '分享一件商品', 5, '在商品页点“分享”，复制链接或生成海报发给朋友。'],
]

/** The tasks that earn points, apart from signing in. */
export const pointsTasks = [...once, ...daily].map(([source, name, integral, desc, code], index): PointsTask => ({
  id: index + 1,
  source,
  name,
  integral,
  desc: `<p>${desc}</p>`,
  isDaily: index >= once.length,
  qr_code: code ? `/assets-server/code/${code}.png` : undefined,
}))
