import { expect, it } from 'vitest'
import { ShownError } from './errors'
import { enterByCode, playBack } from './liveRoom'

it('an app without the plugins tells the user that it can’t open a live room', async () => {
  const refusal = new ShownError('当前版本不支持观看直播，请安装最新版应用')
  await expect(enterByCode({ type: 2, student_code: 'a1', name: '小林' })).rejects.toThrow(refusal)
  await expect(playBack({ room_id: 7, token: 't' })).rejects.toThrow(refusal)
})
