import { shallowReactive } from 'vue'
import type { PracticeType } from '@/common/api/question'
import type { Loose, WatermarkRecord } from '@/common/api/records'
import type { AnswerState, EarlierEntries, QuestionItem, SessionMode } from '@/common/practice/entry'
import { practiceSettings } from '@/common/practice/practiceSettings'

/** What a page knows about its practice, from its parameters or from the server. */
export interface PracticeFacts {
  practice_type?: PracticeType
  /** The server's id of the practice. */
  testResId?: Loose
  /** The bank or product. */
  qId?: Loose
  /** The id of what is practised: a chapter, a daily set, a paper or a clock-in task. */
  setId?: Loose
  /** A training camp's day course, or a resource pack's source. */
  target_id?: Loose
  topname?: string
  comeform?: string
  /** 1 offers the AI's help. */
  aiopen?: Loose
  /** "1" for an exam that is taken by itself, not as a clock-in task. */
  exam_type?: string
  /** True for an exam with a time limit. Once the user hands it in, they can't answer any more, even if the hand-in fails. */
  isExam?: boolean
  /** The seconds that are left when a paper opens. */
  test_time?: number
  /** When the time is up. Known as soon as the clock has started. */
  endsAt?: number
  /** The time is up, and the user has read that their answers were handed in. */
  owesHandIn?: boolean
  /** A paper's sections, each with the positions of its questions. */
  practicedata?: { name: string; positions: number[] }[]
  /** True for a finished practice and for a viewer. */
  isReview?: boolean
  /** "COMPLETE" once the practice is finished. Answers are no longer sent then. */
  state?: AnswerState
  mode?: SessionMode
  current?: number
  /** Which question of a material group is shown. */
  clcurrent?: number
  /** The watermark of what is practised. */
  watermark?: WatermarkRecord
}

/**
 * The state of one practice, which may have a thousand questions. To keep changes fast in a long list, the state and its entries
 * are shallow. So always replace an answer, and never change it in place.
 */
export function createPracticeState(facts: PracticeFacts) {
  const { settings } = practiceSettings()
  const initial = {
    testResId: 0 as Loose,
    isReview: false,
    state: 'NOTHING' as AnswerState,
    mode: 'LIANTIM_MODE' as SessionMode,
    current: 0,
    clcurrent: 0,
    list: [] as QuestionItem[],
    /** Questions that the user had answered before, and whose material group hasn't loaded yet. */
    earlier: new Map() as EarlierEntries,
    handInState: 'open' as 'open' | 'underWay' | 'done',
    /** The user's hand-in of a timed past paper has failed. They can't answer any more, and can't continue it after they have left. */
    hasFailedToHandIn: false,
    /** The pictures that the user may get for the hand-in. */
    daysignpic: '',
    certImg: '',
    /** True if the practice is handed in, but its report failed to open. */
    missesReport: false,

    get sessionInfo() {
      return settings.value
    },
    get count(): number {
      return this.list.length
    },
    get currentData(): QuestionItem | undefined {
      return this.list[this.current]
    },
    get currentMaterials(): QuestionItem[] {
      return this.currentData?.materials ?? []
    },
    /** The question that the user sees. In a material group it is one of the group's questions. */
    get shownQuestion(): QuestionItem | undefined {
      return this.currentMaterials[this.clcurrent] ?? this.currentData
    },
  }
  return shallowReactive(addFacts(initial as typeof initial & Omit<PracticeFacts, keyof typeof initial>, facts))
}

/** Adds facts to a practice. Where a fact is undefined, the old value stays. */
export function addFacts<Practice extends PracticeFacts>(practice: Practice, facts: PracticeFacts): Practice {
  return Object.assign(practice, Object.fromEntries(Object.entries(facts).filter(([, fact]) => fact !== undefined)))
}

export type PracticeState = ReturnType<typeof createPracticeState>
