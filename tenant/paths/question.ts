import type { QuestionPaths } from '../../src/common/api/question'
import { isSame, pageOf, rowOf } from '../rules/rows.ts'
import { practiceKinds } from '../seeds/practices.ts'
import { products } from '../seeds/products.ts'
import type { Handlers } from './handlers.ts'

export const question: Handlers<QuestionPaths> = {
  '/question/joinQuestionLastID': ({ id }, { me }) => {
    me().bank = rowOf(products, id).id
  },
  '/question/myCorrection': (page, { me }) => pageOf(me().has.corrections, page),
  '/question/practiceType': () => practiceKinds,
  '/question/practiceLog': ({ product_id, practice_type, status, ...page }, { me }) => {
    const rows = me().has.practices.filter(
      (practice) =>
        isSame(practice.product_id, product_id) &&
        (!practice_type || practice.practice_type === practice_type) &&
        (isSame(status, -1) || isSame(status, practice.sub_time ? 1 : 0)),
    )
    return pageOf(rows, page)
  },
}
