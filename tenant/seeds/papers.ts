import type { Paper } from '../state/library.ts'
import { idIn } from './chapters.ts'
import type { Draft } from './questions/drafts.ts'
import { guiding } from './questions/guiding.ts'
import { history } from './questions/history.ts'
import { law } from './questions/law.ts'
import { yunnan } from './questions/yunnan.ts'

type Section = [name: string, points: number, drafts: Draft[]]

const short: Section[] = [
  ['单项选择题', 30, [law.licence, history.emei]],
  ['判断题', 40, [guiding.fire]],
]

const long: Section[] = [
  ['单项选择题', 5, [law.tooFew, law.abandoned, guiding.missed, history.roofInStem, history.thirdPlace]],
  ['多项选择题', 10, [guiding.heatstroke, history.weir]],
  ['判断题', 5, [law.capacity, history.bridge]],
  ['填空题', 5, [law.grades, history.westernPeak]],
  ['简答题', 15, [guiding.lost]],
  ['材料分析题', 20, [law.jadeShop]],
]

const regional: Section[] = [
  ['单项选择题', 15, [yunnan.summit, yunnan.tea, yunnan.couplet, yunnan.deepest]],
  ['多项选择题', 20, [yunnan.heritage]],
  ['填空题', 20, [yunnan.rivers]],
]

const onLaw: Section[] = [
  ['单项选择题', 15, [law.inForce, law.tooFew, law.licence, law.complaint]],
  ['多项选择题', 20, [law.forbidden]],
  ['判断题', 10, [law.assignment, law.capacity]],
]

const onGuiding: Section[] = [
  ['单项选择题', 20, [guiding.meeting, guiding.missed, guiding.legend]],
  ['多项选择题', 15, [guiding.heatstroke, guiding.prevention]],
  ['判断题', 10, [guiding.fire]],
]

const onHistory: Section[] = [
  ['单项选择题', 15, [history.roofInStem, history.emei, history.thirdPlace]],
  ['多项选择题', 20, [history.gardens, history.weir]],
  ['填空题', 15, [history.westernPeak]],
]

type Row = [id: number, name: string, minutes: number, sections: Section[], more?: Partial<Paper>]

/** A paper's id is the bank's id followed by three digits. */
function paper(kind: Paper['kind'], [id, name, minutes, parts, more]: Row): Paper {
  const product = Math.floor(id / 1000)
  const sections = parts.map(([name, points, drafts]) => ({
    name,
    points,
    questions: drafts.map((draft) => idIn(product, draft)),
  }))
  return {
    id,
    kind,
    product,
    name,
    minutes,
    sections,
    questions: sections.flatMap(({ questions }) => questions),
    sales: (id * 379) % 2000,
    published: `2025-0${1 + (id % 9)}-${10 + (id % 19)}`,
    ...more,
  }
}

const asInTheExam = '按最新考试大纲命题，题型与分值比例同正式考试。建议在安静的环境中一次完成。'
const recalled = '根据考生回忆整理，经教研组逐题校订。法规已有修订的题目，答案以现行规定为准。'

const mockExams: Row[] = [
  [501001, '一分钟快速模考', 1, short],
  [501002, '全科模拟试卷（一）', 120, long, { desc: asInTheExam }],
  [501005, '不限时自测卷', 0, short],
  [501006, '考前押题密卷（A卷）', 120, long, { desc: asInTheExam, price: '19.90' }],
  [501007, '考前押题密卷（B卷）', 120, long, { desc: asInTheExam, price: '19.90' }],
  [501008, '名师精编冲刺卷', 90, long, { desc: asInTheExam, forMembers: true }],
  [501009, '政策与法律法规专项模考', 45, onLaw],
  [501010, '导游业务专项模考', 45, onGuiding],
  [501011, '全国导游基础知识专项模考', 45, onHistory],
  [501012, '旅游法及配套法规高频易错考点强化模考（含旅游投诉处理与导游管理办法）', 60, onLaw, { forMembers: true }],
  [501013, '全科模拟试卷（二）', 120, long, { desc: asInTheExam }],
  [501014, '万人模考大赛决赛卷', 120, long, { desc: asInTheExam, price: '99.00' }],
  [502001, '云南导游基础知识模拟卷', 30, regional],
  [503001, '导游规范与应变模拟卷', 30, onGuiding, { desc: asInTheExam }],
  [504001, '入门摸底卷', 20, short],
]

const pastPapers: Row[] = [
  [501003, '真题一分钟速练', 1, short],
  [501004, '全国统考历年真题（一）', 90, long],
  [501021, '2021年真题：政策与法律法规', 45, onLaw],
  [501022, '2021年真题：导游业务', 45, onGuiding],
  [501023, '2022年真题：政策与法律法规', 45, onLaw],
  [501024, '2022年真题：全国导游基础知识', 45, onHistory],
  [501025, '2023年真题：导游业务', 45, onGuiding, { price: '6.00' }],
  [501026, '2023年真题：全国导游基础知识', 45, onHistory],
  [501027, '历年真题名师精讲卷', 90, long, { price: '29.00', forMembers: true }],
  [501028, '2024年真题：政策与法律法规', 45, onLaw, { price: '9.90' }],
  [501029, '2024年真题：导游业务', 45, onGuiding],
  [501030, '2024年全国导游资格考试真题（全科合卷）', 120, long, { price: '12.00' }],
  [503002, '导游规范与应变历年真题', 30, onGuiding],
  [504002, '真题体验卷', 20, short],
]

export const papers = [
  ...mockExams.map((row) => paper('exam', row)),
  ...pastPapers.map((row) => ({ desc: recalled, ...paper('practice', row) })),
]
