import { isSame } from './rules/rows.ts'
import { liveHours } from './seeds/live.ts'
import type { World } from './state/world.ts'
import { webPage } from './webPage.ts'

/** The live-class vendor's pages, and what they are called. */
const screens: Record<string, string | undefined> = {
  playback: '直播回放',
  player: '视频播放',
  room: '直播间',
}

/** The live lesson of a room, or of the product that a recorded lesson belongs to. */
function findLive({ library }: World, query: URLSearchParams) {
  const id = query.get('room_id') ?? query.get('classid') ?? query.get('id') ?? ''
  const recorded = library.lessons.find((lesson) => isSame(lesson.id, id))
  const live = liveHours.find(({ room, product }) => isSame(room, id) || product === recorded?.product)
  return { title: recorded?.name ?? live?.title, teacher: live?.teacher?.nickname }
}

/** Plays one of the vendor's pages: a clip, what it is about, who teaches and who is watching. */
export function liveWebPage(world: World, name: string, query: URLSearchParams, token?: string) {
  const screen = screens[name]
  if (!screen) return
  const { title, teacher } = findLive(world, query)
  const signedIn = world.users.find(({ tokens }) => token && tokens.includes(token))?.record.nickname
  const watcher = name === 'player' ? (signedIn ?? '未登录') : query.get('user_name')
  return webPage(query.get('title') || title || screen, query, [
    teacher && `主讲：${teacher}`,
    watcher && `正在观看：${watcher}`,
  ])
}
