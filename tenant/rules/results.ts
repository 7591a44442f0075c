import type { AssessDimension } from '../../src/common/api/AssessAnalysis'
import type { Outcome, PracticeLogRecord, PracticeResult } from '../../src/common/api/question'
import type { Assessment, Library, Question } from '../state/library.ts'
import type { Practice } from '../state/practice.ts'
import type { World } from '../state/world.ts'
import { answerTo, isRight, passMark, shareOf } from './judging.ts'
import { dayOfSet, materialIdOf, questionOf } from './library.ts'
import { assessmentOf, examOf, paperOf, practiceNames, questionsIn } from './practices.ts'

export const sum = (numbers: number[]) => numbers.reduce((total, each) => total + each, 0)
export const percent = (part: number, whole: number) => (whole ? Math.round((part / whole) * 100) : 0)

/** The score. A paper's sections set the points of each question. In other practices, all questions together have 100. */
export function scoreOf(library: Library, practice: Practice) {
  const { questions, answers } = practice
  const sections = paperOf(library, practice)?.sections ?? [{ points: 100 / questions.length, questions }]
  const earned = sections.flatMap(({ points, questions }) =>
    questions.map((id) => ({ points, share: shareOf(questionOf(library, id), answers) })),
  )
  return {
    score: Math.round(sum(earned.map(({ points, share }) => points * share)) * 10) / 10,
    total_score: Math.round(sum(earned.map(({ points }) => points))),
  }
}

export function certificateFor(library: Library, practice: Practice) {
  const { score, total_score } = scoreOf(library, practice)
  return score >= total_score * passMark ? examOf(library, practice)?.certificate : undefined
}

/** How often all users have answered a question, and how often correctly. */
export function tallyOf({ users }: World, question: Question) {
  const given = users.flatMap(({ has }) => has.practices).filter(({ answers }) => answerTo(question, answers))
  const answer_count = question.past.answers + given.length
  const right = question.past.right + given.filter(({ answers }) => isRight(question, answers)).length
  return { answer_count, right_rate: percent(right, answer_count) }
}

const correctIn = (library: Library, practice: Practice) =>
  questionsIn(library, practice).filter((question) => isRight(question, practice.answers)).length

export const logRecordOf = (library: Library, practice: Practice): PracticeLogRecord => ({
  id: practice.id,
  type_name: practiceNames[practice.kind],
  name: practice.name,
  create_time: practice.create_time,
  sub_time: practice.sub_time,
  total_question: practice.questions.length,
  correct_num: correctIn(library, practice),
  correct_rate: percent(correctIn(library, practice), practice.questions.length),
  score: scoreOf(library, practice).score,
})

export const dimensionsOf = ({ dimensions }: Assessment): AssessDimension[] =>
  dimensions.map(({ name, questions }) => ({ name, question_ids: questions }))

const outcomeOf = (question: Question, { answers }: Practice): Outcome => ({
  qmain: { material_id: materialIdOf(question), type: question.type },
  answer_arr: answerTo(question, answers) ?? [],
  is_correct: Number(isRight(question, answers)),
})

function outcomesOf(library: Library, practice: Practice) {
  const assessment = assessmentOf(library, practice)
  if (assessment) return dimensionsOf(assessment)
  const outcomes = questionsIn(library, practice).map((question) => outcomeOf(question, practice))
  const sections = paperOf(library, practice)?.sections.map(({ name, questions }) => ({
    name,
    children: questions.map((id) => {
      const index = practice.questions.indexOf(id)
      return { id, detail: { ...outcomes[index], index } }
    }),
  }))
  return sections ?? outcomes
}

/** Whether a practice has written questions, which a teacher has to mark. */
export const needsTeacher = (library: Library, practice: Practice) =>
  questionsIn(library, practice).some(({ keywords }) => keywords)

/**
 * The status and the score of an exam. With written questions, it has no score and no correct rate until a teacher has
 * marked it (status 2). Other exams have a score at once (status 3).
 */
export function examStateOf(library: Library, practice: Practice): Partial<PracticeResult> {
  const exam = examOf(library, practice)?.shows
  if (!exam) return {}
  const unmarked = { exam, score: -1, correct_rate: '--' }
  if (!practice.sub_time) return { ...unmarked, status: 0, extra: '未交卷' }
  return needsTeacher(library, practice) ? { ...unmarked, status: 2, extra: '待批阅' } : { exam, status: 3 }
}

export const timeText = (seconds: number) =>
  [Math.floor(seconds / 60) && `${Math.floor(seconds / 60)}分`, `${Math.floor(seconds % 60)}秒`]
    .filter(Boolean)
    .join('')

/** How long a practice took, at most its time limit: when the time is up, the app's hand-in arrives a little later. */
export function timeTaken(library: Library, practice: Practice) {
  const { minutes = 0 } = paperOf(library, practice) ?? assessmentOf(library, practice) ?? {}
  return timeText(Math.min(practice.seconds, minutes * 60 || Infinity))
}

export function resultOf(world: World, practice: Practice): PracticeResult {
  const { library } = world
  const { id, kind, name, product, target, questions, sub_time } = practice
  const correct_num = correctIn(library, practice)
  const rates = questionsIn(library, practice).map((question) => tallyOf(world, question).right_rate)
  const rate = percent(correct_num, questions.length)
  return {
    id,
    practice_title: name,
    practice_type: kind,
    lib_id: product,
    target_id: target,
    day: kind === 'day' ? dayOfSet(target) : '',
    question_ids: questions,
    is_ai_btn: 1,
    sub_time,
    total_question: questions.length,
    correct_num,
    // the exam report shows this text as it is, and the other reports add the percent sign
    correct_rate: kind === 'professional' ? `${rate}%` : rate,
    correct_rate_all: percent(sum(rates), rates.length * 100),
    exam_time: timeTaken(library, practice),
    detail: outcomesOf(library, practice),
    ...scoreOf(library, practice),
    ...examStateOf(library, practice),
  }
}
