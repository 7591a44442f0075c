/** Clock-in products: who may do which task on which day, and the user's progress. */
import type { ClockDayRecord, ClockHomeworkRecord, ClockTaskRecord } from '../../src/common/api/Clock'
import type { Loose } from '../../src/common/api/records'
import type { ClockTask } from '../state/library.ts'
import type { Practice } from '../state/practice.ts'
import type { ClockIn, User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { mayStudy } from './access.ts'
import { handInRecordOf } from './camps.ts'
import { day, dayAfter, monthAndDay, now } from './dates.ts'
import { streakOf } from './days.ts'
import { setOf } from './library.ts'
import { isHandedIn, practiceOf, practicesOf } from './practices.ts'
import { wareOf } from './products.ts'
import { watermarkOf } from './questions.ts'
import { needsTeacher, scoreOf } from './results.ts'
import { latestFirst, Refused, rowOf } from './rows.ts'

/** For how many days users can make up for a missed day. */
const daysToMakeUp = 7

const ways = { homework: [1, '答题打卡'], practice: [2, '刷题打卡'], exam: [3, '考试打卡'] } as const

export const wayOf = ({ homework, exam }: ClockTask) => ways[homework ? 'homework' : exam ? 'exam' : 'practice']

/** A task on its date in the user's own schedule. */
interface Stage {
  task: ClockTask
  /** Counted from 1. */
  index: number
  date: string
  /** Why the task is closed to the user. Empty if it is open. */
  lock: string
  /** The user's latest hand-in. */
  work?: ClockIn
  isDone: boolean
  isMissed: boolean
}

export const tasksOf = ({ library }: World, product: number) =>
  library.clockTasks.filter((task) => task.product === product)

const setFor = ({ library }: World, { id, exam }: ClockTask) =>
  exam ? setOf(library, 'professional', exam) : setOf(library, 'clockproduct', id)

/**
 * Whether a hand-in completes its task. An exam must be marked first. If the next day waits for it, its score must be
 * above `mark`.
 */
function closes({ library }: World, { exam, isGate, mark = 0 }: ClockTask, practice?: Practice) {
  if (!exam || !practice) return true
  return !needsTeacher(library, practice) && (!isGate || scoreOf(library, practice).score > mark)
}

/** All tasks of a plan for one user. The plan begins with the user's first hand-in, so nobody misses a day before that. */
function stagesOf(world: World, user: User, product: number): Stage[] {
  const tasks = tasksOf(world, product)
  const ids = tasks.map(({ id }) => id)
  const works = user.has.clockIns.filter((work) => ids.includes(work.task) && isHandedIn(user, work))
  const [first] = works.map(({ create_time }) => create_time.slice(0, 10)).sort()
  let isBarred = false

  return tasks.map((task, place) => {
    const date = dayAfter(first ?? day(), place)
    const work = latestFirst(works).find((each) => each.task === task.id)
    const isDone = !!work && closes(world, task, work.practice ? practiceOf(user, work.practice) : undefined)
    const lock = lockOf(date, isBarred)
    if (task.isGate && !isDone) isBarred = true
    return { task, index: place + 1, date, lock, work, isDone, isMissed: !lock && !work && date < day() }
  })
}

function lockOf(date: string, isBarred: boolean) {
  if (date > day()) return `${monthAndDay(date)}解锁`
  if (isBarred) return '考试达标后解锁'
  return date < day(-daysToMakeUp) ? '已过补卡期' : ''
}

/** Refuses users who haven't joined the plan. */
function planFor(world: World, user: User | undefined, product?: Loose) {
  const plan = rowOf(world.library.clockPlans, product)
  if (!user || !mayStudy(world, user, wareOf(world, plan.id))) throw new Refused('参加打卡后才能查看任务')
  return { plan, stages: stagesOf(world, user, plan.id) }
}

function stageFor(world: World, user: User, id?: Loose) {
  const task = rowOf(world.library.clockTasks, id)
  const { plan, stages } = planFor(world, user, task.product)
  return { plan, stages, ...stages.find((stage) => stage.task === task)! }
}

const practicesFor = (user: User, { id, exam }: ClockTask) =>
  practicesOf(user).filter(
    ({ kind, target }) => (exam ? kind === 'professional' : kind === 'clockproduct') && target === (exam ?? id),
  )

/**
 * Making up for a missed day takes a ticket: for homework when it is handed in late, for a practice when it is begun
 * late. Exams take none.
 */
function hasTakenTicket(user: User, { task, date, work }: Stage) {
  if (task.exam) return false
  const begun = task.homework ? work : practicesFor(user, task).at(-1)
  return !!begun && begun.create_time.slice(0, 10) > date
}

const ticketsLeft = (user: User, { tickets }: { tickets: number }, stages: Stage[]) =>
  tickets - stages.filter((stage) => hasTakenTicket(user, stage)).length

/** The task that the user wants to do. Refuses closed tasks, and missed days if the user has no ticket left. */
export function openTaskFor(world: World, user: User, id?: Loose) {
  const { plan, stages, ...stage } = stageFor(world, user, id)
  const { task, lock, isMissed } = stage
  if (lock) throw new Refused(`该任务未解锁：${lock}`)
  const isBegun = !task.homework && practicesFor(user, task).length > 0
  if (isMissed && !task.exam && !isBegun && ticketsLeft(user, plan, stages) <= 0) throw new Refused('补卡券已用完')
  return stage
}

/** The picture that users earn when they do a task on its own day. */
const daySignOf = (date: string) => `/assets-server/daysign/${date.replaceAll('-', '')}.png`

/** Takes written homework, or the practice that the app is about to hand in. Returns the picture that the user earns. */
export function clockIn(world: World, user: User, id: Loose | undefined, content = '', files = '') {
  const { task, date, isDone } = openTaskFor(world, user, id)
  const file_url = files.split(',').filter(Boolean)
  const work = { id: world.newId(), task: task.id, create_time: now(), content, file_url }
  if (task.homework) {
    if (isDone) throw new Refused('作业已提交，不能重复提交')
    if (!content.trim() && !file_url.length) throw new Refused('请提交作业内容')
    user.has.clockIns.unshift(work)
    return date === day() ? daySignOf(date) : ''
  }
  if (isDone) return ''
  const practice = practicesFor(user, task).find(({ sub_time }) => !sub_time)
  if (!practice) throw new Refused('请先完成打卡题目')
  // The app calls this again if it couldn't hand in the practice. So replace the earlier entry.
  const others = user.has.clockIns.filter((each) => each.practice !== practice.id)
  user.has.clockIns = [{ ...work, practice: practice.id }, ...others]
  return date === day() && closes(world, task, practice) ? daySignOf(date) : ''
}

/** Whether the user has an open task that requires this exam and isn't done yet. */
export const hasTaskWithExam = (world: World, user: User, exam: number) =>
  world.library.clockTasks
    .filter((task) => task.exam === exam && mayStudy(world, user, wareOf(world, task.product)))
    .some(({ id }) => {
      const { lock, isDone } = stageFor(world, user, id)
      return !lock && !isDone
    })

function attemptAt({ library }: World, user: User, { task, work, isMissed }: Stage): ClockTaskRecord['my'] {
  if (work?.practice) {
    const practice = practiceOf(user, work.practice)
    const isWaiting = task.exam && needsTeacher(library, practice)
    const marking = isWaiting ? { score: 0, status: 1 } : { score: scoreOf(library, practice).score, status: 2 }
    return { practice_id: practice.id, ...marking }
  }
  if (work) return { practice_id: 0, score: work.marking?.score ?? 0, status: work.marking ? 2 : 1 }
  // Show a practice that the user has begun late: they can continue it without another ticket.
  const [begun] = isMissed && !task.homework && !task.exam ? practicesFor(user, task) : []
  return begun ? { practice_id: begun.id, score: 0, status: 1 } : null
}

function factsOf(world: World, task: ClockTask) {
  if (task.homework) return { extra: '1篇' }
  const { questions } = setFor(world, task)
  const q_number = questions.length
  if (!task.exam) return { extra: `${q_number}道`, question_count: q_number, question_ids: questions.join() }
  const { minutes } = rowOf(world.library.exams, task.exam)
  return {
    extra: `${q_number}道`,
    exam: { score: 100, q_number, answer_time: minutes },
    exam_id: task.exam,
    mode: task.isGate ? 3 : 1,
    score: task.mark,
  }
}

function recordOf(world: World, user: User, stage: Stage, repaire_count: number): ClockTaskRecord {
  const { task, index, date, lock, isDone, isMissed } = stage
  const [way, way_str] = wayOf(task)
  return {
    id: task.id,
    index,
    title: task.title,
    date,
    way,
    way_str,
    ...factsOf(world, task),
    is_unlock: Number(!lock),
    unlock_msg: lock,
    taks_done: Number(isDone),
    is_repaire: Number(isMissed),
    repaire_count,
    my: attemptAt(world, user, stage),
  }
}

export function chaptersFor(world: World, user: User, product?: Loose) {
  const { plan, stages } = planFor(world, user, product)
  const tickets = ticketsLeft(user, plan, stages)
  return stages.map((stage) => recordOf(world, user, stage, tickets))
}

/** The task of a date. After the last day of the plan there is none. */
export function dayFor(world: World, user: User | undefined, product?: Loose, date = day()): ClockDayRecord {
  const { plan, stages } = planFor(world, user, product)
  const stage = stages.find((each) => each.date === date)
  return {
    task: stage && recordOf(world, user!, stage, ticketsLeft(user!, plan, stages)),
    is_unlock: Number(!!stage && !stage.lock),
    success: Number(stages.every(({ isDone }) => isDone)),
    tips: stage?.task.tip ?? '',
    info: { ...watermarkOf(world, plan.id, user), product: { name: wareOf(world, plan.id).product.name } },
  }
}

export const missedDays = (world: World, user: User, product?: Loose) =>
  planFor(world, user, product).stages.filter(({ isMissed }) => isMissed).length

export function homeworkFor(world: World, user: User, id?: Loose): ClockHomeworkRecord {
  const { task, lock, work } = stageFor(world, user, id)
  if (!task.homework) throw new Refused('该任务没有书面作业')
  if (lock && !work) throw new Refused(`该任务未解锁：${lock}`)
  return { ...task.homework, my: work && handInRecordOf(work) }
}

/** The dates on which the user did the task on the day itself, latest first. */
const signedDays = (stages: Stage[]) =>
  stages
    .filter(({ isDone, work, date }) => isDone && work!.create_time.startsWith(date))
    .map(({ date }) => date)
    .reverse()

export const daySignsFor = (world: World, user: User, product?: Loose) =>
  signedDays(planFor(world, user, product).stages).map((date) => ({ cert_url: daySignOf(date) }))

export function daySignSummary(world: World, user: User, product?: Loose) {
  const { length } = daySignsFor(world, user, product)
  return length ? `已收集${length}张日签，每天打卡再添一张` : '当天完成打卡，就能收到一张日签'
}

/** A text about the user's progress in a plan. Undefined if the product isn't a clock-in product. */
export function streakIn(world: World, user: User, product: number) {
  if (!world.library.clockPlans.some(({ id }) => id === product)) return
  const stages = stagesOf(world, user, product)
  const done = stages.filter(({ isDone }) => isDone).length
  const streak = streakOf(new Set(signedDays(stages)))
  if (streak > 2) return `已连续打卡${streak}天`
  return done ? `已打卡${done}天` : '还没有打卡'
}
