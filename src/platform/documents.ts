import { Capacitor } from '@capacitor/core'
import { showModal } from './dialogs'
import { ShownError } from './errors'
import { masked } from './masked'
import { webAddress } from './webAddress'

const failure = () => new ShownError('电子书打开失败，请联系客服获取。')

/**
 * Shows a document of the server outside the app: in the phone's viewer, or in a browser's tab, which may save it
 * instead. While a phone downloads it, the loading mask shows. A failure is worded for the user; a caller who keeps it from
 * him writes `unseen(…)`.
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
 * A browser runs the scripts of an HTML file. In a tab at the app's own host they could read the user's token, and any
 * user may have uploaded the file, so it is saved instead.
 */
function save({ href }: URL) {
  const link = document.createElement('a')
  // the oldest iPhones can't save, and would open it
  if (!('download' in link)) throw failure()
  Object.assign(link, { href, download: '', target: '_blank' }).click()
}

/** A browser may refuse a tab that comes long after the tap. The modal's button is a fresh one. */
async function openInBrowser(url: URL) {
  if (openTab(url)) return
  const isWanted = await showModal({ content: '文档已准备好', cancel: true, confirmText: '打开' })
  if (isWanted && !openTab(url)) throw failure()
}

// with "noopener" a browser wouldn't say whether it has opened the tab
function openTab({ href }: URL) {
  const tab = window.open(href, '_blank')
  if (tab) tab.opener = null
  return !!tab
}
