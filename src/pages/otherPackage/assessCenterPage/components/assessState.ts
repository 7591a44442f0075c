import { shallowReactive } from 'vue'
import type { AssessDimension } from '@/common/api/AssessAnalysis'
import type { Loose } from '@/common/api/records'
import type { EarlierEntries, QuestionItem, SessionMode } from '@/common/practice/entry'
import { practiceSettings } from '@/common/practice/practiceSettings'

/** The dimensions of a test, each with its part of the test's questions. */
export function dimensionsOf(detail: AssessDimension[], questions: QuestionItem[]) {
  let end = 0
  return detail.map(({ name, question_ids }) => ({ name, entries: questions.slice(end, (end += question_ids.length)) }))
}

/** Creates the state of one test. With a `practice_id`, it is the review of that finished test. */
export function createAssessState(practice_id?: Loose) {
  const { settings } = practiceSettings()
  return shallowReactive({
    isReview: !!practice_id,
    /** The server's id of the practice. */
    testResId: practice_id || 0,
    topname: '',
    practicedata: [] as ReturnType<typeof dimensionsOf>,
    /** The questions of all dimensions in one list. */
    list: [] as QuestionItem[],
    /** Questions that the user had answered before a reload, and that aren't in `list` yet. */
    earlier: new Map() as EarlierEntries,
    current: 0,
    /** The time limit in seconds, or 0 for no limit. */
    test_time: 0,
    /** When the time is up. Known as soon as the clock has started. */
    endsAt: undefined as number | undefined,
    isTimeUp: false,
    /** The user has read that the time is up and that their answers were handed in. */
    owesHandIn: false,
    /** "done" after the hand-in. The user sees this state only if the report couldn't be opened. */
    handInState: 'open' as 'open' | 'underWay' | 'done',
    /** The user's hand-in has failed. If they leave now, they can't continue the test. */
    hasFailedToHandIn: false,

    get count(): number {
      return this.list.length
    },
    get currentData(): QuestionItem | undefined {
      return this.list[this.current]
    },
    get mode(): SessionMode {
      if (this.isReview) return 'BEITI_MODE'
      // If the hand-in fails, `handInState` is "open" again, and the user can go on until the time is up.
      return this.isTimeUp || (this.test_time && this.handInState !== 'open') ? 'END_MODE' : 'LIANTIM_MODE'
    },
    /** Whether the options are disabled. */
    get isLocked(): boolean {
      return this.mode !== 'LIANTIM_MODE' || this.handInState !== 'open'
    },
    get isNight(): boolean {
      return settings.value.nightType === 1
    },
  })
}

export type AssessState = ReturnType<typeof createAssessState>
