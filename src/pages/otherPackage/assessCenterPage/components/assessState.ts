import { shallowReactive } from 'vue'
import type { AssessDimension } from '@/common/api/AssessAnalysis'
import type { Loose } from '@/common/api/records'
import { bareEntry, type QuestionItem, type SessionMode } from '@/common/practice/entry'
import { practiceSettings } from '@/common/practice/practiceSettings'

/** The dimensions of a test, each with its questions as entries. */
export const dimensionsOf = (detail: AssessDimension[]) =>
  detail.map(({ name, question_ids }) => ({ name, entries: question_ids.map((id) => bareEntry({ id })) }))

/** The state of one test. With the id of a finished one it is that one's review. */
export function createAssessState(practice_id?: Loose) {
  const { settings } = practiceSettings()
  return shallowReactive({
    isReview: !!practice_id,
    /** The server's id of the practice. */
    testResId: practice_id || 0,
    topname: '',
    practicedata: [] as ReturnType<typeof dimensionsOf>,
    /** The questions of all dimensions in one row. */
    list: [] as QuestionItem[],
    current: 0,
    /** The seconds that the test may take, 0 for any number. */
    test_time: 0,
    isTimeUp: false,
    /** "done" once it is handed in and the report's page has failed to open. */
    handing: 'open' as 'open' | 'underWay' | 'done',

    get count(): number {
      return this.list.length
    },
    get currentData(): QuestionItem | undefined {
      return this.list[this.current]
    },
    get mode(): SessionMode {
      if (this.isReview) return 'BEITI_MODE'
      // a hand-in that fails gives the test back for the time that is left
      return this.isTimeUp || (this.test_time && this.handing !== 'open') ? 'END_MODE' : 'LIANTIM_MODE'
    },
    /** No option can be chosen. */
    get isLocked(): boolean {
      return this.mode !== 'LIANTIM_MODE' || this.handing !== 'open'
    },
    get isNight(): boolean {
      return settings.value.nightType === 1
    },
  })
}

export type AssessState = ReturnType<typeof createAssessState>
