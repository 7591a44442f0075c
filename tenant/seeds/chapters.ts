/*
 * Lays the question drafts out over banks and chapters, and makes a separate question with its own
 * id for each place where a draft stands. `rows` is the source: `questions` holds the finished
 * questions by id, `chapters` lists the ids per chapter, and `idIn` leads from a draft back to an
 * id. They agree because all of them get the ids from `idAt` and the position in the row. Moving a
 * draft within its row therefore changes ids.
 */
import type { Bank, Chapter, Question } from '../state/library.ts'
import type { Draft } from './questions/drafts.ts'
import { guiding } from './questions/guiding.ts'
import { history } from './questions/history.ts'
import { law } from './questions/law.ts'
import { pasted } from './questions/pasted.ts'
import { yunnan } from './questions/yunnan.ts'

export const banks: Bank[] = [
  { id: 501 },
  { id: 502, openTo: 'members' },
  { id: 503, comesWith: 5 },
  { id: 504, openTo: 'all' },
]

/**
 * The order of subjects and drafts decides the ids in the chapters that use this list, such as
 * 50401 of the free bank. `pasted` isn't part of it, so `freeQuestions` throws for those drafts.
 */
const all = [law, guiding, history, yunnan].flatMap((subject): Draft[] => Object.values(subject))

/** One question of each type from 1 to 9, in this order, then a group of listening questions. */
const everyType = [
  law.inForce,
  law.forbidden,
  law.assignment,
  guiding.lost,
  yunnan.rivers,
  guiding.welcome,
  law.cheapTours,
  history.firstHeritage,
  law.jadeShop,
  history.fiveTones,
]

/** A chapter's id is the bank's id followed by two digits. */
const rows: [id: number, name: string, drafts: Draft[], parent?: number][] = [
  [50101, '题型全览', everyType],
  [50102, '考前热身', [guiding.meeting, history.gardens, history.bridge, history.emei]],
  [50103, '政策与法律法规', Object.values(law)],
  [50104, '导游业务', Object.values(guiding)],
  [50105, '全国导游基础知识', Object.values(history)],
  [50106, '千题冲刺', Array.from({ length: 1000 }, (_, index) => all[index % all.length])],
  [50107, '高频考点专练', []],
  [50121, '旅游法总则与旅游经营', [law.inForce, law.capacity, law.forbidden], 50107],
  [50122, '旅游服务合同', [law.tooFew, law.abandoned, law.jadeShop], 50107],
  [50123, '导游执业许可与等级考核', [law.licence, law.refusedLicence, law.assignment, law.grades], 50107],
  [50124, '旅游投诉与市场监管', [law.complaint, law.cheapTours], 50107],
  [50125, '导游服务集体与接团程序', [guiding.team, guiding.meeting, guiding.missed], 50107],
  [50126, '导游语言与讲解方法', [guiding.legend, guiding.welcome], 50107],
  [50127, '游客走失的预防与处理', [guiding.prevention, guiding.lost], 50107],
  [50128, '旅游安全与急救常识', [guiding.fire, guiding.heatstroke], 50107],
  [50129, '中国历史文化常识', [history.thirdPlace, history.fiveTones], 50107],
  [50130, '中国古代建筑', [history.roofInStem, history.roofInOptions, history.bridge, history.weir], 50107],
  [50131, '名山与宗教文化', [history.emei, history.westernPeak], 50107],
  [50132, '古典园林与世界遗产', [history.gardens, history.firstHeritage], 50107],
  [50108, '地方导游基础知识（云南）', []],
  [50141, '地理与自然景观', [yunnan.summit, yunnan.borders, yunnan.deepest, yunnan.rivers], 50108],
  [50142, '民族与民俗', [yunnan.tea, yunnan.script], 50108],
  [50143, '名胜与文化遗产', [yunnan.couplet, yunnan.heritage, yunnan.stoneForest], 50108],
  [50109, '数字与时限速记', [law.inForce, law.tooFew, law.licence, law.complaint, guiding.meeting]],
  [50110, '新大纲增补考点（即将上线）', []],
  [50111, '判断题专项', all.filter(({ type }) => type === 3)],
  [50112, '多项选择题专项', all.filter(({ type }) => type === 2)],
  [50113, '旅游者权益保护、包价旅游合同履行与旅游纠纷处理案例分析', [law.abandoned, law.jadeShop, law.cheapTours]],
  [50114, '考前易错题回顾', [law.refusedLicence, guiding.team, history.roofInStem, history.firstHeritage]],
  [50115, '山水诗词与海拔估算', Object.values(pasted)],

  [50201, '云南导游基础知识', Object.values(yunnan)],
  [50202, '云南地理与自然景观', [yunnan.summit, yunnan.borders, yunnan.deepest, yunnan.stoneForest, yunnan.rivers]],
  [50203, '云南民族民俗与名胜', [yunnan.tea, yunnan.script, yunnan.couplet, yunnan.heritage, yunnan.fourSights]],

  [50301, '导游规范与应变', Object.values(guiding)],
  [50302, '导游服务规范问答', [guiding.meeting, guiding.team, guiding.legend, guiding.welcome]],
  [50303, '应变能力问答', [guiding.missed, guiding.heatstroke, guiding.fire, guiding.prevention, guiding.lost]],

  [50401, '四科入门', all],
]

