/*
 * Picks questions for several kinds of training and lists the banks and chapters they can come
 * from. Most paths compute their answer from the library and the user's data on each request. The
 * exception is the chapter scope of a bank, which is saved in the user's has.pushScopes and can be
 * read back later.
 */
import type { QuestionBankPaths } from '../../src/common/api/questionBank'
import { bankListOf } from '../rules/banks.ts'
import { chaptersHolding, chaptersOf } from '../rules/chapters.ts'
import { accessTo } from '../rules/library.ts'
import { holds } from '../rules/practices.ts'
import { isAmong, isSame, rowOf } from '../rules/rows.ts'
import { dueQuestions, keptQuestions, pushedQuestions, weakQuestions } from '../rules/trainings.ts'
import { productOf } from '../seeds/products.ts'
import type { Handlers, Visit } from './handlers.ts'

/**
 * Takes the whole visit, so that the two paths that list banks share one row shape. The second
 * path moves the requested bank to the front.
 */
const scopeBanks = ({ me, world: { library } }: Visit) =>
  bankListOf(library, me()).map(({ id }) => ({ id, name: productOf(id).name, power: accessTo(library, id, me()) }))

/** The paths of the question family that pick questions for the user's trainings. */
export const questionTrainings: Handlers<QuestionBankPaths> = {
  '/question/getAllLibs': (_, visit) => scopeBanks(visit),
  '/question/questionAllById': ({ lib_id }, visit) =>
    scopeBanks(visit).sort((a, b) => Number(isSame(b.id, lib_id)) - Number(isSame(a.id, lib_id))),
  '/question/getWeakQuestions': ({ lib_ids, limit }, { me, world }) =>
    weakQuestions(world, me(), ({ bank }) => isAmong(bank, lib_ids)).slice(0, limit),

  '/question/getPreventForgetLibs': (_, { me, world: { library } }) => {
    // Collect the questions once and count them per bank. Banks with a count of 0 drop out below.
    const kept = keptQuestions(library, me())
    return bankListOf(library, me())
      .map(({ id }) => ({ id, name: productOf(id).name, q_count: kept.filter(({ bank }) => bank === id).length }))
      .filter(({ q_count }) => q_count)
  },
  '/question/getPreventForgetChapter': ({ lib_id }, { me, world: { library } }) =>
    chaptersHolding(library, keptQuestions(library, me()), rowOf(library.banks, lib_id).id).map(({ row, held }) => ({
      name: row.name,
      q_count: held.length,
    })),
  '/question/getPreventForgetQuestions': ({ limit }, { me, world }) =>
    dueQuestions(world.library, me()).slice(0, limit),

  '/question/getOnlyChapter': ({ lib_id }, { me, world: { library } }) => {
    // The result isn't used, so the call matters only for what it does itself, such as throwing.
    me()
    return chaptersOf(library, rowOf(library.banks, lib_id).id).map(({ id, name }) => ({ id, name }))
  },
  '/question/intelligentSet': ({ product_id, type, chapter_ids = '' }, { me, world }) => {
    const { has } = me()
    const { id } = rowOf(world.library.banks, product_id)
    // Saving replaces the bank's earlier entry, so a bank has one scope at most. Other types only
    // read. Both end at the same lookup, which gives an empty string for a bank without a saved
    // scope.
    if (type === 'set')
      has.pushScopes = [{ bank: id, chapter_ids }, ...has.pushScopes.filter(({ bank }) => bank !== id)]
    return has.pushScopes.find(({ bank }) => bank === id)?.chapter_ids ?? ''
  },
  '/question/intelligent': ({ lib_id, chapter_ids, limit }, { me, world }) => {
    const bank = rowOf(world.library.banks, lib_id).id
    // Chapter ids are matched within this bank, so ids from another bank have no effect. If no
    // chapter matches, the test below is false for every question.
    const chapters = chaptersOf(world.library, bank).filter(({ id }) => isAmong(id, chapter_ids))
    return pushedQuestions(world, me(), (question) => chapters.some((each) => holds(each, question))).slice(0, limit)
  },
}
