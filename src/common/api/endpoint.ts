import { TransportError } from '@/platform/http'
import { settings } from '@/settings'
import { HttpRequest, Refusal, Unanswered } from './request'

/** A server path, as a function: it takes the request fields without the tenant id, and returns the answer. */
export type ServerPath = (sent: never) => unknown

/** The request fields of a path. */
export type Sent<Path extends ServerPath> = Path extends () => unknown ? object : Parameters<Path>[0]

export interface CallOptions {
  /** False for a call that the user doesn't wait for. However slow it is, no loading mask blocks the screen. */
  mask?: boolean
  /** For a call that the user hasn't asked for. If the server refuses it, they aren't offered something to buy. */
  quiet?: boolean
  /**
   * For a call that creates something that must not be created twice: where the user can find it, such as '我的订单'. If no answer
   * arrives, they are told to look there before they try again. Empty if they can't look it up.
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
 * Creates the functions that call the paths of a family. Each is named after its path: `apiProductList` calls /product/list. They
 * add the tenant id. If the server refuses and the user has been told why, they fail with a `Refusal`, which shows nothing more.
 */
export function family<Paths extends { [Path in keyof Paths]: ServerPath }>() {
  return /* @__NO_SIDE_EFFECTS__ */ function endpoint<Path extends keyof Paths & string>(
    path: Path,
    { login = true, delay = 1000, mask = true, recordedIn }: Options = {},
  ): Endpoint<Paths[Path]> {
    const call = async (sent?: object, options?: CallOptions) => {
      const http = HttpRequest.create().setConfig({
        url: path,
        auth: login,
        showLoading: options?.mask ?? mask,
        loadingTime: delay,
        quiet: !!options?.quiet,
        data: { m_id: settings.tenantId, ...sent },
      })
      const place = options?.recordedIn ?? recordedIn
      const answer = await http.request().catch((failure: unknown) => {
        throw place !== undefined && failure instanceof TransportError ? new Unanswered(place) : failure
      })
      if (http.refused) throw new Refusal()
      return answer
    }
    return Object.assign(call, { path }) as Endpoint<Paths[Path]>
  }
}
