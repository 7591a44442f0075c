import type { ProductSummary } from '../../src/common/api/records'
import { outlineOf } from './outlines.ts'

/** A heading with a list of points. Each point is rich text. */
export const section = (heading: string, points: string[]) =>
  points.length ? `<h3>${heading}</h3><ul>${points.map((point) => `<li>${point}</li>`).join('')}</ul>` : ''

const lessons = section('怎么学', [
  '<b>一节课讲透一件事</b>，通勤和午休的时间就够用。',
  '<b>有效期内不限次数</b>，没听懂的地方随时回看。',
  '<b>先试学再决定</b>，合不合适，听一节就知道。',
])

const practice = section('怎么练', [
  '<b>每题都有解析</b>，做一道，懂一道。',
  '<b>练习、考试、背题</b>，按自己的阶段切换。',
  '<b>进度自动保存</b>，下次打开接着做。',
])

const delivery = section('放心购买', ['<b>正品保证</b>，发货前逐件检查。', '<b>加固包装</b>，运输中损坏的免费补发。'])

/** Texts that all products of a kind share, by `product_type`. */
const promises: Record<string, string | undefined> = {
  1: delivery,
  2: delivery,
  3: lessons,
  4: section('班级服务', [
    '<b>入学先摸底</b>，班主任按你的基础和时间排课表。',
    '<b>每周看进度</b>，落下了有人提醒，有人帮你补。',
    '<b>有问题随时问</b>，老师一个工作日内答复。',
  ]),
  5: practice,
  6: section('怎么上课', [
    '<b>晚上八点开播</b>，不耽误白天上班、上课。',
    '<b>边听边问</b>，老师当场解答。',
    '<b>课后有回放</b>，错过也不要紧。',
  ]),
  7: section('为什么成套买', ['<b>内容互相配套</b>，不重复，也不遗漏。', '<b>一次全部开通</b>，有效期都是一年。']),
  8: practice,
  9: section('营里的一天', [
    '<b>早上八点</b>，当天的课程开放。',
    '<b>睡觉之前</b>，交上当天的作业。',
    '<b>第二天</b>，收到老师的点评。',
  ]),
  10: section('怎么考', [
    '<b>中途可以离开</b>，答过的题都在，回来接着考。',
    '<b>像真考一样答完</b>，请留出一段不被打扰的时间。',
    '<b>每次考试都有记录</b>，看得见自己的进步。',
  ]),
  11: section('怎么打卡', [
    '<b>每天有当天的任务</b>，做题、写作业，有时是一场小考。',
    '<b>全部完成就算打卡</b>，当天会收到一张日签。',
    '<b>看看别人怎么做</b>，好的作业，点个赞。',
  ]),
  12: section('怎么测', [
    '<b>没有对错</b>，选最像你的那一项。',
    '<b>不用多想</b>，第一反应往往最准。',
    '<b>答完就有结果</b>，完整的分析会告诉你，每个维度偏向哪一边。',
  ]),
}

const teachers = section('谁来教', [
  '<b>和老师</b>，高级导游，带团十六年，擅长把考点讲成故事。',
  '<b>沈老师</b>，旅游院校讲师，研究导游考试十年，熟悉每一年的真题。',
])

/** A product's chapters with their first lessons, or only the first lessons if it has no chapters. */
function contentsOf(product: number) {
  const outline = outlineOf(product).filter(({ lessons }) => lessons.length)
  const chapters = outline.filter(({ name }) => name)
  if (!chapters.length) return outline.flatMap(({ lessons }) => lessons).slice(0, 7)
  return chapters.slice(0, 5).map(({ name, lessons }) => `<b>${name}</b>：${lessons.slice(0, 3).join('；')}`)
}

/** A product's description, in the HTML that the tenant's editor would write. */
export function descriptionOf({ id, product_type }: ProductSummary, pitch: string, picture?: string) {
  const contents = contentsOf(id)
  const height = Number(product_type) <= 2 ? 327 : 184
  return [
    `<p>${pitch}</p>`,
    picture && `<p style="margin-top: 12px"><img src="${picture}" width="327" height="${height}" alt=""></p>`,
    section('你将学到', contents),
    promises[product_type],
    contents.length ? teachers : '',
  ].join('')
}
