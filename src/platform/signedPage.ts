import { Capacitor } from '@capacitor/core'
import { ShownError } from './errors'
import { fetchPage } from './http'

/**
 * Opens a page of the web that learns from its request's headers who asks, which no frame can send. A phone shows it in
 * a window of its own, and this ends when the user has closed that. A browser gets the page itself, for a `WebView`.
 */
export async function openSignedPage(address: string, headers: Record<string, string>): Promise<string | undefined> {
  // the plugin refuses an address with blanks or Chinese in it
  const { href } = new URL(address, location.href)
  if (Capacitor.isNativePlatform()) {
    await (await import('./webWindow')).showInWindow(href, headers)
    return
  }
  const { isFound, text } = await fetchPage(href, headers)
  if (!isFound) throw new ShownError('视频打开失败，请稍后重试')
  return atHome(text, href)
}

/** A page that is shown elsewhere than at its own address still has to find its pictures and scripts. */
function atHome(text: string, url: string) {
  const page = new DOMParser().parseFromString(text, 'text/html')
  const base = page.querySelector('base') ?? page.createElement('base')
  base.href = new URL(base.getAttribute('href') ?? '', url).href
  page.head.prepend(base)
  return `<!doctype html>${page.documentElement.outerHTML}`
}
