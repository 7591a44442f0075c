/*
 * Reports the user's progress and wrong questions by chapter, and resets the progress of a
 * chapter. Wrong questions are worked out from the user's attempts at each request, then grouped
 * by `chaptersHolding` and cut into pages.
 */
import type { QuestionBankPaths } from '../../src/common/api/questionBank'
import { chapterRecordsOf, chaptersHolding, resetProgress } from '../rules/chapters.ts'
import { accessTo } from '../rules/library.ts'
import { wrongQuestionsOf } from '../rules/practices.ts'
import { attemptsOf } from '../rules/progress.ts'
import { isSame, numberedPageOf, rowOf } from '../rules/rows.ts'
import type { Handlers } from './handlers.ts'

/** The paths of the question family for the user's progress in chapters. */
export const questionChapters: Handlers<QuestionBankPaths> = {
  '/question/chapters': ({ product_id, version, ...which }, { me, world }) => {
    const bank = rowOf(world.library.banks, product_id).id
    const list = chapterRecordsOf(world, me(), bank, which)
    // Version 3 of the request expects the bare list; others get it together with the access code.
    return isSame(version, 3) ? list : { list, power: accessTo(world.library, bank, me()) }
  },
  '/question/resetChapterProcess': ({ chapter_id }, { me, world: { library } }) =>
    resetProgress(library, me(), rowOf(library.chapters, chapter_id)),

  '/question/wrongChapters': ({ product_id, pid, ...page }, { me, world: { library } }) => {
    const bank = rowOf(library.banks, product_id).id
    // A set, because a question answered wrongly several times counts once. Right answers add
    // nothing, but don't remove a question either.
    const everWrong = new Set(
      attemptsOf(library, me(), bank).flatMap(({ question, isRight }) => (isRight ? [] : question)),
    )
    // The sets compare question objects by identity, so both must be built from the same library.
    const stillWrong = new Set(wrongQuestionsOf(library, me()).map(({ question }) => question))
    const rows = chaptersHolding(library, [...everWrong], bank, pid).map(({ row, held }) => {
      const wrong_num = held.filter((question) => stillWrong.has(question)).length
      // If a chapter holds 2 questions that were ever wrong and 1 still is, then 2 - 1 = 1 has
      // been corrected.
      return { ...row, wrong_num, wrong_practice_num: held.length - wrong_num }
    })
    return { list: numberedPageOf(rows, page), power: accessTo(library, bank, me()) }
  },
}
