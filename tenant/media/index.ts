import { readFileSync } from 'node:fs'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { handout } from './handout.ts'
import { sound } from './sound.ts'

const clip = () => readFileSync(new URL('journey.mp4', import.meta.url))

/** The asset server has one sound, one clip and one document, whatever name is asked for. */
export function mediaAt(path: string) {
  if (path.startsWith('/assets-server/sound/')) return { file: sound(), type: 'audio/wav' }
  if (path.startsWith('/assets-server/video/')) return { file: clip(), type: 'video/mp4' }
  if (path.startsWith('/assets-server/document/')) return { file: handout(), type: 'application/pdf' }
}

/** Without ranges Safari won't play it, and no browser can seek in it. */
export function sendMedia(
  { file, type }: { file: Buffer; type: string },
  { headers }: IncomingMessage,
  response: ServerResponse,
) {
  const [range, from = '0', to] = /^bytes=(\d+)-(\d*)$/.exec(headers.range ?? '') ?? []
  const part = file.subarray(Number(from), to ? Number(to) + 1 : undefined)
  if (!part.length) return response.writeHead(416, { 'Content-Range': `bytes */${file.length}` }).end()
  response.writeHead(range ? 206 : 200, {
    'Content-Type': type,
    'Content-Length': part.length,
    'Accept-Ranges': 'bytes',
    ...(range && { 'Content-Range': `bytes ${from}-${Number(from) + part.length - 1}/${file.length}` }),
  })
  response.end(part)
}
