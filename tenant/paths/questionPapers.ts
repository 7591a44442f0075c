/*
 * Lists the papers of one product, describes a single paper and sells it. A list request is
 * filtered, sorted and then cut to a page, and each row is shaped for the user who asks.
 */
import type { QuestionBankPaths } from '../../src/common/api/questionBank'
import { sell } from '../rules/cashier.ts'
import { paperInfoOf, paperRecordOf, paperSale, sortPapers } from '../rules/papers.ts'
import { isSame, pageOf, rowOf } from '../rules/rows.ts'
import type { Handlers } from './handlers.ts'

/** The paths of the question family that list and sell mock exams and past papers. */
export const questionPapers: Handlers<QuestionBankPaths> = {
  '/question/paper': ({ product_id, type = 'exam', order_by, sort, ...page }, { me, world }) => {
    const reader = me()
    // Without a type in the request, the list holds papers of kind 'exam'.
    const papers = world.library.papers.filter(({ product, kind }) => isSame(product, product_id) && kind === type)
    // Sort before paging, or a page would hold rows from the unsorted order.
    const sorted = sortPapers(world, papers, { order_by, sort })
    return pageOf(sorted, page).map((paper) => paperRecordOf(world.library, paper, reader))
  },
  '/question/paperInfo': ({ id }, { me, world: { library } }) => paperInfoOf(library, rowOf(library.papers, id), me()),
  '/question/createOrder': ({ paper_id, pay_type }, { me, world }) =>
    sell(world, me(), pay_type, paperSale(rowOf(world.library.papers, paper_id), me())),
}
