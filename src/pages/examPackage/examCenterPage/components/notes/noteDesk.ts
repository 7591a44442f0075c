import { inject, provide, shallowReactive, type InjectionKey } from 'vue'
import type { apiQuestionAddNote } from '@/common/api/question'

/** A note as the app sends it to the server. With a `note_id` it changes an existing note. */
export type NoteDraft = NonNullable<Parameters<typeof apiQuestionAddNote>[0]>

function createDesk() {
  const desk = shallowReactive({
    isOpen: false,
    /** The note that the sheet edits. It stays after closing, because the sheet shows it while it slides away. */
    draft: undefined as NoteDraft | undefined,
    /** The note that was saved last. The `Note` panel of its question reloads when this changes. */
    saved: undefined as NoteDraft | undefined,
    open(draft: NoteDraft) {
      Object.assign(desk, { draft, isOpen: true })
    },
  })
  return desk
}

const key: InjectionKey<ReturnType<typeof createDesk>> = Symbol('noteDesk')

/** Connects the one `NoteSheet` of a session with the `NoteChip` and `Note` of each question. */
export const provideNoteDesk = () => provide(key, createDesk())

export const noteDesk = () => inject(key)!
