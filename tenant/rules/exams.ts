/** Exams: who may take them, how often and when, and the results of all users. */
import type { ExamLogRecord } from '../../src/common/api/Exam'
import type { ExamInfo } from '../../src/common/api/productDetail'
import type { Loose } from '../../src/common/api/records'
import type { Ware } from '../state/catalogue.ts'
import type { Exam } from '../state/library.ts'
import type { Practice } from '../state/practice.ts'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { mayStudy } from './access.ts'
import { publicProfileOf } from './accounts.ts'
import { likesOf } from './articles.ts'
import { hasTaskWithExam } from './clockIns.ts'
import { now } from './dates.ts'
import { examOf, practicesOf } from './practices.ts'
import { summaryOf, wareOf } from './products.ts'
import { examStateOf, logRecordOf, timeText } from './results.ts'
import { Refused, rowOf } from './rows.ts'

/** The user's attempts at an exam, latest first. */
const attemptsAt = (user: User, { kind, id }: Exam) =>
  practicesOf(user).filter((practice) => practice.kind === kind && practice.target === id)

const handInsOf = (user: User | undefined, exam: Exam) =>
  user
    ? attemptsAt(user, exam)
        .filter(({ sub_time }) => sub_time)
        .sort((a, b) => b.sub_time.localeCompare(a.sub_time))
    : []

/** How many attempts the user has left, and the seconds until the next one. Attempts for a clock-in task don't count. */
function attemptsLeft(user: User | undefined, exam: Exam) {
  const handIns = handInsOf(user, exam).filter(({ id }) => !user!.has.clockIns.some(({ practice }) => practice === id))
  const rested = handIns.length ? (Date.now() - Date.parse(handIns[0].sub_time)) / 1000 : exam.wait
  return { left: Math.max(0, exam.attempts - handIns.length), wait: Math.max(0, Math.ceil(exam.wait - rested)) }
}

const hasBegun = ({ period }: Exam) => !period || period[0] <= now()
const isOver = ({ period }: Exam) => !!period && period[1] <= now()

function noticeOf(exam: Exam) {
  const [opens, closes] = exam.period ?? []
  if (!hasBegun(exam)) return `考试将于${opens}开放，请提前做好准备`
  if (isOver(exam)) return `考试已于${closes}结束`
  return closes ? `请在${closes}前完成考试` : ''
}

/** Refuses users who may not begin the exam now. */
export function admitToExam(world: World, user: User, id?: Loose) {
  const exam = rowOf(world.library.exams, id)
  // For a clock-in task, users can take the exam as often as they need to pass it.
  if (hasTaskWithExam(world, user, exam.id)) return
  if (!mayStudy(world, user, wareOf(world, exam.id))) throw new Refused('您还没有开通该考试')
  const { left, wait } = attemptsLeft(user, exam)
  if (exam.attempts && !left) throw new Refused('考试次数已用完')
  if (!hasBegun(exam) || isOver(exam)) throw new Refused(noticeOf(exam))
  if (wait) throw new Refused(`还需等待${wait}秒才可进行下一次考试`)
}

/** The exam that the user wants to begin or to continue. */
export function examFor(world: World, user: User, id?: Loose) {
  const exam = rowOf(world.library.exams, id)
  const [latest] = attemptsAt(user, exam)
  if (!latest || latest.sub_time) admitToExam(world, user, id)
  return exam
}

/** The facts that an exam's page shows, and how many attempts the user has left. */
export function examFactsOf(world: World, ware: Ware, user?: User): { exam_info?: ExamInfo } {
  const exam = world.library.exams.find(({ id }) => id === ware.id)
  if (!exam) return {}
  const { left, wait } = attemptsLeft(user, exam)
  return {
    exam_info: {
      retake_interval: exam.wait,
      next_time: wait,
      exam_num: exam.attempts,
      left_num: left,
      can_join: Number(hasBegun(exam) && !isOver(exam)),
      join_msg: noticeOf(exam),
      exam_time_type: Number(!!exam.period),
      exam_start_time: exam.period?.[0] ?? '',
      exam_end_time: exam.period?.[1] ?? '',
      answer_time: exam.minutes,
      question_count: exam.questions.length,
      score: 100,
      linked_product_ids: ware.linked.map((id) => summaryOf(world, wareOf(world, id))),
    },
  }
}

/** A text about the user's attempts at an exam. Undefined if the product isn't an exam. */
export function progressIn({ library }: World, user: User, id: number) {
  const exam = library.exams.find((each) => each.id === id)
  if (!exam) return
  const taken = handInsOf(user, exam).length
  return `${exam.attempts ? `可考${exam.attempts}次` : '不限次数'} · ${taken ? `已考${taken}次` : '未考'}`
}

interface HandIn {
  candidate: User
  practice: Practice
}

/** The finished attempts of these users at an exam, latest first. */
export function examHandIns({ library }: World, id: Loose | undefined, candidates: User[]) {
  const exam = rowOf(library.exams, id)
  return candidates
    .flatMap((candidate) => handInsOf(candidate, exam).map((practice): HandIn => ({ candidate, practice })))
    .sort((a, b) => b.practice.sub_time.localeCompare(a.practice.sub_time))
}

/** An attempt as everybody sees it. It has no score if the exam doesn't publish it, or if a teacher still has to mark it. */
export function examRecordOf(world: World, { candidate, practice }: HandIn, reader?: User): ExamLogRecord {
  const { id, sub_time, score, correct_rate } = logRecordOf(world.library, practice)
  const isPublished = examOf(world.library, practice)?.shows.score_show
  const extra = isPublished ? examStateOf(world.library, practice).extra : '不公布'
  return {
    id,
    sub_time,
    show_time: timeText(practice.seconds),
    score: extra ? -1 : score,
    extra: extra ?? '',
    correct_rate: extra ? '--' : `${correct_rate}%`,
    user: publicProfileOf(candidate),
    ...likesOf(world, 'likedExams', id, reader),
  }
}

/** The practice of a finished exam of any user. */
export const examRecord = ({ users }: World, id?: Loose) =>
  rowOf(
    users.flatMap(({ has }) => has.practices.filter(({ kind, sub_time }) => kind === 'professional' && sub_time)),
    id,
  )
