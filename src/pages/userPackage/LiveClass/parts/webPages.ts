import { apiLiveGetBjyToken, apiLiveGetLiveUser, apiLiveGetSign } from '@/common/api/live'
import { userStore } from '@/common/store/user_store'
import { unlessEmpty } from '@/common/utils/loose'
import { openSignedPage } from '@/platform/signedPage'
import { settings } from '@/settings'
import { playbackQuery, playerQuery, roomQuery } from './webQueries'

interface WebPageParams {
  /** The number of the room, or the id of a video lesson. */
  id?: string
  title?: string
  video_id?: string
  /** The video vendor's token for the video. */
  token?: string
}

/** What `WebView` shows. Both fields are missing if the phone has shown the page in a separate window. */
interface WebPage {
  src?: string
  html?: string
}

async function playback({ id = '' }: WebPageParams): Promise<WebPage | undefined> {
  // Registers the user with the video vendor. Without this, the vendor's page wouldn't let them in.
  await apiLiveGetLiveUser()
  const token = unlessEmpty(await apiLiveGetBjyToken({ room_id: id }))?.token
  return token ? { src: settings.playbackPage + playbackQuery({ id, token }) } : undefined
}

async function player(video: WebPageParams): Promise<WebPage> {
  const { token } = userStore()
  const address = settings.playerPage + playerQuery({ ...video, m_id: settings.tenantId })
  return { html: await openSignedPage(address, token ? { authorization: token } : {}) }
}

async function room({ id = '' }: WebPageParams): Promise<WebPage | undefined> {
  const user = unlessEmpty(await apiLiveGetLiveUser())
  if (!user) return
  const visit = { room_id: id, user_number: user.bjy_user_id, user_name: user.nickname, user_avatar: user.avatar }
  const sign = unlessEmpty(await apiLiveGetSign({ ...visit, user_role: 0 }))?.sign
  return sign ? { src: settings.liveRoomPage + roomQuery({ ...visit, sign }) } : undefined
}

/** Returns undefined if the server has sent no user, token or signature for the page. */
export const openWebPage = (type: string | undefined, params: WebPageParams) => {
  if (type === 'playerback') return playback(params)
  return type === 'showplayer' ? player(params) : room(params)
}
