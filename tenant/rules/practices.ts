import type { Answer, LastPracticeRecord, PaperSection, PracticeType } from '../../src/common/api/question'
import type { Loose } from '../../src/common/api/records'
import type { Library, Question, QuestionSet } from '../state/library.ts'
import type { Practice } from '../state/practice.ts'
import type { User } from '../state/user.ts'
import { now } from './dates.ts'
import { answerTo, isRight, isWrong } from './judging.ts'
import { questionOf, sectionsOf, setOf } from './library.ts'
import { latestFirst, Refused, rowOf } from './rows.ts'

export const practiceNames: Record<PracticeType, string> = {
  chapter: '章节练习',
  day: '每日一练',
  exam: '模考真题',
  practice: '模考真题',
  wrong: '错题巩固',
  fallibility: '猜你会错',
  weak: '薄弱提升',
  intelligent: '智能推题',
  preventforget: '抗遗忘训练',
  course: '课程题集',
  professional: '考试',
  traincamp: '训练营作业',
  clockproduct: '打卡作业',
  packquestion: '习题单',
  assess: '测评',
}

/** The kinds of practice whose questions are picked for the user from any chapter. */
const trainings: PracticeType[] = ['wrong', 'fallibility', 'weak', 'intelligent', 'preventforget']

/**
 * The questions of a new practice. A training has the chosen ones. Any other kind has a question set, or the chosen
 * questions of that set.
 */
export function selectionOf(library: Library, kind?: PracticeType, target?: Loose, chosen: Loose[] = []): QuestionSet {
  const questions = chosen.map((id) => questionOf(library, id).id)
  if (kind && trainings.includes(kind)) {
    const product = questions.length ? questionOf(library, questions[0]).bank : 0
    return { id: Number(target) || 0, kind, product, name: practiceNames[kind], questions }
  }
  const set = setOf(library, kind, target)
  if (questions.some((id) => !set.questions.includes(id))) throw new Refused('题目不属于本次练习')
  // users always get all questions of a paper or an exam
  return questions.length && !('minutes' in set) ? { ...set, questions } : set
}

export const createPractice = (id: number, set: QuestionSet, create_time = now()): Practice => ({
  id,
  kind: set.kind,
  product: set.product,
  target: set.id,
  name: set.name,
  questions: set.questions,
  answers: new Map(),
  reset: new Set(),
  create_time,
  sub_time: '',
  seconds: 0,
  seenAt: Date.now(),
})

export const practicesOf = ({ has }: User) => latestFirst(has.practices)

/** The user's practice with this id. Refuses practices of other users. */
export const practiceOf = ({ has }: User, id?: Loose) => rowOf(has.practices, id)

/**
 * Whether homework or a clock-in counts. With questions, the app sends it just before it hands in the practice, and
 * handing in may fail.
 */
export const isHandedIn = (user: User, { practice }: { practice?: number }) =>
  !practice || !!practiceOf(user, practice).sub_time

export const questionsIn = (library: Library, { questions }: Practice) => questions.map((id) => questionOf(library, id))

export const holds = ({ questions }: Practice | QuestionSet, { id, group }: Question) => questions.includes(group ?? id)

export const paperOf = ({ papers }: Library, { kind, target }: Practice) =>
  papers.find((paper) => paper.kind === kind && paper.id === target)

export const examOf = ({ exams }: Library, { kind, target }: Practice) =>
  exams.find((exam) => exam.kind === kind && exam.id === target)

export const assessmentOf = ({ assessments }: Library, { kind, target }: Practice) =>
  assessments.find((assessment) => assessment.kind === kind && assessment.id === target)

function countTime(practice: Practice) {
  practice.seconds += (Date.now() - practice.seenAt) / 1000
  practice.seenAt = Date.now()
}

/** Saves an answer. The last one counts, and an empty one deletes it. Material groups have no answer of their own. */
export function recordAnswer(practice: Practice, question: Question, answer: Answer) {
  if (!holds(practice, question)) throw new Refused('题目不属于本次练习')
  if (practice.sub_time) return
  countTime(practice)
  if (question.children) return
  const texts = answer.map((part) => String(part ?? ''))
  practice.reset.delete(question.group ?? question.id)
  practice.answers.delete(question.id)
  if (texts.some((text) => text.trim())) practice.answers.set(question.id, texts)
}

export function handIn(practice: Practice) {
  countTime(practice)
  practice.sub_time = now()
}

type LastPractice = LastPracticeRecord<number[] | PaperSection[]>

export const noPractice: LastPractice = {
  practice_id: 0,
  status: 0,
  name: '',
  is_ai_btn: 1,
  question_ids: [],
  detail: [],
  last_question_id: 0,
  answer_time: 0,
}

/** What the app needs to continue a practice. */
export function resume(library: Library, practice: Practice): LastPractice {
  const paper = paperOf(library, practice)
  // The clock of a paper runs on while the user is away. If it stopped, they could get back the time since their last answer
  // by leaving. Other practices have no time limit, so the time away isn't counted.
  if (paper) countTime(practice)
  else practice.seenAt = Date.now()
  const { id, name, target, answers, sub_time, seconds } = practice
  const last = library.questions.get([...answers.keys()].at(-1) ?? 0)
  const detail = questionsIn(library, practice)
    .flatMap((question) => [question, ...(question.children ?? [])])
    .flatMap((question) => {
      const answer_arr = answerTo(question, answers)
      return answer_arr ? { question_id: question.id, answer_arr, is_correct: Number(isRight(question, answers)) } : []
    })
  return {
    practice_id: id,
    target_id: target,
    status: sub_time ? 1 : 0,
    name,
    is_ai_btn: 1,
    question_ids: paper ? sectionsOf(library, paper) : practice.questions,
    detail,
    last_question_id: last?.group ?? last?.id ?? 0,
    answer_time: Math.floor(seconds),
  }
}

/**
 * The questions that the user has got wrong, latest first. A question leaves the list when the user answers it correctly
 * in a practice of wrong questions.
 */
export function wrongQuestionsOf(library: Library, user: User) {
  const wrong = new Map<Question, Practice>()
  for (const practice of practicesOf(user).reverse()) {
    for (const question of questionsIn(library, practice)) {
      if (isWrong(question, practice.answers)) {
        wrong.delete(question)
        wrong.set(question, practice)
      } else if (practice.kind === 'wrong' && isRight(question, practice.answers)) wrong.delete(question)
    }
  }
  return [...wrong].map(([question, practice]) => ({ question, practice })).reverse()
}
