import { answer, button, dialog, newcomer, signIn, visit } from './candidate'
import { expect, test } from './errand'

const picture = {
  name: 'screenshot.gif',
  mimeType: 'image/gif',
  buffer: Buffer.from('R0lGODlhAQABAIAAAAAAAP///yH5BAEAAAAALAAAAAABAAEAAAIBRAA7', 'base64'),
}

test('a candidate sends feedback with a picture', async ({ page }) => {
  await signIn(page, newcomer)
  await visit(page, 'userPackage/MyFeedbackPage/MyFeedbackPage')
  await page.getByRole('button', { name: '意见反馈' }).click()

  await page.getByRole('radio', { name: '产品建议' }).click()
  await page.getByPlaceholder('请输入您要反馈的问题').fill('希望增加夜间模式')
  await page.getByPlaceholder('请填写联系方式').fill('1380000000')
  await button(page, '提交').click()
  await expect(dialog(page)).toContainText('请填写11位手机号')
  await answer(page)
  await page.getByPlaceholder('请填写联系方式').fill('13800000000')

  const chooser = page.waitForEvent('filechooser')
  await button(page, '添加图片').click()
  await (await chooser).setFiles(picture)
  await expect(button(page, '删除')).toBeVisible()

  const sent = page.waitForRequest('**/advice/add')
  await button(page, '提交').click()
  const { imgs, ...fields } = (await sent).postDataJSON()
  expect(fields).toMatchObject({ type: '产品建议', content: '希望增加夜间模式', phone: '13800000000' })
  expect((await page.request.get(imgs)).headers()['content-type']).toBe('image/gif')
  await expect(page.getByText('提交成功,感谢您的宝贵意见')).toBeVisible()
  await expect(page).toHaveURL(/MyFeedbackPage$/)
})
