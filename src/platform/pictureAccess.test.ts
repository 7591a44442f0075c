import { Camera } from '@capacitor/camera'
import { Capacitor } from '@capacitor/core'
import { expect, it, vi } from 'vitest'
import { showModal } from './dialogs'
import { mayPickPictures } from './pictureAccess'

vi.mock('@capacitor/camera', () => ({ Camera: { checkPermissions: vi.fn() } }))
vi.mock('./dialogs')

const explanation = '我们将获取您手机的存储和相机权限来进行头像设置，不同意不影响APP其它功能'

it.each([
  ['granted', undefined, true],
  ['prompt', explanation, true],
  ['prompt-with-rationale', explanation, true],
  ['denied', '已关闭存储权限，无法使用该功能', false],
  [undefined, '授权异常', false],
] as const)('when Android answers %s, the modal says %s and agreeing gives %s', async (state, content, opens) => {
  vi.spyOn(Capacitor, 'getPlatform').mockReturnValue('android')
  vi.mocked(showModal).mockReset().mockResolvedValue(true)
  const answer = vi.mocked(Camera.checkPermissions)
  if (state) answer.mockResolvedValueOnce({ photos: state, camera: 'granted' })
  else answer.mockRejectedValueOnce(new Error('no such permission'))

  expect(await mayPickPictures('头像设置')).toBe(opens)
  expect(vi.mocked(showModal).mock.calls.map(([modal]) => modal.content)).toEqual(content ? [content] : [])
})
