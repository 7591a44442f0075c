import type { Bank, Question, QuestionSet } from '../state/library.ts'
import type { Draft } from './questions/drafts.ts'
import { guiding } from './questions/guiding.ts'
import { history } from './questions/history.ts'
import { law } from './questions/law.ts'
import { yunnan } from './questions/yunnan.ts'

export const banks: Bank[] = [{ id: 501 }, { id: 502, openTo: 'members' }, { id: 503 }, { id: 504, openTo: 'all' }]

const all = [law, guiding, history, yunnan].flatMap((subject): Draft[] => Object.values(subject))

/** The types from 1 to 9, in this order, and then a listening group. */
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

/** A chapter's id is its bank's and two more digits. */
const rows: [id: number, name: string, drafts: Draft[]][] = [
  [50101, '题型全览', everyType],
  [50102, '考前热身', [guiding.meeting, history.gardens, history.bridge, history.emei]],
  [50103, '政策与法律法规', Object.values(law)],
  [50104, '导游业务', Object.values(guiding)],
  [50105, '全国导游基础知识', Object.values(history)],
  [50106, '千题冲刺', Array.from({ length: 1000 }, (_, place) => all[place % all.length])],
  [50201, '云南导游基础知识', Object.values(yunnan)],
  [50301, '导游规范与应变', Object.values(guiding)],
  [50401, '四科入门', all],
]

const bankOf = (chapter: number) => Math.floor(chapter / 100)

/** A question's id is its chapter's and four more digits. Within a material group a fifth follows. */
const idAt = (chapter: number, place: number) => chapter * 10_000 + place + 1

function questionFrom(draft: Draft, id: number, chapter: number, group?: number): Question {
  const answers = 800 + ((id * 37) % 2400)
  return {
    ...draft,
    id,
    bank: bankOf(chapter),
    chapter,
    group,
    options: draft.options.map((option, place) => ({ id: place + 1, ...option })),
    children: draft.children?.map((child, place) => questionFrom(child, id * 10 + place + 1, chapter, id)),
    past: { answers, right: Math.round((answers * (48 + ((id * 13) % 44))) / 100) },
  }
}

export const questions = new Map(
  rows
    .flatMap(([chapter, , drafts]) => drafts.map((draft, place) => questionFrom(draft, idAt(chapter, place), chapter)))
    .flatMap((question) => [question, ...(question.children ?? [])])
    .map((question) => [question.id, question]),
)

export const chapters = rows.map(([id, name, drafts]): QuestionSet => ({
  id,
  kind: 'chapter',
  product: bankOf(id),
  name,
  questions: drafts.map((_, place) => idAt(id, place)),
}))

/** The id under which a bank first has this question. */
export function idIn(bank: number, draft: Draft) {
  const row = rows.find(([chapter, , drafts]) => bankOf(chapter) === bank && drafts.includes(draft))
  if (!row) throw new Error(`bank ${bank} hasn't got ${draft.stem}`)
  return idAt(row[0], row[2].indexOf(draft))
}
