import { answer, ask, button, closeNotice, leavePage, newcomer, signIn, visit } from './candidate'
import { expect, test, type Page } from './fixtures'
import { fail, respond } from './network'

const cartTab = 'mainPackage/CartCenterPage/CartCenterPage'
const speeches = '云南导游词精选二十篇'

const line = (page: Page, name: string) => page.getByRole('listitem', { name })
const tick = (page: Page, name: string) => line(page, name).getByRole('checkbox').click()
const press = (page: Page, name: string, key: string) => line(page, name).getByRole('button', { name: key }).click()
const all = (page: Page) => page.getByRole('checkbox', { name: '全选' })
const total = (page: Page) => page.getByRole('status', { name: '合计' })
const removeSelected = (page: Page) => page.locator('footer').getByRole('button', { name: '删除' })

test('a newcomer adds goods of the multi-item zone to the cart, changes the quantity and goes to the checkout', async ({
  page,
}) => {
  await signIn(page, newcomer)
  await visit(page, 'shopPackage/moreDiscountPage/moreDiscountPage')
  await button(page, '选购').first().click()
  await page.getByRole('radio', { name: '精装签名版' }).click()
  await button(page, '加入购物车').click()
  await expect.poll(() => ask(page, '/cart/list')).toHaveLength(1)

  await visit(page, cartTab)
  await expect(line(page, speeches)).toContainText(/多件折扣.*精装签名版\s*¥68/)
  await expect(button(page, '立即领取')).toBeVisible()
  await button(page, '结算').click()
  await closeNotice(page, '请选择想要下单的商品')

  await tick(page, speeches)
  await expect(all(page)).toBeChecked()
  await press(page, speeches, '增加')
  // The second piece costs 90%.
  await expect(total(page)).toHaveText('合 ¥129.20')

  await press(page, speeches, '数量 2')
  const quantity = page.getByRole('textbox', { name: '购买数量' })
  const confirm = page.getByRole('dialog', { name: '修改购买数量' }).getByRole('button', { name: '确定' })
  await quantity.fill('1.5')
  await confirm.click()
  await expect(page.getByText('请输入大于0的整数')).toBeVisible()
  await quantity.fill('4')
  await confirm.click()
  await closeNotice(page, '库存不足，最多可购买3件')
  await quantity.fill('3')
  await confirm.click()
  await expect(quantity).toBeHidden()
  await expect(total(page)).toHaveText('合 ¥183.60')
  await expect(page.getByText('购物数量（3）')).toBeVisible()
  await press(page, speeches, '增加')
  await closeNotice(page, '超出库存数量')

  const [{ id, number }] = await ask(page, '/cart/list')
  expect(number).toBe(3)
  await button(page, '结算(3)').click()
  await expect(page).toHaveURL(new RegExp(`CreateOrderPage\\?cartIds=${id}&type=cart&product_type=1&shareId=\\d+$`))
  await leavePage(page)
  await expect(all(page)).toBeChecked()
})

test('"全选", "删除" and the count stay correct while the user empties the cart', async ({ page }) => {
  await signIn(page)
  await visit(page, cartTab)
  await tick(page, speeches)
  await button(page, '编辑').click()
  await removeSelected(page).click()
  await closeNotice(page, '确定要删除选中的商品吗？')
  await expect(page.getByText('购物数量（11）')).toBeVisible()
  await expect(removeSelected(page)).toBeDisabled()

  await all(page).click()
  await tick(page, '随身扩音器')
  await press(page, '随身扩音器', '删除')
  await closeNotice(page, '确定要删除这个商品吗？', '取消')
  await expect(all(page)).not.toBeChecked()
  await press(page, '随身扩音器', '删除')
  await closeNotice(page, '确定要删除这个商品吗？')
  await expect(all(page)).toBeChecked()

  await removeSelected(page).click()
  await answer(page)
  await expect(page.getByText('购物车快饿瘪啦')).toBeVisible()
  expect(await ask(page, '/cart/list')).toEqual([])
  await button(page, '去逛逛').click()
  await expect(page).toHaveURL(/ShopCenterPage$/)
})

test("a tap on the fading mask doesn't reopen the quantity dialog", async ({ page }) => {
  await signIn(page)
  await visit(page, cartTab)
  await press(page, speeches, '数量 2')
  const mask = page.locator('.van-overlay:visible')
  const quantity = page.getByRole('textbox', { name: '购买数量' })
  await mask.click({ position: { x: 10, y: 200 } })
  await expect(quantity).toBeVisible()

  // Both clicks run in one script, so that the mask is still there on a slow machine.
  await button(page, '取消').evaluate(
    (cancel: HTMLElement, mask) => [cancel, mask as HTMLElement].forEach((each) => each.click()),
    await mask.elementHandle(),
  )
  await expect(quantity).toBeHidden()
})

test("if the price can't be calculated, the cart shows no total, but the user can still go to the checkout", async ({
  page,
}) => {
  await signIn(page)
  await visit(page, cartTab)
  await tick(page, speeches)
  await expect(total(page)).toHaveText('合 ¥75.62')

  await respond(page, '/order/calcPrice', { status: 400, msg: '价格计算失败' })
  await tick(page, '历年真题详解')
  await expect(page.getByText('价格计算失败')).toBeVisible()
  await expect(total(page)).toHaveText('合 ¥--')
  await button(page, '结算(3)').click()
  await expect(page).toHaveURL(/CreateOrderPage\?cartIds=4001(,|%2C)4002&/)
})

test('a visitor must sign in to see their cart, and a cart that failed to load can be loaded again', async ({
  page,
}) => {
  await visit(page, cartTab)
  await expect(button(page, '去登录')).toBeVisible()
  await expect(page.getByRole('region', { name: '猜你喜欢' })).toBeVisible()

  await signIn(page)
  const recover = await fail(page, '/cart/list')
  await visit(page, cartTab)
  await expect(button(page, '重试')).toBeVisible()
  await recover()
  await button(page, '重试').click()
  await expect(page.getByText('购物数量（13）')).toBeVisible()
})

test('a cart opened from a product loads again whenever it is shown, and keeps what is ticked', async ({ page }) => {
  await signIn(page)
  await visit(page, 'shopPackage/ShopDetailPage/GoodsDetailPage?id=102')
  await page.getByRole('button', { name: '购物车' }).click()
  await tick(page, speeches)
  await button(page, '结算(2)').click()
  await expect(page).toHaveURL(/CreateOrderPage\?/)
  await ask(page, '/cart/addcart', { cart_id: 4002, number: 1 })
  await leavePage(page)
  await expect(page.getByText('购物数量（12）')).toBeVisible()
  await expect(line(page, speeches).getByRole('checkbox')).toBeChecked()
  await expect(button(page, '结算(1)')).toBeVisible()
})
