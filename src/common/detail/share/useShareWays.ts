import { ref, watch, type Ref } from 'vue'
import type { CallOptions } from '@/common/api/endpoint'
import { oneAtATime } from '@/common/utils/oneAtATime'
import { copyText } from '@/platform/clipboard'
import { showToast } from '@/platform/dialogs'
import { ShownError, unseen } from '@/platform/errors'
import { swallowSecondTap } from '@/platform/secondTap'

interface Shared {
  askLink: (once?: CallOptions) => Promise<string | undefined>
  /** Answers the picture's address. Its failure is shown, unless it is handed over `unseen`. */
  askPoster: () => Promise<unknown>
  /** The user has chosen a way, whatever comes of it. */
  chosen?: () => void
}

/** What a sheet does that shares a thing by its link or by a poster. */
export function useShareWays(isOpen: Ref<boolean>, { askLink, askPoster, chosen }: Shared) {
  // the second half of a double tap would land on a way to share, or on the bar below "取消"
  watch(isOpen, () => swallowSecondTap())

  let link = ''
  const findLink = async (once?: CallOptions) => (link ||= (await askLink(once)) || '')

  /** Ahead of the tap: an iPhone lets nothing be copied after a wait. */
  function prepareLink() {
    link = ''
    void unseen(findLink({ mask: false }))
  }

  const copyLink = oneAtATime(async () => {
    chosen?.()
    if (!link) await findLink()
    if (!link) throw new ShownError('链接获取失败，请稍后再试')
    await copyText(link)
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
