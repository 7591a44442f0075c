import type { Loose } from '@/common/api/records'
import { goPageWithLogin } from '@/common/utils/goPage'

interface LiveVideo {
  id: Loose
  title?: string
  /** The ids of the live-class vendor. */
  video_id?: Loose
  token?: string
}

/** Opens the page that plays the recording of a live lesson. */
export const openLiveVideo = ({ id, title, video_id, token }: LiveVideo) =>
  goPageWithLogin({
    url: '/pages/userPackage/LiveClass/LiveVidePlayerPage',
    params: { id, title, video_id, token, type: 'showplayer' },
  })
