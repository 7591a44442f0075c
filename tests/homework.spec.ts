/*
 * Drives homework through the browser from typing to hand-in: written answers with pictures, a
 * video, and a quiz with blanks. Tests that enter through openFrom sign in, open a list page and
 * click the homework's row. The network helpers then fail, hold or replace answers of the server,
 * and the function or object they return ends that, so the place of this call decides what the
 * page gets to see. Results are checked on the screen, in the bodies recorded by `hold`, or by
 * asking the server directly.
 */
import { createHash, createHmac } from 'node:crypto'
import {
  ask,
  button,
  closeNotice,
  interrupt,
  leavePage,
  newcomer,
  pickPicture,
  pullDown,
  signIn,
  visit,
} from './candidate'
import { expect, test, type Page } from './fixtures'
import { fail, hold, loseAnswer, respond } from './network'

const folder = 'userPackage/trainCampCenterPage'
const course = 901108

/**
 * Matches only a part of the name, so the row is still found when its other text changes, for
 * example to 待批改.
 */
const row = (page: Page) => page.getByRole('button', { name: /地陪服务程序/ })
const answerField = (page: Page) => page.getByRole('textbox', { name: '我的作答' })

/**
 * Enters through the list and not by the homework's own address, because tests click the row again
 * after a hand-in without another visit.
 */
async function openFrom(page: Page, list: string) {
  await signIn(page)
  await visit(page, `${folder}/${list}?id=901&attr_id=9011`)
  await row(page).click()
}

test('written homework is sent once with its pictures, despite a phone call, a network failure and a lost answer', async ({
  page,
}) => {
  await openFrom(page, 'trainHomeworkPage')
  // Nothing is typed or picked yet, so the page has to refuse the hand-in.
  await button(page, '提交作业').click()
  await expect(page.getByText('请提交作业内容')).toBeVisible()

  // The line break must survive: the same string is compared with the field later and with
  // `content` in the request.
  const text = '接站、入住、游览、送站\n共四步'
  await answerField(page).fill(text)
  // Waiting for the count after each pick keeps the second upload from starting before the first
  // picture is listed.
  for (const count of [1, 2]) {
    await pickPicture(page, '传图片')
    await expect(button(page, '删除')).toHaveCount(count)
  }
  const reconnect = await fail(page, '/TrainCamp/homeWork')
  // The wait has to start together with the interruption. If it started afterwards, the failed
  // request could already be over and the wait would time out.
  await Promise.all([page.waitForEvent('requestfailed'), interrupt(page)])
  await pullDown(page)
  await closeNotice(page, '网络连接失败')
  await reconnect()
  await expect(answerField(page)).toHaveValue(text)

  // The answer is lost, but the page finds out that the server has the homework.
  await loseAnswer(page, '/TrainCamp/homeWorkSubmit')
  const sending = await hold(page, '/TrainCamp/homeWorkSubmit')
  // The answer is still held back here, so the second click arrives while the first hand-in is
  // under way.
  await button(page, '提交作业').dblclick()
  await sending.release()
  await closeNotice(page, '提交作业成功')
  // Arrays must have the same length in toMatchObject, so a second request would fail the check,
  // while extra fields in the body are allowed. The pattern wants exactly two .gif names with one
  // comma between them, one for each picked picture.
  expect(sending.calls).toMatchObject([
    { course_id: course, content: text, file_url: expect.stringMatching(/^[^,]+\.gif,[^,]+\.gif$/) },
  ])

  await row(page).filter({ hasText: '待批改' }).click()
  await expect(page.getByText('待老师批改')).toBeVisible()
  await expect(answerField(page)).toBeDisabled()
  await expect(button(page, '查看图片')).toHaveCount(3)
  await expect(button(page, '提交作业')).toBeHidden()
})

