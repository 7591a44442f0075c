import type { Component } from 'vue'
import type { QuestionItem } from '@/common/practice/entry'
import type { Situation } from './kinds'

/** The props of every question type's widget. The widget passes each change of the answer to the store's `write`. */
export interface WidgetProps {
  data: QuestionItem
  /** The user can't change the answer. */
  locked: boolean
}

/** All that the session code knows about a question type. */
export interface QuestionType {
  code: number
  label: string
  widget: Component
  /** The server says whether the answer is right. */
  isJudged: boolean
  /** One tap is the whole answer. Practice mode sends it at once. */
  isOneTap?: boolean
  /** Whether the user can't change the answer any more once it is completed. */
  locksWhenComplete(situation: Situation): boolean
  /** Whether the user must confirm the answer with "提交本题并查看解析". */
  needsConfirming?(situation: Situation, isInGroup: boolean): boolean
  /** What the statistics show: the right answer beside the user's (`comparison`), or only the right one (`answer`). */
  statistics?: 'comparison' | 'answer'
  /** The text that the statistics show for an answer key. If it is missing, they show the key itself. */
  keyText?(key: string): string
  /** The analysis panel also offers the AI's analysis. */
  hasAiAnalysis?: boolean
}

/** Finds a question's type. Undefined for a material group, and for a type that the app doesn't know. */
export type TypeOf = (question: { type?: unknown }) => QuestionType | undefined
