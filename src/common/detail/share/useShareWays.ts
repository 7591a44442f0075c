import { ref, type Ref } from 'vue'
import type { CallOptions } from '@/common/api/endpoint'
import { oneAtATime } from '@/common/utils/oneAtATime'
import { copyText } from '@/platform/clipboard'
import { showToast } from '@/platform/dialogs'
import { ShownError, unseen } from '@/platform/errors'
import { masked } from '@/platform/masked'

interface Shared {
  askLink: (once?: CallOptions) => Promise<string | undefined>
  /** Answers the picture's address. Its failure is shown, unless it is handed over `unseen`. */
  askPoster: () => Promise<unknown>
  /** The user has chosen a way, whatever comes of it. */
  chosen?: () => void
}

/** What a sheet does that shares a thing by its link or by a poster. */
export function useShareWays(isOpen: Ref<boolean>, { askLink, askPoster, chosen }: Shared) {
  let link = ''
  let underWay: Promise<string> | undefined

  /** The link that is there or on its way, else a new one. */
  async function findLink(once?: CallOptions) {
    if (link) return link
    const own = (underWay ??= askLink(once).then((found) => found || ''))
    try {
      const found = await own
      // a later opening of the sheet has asked for another
      if (own === underWay) link = found
      return found
    } finally {
      if (own === underWay) underWay = undefined
    }
  }

  /** Ahead of the tap: an iPhone lets nothing be copied after a wait. */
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
    const picture = await askPoster()
    // he may have closed the sheet while it was drawn
    if (!picture || typeof picture !== 'string' || !isOpen.value) return
    isOpen.value = false
    poster.value = picture
  })

  return { findLink, prepareLink, copyLink, poster, makePoster }
}
