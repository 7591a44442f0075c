import { ask, button, interrupt, signIn, visit } from './candidate'
import { expect, test } from './fixtures'
import { hold, respond } from './network'

const pages = 'userPackage/LiveClass'

test('a user enters a live room and returns to the unchanged page', async ({ page }) => {
  await signIn(page)
  const days = await hold(page, '/live/list')
  const months = await hold(page, '/live/getMonthCalendar')
  await visit(page, `${pages}/LiveClass`)
  await days.release()
  await months.release()
  const lesson = page.getByRole('article', { name: '线上自习室' })
  await expect(lesson).toContainText('林老师')
  await button(page, '下个月').click()
  await expect.poll(() => months.calls.length).toBe(2)

  await lesson.getByRole('button', { name: '进入教室' }).click()
  const room = page.getByRole('dialog', { name: '直播间' })
  const { nickname } = await ask(page, '/live/getLiveUser')
  await expect(room).toContainText(nickname)
  await expect
    .poll(() => room.locator('video').evaluate((film: HTMLVideoElement) => film.currentTime))
    .toBeGreaterThan(0)
  await page.goBack()
  await expect(room).toBeHidden()
  await expect(lesson).toBeInViewport()
  expect([days.calls.length, months.calls.length]).toEqual([1, 2])
})

for (const [path, address, listed] of [
  ['/live/list', 'LiveClass', (lesson: object) => [lesson]],
  ['/live/classLiveList', 'LiveClassInfoPage?id=601', (lesson: object) => ({ now: [lesson] })],
] as const) {
  test(`${address} shows that a lesson has begun and ended while the user waited`, async ({ page }) => {
    const lesson = { id: 1, title: '考前答疑', class_status: 0, live_status: 2, playback_status: 100 }
    const turn = (is_join: number) => respond(page, path, { data: listed({ ...lesson, is_join }) })
    await signIn(page)
    await turn(0)
    await visit(page, `${pages}/${address}`)
    await expect(button(page, '预约直播')).toBeVisible()
    await turn(1)
    await button(page, '预约直播').click()
    await expect(button(page, '进入教室')).toBeVisible()
    await turn(-1)
    await interrupt(page)
    await expect(button(page, '看回放')).toBeVisible()
  })
}

for (const [path, address] of [
  ['/live/getBjyToken', `${pages}/LiveVidePlayerPage?type=playerback&id=78006107`],
  ['/live/getSign', `${pages}/LiveVidePlayerPage?id=78006107`],
  ['/TrainCamp/getSource', 'shopPackage/MediaStudyPage/MediaStudyCampPage?id=901108&goodsId=901&attr_id=9011'],
] as const) {
  test(`a player says that there is nothing if the server answers ${path} with null`, async ({ page }) => {
    await signIn(page)
    await respond(page, path, { data: null })
    await visit(page, address)
    await expect(page.getByText('暂无数据~')).toBeVisible()
  })
}

test("the video player's page gets the user's token, but can't read what the app has stored", async ({ page }) => {
  await signIn(page)
  const asking = page.waitForRequest(/live-web\/player/)
  await visit(
    page,
    `${pages}/LiveVidePlayerPage?type=showplayer&id=3&title=${encodeURIComponent('50% & #1')}&token=film`,
  )
  const player = page.frameLocator('iframe')
  const { nickname } = await ask(page, '/live/getLiveUser')
  await expect(player.getByText(`正在观看：${nickname}`)).toBeVisible()
  await expect(player.getByRole('heading', { name: '50% & #1' })).toBeVisible()
  const seenByScripts = await player.locator('body').evaluate((body) => {
    const script = document.createElement('script')
    script.textContent = 'document.body.id = origin'
    body.append(script)
    return body.id
  })
  expect(seenByScripts).toBe('null')
  const { authorization } = (await asking).headers()
  expect(authorization).toBeTruthy()
  expect((await asking).url()).not.toContain(authorization)
})
