import { TransportError } from '@/platform/http'
import { settings } from '@/settings'
import { HttpRequest, Refusal, Unanswered } from './request'

/** A server path, as a function: it takes the request fields without the tenant id, and returns the answer. */
export type ServerPath = (sent: never) => unknown

/** The request fields of a path. */
export type Sent<Path extends ServerPath> = Path extends () => unknown ? object : Parameters<Path>[0]

export interface CallOptions {
  /** False: no loading mask covers the page if the call is slow. For calls that the user doesn't wait for. */
  mask?: boolean
  /** For calls that the user didn't start. If the server refuses, no dialog offers the user something to buy. */
  quiet?: boolean
  /**
   * Set it if a second call would create something twice. It says where the user finds the first one, such as '我的订单', or is
   * empty if they can't find it. If no answer arrives, a message tells the user to look there before they try again.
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
 * Creates the functions that call the server paths of a family. `apiProductList` calls /product/list. Each function adds the
 * tenant id. If the server refuses a call and a dialog has told the user why, the promise fails with a `Refusal`. It shows no
 * second message.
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
