/*
 * Follows addresses through the places where a user meets them: the form, the list and the
 * checkout that opened the list. The first two tests go back to the order after a change and check
 * which address it shows, because the checkout has to notice edits and deletions made on another
 * page. The last test feeds the region picker a small tree of its own, so its results do not
 * depend on the real list of regions.
 */
import { answer, ask, button, dialog, leavePage, newcomer, signIn, visit } from './candidate'
import { expect, test, type Page } from './fixtures'
import { hold, respond } from './network'

const card = (page: Page, name: string) => page.getByRole('article', { name })
const press = (page: Page, name: string, key: string) => card(page, name).getByRole('button', { name: key }).click()

/** Chooses from the picker's columns in order, because each column depends on the one before. */
async function chooseRegion(page: Page, ...names: string[]) {
  // The button is found by its label even when it already shows a region, so this helper can be
  // called repeatedly on one form.
  await page.getByRole('button', { name: '所在地区' }).click()
  // The index of a name is the index of its column. With fewer names than columns, the lower
  // columns stay as the picker set them, and with none the picker is just opened and confirmed.
  for (const [wheel, name] of names.entries())
    await page
      .locator('.van-picker-column')
      .nth(wheel)
      .getByRole('button', { name, exact: true })
      .dispatchEvent('click')
  await button(page, '确认').click()
}

test('a newcomer enters a first address at the checkout: it is saved once and used for the order', async ({ page }) => {
  await signIn(page, newcomer)
  await visit(page, 'shopPackage/CreateOrderPage/CreateOrderPage?gid=103&specsId=1031&count=1&product_type=1')
  await page.getByRole('button', { name: '请填写收货地址' }).click()
  await expect(page.getByText('暂无数据~')).toBeVisible()
  await button(page, '添加新地址').click()

  await page.getByLabel('收货人').fill('段小云')
  // Enter in the name field must move on to the phone number, not submit the form.
  await page.keyboard.press('Enter')
  await expect(page.getByLabel('手机号')).toBeFocused()
  // One digit short, so the form must refuse it before the rest is filled in.
  await page.getByLabel('手机号').fill('1380000000')
  await button(page, '保存').click()
  await expect(dialog(page)).toHaveText(/请输入正确的手机号/)
  await answer(page)
  await page.getByLabel('手机号').fill('13800000002')
  await chooseRegion(page, '广东省', '东莞市', '中堂镇')
  await page.getByLabel('详细地址').fill('北王路1号')
  await page.getByRole('switch', { name: '设为默认地址' }).click()

  // The first save fails on the server. The later save sends the same fields without entering them
  // again, so the form must keep its content after an error.
  const recover = await respond(page, '/address/editAddress', { status: 400, msg: '系统繁忙' })
  await button(page, '保存').click()
  await expect(dialog(page)).toHaveText(/系统繁忙/)
  await answer(page)
  await recover()
  // Holding the answer keeps the save pending during the double click. Without this, the first
  // save could finish before the second click and the test would prove nothing.
  const saving = await hold(page, '/address/editAddress')
  await button(page, '保存').dblclick()
  await saving.release()
  await expect(dialog(page)).toHaveText(/保存成功/)
  // The wait starts before the dialog is closed, because closing it leads back to the checkout,
  // which may ask for a new preview at once.
  const previewed = page.waitForRequest('**/order/sure')
  await answer(page)

  await expect(page).toHaveURL(/CreateOrderPage/)
  await expect(page.getByText('广东省-东莞市-中堂镇北王路1号')).toBeVisible()
  // An array must match in length too, so a second save from the double click would fail here.
  expect(saving.calls).toMatchObject([{ name: '段小云', phone: '13800000002', default: 2 }])
  const [{ id }] = await ask(page, '/address/list')
  // The address on the screen is not enough: the price preview must also have been requested with
  // the id of the new address.
  expect((await previewed).postDataJSON()).toMatchObject({ address_id: id })
})

test('the checkout shows the chosen address, then its changes, and the default address once it is deleted', async ({
  page,
}) => {
  await signIn(page)
  await visit(page, 'userPackage/MyGiftPage/MyGiftPage')
  await button(page, '立即领取').first().click()
  await page.getByRole('button', { name: '李晓雯' }).click()
  await press(page, '李建国', '默认地址')
  await expect(card(page, '李建国').getByRole('button', { pressed: true })).toBeVisible()
  // Counts pressed buttons across all cards, so the former default must have lost its mark.
  await expect(page.getByRole('article').getByRole('button', { pressed: true })).toHaveCount(1)

  await press(page, '李晓雯', '编辑')
  await expect(page.getByLabel('收货人')).toHaveValue('李晓雯')
  await page.getByLabel('详细地址').fill('翠湖南路8号')
  await button(page, '保存').click()
  await answer(page)
  await expect(card(page, '李晓雯')).toContainText('翠湖南路8号')
  await expect(page.getByLabel('收货人')).toBeHidden()
  await leavePage(page)
  // The checkout still has the same address chosen, but must show the street as it was just
  // edited.
  await page.getByRole('button', { name: '翠湖南路8号' }).click()

  await press(page, '李晓雯', '删除')
  await answer(page, '取消')
  await expect(card(page, '李晓雯')).toBeVisible()
  await press(page, '李晓雯', '删除')
  await answer(page)
  await expect(card(page, '李晓雯')).toBeHidden()
  await leavePage(page)
  // The chosen address is gone, so the checkout falls back to the one that was made the default
  // above.
  await page.getByRole('button', { name: '李建国' }).click()
  // Tapping a card's first button chooses that address and returns to the checkout, without
  // changing the default.
  await card(page, '欧阳').getByRole('button').first().click()
  await expect(card(page, '欧阳')).toBeHidden()
  await expect(page.getByRole('button', { name: '欧阳' })).toBeVisible()
})

test('the region picker remembers the region, resets the lower columns after a change, and accepts cities without districts', async ({
  page,
}) => {
  // The name also serves as the code. A node without children gets an empty `sub`, which is how a
  // city without districts looks here.
  const node = (name: string, ...sub: object[]) => ({ name, code: name, sub })
  const yunnan = node('云南省', node('昆明市', node('五华区'), node('盘龙区')), node('大理州', node('漾濞县')))
  await respond(page, '/address/thirdarea', { data: [yunnan, node('广东省', node('东莞市'))] })
  await signIn(page)
  await visit(page, 'userPackage/AddOrUpdateAddressPage/AddOrUpdateAddressPage')
  // The rounds build on each other in one open form. The empty second round confirms that the
  // picker reopens on 盘龙区. Choosing only 广东省 gives two parts, as its city has no districts. Going
  // back to 云南省 must then give the first city and district, 昆明市 and 五华区, not those chosen earlier.
  for (const [turned, region] of [
    [['云南省', '昆明市', '盘龙区'], '云南省-昆明市-盘龙区'],
    [[], '云南省-昆明市-盘龙区'],
    [['云南省', '大理州'], '云南省-大理州-漾濞县'],
    [['广东省'], '广东省-东莞市'],
    [['云南省'], '云南省-昆明市-五华区'],
  ] as const) {
    await chooseRegion(page, ...turned)
    await expect(page.getByRole('button', { name: '所在地区' })).toHaveText(`所在地区${region}`)
  }
})
