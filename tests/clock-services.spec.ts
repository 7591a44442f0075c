/*
 * Covers what surrounds the daily tasks of a clock-in product: pictures for homework, the records,
 * the group's code, the notices and the players in the study log. The first test is one long story
 * in which the records at the end show what the homework at the start created, so its steps can't
 * be reordered. The others open their own page directly, and the last one replaces the server's
 * answer to get a fixed set of files.
 */
import { button, closeNotice, dialog, installApp, leavePage, newcomer, pickPicture, signIn, visit } from './candidate'
import { expect, test, type Page } from './fixtures'
import { respond } from './network'

const service = 'otherPackage/clockServicePage'

test("a user gets a picture for the first day's homework, and finds both in the records later", async ({ page }) => {
  await signIn(page, newcomer)
  await visit(page, 'otherPackage/clockDetailPage/clockDetailPage?id=1109')
  await button(page, '免费领取').click()
  await button(page, '开始打卡').click()
  await page.getByRole('textbox', { name: '我的作答' }).fill('最难的是“十四”')

  // A failed upload shows no message.
  await page.route('**/bucket', (route) => route.abort(), { times: 1 })
  // This is the upload that gets aborted, since the route applies once. It must leave nothing
  // behind: the loop below expects 1 and then 2 pictures, and a leftover would make that 2 and 3.
  await pickPicture(page, '传图片')
  for (const count of [1, 2]) {
    await pickPicture(page, '传图片')
    await expect(button(page, '删除')).toHaveCount(count)
  }
  await expect(dialog(page)).toBeHidden()
  await button(page, '提交作业').click()
  await closeNotice(page, '提交作业成功')
  const sign = page.getByRole('img', { name: '日签' })
  // Kept now, while the picture is open, to recognise the same one in the records.
  const picture = await sign.getAttribute('src')
  await button(page, '关闭').click()
  await expect(page.getByRole('article').filter({ hasText: '最难的是“十四”' })).toBeVisible()

  await button(page, '日签记录').click()
  await expect(page.getByText('已收集1张日签')).toBeVisible()
  // `getAttribute` may return null. The `!` only satisfies the type checker.
  await expect(button(page, '查看图片').locator('img')).toHaveAttribute('src', picture!)
  await button(page, '返回').last().click()
  await button(page, '学习记录').click()
  await expect(page.getByText('类型： 答题打卡')).toBeVisible()
  // The two uploads that worked, without the aborted one.
  await expect(button(page, '查看图片')).toHaveCount(2)
})

test('the user reads why they can add no photo to their homework', async ({ page, context }) => {
  await installApp(context, 'ios', false)
  await signIn(page)
  await visit(page, 'otherPackage/clockChaptersPage/clockHomeworkPage?id=110209')
  await button(page, '传图片').click()
  await closeNotice(page, '拍照失败，请重试')
})

test("a visitor can join the group of a clock-in product, but must sign in for a camp's group", async ({ page }) => {
  const code = page.getByRole('img', { name: '班群二维码' })
  await visit(page, `${service}/courseServicePage?id=1102`)
  await expect(code).toBeVisible()
  // Still without signing in: the first page showed the code to a visitor, while this one asks for
  // a sign-in.
  await visit(page, 'userPackage/trainCampCenterPage/trainCourseServicePage?id=9011')
  await expect(button(page, '去登录')).toBeVisible()
})

test('a user reads a short notice in a sheet and a long one on its page, and both then count as read', async ({
  page,
}) => {
  await signIn(page)
  await visit(page, `${service}/clockNoticePage`)
  const unread = page.getByRole('img', { name: '未读' })
  const notice = (title: string) => page.getByRole('article').filter({ hasText: title })
  await expect(notice('今天的任务已经开放')).toBeVisible()
  // `count()` doesn't wait, so the check above has to see the list first. Otherwise this could be
  // 0.
  const count = await unread.count()

  await notice('今天的任务已经开放').getByRole('button').click()
  await expect(page.getByRole('dialog', { name: '消息' })).toContainText('晚上十二点前完成')
  await button(page, '关闭').click()
  await notice('补卡规则说明').getByRole('button').click()
  await expect(page.getByRole('heading', { name: '补卡规则说明', level: 1 })).toBeVisible()
  await leavePage(page)
  // Relative to the count at the start, so other unread notices don't matter: 5 would become 3.
  await expect(unread).toHaveCount(count - 2)
})

/**
 * Gives one value per player in document order, with true for the one that is playing.
 */
const players = (page: Page) =>
  page.locator('video, audio').evaluateAll((all) => all.map((player) => !(player as HTMLMediaElement).paused))

test('in a list of videos and sounds, only the last one tapped plays', async ({ page }) => {
  // The third address ends in `.png` but has the `javascript:` scheme, so it must get no picture
  // button. Two records with a video and a sound each make four players.
  const file_url = ['/assets-server/lesson/mine.mp4', '/assets-server/lesson/mine.mp3', 'javascript:void(0)//a.png']
  const record = { sub_time: '', clockcontent: { title: '晨读', way: 1 }, file_url }
  await signIn(page)
  await respond(page, '/Clock/getExamLog', { data: [1, 2].map((id) => ({ id, ...record })) })
  await visit(page, `${service}/MyStudyLogPage?id=1102`)
  const play = button(page, '播放')
  await expect(play).toHaveCount(4)
  await expect(button(page, '查看图片')).toHaveCount(0)

  await play.nth(0).click()
  await expect.poll(() => players(page)).toEqual([true, false, false, false])
  // The first video now shows its own controls instead of the button.
  await play.nth(1).click()
  // With the first button gone, `nth(1)` among the remaining three is the second record's video,
  // which is the third player.
  await expect.poll(() => players(page)).toEqual([false, false, true, false])
})
