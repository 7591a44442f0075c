import { isDeepStrictEqual } from 'node:util'
import { button, leavePage, signIn, visit } from './candidate'
import { expect, test } from './fixtures'
import { hold } from './network'

const folder = 'schedulePackage'

test.use({ tenant: 'booking', permissions: ['clipboard-read', 'clipboard-write'] })

test('a visitor opens a shared course and reads all its reviews', async ({ page }) => {
  const reports = await hold(page, '/IntegralCenter/setShareLog')
  await signIn(page)
  await visit(page, `${folder}/courseCenterPage/courseCenterPage?shop_id=1`)
  await page.getByRole('button', { name: '景点讲解实战' }).click()
  await button(page, '分享').filter({ hasText: '分享' }).click()
  await button(page, '复制链接').click()
  await expect(page.getByText('复制成功')).toBeVisible()
  await page.mouse.click(10, 200)
  await expect(button(page, '生成海报')).toBeVisible()
  expect(reports.calls).toEqual([])

  const link = await page.evaluate(() => {
    localStorage.clear()
    return navigator.clipboard.readText()
  })
  await page.goto('about:blank')
  await page.goto(link)
  const block = page.getByRole('region', { name: '学院评价' })
  await expect(block.getByRole('listitem')).toHaveCount(6)
  await block.getByRole('button', { name: '全部12条' }).click()
  await expect(page.getByText('学员评价（12）')).toBeVisible()
  await page
    .locator('.page')
    .last()
    .locator('.page-scroller')
    .evaluate((list) => list.scrollTo(0, list.scrollHeight))
  await expect(page.getByText('没有更多了啦')).toBeVisible()
})

test("on return, the lists of packs and campuses load again, those of courses and teachers don't", async ({ page }) => {
  const lists = [
    { at: 'courseCenterPage/courseCenterPage', row: '景点讲解实战', path: '/ScheduleCourse/courseList', loads: 1 },
    { at: 'teacherCenterPage/teacherCenterPage', row: '沈静秋', path: '/ScheduleTeacher/list', loads: 1 },
    { at: 'courseCenterPage/courseBagCenterPage', row: '面试通关十二讲', path: '/ScheduleCourse/list', loads: 2 },
    { at: 'shopCenterPage/shopCenterPage', row: '昆明翠湖校区', path: '/scheduleIndex/shopList', loads: 2 },
  ]
  await signIn(page)
  for (const { at, row, path, loads } of lists) {
    const list = await hold(page, path)
    await visit(page, `${folder}/${at}?shop_id=1`)
    await list.release()
    await page.getByRole('button', { name: row }).click()
    await expect(page.getByRole('heading', { name: row }).first()).toBeVisible()
    await leavePage(page)
    // The opened page may request the same path with other fields.
    const [first] = list.calls
    const same = () => list.calls.filter((call) => isDeepStrictEqual(call, first)).length
    await expect.poll(same, `requests for ${path}`).toBe(loads)
  }
})
