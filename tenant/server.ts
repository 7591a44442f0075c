import type { IncomingMessage, ServerResponse } from 'node:http'
import type { Connect, Plugin } from 'vite'
import { createBucket } from './bucket.ts'
import { Refused, type Visit } from './handlers.ts'
import { index } from './indexFamily.ts'
import { drawPicture } from './pictures.ts'
import { user } from './user.ts'
import { createWorld } from './world.ts'

const families = { ...index, ...user } as Record<string, ((sent: any, visit: Visit) => unknown) | undefined>

export interface TenantOptions {
  /** Runs an institution's college instead of a shop. */
  college: boolean
  /** The key that signs uploads. */
  uploadKey: string
}

/** Lets the app's own server play the tenant server, the object storage and the asset server as well. */
export function tenantServer({ college, uploadKey }: TenantOptions): Plugin {
  const world = createWorld({ college })
  const bucket = createBucket(uploadKey)

  async function answer(path: string, request: IncomingMessage) {
    const sent = JSON.parse((await bodyOf(request)).toString() || '{}')
    const token = request.headers.authorization
    const me = () => {
      const owner = world.users.find((each) => token && each.tokens.includes(token))
      if (!owner) throw new Refused('未登录', 430)
      return owner
    }
    try {
      const handler = families[path]
      if (!handler) throw new Refused(`演示店铺还没有 ${path}`)
      return { status: 200, msg: 'ok', data: (await handler(sent, { world, me, token })) ?? null }
    } catch (error) {
      if (error instanceof Refused) return { status: error.status, msg: error.message, data: null }
      throw error
    }
  }

  const serve: Connect.NextHandleFunction = (request, response, next) => {
    const { pathname } = new URL(request.url ?? '/', 'http://tenant')
    const run = async () => {
      if (pathname.startsWith('/api/')) sendJson(response, await answer(pathname.slice(4), request))
      else if (pathname.startsWith('/assets-server/')) send(response, drawPicture(pathname), 'image/svg+xml')
      else if (pathname.startsWith('/bucket')) await bucket(request, response, await bodyOf(request))
      // the phone of whoever signs in here: the last text message to a number
      else if (pathname.startsWith('/sms/')) sendJson(response, world.messages.get(pathname.slice(5)) ?? null)
      else next()
    }
    run().catch(next)
  }

  return {
    name: 'tenant-server',
    configureServer: (server) => void server.middlewares.use(serve),
    configurePreviewServer: (server) => void server.middlewares.use(serve),
  }
}

async function bodyOf(request: IncomingMessage) {
  const parts: Buffer[] = []
  for await (const part of request) parts.push(part as Buffer)
  return Buffer.concat(parts)
}

const sendJson = (response: ServerResponse, data: unknown) => send(response, JSON.stringify(data), 'application/json')

function send(response: ServerResponse, body: string, type: string) {
  response.setHeader('Content-Type', `${type}; charset=utf-8`)
  response.end(body)
}
