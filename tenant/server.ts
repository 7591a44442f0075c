import type { IncomingMessage, ServerResponse } from 'node:http'
import type { Connect, Plugin, PreviewServer, ViteDevServer } from 'vite'
import { advice } from './advice.ts'
import { createBucket } from './bucket.ts'
import { Refused, type Visit } from './handlers.ts'
import { index } from './indexFamily.ts'
import { login } from './login.ts'
import { drawPicture } from './pictures.ts'
import { product } from './product.ts'
import { question } from './question.ts'
import { scheduleIndex } from './scheduleIndex.ts'
import { accountHint } from './seeds/people.ts'
import { study } from './study.ts'
import { user } from './user.ts'
import { vipLevel } from './vipLevel.ts'
import { wallet } from './wallet.ts'
import { createWorld, type World } from './world.ts'

type Handler = (sent: any, visit: Visit) => unknown

const families = {
  ...advice,
  ...index,
  ...login,
  ...product,
  ...question,
  ...scheduleIndex,
  ...study,
  ...user,
  ...vipLevel,
  ...wallet,
} as Record<string, Handler | undefined>

export interface TenantOptions {
  /** Runs an institution's college instead of a shop. */
  college: boolean
  /** The key that signs uploads. */
  uploadKey: string
}

/** Answers a call of the app by its path, its fields and the token that it carries. */
export async function answer(world: World, path: string, sent: object, token?: string) {
  const user = token ? world.users.find(({ tokens }) => tokens.includes(token)) : undefined
  const me = () => {
    if (!user) throw new Refused('未登录', 430)
    return user
  }
  try {
    const handler = families[path]
    if (!handler) throw new Refused(`演示店铺还没有 ${path}`)
    return { status: 200, msg: 'ok', data: (await handler(sent, { world, user, me })) ?? null }
  } catch (error) {
    if (error instanceof Refused) return { status: error.status, msg: error.message, data: null }
    throw error
  }
}

/** Lets the app's own server play the tenant server, the object storage and the asset server as well. */
export function tenantServer({ college, uploadKey }: TenantOptions): Plugin {
  const world = createWorld({ college })
  const bucket = createBucket(uploadKey)

  const answerRequest = async (path: string, request: IncomingMessage) =>
    answer(world, path, JSON.parse((await bodyOf(request)).toString() || '{}'), request.headers.authorization)

  const serve: Connect.NextHandleFunction = (request, response, next) => {
    const { pathname } = new URL(request.url ?? '/', 'http://tenant')
    const run = async () => {
      if (pathname.startsWith('/api/')) sendJson(response, await answerRequest(pathname.slice(4), request))
      else if (pathname.startsWith('/assets-server/')) send(response, drawPicture(pathname), 'image/svg+xml')
      else if (pathname.startsWith('/bucket')) await bucket(request, response, await bodyOf(request))
      // the phone of whoever signs in here: the last text message to a number
      else if (pathname.startsWith('/sms/')) sendJson(response, world.messages.get(pathname.slice(5)) ?? null)
      else next()
    }
    run().catch(next)
  }

  const start = ({ middlewares, config }: ViteDevServer | PreviewServer) => {
    middlewares.use(serve)
    config.logger.info(accountHint)
  }

  return {
    name: 'tenant-server',
    configureServer: start,
    configurePreviewServer: start,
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