test('the phone keeps unfinished homework for the user who wrote it, until it is handed in', async ({ page }) => {
  const homework = `${folder}/traindoHomeworkPage?id=${course}`
  await openFrom(page, 'trainHomeworkPage')
  await pickPicture(page, '传图片')
  await expect(button(page, '删除')).toBeVisible()
  await answerField(page).fill('先接站，再入住')
  // A reload empties the memory of the page, so the text and the picture must come back from what
  // was stored.
  await page.reload()
  await expect(answerField(page)).toHaveValue('先接站，再入住')
  await expect(button(page, '删除')).toBeVisible()

  await visit(page, 'userPackage/SettingPage/SettingPage')
  await button(page, '退出登录').click()
  await closeNotice(page, '确定要退出登录吗？')
  await expect(page).toHaveURL(/H5LoginPage/)
  await signIn(page, newcomer)
  const leaveCamp = await respond(page, '/TrainCamp/homeWork', { data: { work_way: 1, my: [] } })
  await visit(page, homework)
  // Same address, other user: the draft must depend on who is signed in, not on the course alone.
  await expect(answerField(page)).toHaveValue('')
  // This second draft must not replace the first one, which is expected again after the next
  // sign-in.
  await answerField(page).fill('别人的作业')
  await leaveCamp()

  await signIn(page)
  await visit(page, homework)
  await expect(answerField(page)).toHaveValue('先接站，再入住')
  // The user hands it in on another phone. Then a teacher returns it.
  await ask(page, '/TrainCamp/homeWorkSubmit', { course_id: course, content: '先接站', file_url: '' })
  await interrupt(page)
  await expect(answerField(page)).toBeDisabled()
  // An empty `my` stands for homework that is open again. The field must now be empty, so the old
  // draft has to be gone since the page learned of the hand-in.
  await respond(page, '/TrainCamp/homeWork', { data: { work_way: 1, my: [] } })
  await page.reload()
  await expect(answerField(page)).toHaveValue('')
})

test('the video of a task pauses when the answer is handed in', async ({ page }) => {
  await signIn(page)
  await visit(page, 'otherPackage/clockChaptersPage/clockHomeworkPage?id=110209')
  // Playback starts some time after the page opens, hence the poll below. After the hand-in the
  // value is read just once: the video must already be paused when the message is visible.
  const isPaused = () => page.locator('video').evaluate((video: HTMLVideoElement) => video.paused)
  await expect.poll(isPaused).toBe(false)
  await answerField(page).fill('停顿三次')
  await button(page, '提交作业').click()
  await expect(page.getByText('提交作业成功')).toBeVisible()
  expect(await isPaused()).toBe(true)
})

test("homework isn't handed in if the upload of its video fails", async ({ page }) => {
  await openFrom(page, 'trainHomeworkPage')
  await answerField(page).fill('请看视频')
  let lose = () => {}
  // The promise runs its callback at once, so `lose` is the real resolver before anybody calls it.
  // Until then the upload hangs, and afterwards it is aborted.
  const lost = new Promise<void>((resolve) => (lose = resolve))
  await page.route('**/bucket', (route) => lost.then(() => route.abort()))
  const chooser = page.waitForEvent('filechooser')
  await button(page, '传文件').click()
  await (await chooser).setFiles('tenant/media/lesson.mp4')
  await expect(page.getByRole('status')).toContainText('上传中')
  await expect(button(page, '传图片')).toBeDisabled()

  // The hand-in is requested while the upload still hangs, and only then does the upload fail. The
  // page must not send the text without its video.
  await button(page, '提交作业').click()
  lose()
  await closeNotice(page, '上传失败')
  await expect(answerField(page)).toHaveValue('请看视频')
  // Asks the server itself, since the text left in the field doesn't prove that nothing was sent.
  expect(await ask(page, '/TrainCamp/homeWork', { course_id: course })).toMatchObject({ my: [] })
})

test('a file of the wrong type is refused with a message that says which types are allowed', async ({ page }) => {
  await openFrom(page, 'trainHomeworkPage')
  const webPage = { name: 'answer.html', mimeType: 'text/html', buffer: Buffer.from('<p>answer</p>') }
  for (const [adder, advice] of [
    ['传图片', '请选择JPG、PNG或GIF格式的图片'],
    ['传文件', '这里只能上传视频'],
  ]) {
    const chooser = page.waitForEvent('filechooser')
    await button(page, adder).click()
    await (await chooser).setFiles(webPage)
    await closeNotice(page, advice)
    // A refusal must not leave the button locked, so the user can pick another file at once.
    await expect(button(page, adder)).toBeEnabled()
  }
  await expect(button(page, '删除')).toHaveCount(0)
})

