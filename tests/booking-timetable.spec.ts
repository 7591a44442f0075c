import { dayText, formatMonthLabel } from '../src/common/utils/dates'
import { answer, button, closeNotice, interrupt, leavePage, pickPicture, signIn, visit } from './candidate'
import { expect, test, type Page } from './fixtures'
import { fail, respond } from './network'

test.use({ tenant: 'booking' })

const timetable = 'schedulePackage/MyCourseTablePage/MyCourseTablePage'

const classNamed = (page: Page, name: string) => page.getByRole('article').filter({ hasText: name })
const signInTo = (page: Page, name: string) => classNamed(page, name).getByRole('button', { name: '上课签到' }).click()
const dayFrom = (monthsOn: number, day: number) => {
  const today = new Date()
  return dayText(new Date(today.getFullYear(), today.getMonth() + monthsOn, day))
}

test.beforeEach(({ page }) => signIn(page))

test("a learner signs in to today's class and reviews it with a picture, and the teacher's page shows the review", async ({
  page,
}) => {
  const words = ['当场点评，一句一句改', '讲解词顺了很多', '教室安静，来得早也有人开门']
  await visit(page, timetable)
  await signInTo(page, '景点讲解实战')
  await answer(page)
  await closeNotice(page, '签到成功', '给个评价')

  for (const [place, part] of ['老师', '课程'].entries())
    await page.getByPlaceholder(`请填写您对${part}的评价`).fill(words[place]!)
  await button(page, '发布评价').click()
  await closeNotice(page, '请填写评价内容哦')
  await page.getByPlaceholder('请填写您对校区的评价').fill(words[2]!)

  let arrive = () => {}
  const arrived = new Promise<void>((resolve) => (arrive = resolve))
  await page.route('**/bucket', (route) => arrived.then(() => route.continue()), { times: 1 })
  const teacher = page.getByRole('region', { name: '您对老师满意吗？' })
  await teacher.getByRole('button', { name: '4星' }).click()
  await expect(teacher).toContainText('很好哦')
  const upload = page.waitForRequest('**/bucket')
  await pickPicture(page, undefined, teacher)
  await upload
  await button(page, '发布评价').click()
  await closeNotice(page, '图片正在上传，请稍候')
  arrive()
  await expect(button(page, '删除')).toBeVisible()

  const recover = await fail(page, '/ScheduleComment/add')
  await button(page, '发布评价').click()
  await closeNotice(page, '评价可能已经发布，请返回查看')
  await recover()
  // The phone has dropped the app meanwhile.
  await page.reload()
  const sent: object[] = []
  page.on('request', (request) => request.url().endsWith('/ScheduleComment/add') && sent.push(request.postDataJSON()))
  await button(page, '发布评价').click()
  await expect(page.getByText('订单评价成功')).toBeVisible()
  await button(page, '发布评价').click()
  await expect(page).toHaveURL(/MyCourseTablePage/)
  expect(sent).toEqual([
    expect.objectContaining({
      content: [
        { type: 1, score: 4, content: words[0], image: [expect.any(String)] },
        { type: 2, score: 5, content: words[1], image: [] },
        { type: 3, score: 5, content: words[2], image: [] },
      ],
    }),
  ])
  await expect(classNamed(page, '景点讲解实战')).toContainText('已完成')
  await expect(classNamed(page, '景点讲解实战').getByRole('button')).toBeDisabled()

  await visit(page, 'schedulePackage/teacherHomePage/teacherHomePage?id=106&shop_id=1')
  const review = page.getByRole('listitem').filter({ hasText: words[0] })
  await expect(review.getByRole('button', { name: '查看图片' })).toBeVisible()
})

test('the timetable shows the day picked in the calendar, and never the classes of another day', async ({ page }) => {
  await visit(page, timetable)
  const days = page.getByRole('radio')
  const month = (day?: string) => page.getByRole('button', { name: formatMonthLabel(day) })
  await days.nth(2).click()
  await expect(page.locator('[aria-busy=false]').getByRole('article')).not.toHaveCount(0)

  await button(page, '日历').click()
  await button(page, '下个月').click()
  const lastDay = dayFrom(2, 0)
  await page.getByRole('button', { name: new RegExp(`^${lastDay.slice(-2)}`), disabled: false }).click()
  // The row of days now begins with the picked day. The third day stays selected, and the page names its month.
  await expect(page.getByRole('radio', { name: dayFrom(2, 2) })).toBeChecked()
  await expect(month(dayFrom(2, 2))).toBeVisible()

  await button(page, '日历').click()
  await expect(days.first()).toHaveText(/今天/)
  await button(page, '关闭').click()
  await expect(month(dayFrom(0, new Date().getDate() + 2))).toBeVisible()

  await days.first().click()
  await expect(classNamed(page, '景点讲解实战')).toBeVisible()
  await page.getByText('下载课表').click()
  const picture = page.locator('.picture-preview img')
  await expect.poll(() => picture.evaluate((img: HTMLImageElement) => img.naturalHeight)).toBeGreaterThan(1000)
  await expect(page.getByText('正在下载中')).toBeHidden()
  await picture.click()

  const recover = await respond(page, '/ScheduleOrder/timetable', { status: 400, msg: '课表正在更新' })
  await days.nth(2).click()
  await closeNotice(page, '课表正在更新')
  await expect(page.getByRole('article')).toHaveCount(0)
  await recover()
  await button(page, '重试').click()
  await expect(page.getByRole('article')).not.toHaveCount(0)
})

test('a learner signs in to a class on the sign-in page and still sees the classes', async ({ page }) => {
  await visit(page, 'schedulePackage/SignInPage/SignInPage')
  await expect(page.getByRole('heading', { name: '识别出多个待签到课程' })).toBeVisible()
  await signInTo(page, '一对一面试模考')
  await answer(page)
  await closeNotice(page, '签到成功', '返回')
  await expect(classNamed(page, '一对一面试模考')).toContainText('已签到')

  await page.reload()
  await expect(page.getByRole('heading', { name: '识别出1个待签到课程' })).toBeVisible()
  await expect(classNamed(page, '一对一面试模考')).toHaveCount(0)
})

test('a learner reads a short message in a sheet and a long one on a separate page', async ({ page }) => {
  const message = (title: string) => page.getByRole('article').filter({ hasText: title })
  const open = (title: string) => message(title).getByRole('button', { name: '查看详情' }).click()
  await visit(page, 'schedulePackage/messagePage/messagePage')
  await open('今天有课')
  await expect(page.getByRole('dialog', { name: '消息' })).toContainText('请提前十分钟到教室')
  await button(page, '关闭').click()
  const unread = (title: string) => message(title).getByRole('img', { name: '未读' })
  await expect(unread('今天有课')).toBeVisible()
  await interrupt(page)
  await expect(unread('今天有课')).toBeHidden()

  await open('翠湖校区本周六停水')
  await expect(page.getByRole('heading', { level: 1, name: '翠湖校区本周六停水' })).toBeVisible()
  await expect(page.getByText('下午两点以后恢复正常').last()).toBeVisible()
  await leavePage(page)
  await expect(unread('翠湖校区本周六停水')).toBeHidden()
  await expect(unread('预约成功')).toBeVisible()
})
