import { DefaultiOSWebViewOptions, DefaultWebViewOptions, InAppBrowser } from '@capacitor/inappbrowser'
import type { PluginListenerHandle } from '@capacitor/core'
import { ShownError } from './errors'

const options = {
  ...DefaultWebViewOptions,
  closeButtonText: '关闭',
  // The address contains the key to the video.
  showURL: false,
  showNavigationButtons: false,
  iOS: { ...DefaultiOSWebViewOptions, allowInLineMediaPlayback: true },
}

/** Opens a web page over the app. Resolves when the user has closed it. */
export async function showInWindow(url: string, customHeaders: Record<string, string>) {
  let listener: PluginListenerHandle | undefined
  try {
    await new Promise<void>((closed, failed) => {
      InAppBrowser.addListener('browserClosed', closed)
        .then((handle) => {
          listener = handle
          return InAppBrowser.openInWebView({ url, customHeaders, options })
        })
        .catch(failed)
    })
  } catch {
    throw new ShownError('视频打开失败，请稍后重试')
  } finally {
    void listener?.remove()
  }
}
