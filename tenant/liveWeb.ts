import type { World } from './state/world.ts'
import { literal, webPage } from './webPage.ts'

/** The live-class vendor's pages, and what stands over each. */
const screens: Record<string, string | undefined> = {
  playback: '直播回放',
  player: '视频播放',
  room: '直播间',
}

/** Plays one of the vendor's pages: a clip, what the page was sent, and for the player who is watching. */
export function liveWebPage({ users }: World, name: string, query: URLSearchParams, token?: string) {
  const screen = screens[name]
  if (!screen) return
  const watcher = users.find(({ tokens }) => token && tokens.includes(token))
  return webPage(screen, query, {
    top: `<video src="/assets-server/video/${name}.mp4" poster="/assets-server/clip/journey.png" controls playsinline></video>`,
    words: name === 'player' ? `<p>正在观看：${literal(watcher?.record.nickname ?? '未登录')}</p>` : '',
  })
}
