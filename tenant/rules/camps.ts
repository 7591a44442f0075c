import type { CampDay, CampDayCourse, CampListRow, CampQuiz, HandIn } from '../../src/common/api/TrainCamp'
import type { Loose } from '../../src/common/api/records'
import type { CampCourse, Library } from '../state/library.ts'
import type { CampHandIn, User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { calendarDay, day, dayAfter, monthAndDay } from './dates.ts'
import { clock, keepSecond, lessonTypeNames, studyOf } from './lessons.ts'
import { holdingOf } from './ownership.ts'
import { isHandedIn, practiceOf, practicesOf } from './practices.ts'
import { presentPeriod } from './products.ts'
import { watermarkOf } from './questions.ts'
import { scoreOf } from './results.ts'
import { isSame, Refused, rowOf } from './rows.ts'

/** A period with its camp. Refuses users who haven't joined the period. */
export function periodFor({ catalogue }: World, user: User, id?: Loose) {
  const ware = catalogue.find(({ specs }) => specs.some((spec) => isSame(spec.id, id)))
  const period = rowOf(ware?.specs ?? [], id)
  if (!holdingOf(user, ware!.id, period.id)) throw new Refused('您还没有加入该营期')
  return { ...period, opensIn: period.opensIn ?? 0, days: period.days ?? 0, camp: ware!.product }
}

export const coursesIn = ({ campCourses }: Library, period: Loose) =>
  campCourses.filter((course) => isSame(course.period, period))

const lockOf = ({ opensIn }: CampCourse) => (opensIn > 0 ? `${monthAndDay(day(opensIn))}解锁` : '')

/** A course with its tasks. Refuses users who haven't joined its period, and courses that aren't open yet. */
export function courseFor({ campCourses }: Library, user: User, id?: Loose) {
  const course = rowOf(campCourses, id)
  if (!holdingOf(user, course.product, course.period)) throw new Refused('您还没有加入该营期')
  if (lockOf(course)) throw new Refused(`本节课${lockOf(course)}`)
  return course
}

/** Like `courseFor`, but only for the lesson: trial lessons are open to everybody. */
export function campLessonFor(library: Library, user: User, id?: Loose) {
  const course = rowOf(library.campCourses, id)
  return course.lesson.isTrial ? course : courseFor(library, user, id)
}

/**
 * The lesson in the form that `studyOf` and `keepSecond` need. It has the id of the course, because all periods share
 * the lesson but not the progress.
 */
export const studiedIn = ({ id, lesson }: CampCourse) => ({ id, seconds: lesson.seconds })

const isOf =
  ({ id }: CampCourse) =>
  ({ course }: { course: number }) =>
    course === id

/** A written homework, with the teacher's marking if there is one. */
export const handInRecordOf = ({ id, content, file_url, marking }: Omit<CampHandIn, 'course'>): HandIn => ({
  ...{ id, content, file_url },
  status: marking ? 2 : 1,
  ...marking,
})

const homeworkOf = (user: User, course: CampCourse) =>
  user.has.campHomework.filter(isOf(course)).find((work) => isHandedIn(user, work))

/** What the user has handed in for a course. The server marks practices at once, and texts wait for the teacher. */
export function handInOf(library: Library, user: User, course: CampCourse): HandIn | null {
  const work = homeworkOf(user, course)
  if (!work) return null
  const { id, practice } = work
  if (!practice) return handInRecordOf(work)
  const { score } = scoreOf(library, practiceOf(user, practice))
  return { id, practice_id: practice, status: 2, score, remark: '系统已自动评分，解析见答题报告。' }
}

const quizOf = (user: User, course: CampCourse) => user.has.campQuizzes.find(isOf(course))

/** For each part of a course: 1 if the user has done it, 0 if not, undefined if the course has no such part. */
const partsOf = (user: User, course: CampCourse) => ({
  studynum: Number(studyOf(user, studiedIn(course)).isDone),
  homeword: course.homework && Number(!!homeworkOf(user, course)),
  languagenum: course.quiz && Number(!!quizOf(user, course)),
})

export const campRowOf = ({ id, lesson }: CampCourse) => ({
  id,
  title: lesson.name,
  type_name: lessonTypeNames[lesson.file_type],
  material: { file_type: lesson.file_type, time: lesson.seconds, time_str: clock(lesson.seconds) },
  is_watch: Number(lesson.isTrial),
})

const courseTypeOf = ({ lesson }: CampCourse) => (lesson.file_type === 'live_video' ? 'live' : lesson.file_type)

const liveStates = { ahead: '未开始', running: '直播中', over: '已结束', recorded: '可回放' }

/**
 * A live lesson takes place in the evening, and its recording is ready two days later. Today's lesson is always
 * running, so that the demo can open its room at any time.
 */
function liveFactsOf({ opensIn, period, lesson }: CampCourse) {
  const at = (hour: number) => `${day(opensIn + Math.floor(hour / 24))} ${String(hour % 24).padStart(2, '0')}:00`
  const start = opensIn ? 19 : presentPeriod()
  const state = opensIn > 0 ? 'ahead' : opensIn === 0 ? 'running' : opensIn === -1 ? 'over' : 'recorded'
  return {
    start_time: at(start),
    end_time: at(start + 2),
    is_join: opensIn < 0 ? -1 : Number(state === 'running'),
    live_status: state === 'recorded' ? 2 : Number(state === 'running'),
    live_status_str: liveStates[state],
    type: 2,
    student_code: `camp${period}`,
    live_room_id: lesson.id,
  }
}

/** Marks the lesson of a live room as studied when the user watches its recording. The room has the id of its lesson. */
export function attendRecording({ campCourses }: Library, user: User, room: Loose) {
  for (const course of campCourses) {
    const { lesson, product, period } = course
    const isOpen = isSame(lesson.id, room) && !lockOf(course) && holdingOf(user, product, period)
    if (isOpen) keepSecond(user, studiedIn(course), lesson.seconds)
  }
}

/** What the user has to study on a date. */
export function dayCourseOf(world: World, user: User, period: Loose, date: string): CampDayCourse {
  const { camp } = periodFor(world, user, period)
  const facts = { is_unlock: Number(date <= day()), product: watermarkOf(world, camp.id, user) }
  const course = coursesIn(world.library, period).find(({ opensIn }) => day(opensIn) === date)
  if (!course) {
    const study_done_info = { studynum: 0, homeword: 0, languagenum: 0 }
    return { ...facts, unlock_msg: '', done_count: 0, study_done_info, course: null }
  }
  const { studynum, homeword, languagenum } = partsOf(user, course)
  const parts = [studynum, homeword, languagenum].filter((part) => part !== undefined)
  const { homework, quiz } = course
  return {
    ...facts,
    unlock_msg: lockOf(course),
    tip: course.tip,
    done_count: `${parts.filter(Boolean).length}/${parts.length}`,
    study_done_info: { studynum, homeword: homeword ?? 0, languagenum: languagenum ?? 0 },
    course: {
      ...campRowOf(course),
      course_type: courseTypeOf(course),
      date: monthAndDay(date),
      homework: homework && { ...homework, my: handInOf(world.library, user, course) },
      language_points: quiz?.name,
      ...(courseTypeOf(course) === 'live' && liveFactsOf(course)),
    },
  }
}

function studyStateOf(user: User, course: CampCourse) {
  const { isDone, percent } = studyOf(user, studiedIn(course))
  if (isDone) return '已学完'
  return percent ? `已学${percent}%` : '未学习'
}

function homeworkStateOf(my: HandIn | null) {
  if (!my) return '待完成'
  return isSame(my.status, 1) ? '待批改' : `${my.score}分`
}

/** A course as a row in the lists of its period. */
export function listRowOf(world: World, user: User, course: CampCourse): CampListRow {
  const { product, period, opensIn, homework, quiz } = course
  const my = handInOf(world.library, user, course)
  const { studynum, languagenum } = partsOf(user, course)
  return {
    ...campRowOf(course),
    course_type: courseTypeOf(course),
    date: monthAndDay(day(opensIn)),
    is_unlock: Number(!lockOf(course)),
    unlock_msg: lockOf(course),
    product_id: product,
    product_attr_id: period,
    course_status_done: studynum,
    course_status_str: studyStateOf(user, course),
    homework,
    my,
    status_str: homeworkStateOf(my),
    waterinfo: watermarkOf(world, product, user),
    language_points: quiz?.name ?? '',
    points_status_done: languagenum ?? 0,
  }
}

/** `count` days of a period's calendar, beginning with `first`. Days outside the period are included, without a course. */
export function calendarOf(world: World, user: User, id: Loose, first: string, count: number) {
  const { opensIn, days } = periodFor(world, user, id)
  const taught = coursesIn(world.library, id).map((course) => day(course.opensIn))
  const marks = new Map([
    [day(opensIn), '开营'],
    [day(opensIn + days - 1), '结营'],
  ])
  return Array.from({ length: count }, (_, index): CampDay => {
    const date = dayAfter(first, index)
    return {
      ...calendarDay(date),
      extra: marks.get(date) ?? '',
      is_course: Number(taught.includes(date)),
    }
  })
}

export function quizFor(world: World, user: User, id: Loose): CampQuiz {
  const { quiz, period } = courseFor(world.library, user, id)
  if (!quiz) throw new Refused('本节课没有测验')
  const { name, content, input_count, solution } = quiz
  const done = user.has.campQuizzes.find(({ course }) => isSame(course, id))
  return {
    attr_title: periodFor(world, user, period).name,
    name,
    content,
    input_count,
    user_input: done?.answers ?? [],
    user_points: done?.text ?? '',
    points: solution,
  }
}

export function handInText(world: World, user: User, id: Loose, content: string, files: string) {
  const course = courseFor(world.library, user, id)
  const file_url = files.split(',').filter(Boolean)
  if (!isSame(course.homework?.work_way, 1)) throw new Refused('本节课没有书面作业')
  if (user.has.campHomework.some(isOf(course))) throw new Refused('作业已提交，不能重复提交')
  if (!content.trim() && !file_url.length) throw new Refused('请提交作业内容')
  user.has.campHomework.push({ id: world.newId(), course: course.id, content, file_url })
}

/** The app calls this before it hands in the practice, and again if that fails. So a second call replaces the first. */
export function handInQuestions(world: World, user: User, id: Loose) {
  const course = courseFor(world.library, user, id)
  const practice = practicesOf(user).find(({ kind, target }) => kind === 'traincamp' && target === course.id)
  if (!practice) throw new Refused('请先完成作业题目')
  const others = user.has.campHomework.filter((work) => work.course !== course.id)
  const work = { id: world.newId(), course: course.id, content: '', file_url: [], practice: practice.id }
  user.has.campHomework = [...others, work]
}

/** Users can repeat a quiz. Only the last attempt is kept. */
export function handInQuiz(world: World, user: User, id: Loose, input: string, text: string) {
  const course = courseFor(world.library, user, id)
  if (!course.quiz) throw new Refused('本节课没有测验')
  const answers = input.split(',')
  if (answers.filter((answer) => answer.trim()).length < course.quiz.input_count) throw new Refused('请作答所有填空项')
  const others = user.has.campQuizzes.filter((quiz) => quiz.course !== course.id)
  user.has.campQuizzes = [...others, { course: course.id, answers, text }]
}
