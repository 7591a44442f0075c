import { answer, button, closeNotice, leavePage, signIn, visit } from './candidate'
import { expect, test, type Page } from './fixtures'
import { fail, loseAnswer } from './network'

const orderList = 'userPackage/MyOrderListPage/MyOrderListPage'
const order = (page: Page) => page.getByRole('region', { name: /订单\d*7014$/ })
const star = (page: Page) => button(page, '收藏')
const line = (page: Page) => page.getByRole('listitem', { name: '云南导游词精选二十篇' })
const gifts = (page: Page) => page.getByRole('dialog', { name: '助学计划翻倍享' })

async function cancelOrder(page: Page) {
  await order(page).getByRole('button', { name: '取消订单' }).click()
  await button(page, '确认取消').click()
  await answer(page)
}

interface Change {
  what: string
  user?: string
  address: string
  path: string
  /** What the user does before the network gets bad. */
  prepare?: (page: Page) => Promise<unknown>
  change: (page: Page) => Promise<unknown>
  /** The star says nothing. */
  message?: string
  isShown: (page: Page) => Promise<unknown>
}

const changes: Change[] = [
  {
    what: 'a cancelled order',
    address: orderList,
    path: '/user/cancelOrder',
    change: cancelOrder,
    message: '操作可能已经成功',
    async isShown(page) {
      await expect(order(page)).toContainText('交易关闭')
      await expect(button(page, '确认取消')).toBeHidden()
    },
  },
  {
    what: 'a product that is no favourite any more',
    address: 'shopPackage/ShopDetailPage/GoodsDetailPage?id=103',
    path: '/user/editCollect',
    async prepare(page) {
      await star(page).click()
      await expect(star(page)).toHaveAttribute('aria-pressed', 'true')
    },
    change: (page) => star(page).click(),
    isShown: (page) => expect(star(page)).toHaveAttribute('aria-pressed', 'false'),
  },
  {
    what: 'a deleted address',
    address: 'userPackage/MyAddressListPage/MyAddressListPage',
    path: '/address/deleteAddress',
    async change(page) {
      await page.getByRole('button', { name: '删除' }).last().click()
      await answer(page)
    },
    message: '操作可能已经成功',
    isShown: (page) => expect(page.getByRole('article')).toHaveCount(2),
  },
  {
    what: 'a quantity in the cart',
    address: 'mainPackage/CartCenterPage/CartCenterPage',
    path: '/cart/addcart',
    prepare: (page) => line(page).getByRole('checkbox').click(),
    change: (page) => line(page).getByRole('button', { name: '减少' }).click(),
    message: '操作可能已经成功',
    async isShown(page) {
      await expect(line(page).getByRole('button', { name: '数量 1' })).toBeVisible()
      await expect(line(page).getByRole('checkbox')).toBeChecked()
    },
  },
  {
    what: "a friend's gift",
    user: '13800000003',
    address: 'mainPackage/StudyCenterPage/StudyCenterPage?shareId=10001',
    path: '/PackageQrcode/recieveCoupon',
    change: (page) => gifts(page).getByRole('button', { name: '立即领取' }).first().click(),
    message: '请先查看我的优惠券',
    isShown: (page) => expect(gifts(page).getByRole('listitem')).toHaveCount(1),
  },
  {
    what: 'a deleted account',
    address: 'userPackage/SettingPage/AccountPage',
    path: '/login/logoff',
    async change(page) {
      await page.getByRole('button', { name: '账号注销' }).click()
      await answer(page)
    },
    message: '已注销',
    isShown: (page) => expect(page).toHaveURL(/H5LoginPage/),
  },
]

for (const { what, user, address, path, prepare, change, message, isShown } of changes) {
  test(`the page shows ${what}, although the server's answer was lost`, async ({ page }) => {
    await signIn(page, user)
    await visit(page, address)
    await prepare?.(page)
    await loseAnswer(page, path)
    await change(page)
    if (message) await closeNotice(page, message)
    await isShown(page)
  })
}

test('if the network also loses the reload, a list shows the change when the user comes back to it', async ({
  page,
}) => {
  await signIn(page)
  await visit(page, orderList)
  await expect(order(page)).toContainText('待付款')
  await loseAnswer(page, '/user/cancelOrder')
  const recover = await fail(page, '/user/orderList')
  await cancelOrder(page)
  await closeNotice(page, '操作可能已经成功')
  await expect(order(page)).toContainText('待付款')

  await recover()
  await order(page).getByRole('button').first().click()
  await expect(page).toHaveURL(/MyOrderDetailPage/)
  await leavePage(page)
  await expect(order(page)).toContainText('交易关闭')
})
