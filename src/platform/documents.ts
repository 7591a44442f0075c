import { Capacitor } from '@capacitor/core'
import { showModal } from './dialogs'
import { ShownError } from './errors'
import { masked } from './masked'
import { webAddress } from './webAddress'

const failure = () => new ShownError('电子书打开失败，请联系客服获取。')

/**
 * Opens a document from the server outside the app: in the phone's viewer, or in a browser tab, which may download it
 * instead. While a phone downloads it, the loading mask is shown. If it fails, the user is told: call
 * `unseen(openDocument(…))` to prevent that.
 */
export async function openDocument(address?: string) {
  const url = webAddress(address)
  if (!url) throw failure()
  if (!Capacitor.isNativePlatform()) return url.origin === location.origin ? save(url) : openInBrowser(url)
  try {
    const { viewOnPhone } = await import('./documentViewer')
    await masked(viewOnPhone(url), { delay: 0 })
  } catch {
    throw failure()
  }
}

/**
 * Downloads the file and doesn't open it. Any user may have uploaded it, and it may be HTML: in a tab at the app's own
 * host, its scripts could read this user's token.
 */
function save({ href }: URL) {
  const link = document.createElement('a')
  // The oldest iPhones can't download the file, and would open it.
  if (!('download' in link)) throw failure()
  Object.assign(link, { href, download: '', target: '_blank' }).click()
}

/** A browser may refuse to open a tab if the tap was long ago. Then a modal asks for another tap. */
async function openInBrowser(url: URL) {
  if (openTab(url)) return
  const isWanted = await showModal({ content: '文档已准备好', cancel: true, confirmText: '打开' })
  if (isWanted && !openTab(url)) throw failure()
}

// With "noopener", `window.open` doesn't say whether it has opened the tab.
function openTab({ href }: URL) {
  const tab = window.open(href, '_blank')
  if (tab) tab.opener = null
  return !!tab
}
