import { Capacitor } from '@capacitor/core'
import { showModal } from './dialogs'

/** What the user reads if a chosen picture can't be read. */
export const unreadablePicture = '无法识别所选图片，请选择JPG、PNG或GIF格式的图片'

type Access = 'authorized' | 'undetermined' | 'denied' | 'unknown'

/** Whether the app may use the phone's pictures. Only Android needs this permission before its picker opens. */
async function storageAccess(): Promise<Access> {
  if (Capacitor.getPlatform() !== 'android') return 'authorized'
  try {
    const { Camera } = await import('@capacitor/camera')
    const { photos } = await Camera.checkPermissions()
    if (photos === 'granted' || photos === 'limited') return 'authorized'
    return photos === 'denied' ? 'denied' : 'undetermined'
  } catch {
    return 'unknown'
  }
}

const title = '获取授权说明'

/** Whether the picture picker may open. If the user hasn't decided yet, a modal explains the permission first. */
export async function mayPickPictures(purpose: '头像设置' | '图片上传'): Promise<boolean> {
  const access = await storageAccess()
  if (access === 'authorized') return true
  if (access === 'undetermined') {
    const content = `我们将获取您手机的存储和相机权限来进行${purpose}，不同意不影响APP其它功能`
    return showModal({ title, content, cancel: true })
  }
  await showModal({ title, content: access === 'denied' ? '已关闭存储权限，无法使用该功能' : '授权异常', cancel: true })
  return false
}
