import { Capacitor, CapacitorHttp } from '@capacitor/core'
import { settings } from '@/settings'
import { ShownError } from './errors'

export interface HttpAnswer {
  statusCode: number
  /** The parsed body, or its text where it is no JSON. */
  data: unknown
}

/** The server's answer didn't arrive. The server may still have done what it was asked. */
export class TransportError extends ShownError {
  constructor(message = '网络连接失败，请检查网络后重试') {
    super(message)
  }
}

/** Sends a JSON body. On a phone the page's origin is foreign to the server, so the bridge sends it there. */
export async function sendJson(
  url: string,
  data: unknown,
  { method = 'POST', header = {} }: { method?: string; header?: Record<string, string> } = {},
): Promise<HttpAnswer> {
  const headers = { 'Content-Type': 'application/json', ...header }
  const time = settings.networkTimeout
  try {
    if (Capacitor.isNativePlatform()) {
      // an iPhone's bridge can't copy Vue's proxies, and never answers a call that holds one
      const plain = JSON.parse(JSON.stringify(data))
      const answer = await inTime(
        CapacitorHttp.request({ url, method, headers, data: plain, connectTimeout: time, readTimeout: time }),
      )
      return { statusCode: answer.status, data: parse(answer.data) }
    }
    return await inTime(
      fetch(url, { method, headers, body: JSON.stringify(data) }).then(async (answer) => ({
        statusCode: answer.status,
        data: parse(await answer.text()),
      })),
    )
  } catch {
    throw new TransportError()
  }
}

/** Sends a form as a browser does, a file among its fields. Yields the HTTP status. */
export async function sendForm(url: string, fields: Record<string, string | Blob>): Promise<number> {
  const form = new FormData()
  for (const [name, value] of Object.entries(fields)) form.append(name, value)
  return (await inTime(fetch(url, { method: 'POST', body: form }))).status
}

/** Fetches the text of a page of the web. Old browsers would take the headers along to wherever it has moved. */
export async function fetchPage(url: string, headers: Record<string, string>) {
  const read = async () => {
    const answer = await fetch(url, { headers, redirect: 'error' })
    return { isFound: answer.ok, text: await answer.text() }
  }
  try {
    return await inTime(read())
  } catch {
    throw new TransportError()
  }
}

// neither the bridge nor the oldest web views' fetch can be called off, so the answer is no longer waited for
function inTime<T>(answer: Promise<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new TransportError()), settings.networkTimeout)
    void answer.then(resolve, reject).then(() => clearTimeout(timer))
  })
}

// the bridge has parsed the body already, but only where the server calls it JSON
function parse(body: unknown) {
  if (typeof body !== 'string') return body
  try {
    return JSON.parse(body)
  } catch {
    return body
  }
}
