import type { Loose } from '@/common/api/records'
import { goPageWithLogin } from '@/common/utils/goPage'

interface LiveVideo {
  id: Loose
  title?: string
  /** The live-class vendor's ids. */
  video_id?: Loose
  token?: string
}

/** Plays a lesson that was once live, on a page of its own. */
export const openLiveVideo = ({ id, title, video_id, token }: LiveVideo) =>
  goPageWithLogin({
    url: '/pages/userPackage/LiveClass/LiveVidePlayerPage',
    params: { id, title, video_id, token, type: 'showplayer' },
  })
