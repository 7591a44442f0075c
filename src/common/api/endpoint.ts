import { TransportError } from '@/platform/http'
import { settings } from '@/settings'
import { isBehindPage, keepPageOpen } from '@/platform/masked'
import { HttpRequest, madeChanges, Refusal, RequestError, SignedOut, Unanswered } from './request'

/** A server path, as a function: it takes the request fields without the tenant id, and returns the answer. */
export type ServerPath = (sent: never) => unknown

/** The request fields of a path. */
export type Sent<Path extends ServerPath> = Path extends () => unknown ? object : Parameters<Path>[0]

export interface CallOptions {
  /** False: no loading mask covers the page if the call is slow. For calls that the user doesn't wait for. */
  mask?: boolean
  /** For calls that the user didn't start. If the server refuses, no dialog offers the user something to buy. */
  quiet?: boolean
  /** The token of a new sign-in that the app hasn't taken over yet. */
  token?: string
  /**
   * Set it if a second call would create something twice. It says where the user finds the first one, such as '我的订单'. If no
   * answer arrives, a message tells the user to look there before they try again.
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
  /** False: visitors can make this call, too. */
  login?: boolean
  /**
   * A second call would do the work twice, undo it, or be refused. So the user can't leave the page before the answer arrives. After
   * the call, all lists load again when the user returns to them, and each `useRequest` with `showsChanges`. If the call fails, the
   * open page loads again at once, because it may show an old state. `recordedIn` and `advice` imply this.
   */
  changes?: boolean
  /** What the user should do if no answer arrives and no page shows whether the call has succeeded. */
  advice?: string
  /** Milliseconds until the loading mask shows. */
  delay?: number
}

/** The app calls a path without an answer only for its effect, so its declaration must say whether `changes` is true. */
type Declared<Path extends ServerPath> =
  unknown extends Awaited<ReturnType<Path>>
    ? [Options & ({ changes: boolean } | { recordedIn: string } | { advice: string })]
    : [Options?]

const adviceFor = (recordedIn?: string) =>
  recordedIn ? `请先查看${recordedIn}，以免重复提交` : '操作可能已经成功，请查看后再试'

/**
 * Creates the functions that call the server paths of a family. `apiProductList` calls /product/list. Each function adds the
 * tenant id. If the server refuses a call and a dialog has told the user why, the promise fails with a `Refusal`. It shows no
 * second message.
 */
export function family<Paths extends { [Path in keyof Paths]: ServerPath }>() {
  return /* @__NO_SIDE_EFFECTS__ */ function endpoint<Path extends keyof Paths & string>(
    path: Path,
    ...[declared = {}]: Declared<Paths[Path]>
  ): Endpoint<Paths[Path]> {
    const { login = true, delay = 1000, mask = true, advice }: Options = declared
    const call = async (sent?: object, options?: CallOptions) => {
      const showLoading = options?.mask ?? mask
      const recordedIn = options?.recordedIn ?? declared.recordedIn
      const changes = declared.changes ?? !!(recordedIn || advice)
      // A reload that makes a change must not start the next reload.
      const isReload = isBehindPage()
      const http = HttpRequest.create().setConfig({
        url: path,
        auth: login,
        showLoading,
        loadingTime: delay,
        quiet: !!options?.quiet,
        isAwaited: (showLoading || changes) && !isReload,
        isReload,
        token: options?.token,
        data: { m_id: settings.tenantId, ...sent },
      })
      const request = http.request()
      const staysOpen = changes && showLoading && !isReload
      const answer = await (staysOpen ? keepPageOpen(request) : request).catch((failure: unknown) => {
        const isLost = failure instanceof TransportError
        const isRefused = failure instanceof RequestError && !(failure instanceof SignedOut)
        if (!changes || !(isLost || isRefused)) throw failure
        if (!isReload) HttpRequest.changeFailed()
        throw isLost ? new Unanswered(advice ?? adviceFor(recordedIn)) : failure
      })
      if (http.refused) throw new Refusal()
      if (changes && !isReload) madeChanges.value++
      return answer
    }
    return Object.assign(call, { path }) as Endpoint<Paths[Path]>
  }
}
