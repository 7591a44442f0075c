import { computed, watch, type Ref } from 'vue'
import type { Loose } from '@/common/api/records'
import { userStore } from '@/common/store/user_store'
import { sameId } from '@/common/utils/loose'
import { onPageShow } from '@/platform/pages'
import { storage } from '@/platform/storage'

/** What a user has written, such as the answer to a task, and not sent yet. */
interface Draft {
  user_id: Loose
  /** What the text is for: a kind and an id, such as "clock 12". */
  name: string
  /** Undefined after the user has sent or deleted the text. Another window of the browser learns from it that it must drop its own. */
  content?: unknown
}

/** All drafts are written together, so the phone keeps only the latest ones. */
const mostDrafts = 10

const all = () => (storage.get('drafts') ?? []) as Draft[]

function keep(draft: Draft) {
  const others = all().filter(({ name, user_id }) => name !== draft.name || !sameId(user_id, draft.user_id))
  const drafts = draft.content === undefined ? [...others, draft] : [draft, ...others]
  storage.setSoon('drafts', drafts.slice(0, mostDrafts))
}

/** For a draft that another component keeps, such as `AnswerForm`. Otherwise use the function that `useDraft` returns. */
export function forgetDraft(name: string) {
  const user_id = userStore().userId
  if (user_id !== undefined) keep({ user_id, name })
}

/**
 * Keeps on the phone what the user writes, and puts it into `written` when they come back to the page. `written` is undefined while
 * there is nothing to keep. If the page can take the draft only after it has loaded, `isReady` says when.
 * Returns a function that forgets the draft. Call it when the server has what the user has written. Otherwise the form shows the old
 * text again the next time.
 */
export function useDraft<Content>(name: string, written: Ref<Content | undefined>, isReady = () => true) {
  const user = userStore()
  /** The user who writes. Somebody else may sign in above this page, and must not get the draft. */
  let owner: Loose | undefined

  const find = () => all().find((draft) => draft.name === name && sameId(draft.user_id, owner))

  // The user may have gone on writing in another window of the browser, or sent the text there.
  onPageShow((reason) => {
    const kept = reason !== 'open' && find()
    if (kept && JSON.stringify(kept.content) !== JSON.stringify(written.value)) written.value = kept.content as Content
  })

  watch(
    [() => (isReady() ? user.userId : undefined), written],
    ([userId, content]) => {
      const isFirst = owner === undefined
      owner ??= userId
      if (owner === undefined) return
      const kept = find()?.content
      if (isFirst && kept && content === undefined) written.value = kept as Content
      else if (kept || content !== undefined) keep({ user_id: owner, name, content })
    },
    { immediate: true },
  )
  return () => forgetDraft(name)
}

/** As `useDraft`, for a form with several fields. Call it while the fields have the values of an empty form. */
export function useFormDraft(name: string, form: object) {
  const empty = JSON.stringify(form)
  const written = computed({
    get() {
      const text = JSON.stringify(form)
      return text === empty ? undefined : text
    },
    set: (text) => text && Object.assign(form, JSON.parse(text)),
  })
  return useDraft(name, written)
}
