import type { QuestionBankPaths } from '../../src/common/api/questionBank'
import { publicProfileOf } from '../rules/accounts.ts'
import { attemptsOf, rightAmong } from '../rules/progress.ts'
import { rowOf } from '../rules/rows.ts'
import type { Handlers } from './handlers.ts'

/** The ranking of a bank's users. */
export const questionRank: Handlers<QuestionBankPaths> = {
  // Users with the same count share a rank. Users without a right answer have none.
  '/question/rank': ({ product_id, limit }, { me, world: { library, users } }) => {
    const reader = me()
    const bank = rowOf(library.banks, product_id).id
    const counts = users.map((user) => rightAmong(attemptsOf(library, user, bank)))
    const rows = counts.map((correct_count, i) => ({
      rank_number: correct_count && counts.filter((other) => other > correct_count).length + 1,
      correct_count,
      user: publicProfileOf(users[i]),
    }))
    const ranked = rows.filter(({ rank_number }) => rank_number).sort((a, b) => a.rank_number - b.rank_number)
    return { list: ranked.slice(0, limit), my: rows[users.indexOf(reader)] }
  },
}
