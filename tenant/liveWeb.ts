import type { World } from './state/world.ts'

/** The live-class vendor's pages, and what stands over each. */
const screens: Record<string, string | undefined> = {
  playback: '直播回放',
  player: '视频播放',
  room: '直播间',
}

const signs: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' }
const literal = (text: string) => text.replace(/[&<>"]/g, (sign) => signs[sign])

const row = ([name, value]: [string, string]) => `<dt>${literal(name)}</dt><dd>${literal(value) || '—'}</dd>`

const style = `
  body { margin: 0; background: #f8f8f8; color: #1a1a1a; font: 14px/1.5 system-ui, sans-serif }
  video { display: block; width: 100%; height: 56.25vw; background: #000 }
  section { margin: 12px; padding: 12px; border-radius: 8px; background: #fff }
  h1 { margin: 0; font-size: 18px }
  h2 { margin: 0 0 8px; font-size: 16px }
  p { margin: 4px 0 0; color: #666 }
  dl { margin: 0; overflow-wrap: anywhere }
  dt { color: #666; font-size: 12px }
  dd { margin: 0 0 8px }`

/** Plays one of the vendor's pages: a clip, what the page was sent, and for the player who is watching. */
export function liveWebPage({ users }: World, name: string, query: URLSearchParams, token?: string) {
  const screen = screens[name]
  if (!screen) return
  const watcher = users.find(({ tokens }) => token && tokens.includes(token))
  return `<!doctype html>
<html lang="zh-CN">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>${screen}</title>
<style>${style}</style>
<video src="/assets-server/video/${name}.mp4" poster="/assets-server/clip/journey.png" controls playsinline></video>
<section>
  <h1>演示：${screen}</h1>
  ${name === 'player' ? `<p>正在观看：${literal(watcher?.record.nickname ?? '未登录')}</p>` : ''}
</section>
<section>
  <h2>收到的参数</h2>
  <dl>${[...query].map(row).join('')}</dl>
</section>
</html>`
}
