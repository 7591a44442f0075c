import { shallowReactive } from 'vue'
import type { PracticeType } from '@/common/api/question'
import type { Loose } from '@/common/api/records'
import { givenAnswers, type AnswerState, type QuestionItem, type SessionMode } from '@/common/practice/entry'
import { practiceSettings } from '@/common/practice/practiceSettings'

/** What a page knows of its practice, from its parameters or from the server. */
export interface PracticeFacts {
  practice_type?: PracticeType
  /** The server's id of the practice. */
  testResId?: Loose
  /** The bank or product. */
  qId?: Loose
  /** What is practised: a chapter, a daily set, a paper, a clock-in task. */
  setId?: Loose
  /** A training camp's day course, or a resource pack's source. */
  target_id?: Loose
  topname?: string
  comeform?: string
  /** 1 offers the AI's help. */
  aiopen?: Loose
  /** 1 hides the collect button of material groups. */
  isCollects?: Loose
  /** "1" for an exam that is taken by itself, not as a clock-in task. */
  exam_type?: string
  /** An exam with a time limit, which its hand-in ends. */
  isExam?: boolean
  /** The seconds that are left when a paper opens. */
  test_time?: number
  /** A paper's sections, each with the positions of its questions. */
  practicedata?: { name: string; positions: number[] }[]
  /** A finished practice or a viewer's list is looked at. */
  isReview?: boolean
  /** "COMPLETE" once the practice is finished: nothing is recorded any more. */
  state?: AnswerState
  mode?: SessionMode
  current?: number
}

/**
 * The state of one practice. It may have a thousand questions. So the state and its entries are shallow, and an answer is
 * replaced, never changed in place: a change then costs the same in a long list as in a short one.
 */
export function createPracticeState(facts: PracticeFacts) {
  const { settings } = practiceSettings()
  const initial = {
    testResId: 0 as Loose,
    isReview: false,
    state: 'NOTHING' as AnswerState,
    mode: 'LIANTIM_MODE' as SessionMode,
    current: 0,
    /** Which question of a material group is shown. */
    clcurrent: 0,
    list: [] as QuestionItem[],
    /** The answers of a resumed practice that no entry has taken yet: those in groups that haven't been shown. */
    given: givenAnswers(),
    handing: 'open' as 'open' | 'underWay' | 'done',
    /** The pictures that a hand-in may bring. */
    daysignpic: '',
    certImg: '',
    /** Handed in, but the report's page has failed to open. */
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
    /** The question that the user looks at: in a material group, one of its own. */
    get shownQuestion(): QuestionItem | undefined {
      return this.currentMaterials[this.clcurrent] ?? this.currentData
    },
  }
  return shallowReactive(learn(initial as typeof initial & Omit<PracticeFacts, keyof typeof initial>, facts))
}

/** Adds facts to a practice. What the teller doesn't know stays as it was. */
export function learn<Practice extends PracticeFacts>(practice: Practice, facts: PracticeFacts): Practice {
  return Object.assign(practice, Object.fromEntries(Object.entries(facts).filter(([, fact]) => fact !== undefined)))
}

export type PracticeState = ReturnType<typeof createPracticeState>
