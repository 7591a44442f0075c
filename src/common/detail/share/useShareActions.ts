import { ref, type Ref } from 'vue'
import type { CallOptions } from '@/common/api/endpoint'
import { oneAtATime } from '@/common/utils/oneAtATime'
import { copyText } from '@/platform/clipboard'
import { showToast } from '@/platform/dialogs'
import { ShownError, unseen } from '@/platform/errors'
import { masked } from '@/platform/masked'

interface Shared {
  loadLink: (options?: CallOptions) => Promise<string | undefined>
  /** Returns the picture's address. The user sees a failure, unless the promise comes from `unseen`. */
  createPoster: () => Promise<unknown>
  /** Called when the user has chosen how to share. That may still fail. */
  chosen?: () => void
}

/** The actions of a sheet in which the user shares something by a link or a poster. */
export function useShareActions(isOpen: Ref<boolean>, { loadLink, createPoster, chosen }: Shared) {
  let link = ''
  let underWay: Promise<string> | undefined

  /** Returns the link that has been loaded or is being loaded. Otherwise it loads one. */
  async function findLink(options?: CallOptions) {
    if (link) return link
    const own = (underWay ??= loadLink(options).then((found) => found || ''))
    try {
      const found = await own
      // Don't keep the link if `prepareLink` has started to load a newer one.
      if (own === underWay) link = found
      return found
    } finally {
      if (own === underWay) underWay = undefined
    }
  }

  /** Loads the link before the user taps, because an iPhone can't copy a text that arrives after the tap. */
  function prepareLink() {
    link = ''
    underWay = undefined
    void unseen(findLink({ mask: false }))
  }

  const copyLink = oneAtATime(async () => {
    chosen?.()
    const found = link || (await masked(findLink()))
    if (!found) throw new ShownError('链接获取失败，请稍后再试')
    await copyText(found)
    showToast('复制成功', { icon: 'success' })
  })

  const poster = ref('')
  const makePoster = oneAtATime(async () => {
    chosen?.()
    const picture = await createPoster()
    // The user may have closed the sheet while the server created the poster.
    if (!picture || typeof picture !== 'string' || !isOpen.value) return
    isOpen.value = false
    poster.value = picture
  })

  return { findLink, prepareLink, copyLink, poster, makePoster }
}
