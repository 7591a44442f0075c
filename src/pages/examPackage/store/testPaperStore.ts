import { inject, provide, type InjectionKey } from 'vue'
import { answeringOf } from './answering'
import { handingInOf } from './handingIn'
import { loadingOf } from './loading'
import { markingOf } from './marking'
import { createPracticeState, type PracticeFacts } from './practiceState'
import type { TypeOf } from './questionType'
import { isFinished } from './rules'

/** One practice, and what can be done with it. An action works on the entry that it is given, wherever the user is by then. */
function createStore(facts: PracticeFacts, typeOf: TypeOf) {
  const practice = createPracticeState(facts)
  const loading = loadingOf(practice)
  const { outbox, ...answering } = answeringOf(practice, typeOf)

  async function isAllAnswered() {
    for (const entry of practice.list) {
      const isOpen = () => !isFinished(entry, typeOf(entry), practice)
      // a resumed practice doesn't say which group its further answers belong to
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

/** Makes the store of a session page or a viewer, for it and its parts. It ends with its page. */
export function provideTestPaperStore(facts: PracticeFacts, typeOf: TypeOf) {
  const store = createStore(facts, typeOf)
  provide(key, store)
  return store
}

/** The store of the page that a component stands in. */
export const testPaperStore = () => inject(key)!