/** Uploads an HTML file to the object storage. Anybody who reads the upload key in the app could do that. */
async function uploadWebPage(page: Page, key: string) {
  // Used twice below: the secret signs the time, and that result is the key which signs the digest
  // of the policy.
  const sign = (secret: string, text: string) => createHmac('sha1', secret).update(text).digest('hex')
  const [time, policy] = ['0;1', '{}']
  const digest = createHash('sha1').update(policy).digest('hex')
  const form = {
    key,
    'q-key-time': time,
    policy: btoa(policy),
    'q-signature': sign(sign(process.env.VITE_UPLOAD_SECRET_KEY!, time), digest),
    file: { name: key, mimeType: 'text/html', buffer: Buffer.from('<script>alert(localStorage.token)</script>') },
  }
  expect((await page.request.post('/bucket', { multipart: form })).status()).toBe(204)
  return `/bucket/${key}`
}

test('an HTML file in the homework is downloaded and never opened in the browser', async ({ page }) => {
  await signIn(page)
  await visit(page, `${folder}/trainHomeworkPage?id=901&attr_id=9011`)
  const file_url = await uploadWebPage(page, 'answer.html')
  await ask(page, '/TrainCamp/homeWorkSubmit', { course_id: course, content: '', file_url })
  await row(page).click()

  const { 'content-disposition': use, 'x-content-type-options': guess } = (await page.request.get(file_url)).headers()
  expect([use, guess]).toEqual(['attachment', 'nosniff'])
  // Other object storages may send the file without these headers.
  await page.route(`**${file_url}`, (route) => route.fulfill({ contentType: 'text/html', body: 'open' }))
  // The replaced answer carries no content-disposition, so a download can only come from the way
  // the app opens the link.
  const saving = page.waitForEvent('download')
  await page.getByRole('button', { name: 'html' }).click()
  expect((await saving).url()).toContain(file_url)
})

test('a user fills in the blanks of a quiz, hands it in exactly as typed, and compares it with the solution', async ({
  page,
}) => {
  await openFrom(page, 'trainStablePage')
  const blank = page.getByRole('textbox')
  const article = page.getByRole('article')
  await button(page, '下一空').click()
  await expect(page.getByText('请作答#1', { exact: true })).toBeVisible()
  // The text holds a tag, a comma and `$&`, which String.replace would expand to the matched text
  // if it were used as a replacement. The article must show all of it literally.
  await blank.fill('<b>20</b>,$&')
  await button(page, '下一空').click()
  await expect(article).toContainText('提前 <b>20</b>,$& 分钟抵达')
  await interrupt(page)
  await blank.fill('6')
  await leavePage(page)
  await row(page).click()
  await expect(blank).toHaveValue('6')
  // Replaces the restored 6, so the request shows whether the latest value is sent.
  await blank.fill('5')

  const sending = await hold(page, '/TrainCamp/homeWorkSubmit')
  await button(page, '提交').dblclick()
  await sending.release()
  await closeNotice(page, '提交成功')
  // The blanks are joined with a comma: `<b>20</b>,$&` and `5` give `<b>20</b>,$&,5`. In `points`
  // the same text is escaped for HTML, so `&` becomes `&amp;`.
  expect(sending.calls).toMatchObject([
    {
      course_id: course,
      point_input: '<b>20</b>,$&,5',
      points: expect.stringContaining('&lt;b&gt;20&lt;/b&gt;,$&amp;'),
    },
  ])

  await row(page).click()
  // The user's own 5 is shown first, and 答案 then switches the same sentence to the 10 of the
  // solution.
  await expect(article).toContainText('提前 5 分钟到达')
  await button(page, '答案').click()
  await expect(article).toContainText('提前10分钟到达')
  await button(page, '重做').click()
  await expect(article).toContainText('____#2____')
})
