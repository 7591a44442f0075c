import { createHash, createHmac } from 'node:crypto'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { sendMedia, type Media } from './media/index.ts'

const sha1 = (text: string) => createHash('sha1').update(text).digest('hex')
const hmac = (key: string, text: string) => createHmac('sha1', key).update(text).digest('hex')

/** What a browser shows without running any of it. */
const harmless = /^(image\/(png|jpeg|gif|webp)|(video|audio)\/[\w.-]+|application\/pdf)$/

/** Object storage that takes signed form uploads, keeps the files in memory and serves them. */
export function createBucket(secretKey: string) {
  const files = new Map<string, Media>()

  return async (request: IncomingMessage, response: ServerResponse, body: Buffer) => {
    const refuse = (status: number) => {
      response.statusCode = status
      response.end()
    }
    if (request.method !== 'POST') {
      const file = files.get(decodeURIComponent((request.url ?? '').split(/[/?]/)[2] ?? ''))
      if (!file) return refuse(404)
      // an uploaded page would otherwise run at the address of the app
      response.setHeader('X-Content-Type-Options', 'nosniff')
      if (!harmless.test(file.type)) response.setHeader('Content-Disposition', 'attachment')
      return void sendMedia(file, request, response)
    }
    const type = request.headers['content-type'] ?? ''
    const form = await new Response(new Uint8Array(body), { headers: { 'content-type': type } }).formData()
    const text = (name: string) => String(form.get(name) ?? '')
    const policy = Buffer.from(text('policy'), 'base64').toString()
    const signature = hmac(hmac(secretKey, text('q-key-time')), sha1(policy))
    const file = form.get('file')
    if (signature !== text('q-signature') || !(file instanceof Blob)) return refuse(403)
    files.set(text('key'), { type: file.type, file: Buffer.from(await file.arrayBuffer()) })
    refuse(204)
  }
}
