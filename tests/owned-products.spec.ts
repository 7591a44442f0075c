import { expect, test, type Page } from '@playwright/test'
import { answer, dialog, signIn } from './candidate'

const product = (page: Page, name: string) => page.getByRole('heading', { name })

test('a candidate finds one of his courses by a keyword', async ({ page }) => {
  await signIn(page)
  await page.goto('/#/pages/userPackage/MyStudyPage/MyStudyPage')
  await expect(product(page, '《导游业务》精讲课')).toBeVisible()
  await page.getByPlaceholder('搜索我的课程').fill('民俗')
  await page.keyboard.press('Enter')
  await expect(product(page, '《导游业务》精讲课')).toBeHidden()
  await product(page, '中国民族民俗一本通').click()
  await expect(page).toHaveURL(/ShopDetailPage\?id=311/)
})

test('a bank becomes the current one before its tab opens', async ({ page }) => {
  const path = '**/question/joinQuestionLastID'
  await signIn(page)
  await page.goto('/#/pages/userPackage/MyQuestionListPage/MyQuestionListPage')
  await page.route(path, (route) => route.fulfill({ json: { status: 400, msg: '题库已过期' } }))
  await product(page, '云南导游基础知识题库').click()
  await expect(dialog(page)).toContainText('题库已过期')
  await answer(page)
  await expect(page).toHaveURL(/MyQuestionListPage/)

  await page.unroute(path)
  const joined = page.waitForResponse(path)
  await product(page, '云南导游基础知识题库').click()
  expect((await joined).request().postDataJSON()).toMatchObject({ id: 502 })
  await expect(page).toHaveURL(/StudyCenterPage/)
})
