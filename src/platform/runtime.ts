import { App } from '@capacitor/app'
import { Capacitor } from '@capacitor/core'
import { Device } from '@capacitor/device'
import { settings } from '@/settings'
import { fetchPage, TransportError } from './http'
import { leaveByHistory } from './pages/addressBar'

const native = Capacitor.isNativePlatform()

export interface SystemInfo {
  /** "app" in the installed app, "web" in a browser. */
  kitPlatform: string
  /** "ios", "android", or the system on which the browser runs. */
  osName: string
  deviceModel: string
  deviceBrand: string
  appVersion: string
}

let info: Promise<SystemInfo> | undefined

export function systemInfo() {
  return (info ??= readSystemInfo())
}

async function readSystemInfo(): Promise<SystemInfo> {
  // In a browser, the plugin first loads a script, and the network may fail.
  const device = await Device.getInfo().catch(() => {
    throw new TransportError()
  })
  return {
    kitPlatform: native ? 'app' : 'web',
    osName: device.operatingSystem,
    deviceModel: device.model,
    deviceBrand: device.manufacturer,
    appVersion: await appVersion(),
  }
}

/** The version of the installed app. In a browser, it is the version of the build. */
export async function appVersion() {
  return native ? (await App.getInfo()).version : settings.version
}

/** Calls `action` each time the user comes back to the app. */
export function onForeground(action: () => unknown) {
  document.addEventListener('visibilitychange', () => {
    if (!document.hidden) action()
  })
}

/**
 * Asks the web server whether it still has this build of the app. Returns undefined if it doesn't answer, for example
 * because there is no network. A newer build has files with other names, and its start page names the main one.
 */
export async function buildOnServer() {
  const mainScript = document.querySelector('script[type=module][src]')!.getAttribute('src')!
  const startPage = await fetchPage(location.pathname, { 'Cache-Control': 'no-cache' }).catch(() => undefined)
  if (!startPage?.isFound) return undefined
  return startPage.text.includes(mainScript) ? 'same' : 'newer'
}

/** Calls `back` for Android's back key. The web view would skip history entries that were added without a touch. */
export function watchBackKey(back: () => void) {
  if (Capacitor.getPlatform() !== 'android') return
  void App.addListener('backButton', () => {
    // In a browser, this key ends the full screen of a video before the app learns of it.
    if (document.fullscreenElement) void document.exitFullscreen()
    else back()
  })
}

export function leaveApp() {
  if (native) void App.exitApp()
  else void leaveByHistory()
}

/** Opens the phone's call screen. Returns false if the device can't do that. */
export function callPhone(number: string) {
  try {
    location.href = `tel:${encodeURIComponent(number)}`
    return true
  } catch {
    return false
  }
}

/** Opens an address outside the app, in the system's browser or store. */
export function openOutside(url: string) {
  window.open(url, '_blank', 'noopener')
}
