import { ActionSheet } from '@capacitor/action-sheet'
import { Camera, CameraErrorCode } from '@capacitor/camera'
import { Device } from '@capacitor/device'
import { expect, it, vi } from 'vitest'
import { takePictures } from './camera'
import { unreadablePicture } from './pictureAccess'

vi.mock('@capacitor/action-sheet', async (load) => ({
  ...(await load<object>()),
  ActionSheet: { showActions: vi.fn() },
}))
vi.mock('@capacitor/camera', async (load) => ({
  ...(await load<object>()),
  Camera: { takePhoto: vi.fn(), chooseFromGallery: vi.fn(), pickImages: vi.fn() },
}))
vi.mock('@capacitor/device', () => ({ Device: { getInfo: vi.fn(async () => ({})) } }))

it.each([
  ['取消', undefined, []],
  ['从相册选择', CameraErrorCode.ChooseMediaCancelled, []],
  ['从相册选择', CameraErrorCode.ChooseMediaFailed, unreadablePicture],
  ['拍照', CameraErrorCode.CameraPermissionDenied, '权限不足，请联系系统管理员'],
])('if the user chooses %s and the phone then answers %s, they get %j', async (choice, code, end) => {
  vi.mocked(Camera.takePhoto).mockRejectedValue({ code })
  vi.mocked(Camera.chooseFromGallery).mockRejectedValue({ code })
  vi.mocked(ActionSheet.showActions).mockImplementation(async ({ options }) => ({
    index: options.findIndex(({ title }) => title === choice),
    canceled: false,
  }))
  expect(await takePictures(1).catch((error: Error) => error.message)).toEqual(end)
})

it('an album that would end the app on Android 12 is opened in another way', async () => {
  vi.mocked(Device.getInfo).mockResolvedValue({ androidSDKVersion: 32 } as never)
  const photos = [1, 2].map((id) => ({ webPath: `data:text/plain,${id}`, format: 'jpeg' }))
  vi.mocked(Camera.pickImages).mockResolvedValue({ photos })
  vi.mocked(ActionSheet.showActions).mockResolvedValue({ index: 0, canceled: false })
  const [picture, ...others] = await takePictures(1)
  expect([await picture!.text(), others]).toEqual(['1', []])
})

it('a double tap opens one sheet, because Android ends the app with a second one', async () => {
  vi.mocked(ActionSheet.showActions).mockClear().mockResolvedValue({ index: -1, canceled: true })
  expect(await Promise.all([takePictures(1), takePictures(1)])).toEqual([[], []])
  expect(ActionSheet.showActions).toHaveBeenCalledOnce()
})
