import { Capacitor, CapacitorHttp } from '@capacitor/core'
import { settings } from '@/settings'
import { ShownError } from './errors'

export interface HttpAnswer {
  statusCode: number
  /** The parsed body, or its text if it isn't JSON. */
  data: unknown
}

/** The server's answer didn't arrive. The server may still have carried out the request. */
export class TransportError extends ShownError {
  constructor(message = '网络连接失败，请检查网络后重试') {
    super(message)
  }
}

/** Sends a JSON body. The installed app has another origin than the server, so the phone's bridge sends it. */
export async function sendJson(
  url: string,
  data: unknown,
  { method = 'POST', header = {} }: { method?: string; header?: Record<string, string> } = {},
): Promise<HttpAnswer> {
  const headers = { 'Content-Type': 'application/json', ...header }
  const time = settings.networkTimeout
  try {
    if (Capacitor.isNativePlatform()) {
      // An iPhone's bridge can't copy a Vue proxy. It would never answer this call.
      const plain = JSON.parse(JSON.stringify(data))
      const answer = await withTimeout(
        CapacitorHttp.request({ url, method, headers, data: plain, connectTimeout: time, readTimeout: time }),
      )
      return { statusCode: answer.status, data: parse(answer.data) }
    }
    return await withTimeout(
      fetch(url, { method, headers, body: JSON.stringify(data) }).then(async (answer) => ({
        statusCode: answer.status,
        data: parse(await answer.text()),
      })),
    )
  } catch {
    throw new TransportError()
  }
}

/** If an upload sends fewer bytes per second than this, the app gives up in the end. */
const slowestUpload = 25_000

/** Sends a form, which may contain a file. A large file gets more time. Returns the HTTP status. */
export async function sendForm(url: string, fields: Record<string, string | Blob>): Promise<number> {
  const form = new FormData()
  let size = 0
  for (const [name, value] of Object.entries(fields)) {
    form.append(name, value)
    if (value instanceof Blob) size += value.size
  }
  const time = settings.networkTimeout + (size / slowestUpload) * 1000
  return (await withTimeout(fetch(url, { method: 'POST', body: form }), time)).status
}

/** Loads a web page's text. Redirects fail, because old browsers would send the headers to the new address. */
export async function fetchPage(url: string, headers: Record<string, string>) {
  const read = async () => {
    const answer = await fetch(url, { headers, redirect: 'error' })
    return { isFound: answer.ok, text: await answer.text() }
  }
  try {
    return await withTimeout(read())
  } catch {
    throw new TransportError()
  }
}

// The bridge and the oldest web views can't cancel a request, so this only stops waiting for the answer.
export function withTimeout<T>(answer: Promise<T>, time = settings.networkTimeout): Promise<T> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new TransportError()), time)
    void answer.then(resolve, reject).then(() => clearTimeout(timer))
  })
}

// The bridge has already parsed the body if the server says that it is JSON.
function parse(body: unknown) {
  if (typeof body !== 'string') return body
  try {
    return JSON.parse(body)
  } catch {
    return body
  }
}
