/*
 * Shows the questions that a user has collected in a bank, either as a list or counted by chapter.
 * Both handlers start from collectedIn, which pairs each collected row with its question. Its
 * filter makes a new array, so the sort leaves the user's stored order alone.
 */
import type { QuestionCollectPaths } from '../../src/common/api/QuestionCollect'
import type { Loose } from '../../src/common/api/records'
import { chaptersHolding } from '../rules/chapters.ts'
import { accessTo, questionOf } from '../rules/library.ts'
import { holds } from '../rules/practices.ts'
import { isSame, numberedPageOf, pageOf, rowOf } from '../rules/rows.ts'
import type { Handlers, Visit } from './handlers.ts'

/** The user's collected questions of a bank, latest first. */
const collectedIn = (bank: Loose, { me, world }: Visit) =>
  me()
    .has.collectedQuestions.filter(({ product_id }) => isSame(product_id, bank))
    .sort((a, b) => b.create_time.localeCompare(a.create_time))
    .map((row) => ({ row, question: questionOf(world.library, row.question_id) }))

export const questionCollect: Handlers<QuestionCollectPaths> = {
  '/QuestionCollect/my': ({ product_id, chapter_id, ...page }, visit) => {
    const { chapters } = visit.world.library
    const collected = collectedIn(product_id, visit)
    // A missing, empty or 0 chapter_id means the whole bank and falls through to the full rows
    // below.
    if (Number(chapter_id)) {
      const chapter = rowOf(chapters, chapter_id)
      // With a chapter the reply is bare question ids, not rows. The empty array makes flatMap
      // drop a question that the chapter does not hold.
      const ids = collected.flatMap(({ question }) => (holds(chapter, question) ? question.id : []))
      return pageOf(ids, page)
    }
    // The spread comes first, so the question and chapter set here win over fields of the same
    // name in the row.
    const rows = collected.map(({ row, question }) => ({
      ...row,
      question: { question: question.stem },
      chapter: rowOf(chapters, question.chapter).name,
    }))
    return numberedPageOf(rows, page)
  },
  '/QuestionCollect/chapters': ({ product_id, pid, ...page }, visit) => {
    const { library } = visit.world
    // Takes the bank's own id, because product_id is loosely typed and the id is used for three
    // lookups.
    const bank = rowOf(library.banks, product_id).id
    const questions = collectedIn(bank, visit).map(({ question }) => question)
    const rows = chaptersHolding(library, questions, bank, pid).map(({ row, held }) => ({
      ...row,
      collect_num: held.length,
    }))
    return { list: numberedPageOf(rows, page), power: accessTo(library, bank, visit.me()) }
  },
}
