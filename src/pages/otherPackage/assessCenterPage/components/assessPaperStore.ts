import { inject, provide, type InjectionKey } from 'vue'
import type { Loose } from '@/common/api/records'
import type { Written } from '@/common/practice/choosing'
import type { QuestionItem } from '@/common/practice/entry'
import { outboxOf } from '@/common/practice/outboxes'
import { questionsOf } from '@/common/practice/practiceQuestions'
import { createAssessState } from './assessState'
import { assessHandingIn } from './assessHandingIn'
import { assessLoading } from './assessLoading'
import { navigationOf } from './navigation'

/** The state of one test, with the functions that change it. */
function createStore(practice_id?: Loose) {
  const test = createAssessState(practice_id)
  const loading = assessLoading(test)
  const handingIn = assessHandingIn(test)

  function write(entry: QuestionItem, written: Written) {
    if (test.isLocked) return
    Object.assign(entry, written)
    outboxOf(test.testResId).put(entry)
  }

  return Object.assign(test, {
    isLoading: loading.isLoading,
    write,
    ...questionsOf(test, { showReport: handingIn.showReport }),
    ...navigationOf(test, loading),
    ...handingIn,
  })
}

export type AssessPaperStore = ReturnType<typeof createStore>

const key: InjectionKey<AssessPaperStore> = Symbol('assessPaperStore')

/** Creates the store for a test page and its components. It lives as long as the page. */
export function provideAssessPaperStore(practice_id?: Loose) {
  const store = createStore(practice_id)
  provide(key, store)
  return store
}

/** Returns the store of the test page that contains the component. */
export const assessPaperStore = () => inject(key)!
