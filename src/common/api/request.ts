import { isBehindPage, loadBehindPage, masked } from '@/platform/masked'
import { ShownError, SilentStop } from '@/platform/errors'
import { sendJson } from '@/platform/http'
import { loadingText } from '@/platform/loadingText'

export interface RequestConfig {
  url: string
  method: string
  header: Record<string, string>
  /** Whether the loading mask runs, its text, and after how many milliseconds it shows. */
  showLoading: boolean
  loadingText: string
  loadingTime: number
  /** The call needs a signed-in user. */
  auth: boolean
  data: object
  /** Hands out the whole answer body instead of its `data`. */
  rawResponse: boolean
  /** Lets the chain handle the business statuses. */
  catchResponse: boolean
  /** The user isn't told what he could buy to have the call allowed. */
  quiet: boolean
  /** Set by the chain when it has told the user itself why the server refused. */
  refused: boolean
  sentAt: number
}

/** What the tenant server answers, always. */
export interface ResponseEnvelope {
  status: number
  msg: string
  data: unknown
}

/** The server or the chain refused a request; the message is for the user. */
export class RequestError extends ShownError {}

/** The server has refused without a word, so the message is ours. */
export class WordlessRefusal extends RequestError {}

/** For `catch`: what a page says when the server has refused without a word. */
export const inOwnWords = (message: string) => (failure: unknown) => {
  throw failure instanceof WordlessRefusal ? new RequestError(message) : failure
}

/** The call needs a signed-in user, and there is none. */
export class SignedOut extends RequestError {}

/** The server refused, and the user has been told what to do about it. */
export class Refusal extends SilentStop {}

/** No answer came to a call that creates something. The server may have created it, and a second try would do so twice. */
export class Unanswered extends ShownError {
  constructor(recordedIn: string) {
    super(
      recordedIn
        ? `没有收到答复，请先查看${recordedIn}，以免重复提交`
        : '没有收到答复，内容可能已经提交成功，请勿重复提交',
    )
  }
}

/**
 * For `catch`: loads again what a call may have changed that got no answer. If that fails too, the user isn't told to try
 * again: he could take it for the order.
 */
export const ifUnanswered = (reload?: () => unknown) => (failure: unknown) => {
  if (failure instanceof Unanswered && reload) void loadBehindPage(reload)
  throw failure
}

/** For who goes on after a refusal all the same: the answer, or undefined. */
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

/** One call to the tenant server: create, `setConfig`, `request`. */
export class HttpRequest {
  static interceptorList: unknown[] = []
  static base = ''

  #config: RequestConfig = {
    url: '',
    method: 'POST',
    header: {},
    showLoading: true,
    loadingText,
    loadingTime: 2000,
    auth: true,
    data: {},
    rawResponse: false,
    catchResponse: true,
    quiet: false,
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

  /** True when `request` gave false because the chain refused, not because the server's answer is false. */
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
