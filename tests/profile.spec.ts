import {
  answer,
  ask,
  button,
  closeNotice,
  endSignIns,
  leavePage,
  pickPicture,
  signIn,
  stranger,
  visit,
} from './candidate'
import { expect, test } from './fixtures'
import { fail, hold } from './network'

const tab = 'mainPackage/MemberCenterPage/MemberCenterPage'

test('a user changes name and picture, and sees both on the "my" tab', async ({ page }) => {
  await signIn(page, stranger)
  await visit(page, tab)
  await expect(button(page, '学员0000')).toBeVisible()
  await button(page, '编辑资料').click()

  await page.route('**/bucket', (route) => route.abort(), { times: 1 })
  await pickPicture(page, '更新头像')
  await closeNotice(page, '上传失败')
  await pickPicture(page, '更新头像')
  await expect(page.locator('img[src^="/bucket/"]')).toBeVisible()
  await page.getByLabel('用户名').fill('云岭新人')
  // On a phone, this key only ends the typing.
  await page.keyboard.press('Enter')

  const recover = await fail(page, '/user/userInfoEdit')
  await button(page, '保存').click()
  await closeNotice(page, '请再保存一次')

  await recover()
  const saved = page.waitForRequest('**/user/userInfoEdit')
  await button(page, '保存').click()
  // Fields that the record doesn't have and the user hasn't changed aren't sent.
  expect(Object.keys((await saved).postDataJSON()).sort()).toEqual(['img', 'm_id', 'name'])
  await answer(page)

  await expect(button(page, '云岭新人')).toBeVisible()
  await expect(button(page, '编辑资料').locator('img')).toHaveAttribute('src', /^\/bucket\//)
})

test("a profile that fails to load isn't shown as empty, and can be loaded again", async ({ page }) => {
  await signIn(page)
  const recover = await fail(page, '/user/personalTalentData')
  await visit(page, 'userPackage/MyUserInfo/MyUserInfo')
  await expect(page.getByText('请求异常~')).toBeVisible()
  await recover()
  await button(page, '重试').click()
  await expect(page.getByText('138****0001')).toBeVisible()
})

test("a late profile fills only the fields that the user hasn't edited", async ({ page }) => {
  await signIn(page)
  const { nickname } = await ask(page, '/user/personalTalentData')
  const record = await hold(page, '/user/personalTalentData')
  await visit(page, 'userPackage/MyUserInfo/MyUserInfo')
  await page.getByLabel('姓名').fill('周远')
  await record.release()
  await expect(page.getByLabel('用户名')).toHaveValue(nickname)
  await expect(page.getByLabel('姓名')).toHaveValue('周远')
})

test("a saved profile opens with the new values, even if the user's record fails to load", async ({ page }) => {
  await signIn(page)
  await visit(page, tab)
  await button(page, '编辑资料').click()
  await page.getByLabel('用户名').fill('云岭新人')
  await page.getByLabel('姓名').fill('')
  await fail(page, '/user/personalTalentData')
  await button(page, '保存').click()
  await closeNotice(page, '编辑成功')
  await button(page, '云岭新人').click()
  await expect(page.getByLabel('用户名')).toHaveValue('云岭新人')
  await expect(page.getByLabel('姓名')).toHaveValue('')
})

test('the "my" tab counts new answers when the user returns, and no answers once the sign-in has ended', async ({
  page,
}) => {
  await signIn(page)
  const { total_count } = await ask(page, '/study/getStudyStatistics')
  const answers = page.getByRole('definition').filter({ hasText: '道' })
  const openProfile = async () => {
    await button(page, '编辑资料').click()
    await expect(page.getByLabel('用户名')).toBeVisible()
  }
  await visit(page, tab)
  await expect(answers).toHaveText(`${total_count}道`)

  await openProfile()
  await ask(page, '/question/answer', { practice_id: 7106, question_id: 504010019, answer: ['A'] })
  const reloads = await hold(page, '/study/getStudyStatistics')
  await leavePage(page)
  await expect(answers).toHaveText(`${total_count}道`)
  await reloads.release()
  await expect(answers).toHaveText(`${total_count + 1}道`)
  expect(reloads.calls).toHaveLength(1)

  await openProfile()
  await endSignIns(page)
  await leavePage(page)
  await expect(page.getByText('登录已过期')).toBeVisible()
  await leavePage(page)
  await expect(answers).toHaveText('--道')
})
