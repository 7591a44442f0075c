import type { Chapter as ChapterRow, ChapterRecord } from '../../src/common/api/questionBank'
import type { Loose } from '../../src/common/api/records'
import type { Chapter, Library, Question } from '../state/library.ts'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { accessTo, mayUse } from './library.ts'
import { holds } from './practices.ts'
import { attemptsOf, rateOf, type Attempt } from './progress.ts'
import { pageOf, Refused, rowOf } from './rows.ts'

/** The chapters on the top level of a bank, or the sub-chapters of `parent`. */
export const chaptersOf = ({ chapters }: Library, bank: number, parent: Loose = 0) =>
  chapters.filter((chapter) => chapter.product === bank && chapter.parent === Number(parent))

/** The chapter that the user wants to practise. Refuses users who have no access to it. */
export function chapterFor(library: Library, user: User, id?: Loose) {
  const chapter = rowOf(library.chapters, id)
  const access = accessTo(library, chapter.product, user)
  if (chapter.isTrial || mayUse(access, user)) return chapter
  throw new Refused(access === 2 ? '请先开通会员' : '该章节需开通题库才能练习！')
}

/** The latest answer to each question since its chapter was last reset. */
function progressIn(library: Library, user: User, bank: number) {
  const latest = new Map<Question, Attempt>()
  for (const attempt of attemptsOf(library, user, bank)) {
    const { question, practice } = attempt
    if (!latest.has(question) && !practice.reset.has(question.id)) latest.set(question, attempt)
  }
  return [...latest.values()]
}

/** One page of chapters, with the user's progress in each. */
export function chapterRecordsOf(
  { library, settings }: World,
  user: User | undefined,
  bank: number,
  { pid, page }: { pid?: Loose; page?: number } = {},
) {
  const progress = user ? progressIn(library, user, bank) : []
  return pageOf(chaptersOf(library, bank, pid), { page }).map((chapter): ChapterRecord => {
    const done = progress.filter(({ question }) => holds(chapter, question))
    return {
      id: chapter.id,
      name: chapter.name,
      sub_chapter_count: chaptersOf(library, bank, chapter.id).length,
      qnumber: chapter.questions.length,
      practice_number: done.length,
      right_rate: rateOf(done),
      is_trial: Number(chapter.isTrial),
      main_color: settings.color_style.main_color,
    }
  })
}

/** Sets the progress in a chapter back to zero. The user's practices, reports and wrong questions stay. */
export function resetProgress(library: Library, user: User, chapter: Chapter) {
  for (const { question, practice } of attemptsOf(library, user, chapter.product)) {
    if (holds(chapter, question)) practice.reset.add(question.id)
  }
}

/** The chapters of one level that contain any of these questions, and which of them each chapter contains. */
export function chaptersHolding(library: Library, questions: Question[], bank: number, parent?: Loose) {
  const heldBy = (chapter: Chapter) => questions.filter((question) => holds(chapter, question))
  const under = (parent?: Loose) => chaptersOf(library, bank, parent).filter((chapter) => heldBy(chapter).length)
  return under(parent).map((chapter) => {
    const { id, name } = chapter
    const row: ChapterRow = { id, name, sub_chapter_count: under(id).length }
    return { row, held: heldBy(chapter) }
  })
}
