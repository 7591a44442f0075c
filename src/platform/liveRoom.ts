import { registerPlugin } from '@capacitor/core'
import { ShownError } from './errors'
import { isPluginMissing } from './missingPlugin'

/** The user who enters a room, in the plugin's format. */
interface RoomUser {
  name: string
  number: string
  avatar: string
  /** 0 is a student. */
  type: 0
  groupId: 0
}

interface WithSign {
  roomId: string
  sign: string
  user: RoomUser
}

interface WithCode {
  code: string
  name: string
  options: object
}

/** Each method opens a room over the app and resolves at once. The page below doesn't change. */
export interface LiveRoomPlugin {
  startLiveTripleTemplateWithSign(entry: WithSign): Promise<void>
  startProfessionalLiveTemplateWithSign(entry: WithSign): Promise<void>
  startLiveTripleTemplateWithCode(entry: WithCode): Promise<void>
  startProfessionalLiveTemplateWithCode(entry: WithCode): Promise<void>
}

export interface PlaybackPlugin {
  startPlayback(recording: { roomId: string; token: string; options: object }): Promise<void>
}

// The demo has its own plugins. Repeat the condition for each plugin, so that other builds leave out the demo's code.
const liveRoom = registerPlugin<LiveRoomPlugin>(
  'BJY-LiveUI-Module',
  import.meta.env.MODE === 'demo' ? { web: () => import('./demo/liveRoom').then((demo) => demo.demoLiveRoom) } : {},
)

const playback = registerPlugin<PlaybackPlugin>(
  'BJY-VideoPlayer-PlaybackUI',
  import.meta.env.MODE === 'demo' ? { web: () => import('./demo/liveRoom').then((demo) => demo.demoPlayback) } : {},
)

type Loose = number | string

/** Whether the room shows slides, teacher and chat side by side. */
const isTriple = (type: Loose) => Number(type) === 2

interface SignedEntry {
  type: Loose
  room_id: Loose
  sign: string
  user: { nickname: string; bjy_user_id: Loose; avatar: string }
}

/** Enters a live room with the signature from the server. */
export function enterBySign({ type, room_id, sign, user }: SignedEntry) {
  const { nickname, bjy_user_id, avatar } = user
  const entry: WithSign = {
    roomId: String(room_id),
    sign,
    user: { name: nickname, number: String(bjy_user_id), avatar, type: 0, groupId: 0 },
  }
  return explainFailure(
    isTriple(type)
      ? liveRoom.startLiveTripleTemplateWithSign(entry)
      : liveRoom.startProfessionalLiveTemplateWithSign(entry),
  )
}

/** Enters a live room with the user's own code. */
export function enterByCode({ type, student_code, name }: { type: Loose; student_code: Loose; name: string }) {
  const entry: WithCode = { code: String(student_code), name, options: {} }
  return explainFailure(
    isTriple(type)
      ? liveRoom.startLiveTripleTemplateWithCode(entry)
      : liveRoom.startProfessionalLiveTemplateWithCode(entry),
  )
}

/** Plays the recording of a live lesson. */
export function playBack({ room_id, token }: { room_id: Loose; token: string }) {
  return explainFailure(playback.startPlayback({ roomId: String(room_id), token, options: {} }))
}

async function explainFailure(opening: Promise<void>) {
  try {
    await opening
  } catch (error) {
    throw new ShownError(
      isPluginMissing(error) ? '当前版本不支持观看直播，请安装最新版应用' : '直播间打开失败，请稍后重试',
    )
  }
}
