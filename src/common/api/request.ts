import { ref, watch } from 'vue'
import { isBehindPage, masked } from '@/platform/masked'
import { ShownError, SilentStop } from '@/platform/errors'
import { sendJson, TransportError, type HttpAnswer } from '@/platform/http'
import { loadingText } from '@/platform/loadingText'
import { storage } from '@/platform/storage'

export interface RequestConfig {
  url: string
  method: string
  header: Record<string, string>
  /** Whether the call can show the loading mask, the mask's text, and after how many milliseconds it appears. */
  showLoading: boolean
  loadingText: string
  loadingTime: number
  /** The call needs a signed-in user. */
  auth: boolean
  data: object
  /** Returns the whole answer body instead of its `data`. */
  rawResponse: boolean
  /** Lets the interceptors handle the refusals among the statuses. */
  catchResponse: boolean
  /** If the server refuses, don't offer the user something to buy. */
  quiet: boolean
  /** The user waits for the answer, because they have opened a page or tapped something. */
  isAwaited: boolean
  /** The answer only renews what the page already shows. */
  isReload: boolean
  /** Replaces the token of the signed-in user. */
  token?: string
  /** The interceptors set this if the server has refused and they have told the user why. */
  refused: boolean
  sentAt: number
}

/** The body of every answer from the tenant server. */
export interface ResponseEnvelope {
  status: number
  msg: string
  data: unknown
}

/** Throws if a gateway has answered instead of the server. We can't tell then whether the server has done its work. */
export function envelopeOf({ statusCode, data }: HttpAnswer): ResponseEnvelope {
  const body = data as ResponseEnvelope | null
  if (statusCode !== 200 || !body || Number.isNaN(Number(body.status))) throw new TransportError('网络请求异常')
  return body
}

/** The server or an interceptor has refused a request. The message is for the user. */
export class RequestError extends ShownError {}

/** The server has refused without a message, so this one is the app's. */
export class WordlessRefusal extends RequestError {}

/** For `catch`: replaces the message if the server has refused without one. */
export const inOwnWords = (message: string) => (failure: unknown) => {
  throw failure instanceof WordlessRefusal ? new RequestError(message) : failure
}

/** The call needs a signed-in user, and there is none. */
export class SignedOut extends RequestError {}

/** The user must sign in first. The page asks them to, or the sign-in page has opened, so no message says it. */
export class SignInNeeded extends SilentStop {}

/** The server has refused, and the user has been told what to do about it. */
export class Refusal extends SilentStop {}

/**
 * A call that changes something got no answer. The server may have done the work, so a second try could do it twice or undo it.
 * `advice` says what the user should do instead.
 */
export class Unanswered extends TransportError {
  constructor(advice: string) {
    super(`没有收到答复，${advice}`)
  }
}

/**
 * Grows each time when something may have changed on the server: after the user's calls with `changes`, also those that have failed,
 * and after payments. Every list then loads again the next time the user returns to it. A failed call counts because the server may
 * have made the change without an answer, or refuses it because something else has changed.
 */
export const madeChanges = ref(storage.get('changes') ?? 0)
watch(madeChanges, (count) => storage.set('changes', count))

/** Returns whether the user has changed something in another window of the browser. Lists then load again here, too. */
export function takeOverChanges() {
  const count = storage.get('changes') ?? 0
  if (count <= madeChanges.value) return false
  madeChanges.value = count
  return true
}

/** For callers that continue after a refusal: resolves to the answer, or to undefined if the server has refused. */
export const orRefused = <Answer>(answer: Promise<Answer>, refused?: () => void) =>
  answer.catch((error: unknown) => {
    if (!(error instanceof Refusal)) throw error
    refused?.()
    return undefined
  })

export class Interceptor {
  async request(config: RequestConfig): Promise<RequestConfig> {
    return config
  }
  async reponse(_config: RequestConfig, answer: unknown): Promise<unknown> {
    return answer
  }
}

/** One call to the tenant server: use `create`, then `setConfig`, then `request`. */
export class HttpRequest {
  static interceptorList: unknown[] = []
  static base = ''
  /** Called when a call that changes something got no answer or was refused. The page on top may show an old state then. */
  static changeFailed = () => {}

  #config: RequestConfig = {
    url: '',
    method: 'POST',
    header: {},
    showLoading: true,
    loadingText,
    loadingTime: 0,
    auth: true,
    data: {},
    rawResponse: false,
    catchResponse: true,
    quiet: false,
    isAwaited: false,
    isReload: false,
    refused: false,
    sentAt: 0,
  }

  static create() {
    return new HttpRequest()
  }

  setConfig(config: Partial<RequestConfig>) {
    Object.assign(this.#config, config)
    return this
  }

  /** `request` resolves to false after a refusal, but also if the server's answer is false. This is true only after a refusal. */
  get refused() {
    return this.#config.refused
  }

  async request(): Promise<unknown> {
    const { showLoading, loadingText: message, loadingTime: delay } = this.#config
    return showLoading && !isBehindPage() ? masked(this.#run(), { message, delay }) : this.#run()
  }

  async #run() {
    for (const entry of HttpRequest.interceptorList) {
      if (!(entry instanceof Interceptor)) return
      this.#config = await entry.request(this.#config)
    }
    const { url, method, header, data } = this.#config
    this.#config.sentAt = performance.now()
    let answer: unknown = await sendJson(HttpRequest.base + url, data, { method, header })
    for (const entry of HttpRequest.interceptorList) {
      if (!(entry instanceof Interceptor)) return
      answer = await entry.reponse(this.#config, answer)
    }
    return answer
  }
}
