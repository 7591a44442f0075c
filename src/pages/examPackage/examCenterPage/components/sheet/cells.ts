import type { Answer, Outcome, OutcomeSection, PracticeResult } from '@/common/api/question'
import type { Loose } from '@/common/api/records'
import { hasAnswer, type QuestionItem } from '@/common/practice/entry'
import { PracticeMode } from '@/common/practice/practiceSettings'
import { aboveZero, isOne } from '@/common/utils/loose'
import { has, type Situation } from '../../../store/kinds'
import type { TypeOf } from '../../../store/questionType'

/** `plain` is unanswered. `main` and `sub` use the tenant's two colours. `answered` is neither right nor wrong. */
export const cellLooks = {
  plain: 'bg-[#f7f7f7]',
  main: 'bg-main text-white',
  sub: 'bg-sub text-white',
  answered: 'bg-answered text-white',
  right: 'bg-correct text-white',
  wrong: 'bg-wrong text-white',
}

export type CellLook = keyof typeof cellLooks

export interface Cell {
  /** The question's position in the practice, from 0. */
  position: number
  look: CellLook
}

export interface CellSection {
  name?: string
  cells: Cell[]
}

export const legends = {
  verdicts: { right: '答对', wrong: '答错', answered: '已答', plain: '未答' },
  seen: { main: '已刷题', plain: '未刷题' },
  given: { main: '已答题', plain: '未答题' },
} satisfies Record<string, Partial<Record<CellLook, string>>>

export type Legend = keyof typeof legends

/** Which meaning the colours of the answer sheet have in this practice. */
export function legendOf(situation: Situation): Legend {
  if (situation.isReview) return 'verdicts'
  if (!has(situation, 'sheetFollowsMode')) return 'given'
  const { practicemode } = situation.sessionInfo
  return practicemode === PracticeMode.practise ? 'verdicts' : practicemode === PracticeMode.recite ? 'seen' : 'given'
}

type Judged = { material_id?: Loose; type?: Loose; is_correct?: Loose }

function verdictLook(question: Judged, answer: Answer, typeOf: TypeOf): CellLook {
  if (aboveZero(question.material_id)) return 'answered'
  if (!hasAnswer(answer)) return 'plain'
  // If the server hasn't checked the answer yet, don't show it as wrong.
  if (typeOf(question)?.isJudged === false || question.is_correct === undefined) return 'answered'
  return isOne(question.is_correct) ? 'right' : 'wrong'
}

/** The colour of a cell in a running practice. */
export function entryLook(entry: Omit<QuestionItem, 'id' | 'materials'>, legend: Legend, typeOf: TypeOf): CellLook {
  if (legend === 'verdicts') return verdictLook(entry, entry.input, typeOf)
  return hasAnswer(entry.input) || (legend === 'seen' && entry.has_input) ? 'main' : 'plain'
}

const isSection = (row: Outcome | OutcomeSection): row is OutcomeSection => 'children' in row

/** The cells of a finished practice. Only a paper has several sections. */
export function resultSections({ detail }: Pick<PracticeResult, 'detail'>, typeOf: TypeOf): CellSection[] {
  const cell = ({ qmain, answer_arr, is_correct }: Outcome, position: number): Cell => ({
    position: Number(position),
    look: verdictLook({ ...qmain, is_correct: is_correct ?? 0 }, answer_arr, typeOf),
  })
  const rows = (detail ?? []) as (Outcome | OutcomeSection)[]
  if (!rows.some(isSection)) return [{ cells: (rows as Outcome[]).map(cell) }]
  return rows.filter(isSection).map(({ name, children }) => ({
    name,
    cells: children.map((child) => cell(child.detail, child.detail.index)),
  }))
}
