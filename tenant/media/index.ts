/*
 * Finds the media file for a path and writes it to a response, whole or in part. `mediaAt` takes
 * the first pattern that fits and reads or generates the file anew at each call. `sendMedia` needs
 * only a buffer and its type, so it also serves files from elsewhere, such as the bucket's
 * uploads.
 */
import { readFileSync } from 'node:fs'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { handout } from './handout.ts'
import { sound } from './sound.ts'

export interface Media {
  file: Buffer
  type: string
}

const read = (name: string) => readFileSync(new URL(name, import.meta.url))

/** The asset server has one file of each kind and sends it for every name. Only a stream consists of several files. */
const mediaFiles: [pattern: RegExp, type: string, open: (name: string) => Buffer][] = [
  [/^sound\//, 'audio/wav', sound],
  [/^video\//, 'video/mp4', () => read('journey.mp4')],
  [/^document\//, 'application/pdf', handout],
  [/^lesson\/[^/]+\.mp4$/, 'video/mp4', () => read('lesson.mp4')],
  [/^(?:lesson|qa)\/[^/]+\.mp3$/, 'audio/mpeg', () => read('lesson.mp3')],
  [/^stream\/\w+\/(lesson\.m3u8)$/, 'application/vnd.apple.mpegurl', (name) => read(`stream/${name}`)],
  [/^stream\/\w+\/(start\.mp4|part[0-2]\.m4s)$/, 'video/mp4', (name) => read(`stream/${name}`)],
]

export function mediaAt(path: string): Media | undefined {
  const [, name] = /^\/assets-server\/(.+)/.exec(path) ?? []
  for (const [pattern, type, open] of mediaFiles) {
    const found = name && pattern.exec(name)
    // Only the stream patterns have a capturing group, so the openers of the other kinds get
    // undefined, which they ignore.
    if (found) return { file: open(found[1]), type }
  }
}

/** Answers range requests: without them Safari doesn't play media, and no browser can seek. */
export function sendMedia({ file, type }: Media, { headers }: IncomingMessage, response: ServerResponse) {
  // Other forms, such as `bytes=-5`, don't match; the whole file then goes out with status 200.
  const [range, from = '0', to] = /^bytes=(\d+)-(\d*)$/.exec(headers.range ?? '') ?? []
  // `subarray` excludes its end, hence the 1, and stops where the file does: `bytes=8-99` of 10
  // bytes gives bytes 8 and 9.
  const part = file.subarray(Number(from), to ? Number(to) + 1 : undefined)
  if (range && !part.length) return response.writeHead(416, { 'Content-Range': `bytes */${file.length}` }).end()
  response.writeHead(range ? 206 : 200, {
    'Content-Type': type,
    'Content-Length': part.length,
    'Accept-Ranges': 'bytes',
    ...(range && { 'Content-Range': `bytes ${from}-${Number(from) + part.length - 1}/${file.length}` }),
  })
  response.end(part)
}
