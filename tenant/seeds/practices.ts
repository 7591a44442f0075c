import type { PracticeType } from '../../src/common/api/question'
import { day } from '../rules/dates.ts'
import { dailySet, isChoice, questionOf, setOf } from '../rules/library.ts'
import { createPractice, selectionOf } from '../rules/practices.ts'
import type { Question, QuestionSet } from '../state/library.ts'
import type { Practice } from '../state/practice.ts'
import { library } from './library.ts'

function wrongAnswerTo(question: Question) {
  const { options, answer, keywords } = question
  if (isChoice(question)) return [options.find(({ k }) => !answer.includes(k))!.k]
  return keywords ? [`我只记得${keywords[0]}。`] : answer.map(() => '不记得了')
}

/**
 * Creates a practice. `marks` has one letter per question: `r` for right, `w` for wrong, `-` for no answer. For an
 * assessment, the letters are the chosen options. If `marks` is shorter than the set, the practice isn't handed in.
 * In a material group, `w` makes only the first answer wrong. `pace` is the seconds per question.
 */
export function seedPractice(
  id: number,
  set: QuestionSet,
  marks: string,
  date: string,
  { time = '19:30:00', pace = 45 } = {},
): Practice {
  const practice = createPractice(id, set, `${date} ${time}`)
  for (const [place, mark] of [...marks].entries()) {
    if (mark === '-') continue
    const question = questionOf(library, set.questions[place])
    for (const [part, each] of (question.children ?? [question]).entries()) {
      const given = mark === 'w' && !part ? wrongAnswerTo(each) : each.answer
      practice.answers.set(each.id, each.leans ? [mark] : given)
    }
  }
  practice.seconds = marks.length * pace
  if (marks.length === set.questions.length) {
    practice.sub_time = new Date(Date.parse(practice.create_time) + practice.seconds * 1000).toLocaleString('sv')
  }
  return practice
}

const set = (kind: PracticeType, id: number) => setOf(library, kind, id)
const training = (kind: PracticeType, ...questions: number[]) => selectionOf(library, kind, 0, questions)

/** Tests link to these two daily sets. The links contain the day, so the days are fixed. */
const [reviewedDay, resumedDay] = ['2025-03-05', '2025-03-06']

type Row = [id: number, set: QuestionSet, marks: string, when: number | string]

/** The demo user's practices. `when` is a date, or a number of days ago. */
const rows: Row[] = [
  [7101, set('chapter', 50103), 'rwr', 1],
  [7102, dailySet(library, 502, resumedDay), 'rw', resumedDay],
  [7103, set('exam', 502001), 'rw', 1],
  [7104, set('professional', 1001), 'rw', 1],
  [7106, set('traincamp', 901111), 'rw', 1],
  [7107, set('packquestion', 130101), 'rw', 1],
  [7108, set('course', 30101), 'rw', 1],

  [7201, set('chapter', 50101), 'rwrrwr-rwr', 2],
  [7202, dailySet(library, 501, reviewedDay), 'rwrr-', reviewedDay],
  [7203, set('exam', 501002), 'rrwr-rwrrrwrw', 3],
  [7204, set('professional', 1001), 'rwrr-', 3],
  [7206, set('traincamp', 901109), 'rwrr', 2],
  [7207, set('packquestion', 130101), 'rwrr', 2],
  [7208, set('course', 30101), 'rwrr', 2],
  [7209, set('practice', 501004), 'rrrwrrwrrrrrr', 4],
  [7210, training('wrong', 501030004, 501030005, 501040002), 'rwr', 5],
  [7211, training('fallibility', 501030007, 501040003, 501050007), 'wrw', 6],
  [7212, set('professional', 1002), 'rwrr-', 4],
  [7213, set('professional', 1003), 'rwrrr', 20],
  [7214, set('professional', 1004), 'rrrwr', 5],
  [7215, set('professional', 1005), 'rr', 1],
  [7216, set('professional', 1006), 'rw', 1],
  [7260, set('professional', 1008), 'rrrrrrw', 1],
  [7217, set('chapter', 50103), 'rrrwwrwrrwrr', 7],
  [7218, set('chapter', 50104), 'rwwrrwrrr', 8],
  [7219, set('chapter', 50105), 'rwrrrwwrrr', 9],
  [7220, set('chapter', 50201), 'rwrrrwrrwr', 10],
  [7221, set('chapter', 50107), 'rw-w--rw--w-rw-w-wrwrw-rw--wrwr', 12],
  [7222, set('chapter', 50108), 'rwr-w-rw-', 13],
  [7223, set('chapter', 50109), 'rwrwr', 15],
  [7224, training('wrong', 501090002, 501120001), 'rr', 14],
  [7225, set('chapter', 50111), 'rrw---', 17],
  [7226, set('chapter', 50112), 'wrw---', 19],
  [7227, set('chapter', 50113), 'wr-', 22],
  [7228, set('chapter', 50114), 'rww-', 26],
  [7229, training('weak', 501030007, 501040003, 501050007), 'wrw', 27],
  [7230, set('assess', 1201), 'ABBDACBBDCCBCABBBD', 6],
  [7231, set('assess', 1203), 'ABBBADDDA', 3],
  [7232, set('assess', 1204), 'ADDCCCDBC', 2],
]

/** The demo user repeats one assessment every week, so that its list of results has several pages. */
const nerves = Array.from({ length: 12 }, (_, week): Row => {
  const letters = ['BBBAAABCA', 'BABABBDBB', 'ABBAAABCA', 'AAABABADA'][week % 4]
  return [7252 - week, set('assess', 1208), letters, week * 7 + 4]
})

/** The demo user missed two days of the last week and hasn't done today's set. */
const dailyDaysAgo = [1, 2, 4, 5, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16]
const dailyMarks = ['rrrrw', 'rwrrr', 'rrrrr', 'wrrwr']

export function createPractices() {
  const dailies = dailyDaysAgo.map((daysAgo, index): Row => {
    const date = day(-daysAgo)
    return [7301 + index, dailySet(library, 501, date), dailyMarks[index % dailyMarks.length], date]
  })
  return [...rows, ...nerves, ...dailies].map(([id, set, marks, when]) =>
    seedPractice(id, set, marks, typeof when === 'string' ? when : day(-when), {
      pace: set.kind === 'assess' ? 9 + (id % 7) : 45,
    }),
  )
}
