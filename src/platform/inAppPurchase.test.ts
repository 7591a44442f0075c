import { expect, it } from 'vitest'
import { ShownError } from './errors'
import { openPhoneStore } from './inAppPurchase'

it('an app without the plugin tells the user that it can’t sell anything', async () => {
  await expect(openPhoneStore(['package'])).rejects.toThrow(
    new ShownError('当前版本不支持应用内购买，请安装最新版应用'),
  )
})
