import { button, expectHome, leavePage, pickPicture, signIn, tabButton, visit } from './candidate'
import { expect, test } from './errand'

const centre = 'otherPackage/qaCenterPage/qaCenterPage'

test('from the discover tab through all of the Q&A centre, with a question of his own, and home', async ({ page }) => {
  await signIn(page)
  await visit(page, 'mainPackage/NewHomePage/NewHomePage')
  await tabButton(page, '发现').click()
  await page.getByText('问答', { exact: true }).click()
  await expect(page.getByText('热门问答话题推荐')).toBeVisible()

  await button(page, '全部分类').click()
  await page.getByRole('dialog').getByRole('button', { name: '事业发展' }).click()
  await expect(page.getByRole('tab', { name: '事业发展' })).toHaveAttribute('aria-selected', 'true')
  await expect(page.getByText('热门问答话题推荐')).toBeHidden()
  await button(page, '查看更多').click()
  await page.getByRole('button', { name: /^#/ }).first().click()
  await expect(page.getByText('话题最新提问')).toBeVisible()
  await page.getByRole('button', { name: '[详情]' }).click()
  await expect(button(page, '收起全部')).toBeVisible()

  await page
    .getByRole('button', { name: /情感与沟通答主/ })
    .first()
    .click()
  await page
    .getByRole('button', { name: /分钟前提问/ })
    .first()
    .click()
  await expect(page.getByText('问答详情')).toBeVisible()
  await button(page, '播放').click()
  await expect
    .poll(() => page.locator('audio').evaluate((sound: HTMLAudioElement) => sound.currentTime))
    .toBeGreaterThan(0)
  await button(page, '查看图片').first().click()
  await expect(page.locator('.van-image-preview')).toBeVisible()
  await page.goBack()
  await leavePage(page)
  await leavePage(page)

  await button(page, '向Ta提问').first().click()
  await page.getByPlaceholder('请输入您要提问的内容').fill('旺季前怎么安排休息？')
  await pickPicture(page)
  await pickPicture(page)
  await expect(page.getByText('传图片(2/9)')).toBeVisible()
  await page.getByRole('button', { name: /29\.90 向Ta提问$/ }).click()
  await expect(page.getByText('提交成功')).toBeVisible()
  await leavePage(page)
  await expect(page.getByPlaceholder('请输入您要提问的内容')).toHaveValue('旺季前怎么安排休息？')
  await page.getByRole('button', { name: /29\.90 向Ta提问$/ }).click()
  await button(page, '返回主页').click()
  await expect(page.getByText('热门问答话题推荐')).toBeVisible()
  await button(page, '返回').last().click()
  await expectHome(page)
})

test('a visitor looks around by a shared link, and signs in for more', async ({ page }) => {
  await visit(page, `${centre}?shareId=77`)
  await page.getByRole('tab', { name: '我的问答' }).click()
  await expect(page.getByRole('tab', { name: '问我的' })).toHaveAttribute('aria-selected', 'true')
  await page.getByRole('tab', { name: '问答广场' }).click()
  await page.getByRole('tab', { name: '情感咨询' }).click()
  await button(page, '查看更多').click()
  await page.getByRole('button', { name: /^#/ }).first().click()
  await expect(page).toHaveURL(/H5LoginPage/)
  expect(await page.evaluate(() => localStorage.share_id)).toContain('77')
})
