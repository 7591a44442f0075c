import { ActionSheet } from '@capacitor/action-sheet'
import { Camera, CameraErrorCode } from '@capacitor/camera'
import { expect, it, vi } from 'vitest'
import { takePictures } from './camera'

vi.mock('@capacitor/action-sheet', async (load) => ({
  ...(await load<object>()),
  ActionSheet: { showActions: vi.fn() },
}))
vi.mock('@capacitor/camera', async (load) => ({
  ...(await load<object>()),
  Camera: { takePhoto: vi.fn(), chooseFromGallery: vi.fn() },
}))

it.each([
  ['从相册选择', []],
  ['取消', []],
  ['拍照', '权限不足，请联系系统管理员'],
])('a user who has refused only the camera, chooses %s and picks nothing gets %j', async (choice, end) => {
  vi.mocked(Camera.takePhoto).mockRejectedValue({ code: CameraErrorCode.CameraPermissionDenied })
  vi.mocked(Camera.chooseFromGallery).mockRejectedValue({ code: CameraErrorCode.ChooseMediaCancelled })
  vi.mocked(ActionSheet.showActions).mockImplementation(async ({ options }) => ({
    index: options.findIndex(({ title }) => title === choice),
    canceled: false,
  }))
  expect(await takePictures(1).catch((error: Error) => error.message)).toEqual(end)
})
