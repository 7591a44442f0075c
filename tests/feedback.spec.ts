import { answer, button, closeNotice, dialog, installApp, newcomer, pickPicture, signIn, visit } from './candidate'
import { expect, test } from './fixtures'
import { fail, hold, respond } from './network'

test('a user sends feedback with a picture, although the phone drops the app meanwhile', async ({ page }) => {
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

  await pickPicture(page)
  await expect(button(page, '删除')).toBeVisible()
  await page.reload()
  await expect(button(page, '删除')).toBeVisible()

  const sending = await hold(page, '/advice/add')
  await button(page, '提交').click()
  await sending.asked()
  // The page can't be left while it sends. Otherwise the user might send the feedback a second time.
  await page.goBack()
  await expect(button(page, '提交')).toBeVisible()
  await sending.release()
  const [{ imgs, ...fields }] = sending.calls as { imgs: string }[]
  expect(fields).toMatchObject({ type: '产品建议', content: '希望增加夜间模式', phone: '13800000000' })
  expect((await page.request.get(imgs)).headers()['content-type']).toBe('image/gif')
  await expect(page.getByText('提交成功,感谢您的宝贵意见')).toBeVisible()
  await expect(page).toHaveURL(/MyFeedbackPage$/)
  await page.getByRole('button', { name: '意见反馈' }).click()
  await expect(page.getByPlaceholder('请输入您要反馈的问题')).toHaveValue('')
})

test('if Android ends the installed app while the user takes a photo, the user comes back to their text', async ({
  page,
  context,
}) => {
  await installApp(context, 'android')
  await signIn(page, newcomer)
  await visit(page, 'userPackage/MyFeedbackPage/MyFeedformPage')
  await page.getByPlaceholder('请输入您要反馈的问题').fill('这道题的图片打不开')
  const photo = page.waitForEvent('console', (line) => line.text() === 'takePhoto')
  await button(page, '添加图片').click()
  await photo

  const next = await context.newPage()
  await page.close()
  await next.goto('/')
  await expect(next.getByPlaceholder('请输入您要反馈的问题')).toHaveValue('这道题的图片打不开')
})

test('a screenshot of six screens is still wide enough to read when it is uploaded', async ({ page }) => {
  await signIn(page, newcomer)
  await visit(page, 'userPackage/MyFeedbackPage/MyFeedformPage')
  const chooser = page.waitForEvent('filechooser')
  await button(page, '添加图片').click()
  const buffer = Buffer.from('<svg xmlns="http://www.w3.org/2000/svg" width="1170" height="15192"/>')
  await (await chooser).setFiles({ name: 'screenshot.svg', mimeType: 'image/svg+xml', buffer })
  const picture = page.locator('.van-uploader img')
  await expect.poll(() => picture.evaluate((img: HTMLImageElement) => img.naturalWidth)).toBeGreaterThan(360)
})

test('feedback needs no label if the tenant has none, but the user must wait for labels that failed to load', async ({
  page,
}) => {
  await signIn(page, newcomer)
  const recover = await fail(page, '/advice/types')
  await visit(page, 'userPackage/MyFeedbackPage/MyFeedformPage')
  await page.getByPlaceholder('请输入您要反馈的问题').fill('希望增加夜间模式')
  await page.getByPlaceholder('请填写联系方式').fill('13800000000')
  await button(page, '提交').click()
  await closeNotice(page, '请选择标签')

  await recover()
  await respond(page, '/advice/types', { data: [] })
  await button(page, '重试').click()
  await expect(page.getByRole('heading', { name: '请选择标签' })).toBeHidden()
  await button(page, '提交').click()
  await expect(page.getByText('提交成功,感谢您的宝贵意见')).toBeVisible()
})

test('a user reports a mistake in a question with the second try, and finds it in the list of reports', async ({
  page,
}) => {
  const label = (name: string) => page.getByRole('checkbox', { name })
  await signIn(page, newcomer)
  await visit(page, 'examPackage/AmendPage/AmendPage?id=501010001')

  await label('选项有问题').click()
  await expect(button(page, '提交')).toBeDisabled()
  await page.getByPlaceholder('请输入问题描述').fill('题干少了一个字：\n“石林”的“林”')
  await label('选项有问题').click()
  await expect(button(page, '提交')).toBeDisabled()
  await label('其他').click()
  await label('有错别字').click()

  const recover = await fail(page, '/question/correction')
  await button(page, '提交').click()
  await closeNotice(page, '请先查看我的纠错')
  await recover()

  const sent = page.waitForRequest('**/question/correction')
  await button(page, '提交').click()
  expect((await sent).postDataJSON()).toMatchObject({ question_id: 501010001 })
  await expect(dialog(page)).toContainText('提交成功,感谢您的反馈')
  await answer(page)
  await expect(page).not.toHaveURL(/AmendPage/)

  await visit(page, 'userPackage/MyFeedbackPage/MyFeedWrongPage')
  await expect(page.getByRole('article')).toHaveText([/^有错别字,其他\s+题干少了一个字：\n“石林”/], {
    useInnerText: true,
  })
})
