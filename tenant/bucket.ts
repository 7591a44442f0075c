import { createHash, createHmac } from 'node:crypto'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { sendMedia, type Media } from './media/index.ts'

const sha1 = (text: string) => createHash('sha1').update(text).digest('hex')
const hmac = (key: string, text: string) => createHmac('sha1', key).update(text).digest('hex')

/** Types that can't contain scripts. Browsers may show these files; all others are downloaded. */
const harmless = /^(image\/(png|jpeg|gif|webp)|(video|audio)\/[\w.-]+|application\/pdf)$/

/** The object storage: it checks the signature of an upload, keeps the file in memory and serves it. */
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
      // Otherwise the scripts of an uploaded HTML file would run with the app's origin.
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
