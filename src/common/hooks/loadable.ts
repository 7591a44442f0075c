import { ref, type Ref } from 'vue'
import { madeChanges, SignedOut, SignInNeeded } from '@/common/api/request'
import { SilentStop } from '@/platform/errors'
import { loadBehindPage } from '@/platform/masked'
import { onPageShow } from '@/platform/pages'

/** What an area shows instead of its content. */
export type Placeholder = 'loading' | 'failed' | 'empty' | 'signedOut'

/** A load that `M-DataState` can draw. */
export interface Loadable<Data = unknown> {
  /** It stays "ready" during a reload, and when the reload fails: the page keeps showing the old data. */
  state: Readonly<Ref<Placeholder | 'ready'>>
  /** Loads again. It never rejects: a failure only changes `state`. */
  retry: () => unknown
  data?: Ref<Data | undefined>
  /** For a list that loads page by page: more rows are still to come. */
  awaitsRows?: Readonly<Ref<boolean>>
}

/** The background colours for which the asset server has pictures of an empty area. */
export type PictureGround = 'FFFFFF' | 'FAFAFA' | 'F5F5F5'

interface Load {
  /** Loads again. */
  load: () => unknown
  isLoading: () => boolean
  /** "loading" before the first load. */
  placeholder: Ref<Placeholder>
  /** The page also loads again after the user has changed something, on any page. */
  showsChanges: boolean
}

/** Returns a flag. While it is true, the page loads again each time the user returns to it from another page. */
export function useLoadOnReturn({ load, isLoading, placeholder, showsChanges }: Load) {
  const loadsOnReturn = ref(false)
  let madeBefore = madeChanges.value
  onPageShow(async (reason) => {
    // Don't load when the app comes back to the foreground. The user can't have bought anything in the meantime, and a second
    // refusal would offer the purchase again.
    if (reason !== 'return') return
    const wasLoading = isLoading()
    // What hasn't begun to load shows no old state. It may still lack its request fields.
    const hasBegun = wasLoading || placeholder.value !== 'loading'
    // Only a load that succeeds clears the flag: the network that lost the answer often loses the reload, too.
    if (showsChanges && hasBegun && madeChanges.value > madeBefore) loadsOnReturn.value = true
    madeBefore = madeChanges.value
    // The page's own `onPageShow` hooks run first. If one of them has started to load, don't load twice. A load that was running
    // before doesn't count: its answer may be older than the change.
    await undefined
    if (loadsOnReturn.value && (wasLoading || !isLoading())) await loadBehindPage(load)
  })
  return loadsOnReturn
}

export function placeholderAfter(failure: unknown): Placeholder {
  if (failure instanceof SignedOut || failure instanceof SignInNeeded) return 'signedOut'
  // If the user was refused, a second try would end the same way. So show the empty state, which has no retry button.
  return failure instanceof SilentStop ? 'empty' : 'failed'
}
