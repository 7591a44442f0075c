/*
 * Checks the app as it is used at a desk, with a keyboard and a mouse instead of touch. `press`
 * reaches a control by Tab, as a user without a mouse must, and `drag` moves the mouse with its
 * button held down. The tests cover forms, what keys may do to dialogs and sheets, and how a
 * carousel tells a drag from a click.
 */
import { button, dialog, field, signIn, signInPage, tabButton, visit } from './candidate'
import { expect, test, type Locator } from './fixtures'

test.use({ hasTouch: false })

/** Moves the focus to a control with the Tab key, then types there. */
async function press(control: Locator, key: string) {
  const { keyboard } = control.page()
  // Wait until the control can be clicked. Before that, keys don't reach it either.
  await control.hover({ trial: true })
  // No Tab is pressed if the control has the focus already. The limit ends the loop when a control
  // can't be reached, and the check after it then fails.
  for (let tabs = 0; tabs < 150 && !(await control.evaluate((it) => it === document.activeElement)); tabs++) {
    await keyboard.press('Tab')
  }
  await expect(control).toBeFocused()
  // 'Enter' and 'Space' are names of keys, which `type` would write out letter by letter. Anything
  // else is text.
  await (/^(Enter|Space)$/.test(key) ? keyboard.press(key) : keyboard.type(key))
}

async function drag(element: Locator, right: number, down: number) {
  const { mouse } = element.page()
  await element.hover()
  const { x, y, width, height } = (await element.boundingBox())!
  await mouse.down()
  // `hover` has put the pointer on the middle of the element, so the way is measured from there.
  // The steps send moves in between, as a hand does: 90 pixels down become five moves of 18.
  await mouse.move(x + width / 2 + right, y + height / 2 + down, { steps: 5 })
  await mouse.up()
}

test('a user signs in and sends feedback with the keyboard only', async ({ page }) => {
  await visit(page, signInPage)
  await press(button(page, '账号密码登录'), 'Enter')
  await press(field(page, '手机号'), '13800000001')
  await press(field(page, '密码'), 'daoyou888')
  await page.keyboard.press('Enter')
  await expect(dialog(page)).toContainText('勾选同意')
  await press(button(page, '确定'), 'Enter')
  await expect(dialog(page)).toBeHidden()
  await press(page.getByRole('checkbox'), 'Space')
  // The focus is still on the checkbox, so Enter has to send the form from there too.
  await page.keyboard.press('Enter')

  await press(tabButton(page, '我的'), 'Enter')
  await press(button(page, '设置'), 'Enter')
  await expect(page).toHaveURL(/SettingPage/)
  await press(page.getByRole('button', { name: '意见反馈' }), 'Enter')
  await press(page.getByRole('radio', { name: '产品建议' }), 'Space')
  await press(page.getByPlaceholder('请输入您要反馈的问题'), 'More mock exams')
  await press(page.getByPlaceholder('请填写联系方式'), '13800000001')

  // The wait must begin before the key is pressed, or a quick request would be missed.
  const sent = page.waitForRequest('**/advice/add')
  await page.keyboard.press('Enter')
  expect((await sent).postDataJSON()).toMatchObject({ type: '产品建议', content: 'More mock exams' })
  await expect(page).toHaveURL(/SettingPage/)
})

test('neither a double Enter nor Escape answers a dialog', async ({ page }) => {
  await signIn(page)
  await visit(page, 'userPackage/SettingPage/SettingPage')
  // After a press, `second-tap-shield` blocks further ones for a moment. Pausing its animation makes that moment longer.
  const moment = await page.addStyleTag({
    content: 'body .second-tap-shield { animation-play-state: paused !important }',
  })
  await press(button(page, '退出登录'), 'Enter')
  await expect(dialog(page)).toBeVisible()
  await page.keyboard.press('Enter')
  // Without the style, the animation runs to its end and presses count again.
  await moment.evaluate((style: Element) => style.remove())

  // Escape has to come when the dialog takes presses again, otherwise the shield could be what
  // stops it. The dialog must stay open, since the next step needs its '确定'.
  await button(page, '取消').hover({ trial: true })
  await page.keyboard.press('Escape')
  await press(button(page, '确定'), 'Enter')
  await expect(page).toHaveURL(/H5LoginPage/)
})

test('a sheet covers the title bar, can be used with the mouse, keeps the focus, and Escape closes only the sheet', async ({
  page,
}) => {
  await signIn(page)
  await visit(page, 'userPackage/MyUserInfo/MyUserInfo')
  const row = page.getByRole('button', { name: '生日' })
  const sheet = page.getByRole('dialog')
  await press(row, 'Enter')

  const year = sheet.locator('.van-picker-column__item--selected').first()
  const before = (await year.textContent())!
  await drag(year, 0, 90)
  await expect(year).not.toHaveText(before)
  // This point lies in the title bar. The topmost element there has to be the overlay, not the
  // bar.
  expect(await page.evaluate(() => document.elementFromPoint(20, 20)!.className)).toContain('van-overlay')

  for (let tabs = 0; tabs < 7; tabs++) await page.keyboard.press('Tab')
  await expect(sheet.locator(':focus')).toHaveCount(1)

  await page.keyboard.press('Escape')
  await expect(sheet).toBeHidden()
  // With no sheet left, another Escape must not leave the page, and the focus must be back on the
  // row that opened the sheet.
  await page.keyboard.press('Escape')
  await expect(row).toBeFocused()
})

test('dragging a carousel turns it and opens nothing, a click opens the entry', async ({ page }) => {
  await signIn(page)
  await visit(page, 'mainPackage/MemberCenterPage/MemberCenterPage')
  const pages = page.locator('.van-swipe-item')
  const entry = (at: number, which: number) => pages.nth(at).getByRole('button').nth(which)

  // The drag starts on an entry, the fourth of the first page, which must not take the release of
  // the mouse as a click.
  await drag(entry(0, 3), -240, 0)
  // A ratio of 1 waits until the entry is completely in view, so the click below doesn't come in
  // the middle of the turn.
  await expect(entry(1, 0)).toBeInViewport({ ratio: 1 })
  await expect(page).toHaveURL(/MemberCenterPage/)
  await entry(1, 0).click()
  await expect(page).not.toHaveURL(/MemberCenterPage/)
})
