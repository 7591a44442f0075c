import { TransportError } from '@/platform/http'
import { settings } from '@/settings'
import { HttpRequest, Refusal, Unanswered } from './request'

/** A server path: what it is sent besides the tenant id, and what it answers. */
export type ServerPath = (sent: never) => unknown

/** The fields that a path is sent. */
export type Sent<Path extends ServerPath> = Path extends () => unknown ? object : Parameters<Path>[0]

export interface CallOptions {
  /** False for a call that nobody waits for: however slow it is, no loading mask blocks the screen. */
  mask?: boolean
  /** For a call that the user hasn't asked for: no refusal of it offers him something to buy. */
  quiet?: boolean
  /**
   * The call creates something that must not be created twice, and the user finds it here: '我的订单'. Without an answer he
   * is told to look there before he tries again. Empty for what he can't look up.
   */
  recordedIn?: string
}

export interface Endpoint<Path extends ServerPath = ServerPath> {
  (
    ...sent: object extends Sent<Path> ? [Sent<Path>?, CallOptions?] : [Sent<Path>, CallOptions?]
  ): Promise<Awaited<ReturnType<Path>>>
  path: string
}

interface Options extends CallOptions {
  /** The call needs a signed-in user. */
  login?: boolean
  /** Milliseconds until the loading mask shows. */
  delay?: number
}

/**
 * Makes the functions of a family's paths, each called `api` and its path in capitals: apiProductList, /product/list.
 * They fill in the tenant id, and stop silently where the server refused and the user has been told why.
 */
export function family<Paths extends { [Path in keyof Paths]: ServerPath }>() {
  return /* @__NO_SIDE_EFFECTS__ */ function endpoint<Path extends keyof Paths & string>(
    path: Path,
    { login = true, delay = 1000, mask = true, recordedIn }: Options = {},
  ): Endpoint<Paths[Path]> {
    const call = async (sent?: object, once?: CallOptions) => {
      const http = HttpRequest.create().setConfig({
        url: path,
        auth: login,
        showLoading: once?.mask ?? mask,
        loadingTime: delay,
        quiet: !!once?.quiet,
        data: { m_id: settings.tenantId, ...sent },
      })
      const place = once?.recordedIn ?? recordedIn
      const answer = await http.request().catch((failure: unknown) => {
        throw place !== undefined && failure instanceof TransportError ? new Unanswered(place) : failure
      })
      if (http.refused) throw new Refusal()
      return answer
    }
    return Object.assign(call, { path }) as Endpoint<Paths[Path]>
  }
}
