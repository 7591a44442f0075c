import { App } from '@capacitor/app'
import { Capacitor } from '@capacitor/core'
import { Device } from '@capacitor/device'
import { settings } from '@/settings'
import { leaveByHistory } from './pages/addressBar'

const native = Capacitor.isNativePlatform()

export interface SystemInfo {
  /** "app" in the phone app, "web" in a browser. */
  kitPlatform: string
  /** "ios", "android", or what else runs the browser. */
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
  const device = await Device.getInfo()
  return {
    kitPlatform: native ? 'app' : 'web',
    osName: device.operatingSystem,
    deviceModel: device.model,
    deviceBrand: device.manufacturer,
    appVersion: await appVersion(),
  }
}

/** The installed package's version; a browser runs the build's own. */
export async function appVersion() {
  return native ? (await App.getInfo()).version : settings.version
}

/** Starts the app anew, on its entry page. */
export function restartApp() {
  history.replaceState(null, '', '#')
  location.reload()
}

/** Tells of Android's back key. Left to the web view, it would skip the history's entries that no touch has made. */
export function watchBackKey(back: () => void) {
  if (Capacitor.getPlatform() === 'android') void App.addListener('backButton', back)
}

export function leaveApp() {
  if (native) void App.exitApp()
  else leaveByHistory()
}

/** Opens the phone's call screen. False where the device can't. */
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
