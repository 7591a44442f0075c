import type { PaperSection, PracticeType } from '../../src/common/api/question'
import type { Loose } from '../../src/common/api/records'
import type { Library, Paper, Question, QuestionSet } from '../state/library.ts'
import type { User } from '../state/user.ts'
import { day } from './dates.ts'
import { isPaidMember, lastDayOf } from './membership.ts'
import { holdingOf } from './ownership.ts'
import { Refused, rowOf } from './rows.ts'

export function questionOf({ questions }: Library, id?: Loose) {
  const question = questions.get(Number(id))
  if (!question) throw new Refused('题目不存在')
  return question
}

/** For past papers ('practice') the app asks with the kind of mock exams ('exam'). */
export const isKind = (kind: PracticeType, asked?: Loose) => kind === asked || (kind === 'practice' && asked === 'exam')

export function setOf(library: Library, kind: PracticeType | undefined, id?: Loose): QuestionSet {
  if (kind === 'day') return dailySet(library, Math.floor(Number(id) / dayDigits), dayOfSet(Number(id)))
  const { chapters, papers, exams, assessments, homework } = library
  const sets = [...chapters, ...papers, ...exams, ...assessments, ...homework].filter((set) => isKind(set.kind, kind))
  return rowOf(sets, id)
}

/** The id of a daily set is the id of its bank, followed by the eight digits of its date. */
const dayDigits = 1e8
const questionsADay = 5

export const dayOfSet = (id: number) => String(id % dayDigits).replace(/(\d{4})(\d\d)(\d\d)/, '$1-$2-$3')

/** The daily sets go through a bank's choice questions in turn. If `asked` isn't a date, the set is today's. */
export function dailySet(library: Library, bankId?: Loose, asked = ''): QuestionSet {
  const bank = rowOf(library.banks, bankId).id
  const padded = asked.replace(/\b\d\b/g, '0$&')
  const date = /^\d{4}-\d\d-\d\d$/.test(padded) && Date.parse(padded) > 0 ? padded : day()

  const stems = new Set<string>()
  const choices = [...library.questions.values()].filter(
    (each) => each.bank === bank && !each.group && isChoice(each) && !stems.has(each.stem) && stems.add(each.stem),
  )
  const began = date < library.dailyRoundBegan ? 0 : Date.parse(library.dailyRoundBegan)
  const start = (((Date.parse(date) - began) / 86_400_000) * questionsADay) % choices.length
  const questions = [...choices.slice(start), ...choices.slice(0, start)].slice(0, questionsADay).map(({ id }) => id)
  const id = bank * dayDigits + Number(date.replaceAll('-', ''))
  return { id, kind: 'day', product: bank, name: `${date} 每日一练`, questions }
}

export const isChoice = ({ type }: Pick<Question, 'type'>) => [1, 2, 3, 8].includes(type)

export const materialIdOf = ({ id, children }: Question) => (children ? id : 0)

export const sectionsOf = (library: Library, paper: Paper): PaperSection[] =>
  paper.sections.map(({ name, points, questions }) => ({
    name,
    score: points * questions.length,
    children: questions.map((id) => ({
      question_id: id,
      score: points,
      material_id: materialIdOf(questionOf(library, id)),
      index: paper.questions.indexOf(id),
    })),
  }))

/** The user's access code for a bank: 1 open, 2 for members, 0 for sale. */
export function accessTo({ banks }: Library, bank: number, user?: User) {
  // questions of assessments belong to no bank
  if (!bank) return 1
  const { openTo, comesWith } = rowOf(banks, bank)
  if (openTo === 'all' || holdingOf(user, bank)) return 1
  if (comesWith && lastDayOf(user, comesWith)) return 1
  return openTo === 'members' ? 2 : 0
}

/** Whether users with this access code may practise and read the analyses. */
export const mayUse = (access: number, user: User) => access === 1 || (access === 2 && isPaidMember(user))
