import { button, doubleTap, leavePage, signIn, tabButton, visit } from './candidate'
import { expect, test, type Page } from './fixtures'
import { fail, hold } from './network'

test.use({ tenant: 'booking' })

async function chooseCampus(page: Page, name: string) {
  await page.getByRole('button', { name: /^选择校区/ }).click()
  await doubleTap(page.getByRole('dialog').getByRole('button', { name }))
}

test('a double tap selects one campus, and all tabs then show the offers of that campus', async ({ page }) => {
  const shown: number[] = []
  page.on('request', (call) => {
    if (call.url().endsWith('/ScheduleIndex/index')) shown.push(call.postDataJSON().shop_id)
  })
  await signIn(page)
  await visit(page, 'mainPackage/NewHomePage/CourseHomePage')
  await page.getByRole('button', { name: /^和志远/ }).click()
  await expect(page).toHaveURL(/teacherHomePage\?id=\d+&shop_id=1/)
  await leavePage(page)

  const teachers = '/ScheduleTeacher/list'
  const slow = await hold(page, teachers)
  await chooseCampus(page, '大理古城校区')
  await slow.asked()
  await expect(page.getByRole('heading', { name: '门店介绍' }), 'a section below the slow one').toBeVisible()
  await page.route(`**/api${teachers}`, (route) => route.continue())
  await chooseCampus(page, '成都春熙路校区')
  await expect(page.getByRole('button', { name: /^唐予安/ })).toBeVisible()
  const late = page.waitForResponse(`**/api${teachers}`)
  await slow.release()
  await late
  await expect(page.getByRole('button', { name: /^唐予安/ })).toBeVisible()
  await expect(page.getByRole('button', { name: /^木青山/ })).toBeHidden()
  expect(shown).toEqual([1, 3, 5])

  const cards = await hold(page, '/ScheduleCard/list')
  await tabButton(page, '买课').click()
  await expect(button(page, '选择校区 成都春熙路校区')).toBeVisible()
  await cards.asked()
  expect(cards.calls[0]).toMatchObject({ shop_id: 5 })
})

test('the search word also applies to the next tab, which never shows the offers of the previous tab', async ({
  page,
}) => {
  await visit(page, 'mainPackage/BuyCourseCenterPage/BuyCourseCenterPage')
  await expect(page.getByText('班课月卡')).toBeVisible()
  expect(await page.evaluate(() => localStorage.doorInfo), 'the default campus is not stored').toBeUndefined()

  await page.getByPlaceholder('搜索卡项').fill('面试')
  await page.getByPlaceholder('搜索卡项').press('Enter')
  await expect(page.getByText('班课月卡')).toBeHidden()
  const card = page.getByText('面试私教五次卡')
  await expect(card).toBeVisible()

  const recover = await fail(page, '/ScheduleSellCard/list')
  await page.getByRole('tab', { name: '活动' }).click()
  await expect(button(page, '重试')).toBeVisible()
  await expect(card).toBeHidden()
  await recover()

  const activities = await hold(page, '/ScheduleSellCard/list')
  await button(page, '重试').click()
  await activities.release()
  expect(activities.calls[0]).toMatchObject({ key_word: '面试' })
  expect(activities.calls[0]).not.toHaveProperty('shop_id')
  await page.getByRole('button', { name: /面试冲刺组合/ }).click()
  await expect(page).toHaveURL(/H5LoginPage/)
})
