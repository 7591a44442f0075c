import { inject, provide, type InjectionKey } from 'vue'
import { answeringOf } from './answering'
import { handingInOf } from './handingIn'
import { loadingOf } from './loading'
import { markingOf } from './marking'
import { createPracticeState, type PracticeFacts } from './practiceState'
import type { TypeOf } from './questionType'
import { isFinished } from './rules'

/** One practice and its actions. Each takes its entry as an argument, because the user may move on while it runs. */
function createStore(facts: PracticeFacts, typeOf: TypeOf) {
  const practice = createPracticeState(facts)
  const loading = loadingOf(practice)
  const { outbox, ...answering } = answeringOf(practice, typeOf)

  async function isAllAnswered() {
    for (const entry of practice.list) {
      const isOpen = () => !isFinished(entry, typeOf(entry), practice)
      // An answer of a resumed practice may belong to a group that hasn't loaded. Load the question to find out.
      if (isOpen() && !entry.state && practice.given.size) await loading.getTestPaperData(entry)
      if (isOpen()) return false
    }
    return true
  }

  return Object.assign(practice, {
    typeOf,
    isAllAnswered,
    ...loading,
    ...answering,
    ...markingOf(practice),
    ...handingInOf(practice, outbox),
  })
}

export type TestPaperStore = ReturnType<typeof createStore>

const key: InjectionKey<TestPaperStore> = Symbol('testPaperStore')

/** Creates the store for a session page or viewer and its components. Each page has its own store. */
export function provideTestPaperStore(facts: PracticeFacts, typeOf: TypeOf) {
  const store = createStore(facts, typeOf)
  provide(key, store)
  return store
}

/** The store of the page that the component belongs to. */
export const testPaperStore = () => inject(key)!
