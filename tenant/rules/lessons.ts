import type { CatalogChapter, CatalogLesson } from '../../src/common/api/productDetail'
import type { Loose } from '../../src/common/api/records'
import type { CampCourse } from '../../src/common/api/TrainCamp'
import type { Lesson, Library } from '../state/library.ts'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { mayStudy } from './access.ts'
import { setOf } from './library.ts'
import { wareOf } from './products.ts'
import { Refused, rowOf } from './rows.ts'

const kindNames = { video: '视频', audio: '音频', text: '图文', live_video: '直播', word: '文档' }

const questionSet = 8

/** 12:05, and nothing for what has no length. */
const clock = (seconds: number) =>
  seconds ? [Math.floor(seconds / 60), seconds % 60].map((part) => String(part).padStart(2, '0')).join(':') : ''

export const lessonsOf = ({ lessons }: Library, product: number) => lessons.filter((each) => each.product === product)

/** The chapters of a course, or those of a question set. */
export function catalogOf(world: World, id: Loose): CatalogChapter[] {
  const { courseChapters, homework } = world.library
  const { product } = wareOf(world, id)
  const isOwn = (chapter: { product: number }) => chapter.product === product.id
  if (product.product_type !== questionSet) return courseChapters.filter(isOwn).map(({ id, name }) => ({ id, name }))
  return homework
    .filter(isOwn)
    .map(({ id, name, questions, isTrial }) => ({ id, name, qnumber: questions.length, is_trial: Number(!!isTrial) }))
}

/** A row tells nothing of where the lesson lies: anybody may read the list. */
export const lessonRowOf = ({ id, name, file_type, seconds, isTrial }: Lesson, user?: User): CatalogLesson => ({
  id,
  name,
  file_type,
  file_type_name: kindNames[file_type],
  time: clock(seconds),
  process: user?.has.lessons.includes(id) ? '100%' : '0%',
  is_see: Number(isTrial),
})

export const campRowOf = ({ id, name, file_type, seconds, isTrial }: Lesson): CampCourse => ({
  id,
  title: name,
  type_name: kindNames[file_type],
  material: { file_type, time: seconds, time_str: clock(seconds) },
  is_watch: Number(isTrial),
})

const isOpen = (world: World, user: User | undefined, { product, isTrial }: { product: number; isTrial?: boolean }) =>
  isTrial || mayStudy(world, user, wareOf(world, product))

/** The lesson that somebody wants to study. Refuses who has no right to it. */
export function lessonFor(world: World, user: User | undefined, id: Loose) {
  const lesson = rowOf(world.library.lessons, id)
  if (!isOpen(world, user, lesson)) throw new Refused('购买后才能学习该课时')
  return lesson
}

/** As `lessonFor`, for a chapter of a question set. */
export function setChapterFor(world: World, user: User | undefined, id?: Loose) {
  const chapter = setOf(world.library, 'course', id)
  if (!isOpen(world, user, chapter)) throw new Refused('购买后才能练习该章节')
  return chapter
}
