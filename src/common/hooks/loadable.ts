import { ref, type Ref } from 'vue'
import { SignedOut } from '@/common/api/request'
import { SilentStop } from '@/platform/errors'
import { loadBehindPage } from '@/platform/masked'
import { onPageShow } from '@/platform/pages'

/** Why an area has nothing to show. */
export type Lack = 'loading' | 'failed' | 'empty'

/** What `M-DataState` draws from. */
export interface Loadable<Data = unknown> {
  /** What is there to show stays "ready" while it is loaded again, and when that fails. */
  state: Readonly<Ref<Lack | 'ready'>>
  /** Asks again. It never fails: the state tells. */
  retry: () => unknown
  data?: Ref<Data | undefined>
  /** Of a list that is loaded page by page: its last row hasn't come yet. */
  awaitsRows?: Readonly<Ref<boolean>>
}

/** The grounds for which the asset server has the pictures of empty areas. */
export type PictureGround = 'FFFFFF' | 'FAFAFA' | 'F5F5F5'

/** Gives a flag. While it is true, the page loads again whenever the user returns to it from another page. */
export function useLoadOnReturn(load: () => unknown, isLoading: () => boolean) {
  const loadsOnReturn = ref(false)
  onPageShow(async (reason) => {
    // Nothing is bought while the app is in the background, and a load that is refused again would ask the user to buy.
    if (reason !== 'return') return
    // The page itself may load at every show. Its hooks run before this goes on.
    await undefined
    if (loadsOnReturn.value && !isLoading()) await loadBehindPage(load)
  })
  return loadsOnReturn
}

/** Who is signed out or was refused would get the same again, so he is offered no second try. */
export const lackAfter = (failure: unknown): Lack =>
  failure instanceof SignedOut || failure instanceof SilentStop ? 'empty' : 'failed'
