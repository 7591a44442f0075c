import { App } from '@capacitor/app'
import { Capacitor, registerPlugin } from '@capacitor/core'
import { showModal } from './dialogs'

const PhoneSettings = registerPlugin<{ open(): Promise<void> }>('PelloraSettings')

/**
 * Opens the app's page in the phone's settings, where the user can allow what they have refused. Resolves when the user
 * comes back. A browser has no such page, so a modal explains how to allow `permission`, for example 位置信息.
 */
export async function visitPhoneSettings(permission: string) {
  if (!Capacitor.isNativePlatform()) {
    await showModal({
      title: `开启${permission}`,
      content: `请点击浏览器地址栏左侧的图标，允许本网站使用${permission}`,
    })
    return
  }
  let comeBack = () => {}
  const back = new Promise<void>((resolve) => (comeBack = resolve))
  const listener = await App.addListener('resume', comeBack)
  try {
    await PhoneSettings.open()
    await back
  } finally {
    await listener.remove()
  }
}
