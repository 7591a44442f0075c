import { button, signIn, visit } from './candidate'
import { expect, test } from './errand'
import { fail, hold } from './network'

const courses = 'userPackage/MyStudyPage/MyStudyPage'
const path = '/user/myProduct'

test('on a bad network a candidate learns what is the matter, and gets his courses by trying again', async ({
  page,
}) => {
  const area = page.getByRole('paragraph')
  await visit(page, courses)
  await expect(area).toHaveText('暂无数据~')
  await expect(button(page, '重试')).toBeHidden()

  await signIn(page)
  let mend = await fail(page, path)
  const slow = await hold(page, path)
  await visit(page, courses)
  await expect(area.first()).toHaveText('加载中...')
  await slow.release()
  await expect(area).toHaveText('请求异常~')
  await mend()
  await button(page, '重试').click()
  const rows = page.getByText('有效期至')
  await expect(rows).toHaveCount(10)

  mend = await fail(page, path)
  await rows.last().scrollIntoViewIfNeeded()
  await page.mouse.wheel(0, 1000)
  const again = button(page, '加载失败，点击重试')
  await expect(again).toBeVisible()
  await expect(rows).toHaveCount(10)
  await mend()
  await again.press('Enter')
  await expect(rows).toHaveCount(12)
  await expect(page.getByText('已经到底了')).toBeVisible()
})
