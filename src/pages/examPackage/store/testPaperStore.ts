import { inject, provide, type InjectionKey } from 'vue'
import type { QuestionItem } from '@/common/practice/entry'
import { questionsOf } from '@/common/practice/practiceQuestions'
import { answeringOf } from './answering'
import { handingInOf } from './handingIn'
import { loadingOf } from './loading'
import { markingOf } from './marking'
import { createPracticeState, type PracticeFacts } from './practiceState'
import type { TypeOf } from './questionType'
import { isFinished, wasConfirmed } from './rules'

/**
 * The state of one practice, and the actions that change it. The actions for one question get its entry in `list` as an argument,
 * because the user may open another question while they run.
 */
function createStore(facts: PracticeFacts, typeOf: TypeOf) {
  const practice = createPracticeState(facts)
  const loading = loadingOf(practice, typeOf)
  const { recordSeen, ...answering } = answeringOf(practice, typeOf, loading.getTestPaperData)
  const handingIn = handingInOf(practice, recordSeen)

  async function isAllAnswered() {
    const isOpen = (entry: QuestionItem) => !isFinished(entry, typeOf(entry), practice)
    // The user may have answered the question on another device, or the server may no longer have it. Load it to find out.
    const load = (entry: QuestionItem) =>
      loading.getTestPaperData(entry).catch((error: unknown) => {
        if (!entry.isGone && !entry.state) throw error
      })
    const left = practice.list.filter((entry) => isOpen(entry) || entry.isGone)
    // Usually the first of these questions is unanswered, and one request is enough. Otherwise the user may have answered many on
    // another device. So load twice as many each time, side by side.
    for (let count = 1; left.length; count *= 2) {
      const some = left.splice(0, count)
      await Promise.all(some.map(load))
      if (some.some(isOpen)) return false
    }
    return true
  }

  return Object.assign(practice, {
    typeOf,
    isAllAnswered,
    ...questionsOf(practice, {
      wasConfirmed: (question) => wasConfirmed(question, typeOf(question), practice),
      showReport: handingIn.showReport,
    }),
    ...loading,
    ...answering,
    ...markingOf(practice),
    ...handingIn,
  })
}

export type TestPaperStore = ReturnType<typeof createStore>

const key: InjectionKey<TestPaperStore> = Symbol('testPaperStore')

/** Creates the store of a page. The page's components get it with `testPaperStore`. */
export function provideTestPaperStore(facts: PracticeFacts, typeOf: TypeOf) {
  const store = createStore(facts, typeOf)
  provide(key, store)
  return store
}

export const testPaperStore = () => inject(key)!
