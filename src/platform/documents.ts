import { Capacitor } from '@capacitor/core'
import { showModal } from './dialogs'
import { ShownError } from './errors'
import { webAddress } from './webAddress'

const failure = () => new ShownError('电子书打开失败，请联系客服获取。')

/**
 * Shows a document of the server outside the app: in the phone's viewer, or in a browser's tab, which may save it
 * instead. A failure is worded for the user; a caller who keeps it from him writes `unseen(…)`.
 */
export async function openDocument(address?: string) {
  const url = webAddress(address)
  if (!url) throw failure()
  if (!Capacitor.isNativePlatform()) return openInBrowser(url)
  try {
    await (await import('./documentViewer')).viewOnPhone(url)
  } catch {
    throw failure()
  }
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
