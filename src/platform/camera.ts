import { Camera, CameraErrorCode } from '@capacitor/camera'
import { Device } from '@capacitor/device'
import { ShownError } from './errors'
import { keepPagesDuring } from './pages/keptPages'
import { chooseOnPhone } from './phoneSheet'
import { unreadablePicture } from './pictureAccess'

interface PhonePicture {
  webPath?: string
}

const sources: { title: string; open: (count: number) => Promise<PhonePicture[]>; failure: string }[] = [
  { title: '从相册选择', open: chooseFromAlbum, failure: unreadablePicture },
  { title: '拍照', open: async () => [await Camera.takePhoto({})], failure: '拍照失败，请重试' },
]

async function chooseFromAlbum(limit: number): Promise<PhonePicture[]> {
  const { androidSDKVersion = Infinity } = await Device.getInfo()
  // On some phones with Android 11 or 12, `chooseFromGallery` ends the app. This older function opens the same album.
  if (androidSDKVersion < 33) return (await Camera.pickImages({ limit })).photos
  return (await Camera.chooseFromGallery({ allowMultipleSelection: limit > 1, limit })).results
}

const cancellations: unknown[] = [CameraErrorCode.TakePhotoCancelled, CameraErrorCode.ChooseMediaCancelled]
const refusals: unknown[] = [CameraErrorCode.CameraPermissionDenied, CameraErrorCode.GalleryPermissionDenied]

/** Lets the user choose pictures from the album or take one with the camera. Returns none if the user cancels. */
export async function takePictures(count: number) {
  const titles = sources.map(({ title }) => title)
  const chosen = await chooseOnPhone(titles, '选择图片')
  if (chosen === undefined) return []
  const { open, failure } = sources[chosen]!
  try {
    const pictures = await keepPagesDuring(open(count))
    // Older phones ignore the limit.
    return await Promise.all(pictures.slice(0, count).map(read))
  } catch (error) {
    const { code, message = '' } = error as { code?: string; message?: string }
    // The errors of `pickImages` have no codes.
    if (cancellations.includes(code) || /cancel/i.test(message)) return []
    throw new ShownError(refusals.includes(code) ? '权限不足，请联系系统管理员' : failure)
  }
}

/** If the phone can't read a picture, its file is empty. `pickPictures` then leaves out only this one, and tells the user. */
async function read({ webPath }: PhonePicture) {
  const content = await fetch(webPath!)
    .then((answer) => answer.blob())
    .catch(() => new Blob())
  return new File([content], 'picture', { type: content.type })
}
