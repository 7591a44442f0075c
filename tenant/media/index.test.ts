/*
 * Sends a file of ten bytes through `sendMedia` and checks status, body and `Content-Range`
 * without a range, with open and closed ranges, and with ranges that run past the end or start
 * there.
 */
import type { IncomingMessage, ServerResponse } from 'node:http'
import { expect, it } from 'vitest'
import { sendMedia } from './index.ts'

it.each([
  [undefined, 200, '0123456789', undefined],
  ['bytes=0-', 206, '0123456789', 'bytes 0-9/10'],
  ['bytes=4-6', 206, '456', 'bytes 4-6/10'],
  ['bytes=8-99', 206, '89', 'bytes 8-9/10'],
  ['bytes=10-', 416, '', 'bytes */10'],
])('answers the range %s with status %i', (range, status, text, place) => {
  const sent: { head?: [number, Record<string, string>]; body?: Buffer } = {}
  // `writeHead` returns this stub, because the 416 answer chains `end` to it.
  const response = {
    writeHead: (...head: [number, Record<string, string>]) => ((sent.head = head), response),
    end: (body?: Buffer) => (sent.body = body),
  }
  const file = { file: Buffer.from('0123456789'), type: 'video/mp4' }
  sendMedia(file, { headers: { range } } as IncomingMessage, response as unknown as ServerResponse)
  expect([sent.head?.[0], String(sent.body ?? ''), sent.head?.[1]['Content-Range']]).toEqual([status, text, place])
})
