import type { CatalogChapter, CatalogLesson } from '../../src/common/api/productDetail'
import type { Loose } from '../../src/common/api/records'
import type { Ware } from '../state/catalogue.ts'
import type { Lesson, Library } from '../state/library.ts'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { mayStudy } from './access.ts'
import { outlineOf } from './assessments.ts'
import { day } from './dates.ts'
import { setOf } from './library.ts'
import { wareOf } from './products.ts'
import { isSame, Refused, rowOf } from './rows.ts'

export const lessonTypeNames = { video: '视频', audio: '音频', text: '图文', live_video: '直播', word: '文档' }

const course = 3
const questionSet = 8
const camp = 9

/** Minutes and seconds: 12:05. Empty for 0 seconds, since texts have no length. */
export const clock = (seconds: number) =>
  seconds ? [Math.floor(seconds / 60), seconds % 60].map((part) => String(part).padStart(2, '0')).join(':') : ''

export const lessonsOf = ({ lessons }: Pick<Library, 'lessons'>, ...products: number[]) =>
  lessons.filter(({ product }) => products.includes(product))

/** The products whose lessons the user finds in this one. A bundle has those of the courses that the user got with it. */
export const taughtIn = (world: World, { id, specs }: Ware, user?: User) => [
  id,
  ...specs.flatMap(({ contents = [] }) => contents).filter((part) => mayStudy(world, user, wareOf(world, part))),
]

/** Something to play or read: a lesson of a course or a camp, or a file of a resource pack. */
interface Studied {
  id: number
  /** 0 for texts. */
  seconds: number
}

/** How often players report their position, in seconds. So the last report can come this long before the end. */
export const reportsEvery = 5

/** The user's progress in a lesson, and the second at which it continues. A finished lesson begins again at 0. */
export function studyOf(user: User | undefined, { id, seconds }: Studied) {
  const own = user?.has.studies.filter(({ lesson }) => lesson === id) ?? []
  const isAtEnd = (second: number) => second + reportsEvery >= seconds
  const furthest = Math.max(0, ...own.map((each) => each.furthest))
  const isDone = own.length > 0 && isAtEnd(furthest)
  const last = own[0]?.second ?? 0
  return {
    furthest,
    isDone,
    last_time: isAtEnd(last) ? 0 : last,
    percent: isDone ? 100 : Math.floor((furthest / (seconds || 1)) * 100),
  }
}

/** Saves the position that a player reports. */
export function keepSecond({ has }: User, { id, seconds }: Studied, time: Loose, on = day()) {
  const second = Math.min(Math.max(Math.floor(Number(time)) || 0, 0), seconds)
  const isOwn = ({ lesson }: { lesson: number }) => lesson === id
  const furthest = Math.max(second, ...has.studies.filter(isOwn).map((each) => each.furthest))
  has.studies = [{ lesson: id, second, furthest, day: on }, ...has.studies.filter((each) => !isOwn(each))]
}

/** A text about the user's progress in a course. Undefined if the product isn't a course. */
export function courseProgressOf(world: World, user: User, id: Loose) {
  if (!isSame(wareOf(world, id).product.product_type, course)) return
  const lessons = lessonsOf(world.library, Number(id))
  const studies = lessons.map((lesson) => studyOf(user, lesson))
  const done = studies.filter(({ isDone }) => isDone).length
  const begun = studies.some(({ furthest }) => furthest) ? '学习中' : '未开始'
  return `共${lessons.length}课时 · ${done ? `已学${done}课时` : begun}`
}

/** The chapters of a course or a question set, or the dimensions of an assessment. */
export function catalogOf(world: World, id: Loose, user?: User): CatalogChapter[] {
  const { assessments, courseChapters, homework } = world.library
  const ware = wareOf(world, id)
  const { product } = ware
  const taught = taughtIn(world, ware, user)
  const isOwn = (chapter: { product: number }) => taught.includes(chapter.product)
  const assessment = assessments.find(({ id }) => id === product.id)
  if (assessment) return outlineOf(assessment)
  if (product.product_type !== questionSet) return courseChapters.filter(isOwn).map(({ id, name }) => ({ id, name }))
  return homework
    .filter(isOwn)
    .map(({ id, name, questions, isTrial }) => ({ id, name, qnumber: questions.length, is_trial: Number(!!isTrial) }))
}

/** A lesson as a row of a list. It has no address of the lesson's file, because everybody can read the list. */
export const lessonRowOf = (lesson: Lesson, user?: User): CatalogLesson => ({
  id: lesson.id,
  name: lesson.name,
  file_type: lesson.file_type,
  file_type_name: lessonTypeNames[lesson.file_type],
  time: clock(lesson.seconds),
  process: `${studyOf(user, lesson).percent}%`,
  is_see: Number(lesson.isTrial),
})

const isOpen = (world: World, user: User | undefined, { product, isTrial }: { product: number; isTrial?: boolean }) =>
  isTrial || mayStudy(world, user, wareOf(world, product))

/**
 * The lesson that the user wants to study. Refuses users who have no access. Also refuses lessons of camps: they open
 * day by day, through `campLessonFor`.
 */
export function lessonFor(world: World, user: User | undefined, id: Loose) {
  const lesson = rowOf(world.library.lessons, id)
  if (isSame(wareOf(world, lesson.product).product.product_type, camp) || !isOpen(world, user, lesson))
    throw new Refused('购买后才能学习该课时')
  return lesson
}

/** Like `lessonFor`, for a chapter of a question set. */
export function setChapterFor(world: World, user: User | undefined, id?: Loose) {
  const chapter = setOf(world.library, 'course', id)
  if (!isOpen(world, user, chapter)) throw new Refused('购买后才能练习该章节')
  return chapter
}
