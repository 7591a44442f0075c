import { isSame } from './rules/rows.ts'
import { liveHours } from './seeds/live.ts'
import type { World } from './state/world.ts'
import { webPage } from './webPage.ts'

/** The web pages of the live-class vendor, with their default titles. */
const screens: Record<string, string | undefined> = {
  playback: '直播回放',
  player: '视频播放',
  room: '直播间',
}

/** Finds the live lesson by its room, or by the product of a recorded lesson. */
function findLive({ library }: World, query: URLSearchParams) {
  const id = query.get('room_id') ?? query.get('classid') ?? query.get('id') ?? ''
  const recorded = library.lessons.find((lesson) => isSame(lesson.id, id))
  const live = liveHours.find(({ room, product }) => isSame(room, id) || product === recorded?.product)
  return { title: recorded?.name ?? live?.title, teacher: live?.teacher?.nickname }
}

/** Imitates a page of the live-class vendor: a video with its title, the teacher and the viewer. */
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
