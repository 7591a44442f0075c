import { inject, provide, shallowReactive, type InjectionKey } from 'vue'
import type { apiQuestionAddNote } from '@/common/api/question'

/** A note as it is sent. One with a `note_id` is being edited. */
export type NoteDraft = NonNullable<Parameters<typeof apiQuestionAddNote>[0]>

function createDesk() {
  const desk = shallowReactive({
    isOpen: false,
    /** What the sheet writes into. It stays while the sheet slides away. */
    draft: undefined as NoteDraft | undefined,
    /** The note that was saved last: the panel of its question loads anew. */
    saved: undefined as NoteDraft | undefined,
    open(draft: NoteDraft) {
      Object.assign(desk, { draft, isOpen: true })
    },
  })
  return desk
}

const key: InjectionKey<ReturnType<typeof createDesk>> = Symbol('noteDesk')

/** Joins a session's one `NoteSheet` to the chips and panels that come and go with its questions. */
export const provideNoteDesk = () => provide(key, createDesk())

export const noteDesk = () => inject(key)!
