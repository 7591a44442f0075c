import type { Component } from 'vue'
import type { QuestionItem } from '@/common/practice/entry'
import type { Situation } from './kinds'

/** What the widget of every type is given. It hands each change of the answer to the store’s `write`. */
export interface WidgetProps {
  data: QuestionItem
  /** It takes no input. */
  locked: boolean
}

/** All that the engine knows of a type of question. */
export interface QuestionType {
  code: number
  label: string
  widget: Component
  /** The server tells right from wrong. */
  isJudged: boolean
  /** One tap is the whole answer, which practice mode sends at once. */
  isOneTap?: boolean
  /** Whether a settled answer can't be changed any more. */
  locksWhenComplete(situation: Situation): boolean
  /** Whether the answer waits for "提交本题并查看解析". */
  needsConfirming?(situation: Situation, isInGroup: boolean): boolean
  /** What its statistics box can show: the right answer beside the user's, or the right one alone. */
  statistics?: 'comparison' | 'answer'
  /** How a key of its answers reads there, where that isn't the key itself. */
  keyText?(key: string): string
  /** Its analysis panel offers the AI's analysis, too. */
  hasAiAnalysis?: boolean
}

/** Finds a question's type. A material group has none, nor has a code that this app doesn't know. */
export type TypeOf = (question: { type?: unknown }) => QuestionType | undefined
