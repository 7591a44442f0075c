import { button, closeNotice, leavePage, signIn, visit } from './candidate'
import { expect, test, type Page } from './fixtures'
import { fail } from './network'

test.use({ tenant: 'booking' })

const teacherPage = 'schedulePackage/teacherHomePage/teacherHomePage?id=101&shop_id=1'

const title = (page: Page, name: string) => page.getByRole('heading', { level: 1, name, exact: true })

test('a learner follows a teacher, finds the school on the map, and still follows the teacher on return', async ({
  page,
}) => {
  const scripts: string[] = []
  page.on('request', (request) => request.resourceType() === 'script' && scripts.push(request.url()))
  await signIn(page)
  await visit(page, teacherPage)
  const follow = button(page, '关注')
  await expect(follow).toHaveAttribute('aria-pressed', 'false')
  await follow.click()
  await expect(page.getByText('关注成功', { exact: true })).toBeVisible()
  await expect(follow).toHaveAttribute('aria-pressed', 'true')

  await page.getByRole('region', { name: '上课校区' }).getByRole('button', { name: '昆明呈贡大学城校区' }).click()
  await expect(title(page, '昆明呈贡大学城校区')).toBeVisible()
  await expect(page.getByRole('region', { name: /^教师团队/ }).getByRole('button')).not.toHaveCount(0)
  expect(scripts.filter((script) => /MapView/.test(script))).toEqual([])
  const map = page.getByRole('dialog', { name: '校区位置' })
  // Try it twice: the second time, the code of the map is already loaded.
  for (let look = 0; look < 2; look++) {
    await page.getByRole('button', { name: '地址' }).click()
    // The server sends the coordinates of this school as strings.
    await expect(map.locator('img[src*="map_marker"]')).toBeInViewport({ ratio: 1 })
    await expect(map.locator('img[src*="/tiles/"]').first()).toBeVisible()
    await map.getByRole('button', { name: '关闭' }).click()
    await expect(map).toBeHidden()
  }
  expect(scripts.filter((script) => /MapView/.test(script))).not.toEqual([])

  await leavePage(page)
  await expect(title(page, '和志远')).toBeVisible()
  await expect(follow).toHaveAttribute('aria-pressed', 'true')
  await follow.click()
  await expect(page.getByText('取消关注成功')).toBeVisible()
  await expect(follow).toHaveAttribute('aria-pressed', 'false')
})

test('a visitor must sign in to follow a teacher, and the map says if a school has no position', async ({ page }) => {
  await visit(page, teacherPage)
  await button(page, '关注').click()
  await closeNotice(page, '登录异常')
  await expect(button(page, '关注')).toHaveAttribute('aria-pressed', 'false')

  await visit(page, 'schedulePackage/schoolHomePage/schoolHomePage?id=6')
  await page.getByRole('button', { name: '地址' }).click()
  await expect(page.getByRole('dialog', { name: '校区位置' })).toContainText('暂无该校区的位置信息')
})

test("a school's page stays open if its teachers fail to load, and closes if the school does", async ({ page }) => {
  await visit(page, teacherPage)
  const recover = await fail(page, '/ScheduleTeacher/list')
  await page.getByRole('region', { name: '上课校区' }).getByRole('button', { name: '昆明翠湖校区' }).click()
  await closeNotice(page, '网络')
  const teachers = page.getByRole('region', { name: /^教师团队/ })
  await recover()
  await teachers.getByRole('button', { name: '重试' }).click()
  await expect(teachers.getByRole('button', { name: /和志远/ })).toBeVisible()
  await leavePage(page)

  await fail(page, '/scheduleIndex/shopInfo')
  await page.getByRole('region', { name: '上课校区' }).getByRole('button', { name: '昆明翠湖校区' }).click()
  await closeNotice(page, '网络')
  await expect(title(page, '和志远')).toBeVisible()
})
