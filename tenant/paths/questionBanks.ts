/*
 * Serves the user's list of banks and the page of a single bank. The list is saved in `bankOrder`
 * and the bank in use in `bank`, both on the user; the bank's page joins fixed contents from the
 * seeds with the user's statistics, progress and access. Both saving paths look up the sent ids in
 * the library before they change the user.
 */
import type { QuestionPaths } from '../../src/common/api/question'
import type { BankTask, QuestionBankPaths } from '../../src/common/api/questionBank'
import { bankListOf, statisticsOf } from '../rules/banks.ts'
import { chapterRecordsOf } from '../rules/chapters.ts'
import { accessTo } from '../rules/library.ts'
import { hasPrivilege, isPaid } from '../rules/membership.ts'
import { isSame, Refused, rowOf } from '../rules/rows.ts'
import { entriesOf, homes } from '../seeds/bankHomes.ts'
import { productOf } from '../seeds/products.ts'
import type { Bank } from '../state/library.ts'
import type { World } from '../state/world.ts'
import type { Handlers } from './handlers.ts'

/**
 * A level opens a bank if the bank comes with it, or if the bank is open to members and the level
 * is a paid one.
 */
const levelsOpening = ({ levels }: World, { openTo, comesWith }: Bank) =>
  levels
    .filter((level) => level.id === comesWith || (openTo === 'members' && isPaid(level)))
    .map(({ id, name }) => ({ id, name }))

/**
 * Picks the tasks of one product type, so a bank can keep all its tasks in one list. The price is
 * taken out of the product and put beside it.
 */
const tasksAmong = (ids: number[], type: number) =>
  ids
    .map(productOf)
    .filter(({ product_type }) => isSame(product_type, type))
    .map(({ sale_price, ...product }): BankTask => ({ product_id: product.id, sale_price, product }))

/** The paths of the question family for the list of banks, and for a bank's page on the study tab. */
export const questionBanks: Handlers<QuestionPaths & QuestionBankPaths> = {
  '/question/questionNames': (_, { user, world }) => ({
    list: bankListOf(world.library, user).map(({ id, isShown }) => ({
      id,
      name: productOf(id).name,
      is_select: Number(isShown),
    })),
  }),
  '/question/joinQuestionLog': ({ content }, { me, world }) => {
    const user = me()
    // The map keeps the order in which the banks were sent and one entry per bank; for a bank sent
    // twice the last flag counts. `Number` comes before `!!` because the string '0' would
    // otherwise be true.
    const shown = new Map(content.map(({ id, is_select }) => [rowOf(world.library.banks, id).id, !!Number(is_select)]))
    if (![...shown.values()].includes(true)) throw new Refused('至少保留一个题库')
    // This replaces the whole saved order, and is reached only when all ids exist and at least one
    // bank is shown.
    user.bankOrder = [...shown].map(([id, isShown]) => ({ id, isShown }))
  },
  '/question/joinQuestionLastID': ({ id }, { me, world }) => {
    const user = me()
    user.bank = rowOf(world.library.banks, id).id
    // Choosing a hidden bank shows it again. A bank without an entry in the saved order needs none
    // for this.
    const sorted = user.bankOrder.find((each) => each.id === user.bank)
    if (sorted) sorted.isShown = true
  },

  '/question/index': ({ id }, { user, world }) => {
    const bank = rowOf(world.library.banks, id)
    // Each bank needs an entry in `homes`, since taking the fields out of a missing one throws.
    const { test_info, recommended, tasks } = homes[bank.id]
    const power = accessTo(world.library, bank.id, user)
    return {
      test_info,
      nav: entriesOf(bank.id),
      statistics: statisticsOf(world, user, bank.id),
      rec_levels: levelsOpening(world, bank),
      recommend_list: recommended.map(productOf),
      task_clock: tasksAmong(tasks, 11),
      task_exams: tasksAmong(tasks, 10),
      chapters: chapterRecordsOf(world, user, bank.id),
      new_power: power,
      prevent_forget_power: power,
    }
  },
  '/question/isGoOpenLevel': ({ key }, { me, world }) => Number(hasPrivilege(world, me(), key)),
}
