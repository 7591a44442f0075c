import { answer, button, dialog, newcomer, signIn, visit } from './candidate'
import { expect, test } from './fixtures'
import { hold, respond } from './network'

const zone = 'shopPackage/moreDiscountPage/moreDiscountPage'

test('if the price of a specification fails to load, the sheet chooses the previous one again, and adds that one to the cart', async ({
  page,
}) => {
  await signIn(page, newcomer)
  await visit(page, zone)
  await expect(page.getByText('第2件享9折 , 第3件享8折 , 第4件享7折', { exact: true })).toBeVisible()

  const cartButton = page.getByRole('article').filter({ hasText: '云南导游词精选二十篇' }).getByLabel('选购')
  const sheet = page.getByRole('dialog').filter({ hasText: '已选' })
  await cartButton.click()
  await button(page, '增加').click()
  await expect(sheet.getByText('79.60')).toBeVisible()

  const recover = await respond(page, '/order/calcPrice', { status: 400, msg: '价格计算失败' })
  const price = await hold(page, '/order/calcPrice')
  await page.getByRole('radio', { name: '精装签名版' }).click()
  const outdated = sheet.locator('[aria-busy=true]')
  await expect(outdated).toContainText('79.60')
  await expect(outdated).toHaveCSS('opacity', '0.4')
  await price.release()
  await expect(dialog(page)).toContainText('价格计算失败')
  await answer(page)
  await expect(page.getByRole('radio', { name: '标准版' })).toBeChecked()
  await expect(sheet.getByText('79.60')).toBeVisible()
  await recover()

  await button(page, '加入购物车').click()
  await expect(button(page, '购物车 2')).toBeVisible()

  // The sheet still has the quantity 2. The stock of this edition is 3, so it can be added only once.
  await cartButton.click()
  await page.getByRole('radio', { name: '精装签名版' }).click()
  await button(page, '加入购物车').click()
  await expect(button(page, '购物车 4')).toBeVisible()
  const added = await hold(page, '/cart/addcart')
  await cartButton.click()
  await button(page, '加入购物车').click()
  await expect(dialog(page)).toContainText('库存不足')
  expect(added.calls).toEqual([])
  await expect(page).toHaveURL(/moreDiscountPage/)
})