const onTrial = [50101, 50102, 50201, 50301]

const bankOf = (chapter: number) => Math.floor(chapter / 100)

/** A question's id is the chapter's id followed by four digits. Questions inside a material group have a fifth digit. */
const idAt = (chapter: number, index: number) => chapter * 10_000 + index + 1

/**
 * Calls itself for the children of a material and passes the material's id as their `group`. A
 * child's id has one more digit: the first child of 501010001 is 5010100011. From the tenth child
 * on, ids would run into the range of the next question.
 */
function questionFrom(draft: Draft, id: number, chapter: number, group?: number): Question {
  // The figures follow from the id, so they stay the same from run to run: 800 to 3199 answers, 48
  // to 91 percent of them right. Question 501010001 has 1237 answers, 656 of them right.
  const answers = 800 + ((id * 37) % 2400)
  return {
    ...draft,
    id,
    bank: bankOf(chapter),
    chapter,
    group,
    options: draft.options.map((option, index) => ({ id: index + 1, ...option })),
    children: draft.children?.map((child, index) => questionFrom(child, id * 10 + index + 1, chapter, id)),
    past: { answers, right: Math.round((answers * (48 + ((id * 13) % 44))) / 100) },
  }
}

/**
 * Children get entries of their own besides their place in the material, so they can be looked up
 * by id. This goes one level deep: children of children would have no entry.
 */
export const questions = new Map(
  rows
    .flatMap(([chapter, , drafts]) => drafts.map((draft, index) => questionFrom(draft, idAt(chapter, index), chapter)))
    .flatMap((question) => [question, ...(question.children ?? [])])
    .map((question) => [question.id, question]),
)

/**
 * A parent chapter includes the questions of its sub-chapters, under the ids they have there:
 * 50107 has no drafts itself but lists 31 questions, from 501210001 on. Children of a material
 * aren't listed, only the material.
 */
const questionsUnder = (chapter: number) =>
  rows
    .filter(([id, , , parent]) => id === chapter || parent === chapter)
    .flatMap(([id, , drafts]) => drafts.map((_, index) => idAt(id, index)))

export const chapters = rows.map(([id, name, , parent = 0]): Chapter => ({
  id,
  kind: 'chapter',
  product: bankOf(id),
  name,
  questions: questionsUnder(id),
  parent,
  isTrial: onTrial.includes(id),
}))

/** The id of the question in this bank. If several chapters have it, the id from the first one. */
export function idIn(bank: number, draft: Draft) {
  // `includes` and `indexOf` compare by identity, so pass the draft itself, not a copy. In bank
  // 501, `law.inForce` gives 501010001 from chapter 50101, although 50103 has it too.
  const row = rows.find(([chapter, , drafts]) => bankOf(chapter) === bank && drafts.includes(draft))
  if (!row) throw new Error(`bank ${bank} hasn't got ${draft.stem}`)
  return idAt(row[0], row[2].indexOf(draft))
}

/** Other products use the questions of the free bank, because everybody may read their analyses. */
export const freeQuestions = (...drafts: Draft[]) => drafts.map((draft) => idIn(504, draft))
