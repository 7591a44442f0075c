import { Capacitor } from '@capacitor/core'
import { ShownError } from './errors'
import { fetchPage } from './http'

/**
 * Opens a web page that identifies the user by the headers of the request. A frame can't send headers. A phone shows
 * the page in a separate window, and the promise resolves when the user closes it. In a browser, this returns the
 * page's HTML, which a `WebView` can show.
 */
export async function openSignedPage(address: string, headers: Record<string, string>): Promise<string | undefined> {
  // The plugin refuses an address with spaces or Chinese characters. `href` has none.
  const { href } = new URL(address, location.href)
  if (Capacitor.isNativePlatform()) {
    await (await import('./webWindow')).showInWindow(href, headers)
    return
  }
  const { isFound, text } = await fetchPage(href, headers)
  if (!isFound) throw new ShownError('视频打开失败，请稍后重试')
  return withBase(text, href)
}

/** The page isn't shown at its own address. With a `<base>`, it still finds its pictures and scripts. */
function withBase(text: string, url: string) {
  const page = new DOMParser().parseFromString(text, 'text/html')
  const base = page.querySelector('base') ?? page.createElement('base')
  base.href = new URL(base.getAttribute('href') ?? '', url).href
  page.head.prepend(base)
  return `<!doctype html>${page.documentElement.outerHTML}`
}
