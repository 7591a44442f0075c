import { apiLiveGetBjyToken, apiLiveGetLiveUser, apiLiveGetSign } from '@/common/api/live'
import { userStore } from '@/common/store/user_store'
import { ShownError } from '@/platform/errors'
import { openSignedPage } from '@/platform/signedPage'
import { settings } from '@/settings'
import { playbackQuery, playerQuery, roomQuery } from './webQueries'

interface Asked {
  /** The room's number, or a video lesson's id. */
  id?: string
  title?: string
  video_id?: string
  /** The vendor's, for the video. */
  token?: string
}

/** What a `WebView` shows. Neither, where the phone has shown the page in a window that is closed again. */
interface WebPage {
  src?: string
  html?: string
}

/** The user's token mustn't go wherever an unset address leads. */
function addressOf(page: 'playbackPage' | 'playerPage' | 'liveRoomPage') {
  if (!settings[page]) throw new ShownError('无法播放：未设置播放页面的地址')
  return settings[page]
}

async function playback({ id = '' }: Asked): Promise<WebPage> {
  // makes the user known to the vendor, whose page then lets him in
  await apiLiveGetLiveUser()
  const { token } = await apiLiveGetBjyToken({ room_id: id })
  return { src: addressOf('playbackPage') + playbackQuery({ id, token }) }
}

async function player(video: Asked): Promise<WebPage> {
  const { token } = userStore()
  const address = addressOf('playerPage') + playerQuery({ ...video, m_id: settings.tenantId })
  return { html: await openSignedPage(address, token ? { authorization: token } : {}) }
}

async function room({ id = '' }: Asked): Promise<WebPage> {
  const { bjy_user_id: user_number, nickname: user_name, avatar: user_avatar } = await apiLiveGetLiveUser()
  const visit = { room_id: id, user_number, user_name, user_avatar }
  const { sign } = await apiLiveGetSign({ ...visit, user_role: 0 })
  return { src: addressOf('liveRoomPage') + roomQuery({ ...visit, sign }) }
}

export const openWebPage = (type: string | undefined, asked: Asked) => {
  if (type === 'playerback') return playback(asked)
  return type === 'showplayer' ? player(asked) : room(asked)
}
