import { ask, button, dialog, leavePage, signIn, visit } from './candidate'
import { expect, test } from './fixtures'
import { hold, respond } from './network'

test('a privilege is explained before its member level has loaded, and the page keeps its place after a look at a product', async ({
  page,
}) => {
  await signIn(page)
  const level = await hold(page, '/vipLevel/detail')
  await visit(page, 'userPackage/MyUsercenterPage/MyUserPackagePage?name=钻石会员&level_id=5&levelval=discount')
  await expect(page.getByRole('heading', { name: '会员专属折扣' })).toBeVisible()
  await level.release()
  await expect(page.getByText('-- 可享受16项权益 --')).toBeVisible()
  await expect(page.getByText('#开通会员享受8.5折优惠')).toBeVisible()

  await button(page, '优惠券').click()
  await button(page, '查看适用商品').first().click()
  await button(page, '导游资格考试教材全套（共四册）').click()
  await expect(page).toHaveURL(/GoodsDetailPage\?id=101/)
  await leavePage(page)
  await expect(page.getByRole('heading', { name: '会员专属优惠券' })).toBeVisible()
  expect(level.calls).toMatchObject([{ id: '5' }, { id: '5' }])
})

test('a question bank that comes with the member level opens for practice, but from a coupon it opens as a product', async ({
  page,
}) => {
  const tab = (index: number) => visit(page, `userPackage/userRightsPage/userRightsPage?index=${index}&id=5`)
  await tab(51)
  await expect(page.getByText('请先登录~')).toBeVisible()
  await expect(dialog(page)).toBeHidden()

  await signIn(page)
  await tab(51)
  await button(page, '云南导游基础知识题库').click()
  await expect(page).toHaveURL(/StudyCenterPage/)

  const { products, coupons } = await ask(page, '/vipLevel/detail', { id: 5 })
  const goods = products.map((gift: { product_id: number; product_name: string }) => ({
    ...gift,
    id: gift.product_id,
    name: gift.product_name,
  }))
  const [coupon] = coupons
  await respond(page, '/vipLevel/detail', {
    data: { coupons: [{ ...coupon, detail: { ...coupon.detail, products: goods } }] },
  })
  await tab(4)
  await button(page, '查看适用商品').click()
  // Coupons don't link to live courses.
  await expect(page.getByText('新修法规解读直播')).toBeVisible()
  await expect(button(page, '新修法规解读直播')).toBeHidden()
  await button(page, '云南导游基础知识题库').click()
  await expect(page).toHaveURL(/QuestionDetailPage\?id=502/)
})
