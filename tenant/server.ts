import type { IncomingMessage, ServerResponse } from 'node:http'
import type { Connect, Plugin, PreviewServer, ViteDevServer } from 'vite'
import { createBucket } from './bucket.ts'
import { liveWebPage } from './liveWeb.ts'
import { mediaAt, sendMedia } from './media/index.ts'
import { answer } from './paths/answer.ts'
import { drawPicture } from './pictures/index.ts'
import { findByMobile, signIn, signUp, userTableOf } from './rules/accounts.ts'
import { payByPhone } from './rules/cashier.ts'
import { actAsMerchant } from './rules/merchant.ts'
import { noteStorePayment } from './rules/topUps.ts'
import { sharedCouponPage } from './seeds/benefits.ts'
import { createOutsideOrders, giftPackagePage } from './seeds/giftPackages.ts'
import { giveawayPage } from './seeds/giveaways.ts'
import { invitationPage } from './seeds/invitations.ts'
import { looseReplacer } from './looseReplacer.ts'
import { kindNamed, kinds, type Kind, type KindName } from './seeds/kinds.ts'
import { accountHint } from './seeds/people.ts'
import { createRedeemCodes } from './seeds/redeemCodes.ts'
import { createWorld } from './seeds/world.ts'
import type { World } from './state/world.ts'
import { webPage } from './webPage.ts'

/**
 * A Vite plugin: the server that serves the app also acts as tenant server, object storage and asset server.
 * `kind` is a name from `seeds/kinds.ts`, `uploadKey` the key that signs uploads.
 */
export function tenantServer({ kind: name = 'shop', uploadKey }: { kind?: string; uploadKey: string }): Plugin {
  const kind = kindNamed(name)
  const worlds = new Map<string, World>()
  const bucket = createBucket(uploadKey)

  /**
   * Requests with the cookie `world=<kind>.<any name>` have a separate world; all other requests share one.
   * The cookie `tabPopups=off` switches off the advertisements that pop up on the tabs of that world.
   */
  function worldOf({ headers: { cookie = '' } }: IncomingMessage) {
    const [world = '', own = kind] = /(?<=^|; )world=([\w-]+)\.[\w-]+/.exec(cookie) ?? []
    if (!worlds.has(world))
      worlds.set(world, createWorld(kindNamed(own), { tabPopups: !cookie.includes('tabPopups=off') }))
    return worlds.get(world)!
  }

  async function answerRequest(path: string, request: IncomingMessage) {
    const { authorization, host, origin = `http://${host}` } = request.headers
    return answer(worldOf(request), path, await fieldsOf(request), authorization, origin)
  }

  const serve: Connect.NextHandleFunction = (request, response, next) => {
    const { pathname, searchParams } = new URL(request.url ?? '/', 'http://tenant')
    const [, service, rest] = /^\/([^/]*)\/?(.*)/.exec(pathname)!
    const run = async () => {
      const media = mediaAt(pathname)
      const liveWeb =
        service === 'live-web' && liveWebPage(worldOf(request), rest, searchParams, request.headers.authorization)
      if (service === 'api') sendJson(response, await answerRequest(`/${rest}`, request), looseReplacer)
      else if (media) sendMedia(media, request, response)
      else if (service === 'assets-server') send(response, drawPicture(pathname), 'image/svg+xml')
      else if (liveWeb) send(response, liveWeb, 'text/html')
      // The page where the platform's app can be downloaded.
      else if (pathname === '/platform-web/index/app_dowmlod')
        send(response, downloadPage(worldOf(request), searchParams), 'text/html')
      else if (service === 'bucket') await bucket(request, response, await bodyOf(request))
      // Takes the place of the user's phone: shows the last text message to a number.
      else if (service === 'sms') sendJson(response, worldOf(request).messages.get(rest) ?? null)
      // The merchant's next step with an order; `?refuse` refuses its after-sale request.
      else if (service === 'merchant')
        send(response, actAsMerchant(worldOf(request), rest, searchParams.has('refuse')), 'text/plain')
      // The payment provider's own server, where the user pays.
      else if (service === 'cashier')
        sendJson(response, payByPhone(worldOf(request), (await fieldsOf(request)).payment, reportDelayOf(request)))
      // The phone's app store reports that a top-up has been paid.
      else if (service === 'phone-store')
        sendJson(response, noteStorePayment(worldOf(request), await fieldsOf(request)))
      else if (service === 'enter') sendJson(response, enter(worldOf(request), rest))
      else if (service === 'kind') sendJson(response, kind)
      else next()
    }
    run().catch(next)
  }

  const start = (server: ViteDevServer | PreviewServer) => {
    server.middlewares.use(serve)
    printHints(server, kind)
  }

  return { name: 'tenant-server', configureServer: start, configurePreviewServer: start }
}

const downloadPage = ({ settings: { appname } }: World, query: URLSearchParams) =>
  webPage(`下载${appname}`, query, [`在手机的应用商店搜索“${appname}”`])

/** After how many milliseconds the payment provider reports a payment. Tests choose it with the cookie `reportDelay`. */
const reportDelayOf = ({ headers: { cookie = '' } }: IncomingMessage) =>
  Number(/(?<=^|; )reportDelay=(\d+)/.exec(cookie)?.[1] ?? 2000)

/** Signs a user in without the form, and creates the account if needed. Returns what the app stores after a sign-in. */
function enter(world: World, mobile: string) {
  const user = findByMobile(world, mobile) ?? signUp(world, { mobile })
  return { ...signIn(user), user_table: userTableOf(user) }
}

/** Pages that only the tenant's own links open. */
const linkedPages = {
  'Join the group and study for free': giveawayPage,
  "Get a gift for an order's number": giftPackagePage,
  'Claim a shared coupon': sharedCouponPage,
  'Invite friends': invitationPage,
}

/** Prints the hints together with the server's address, because the address isn't known earlier. */
function printHints(server: ViteDevServer | PreviewServer, kind: KindName) {
  const { signInPage }: Kind = kinds[kind]
  const { printUrls, config } = server
  server.printUrls = () => {
    printUrls()
    // Phones can't open the local address.
    const address = server.resolvedUrls?.network[0] ?? server.resolvedUrls?.local[0]
    const pages = { ...(signInPage && { 'Sign in': signInPage }), ...linkedPages }
    for (const [words, page] of Object.entries(pages)) config.logger.info(`${words}: ${address}#${page}`)
    const orders = [...createOutsideOrders()].map(([number, amount]) => `${number} (¥${amount})`)
    config.logger.info(`Order numbers for gifts: ${orders.join(', ')}`)
    config.logger.info(`Redeem codes: ${[...createRedeemCodes().keys()].join(', ')}`)
    config.logger.info(accountHint)
    config.logger.info(
      'Open /merchant/<order number> for the next step of the merchant with an order. Add ?refuse to refuse an after-sale request.',
    )
  }
}

async function bodyOf(request: IncomingMessage) {
  const parts: Buffer[] = []
  for await (const part of request) parts.push(part as Buffer)
  return Buffer.concat(parts)
}

const fieldsOf = async (request: IncomingMessage) => JSON.parse((await bodyOf(request)).toString() || '{}')

const sendJson = (response: ServerResponse, data: unknown, replace?: typeof looseReplacer) =>
  send(response, JSON.stringify(data, replace), 'application/json')

function send(response: ServerResponse, body: string, type: string) {
  response.setHeader('Content-Type', `${type}; charset=utf-8`)
  response.end(body)
}
