/*
 * Takes orders through what follows a delivery: refund requests, returned parcels, withdrawn
 * requests and reviews. The buyer's steps go through the pages, while the merchant's are triggered
 * by plain requests to the demo server, so the two sides alternate within a test. Held and
 * replaced answers create moments that are otherwise too short to hit, such as a tap on submit
 * while a picture is uploading. The order of these steps matters, since each one relies on the
 * state that the one before it left.
 */
import { ask, button, closeNotice, pickPicture, signIn, tapAtOnce, visit } from './candidate'
import { expect, test, type Page } from './fixtures'
import { fail, hold, respond } from './network'

/** A shipped order of the default user, with two books for 45.00 and 39.80. */
const sent = 7012
const [trueQuestions, speeches] = ['导游资格考试历年真题详解', '云南导游词精选二十篇']

/**
 * Matches a part of the name, because a row's name grows by the chosen value: the row 物流公司 must
 * still be found after it shows a company.
 */
const row = (page: Page, name: string) => page.getByRole('button', { name, exact: false })

/** Chooses an entry in the open picker and confirms it. */
async function choose(page: Page, name: string, confirm = '确认') {
  // Looks at visible entries only, as a page can hold several pickers and the closed ones may stay
  // in the document.
  await page.locator('.van-picker-column__item:visible').filter({ hasText: name }).click()
  await button(page, confirm).click()
}

/**
 * Makes the merchant take the next step and returns a text that says what was done. Calling it
 * again moves the order further, so the number of calls matters.
 */
async function merchantActs(page: Page, id: number) {
  // The merchant's address needs the order number, while the tests know orders by id.
  const { order_no } = await ask(page, '/user/orderDetail', { id })
  return (await page.request.get(`/merchant/${order_no}`)).text()
}

test('an after-sale request waits for the refund amount and the uploaded picture, and is sent once', async ({
  page,
}) => {
  await signIn(page)
  await visit(page, `userPackage/RefundPage/RefundPage?id=${sent}`)
  const submit = button(page, '提交')
  await submit.click()
  await closeNotice(page, '请选择退款商品')
  await page.getByRole('checkbox', { name: speeches }).click()
  await page.getByPlaceholder('补充描述').fill('封面破了')

  const requests = await hold(page, '/user/applyRefund')
  // The executor of a promise runs at once, so `lose` already is the real resolver when it is
  // called below. The empty function only satisfies the compiler until then.
  let lose = () => {}
  const lost = new Promise<void>((resolve) => (lose = resolve))
  // Keeps the first upload pending until `lose` is called, then breaks it. With `times: 1`, the
  // second picture uploads normally.
  await page.route('**/bucket', (route) => lost.then(() => route.abort()), { times: 1 })
  await pickPicture(page)
  // Submitted during the upload. Once the upload fails, this tap must not send a request without
  // the picture.
  await submit.click()
  lose()
  await closeNotice(page, '上传失败')

  const amounts = await hold(page, '/user/chooseRefundData')
  await pickPicture(page)
  // A second tap on this book deselects it, so the next tap leaves the other book as the sole
  // choice while the amounts are still held back.
  await page.getByRole('checkbox', { name: speeches }).click()
  await tapAtOnce(page.getByRole('checkbox', { name: trueQuestions }))
  await tapAtOnce(submit)
  // The repeated tap comes while the first is still waiting for the amount, and must not lead to a
  // second request.
  await tapAtOnce(submit)
  await amounts.release()
  await requests.release()
  await closeNotice(page, '售后申请提交成功')
  // One entry covers the whole test: the failed upload sent nothing and the double tap sent one
  // request. Its ids and amount belong to the final selection, not to the book chosen first.
  expect(requests.calls).toEqual([
    expect.objectContaining({ selids: [70120], money: '49.24', reason_img: [expect.stringMatching(/\.gif$/)] }),
  ])
})

test('a buyer returns one of two books: request, parcel, refund', async ({ page }) => {
  await signIn(page)
  await visit(page, `userPackage/MyOrderDetailPage/MyOrderDetailPage?id=${sent}`)
  await button(page, '申请售后').click()
  await page.getByRole('checkbox', { name: trueQuestions }).click()
  await row(page, '售后类型').click()
  await choose(page, '退款退货')
  // The row words the type differently from the picker's entry, so the two texts are not
  // interchangeable here.
  await expect(row(page, '售后类型')).toContainText('退货退款')
  await row(page, '售后原因').click()
  await choose(page, '商品有破损')
  await page.getByPlaceholder('补充描述').fill('封面破了')
  // The phone drops the app, for example while the user takes a picture.
  await page.reload()
  // Nothing is entered again after the reload, so the type, reason and description in this request
  // must have been kept by the page.
  const request = page.waitForRequest('**/user/applyRefund')
  await button(page, '提交').click()
  expect((await request).postDataJSON()).toMatchObject({ type: 2, reason: '商品有破损', explain: '封面破了' })
  await closeNotice(page, '售后申请提交成功')

  expect(await merchantActs(page, sent)).toBe('商家同意退货')
  await button(page, '售后进度').click()
  // The countdown has just begun at seven days. The seconds are left open, because they depend on
  // how fast the test runs.
  await expect(page.getByText(/邮寄商品6天23:59:\d\d内未处理/)).toBeVisible()
  await expect(page.getByText(speeches)).toBeHidden()

  await button(page, '提交退货单号').click()
  await closeNotice(page, '请输入物流公司名称')
  await row(page, '物流公司').click()
  await choose(page, '中通快递', '确定')
  await row(page, '物流公司').click()
  const filter = page.getByPlaceholder('请输入物流公司名称过滤')
  // A filter without matches leaves nothing to confirm, so the company chosen before must stay.
  await filter.fill('没有这家')
  await button(page, '确定').click()
  await expect(row(page, '物流公司')).toContainText('中通快递')
  await row(page, '物流公司').click()
  // Confirming without tapping an entry takes the one that the filter left.
  await filter.fill('圆通')
  await button(page, '确定').click()
  await expect(row(page, '物流公司')).toContainText('圆通速递')
  await page.getByPlaceholder('请输入物流单号').fill('YT2088')
  await button(page, '提交退货单号').click()

  await button(page, '售后进度').click()
  await expect(page.getByText('买家已完成邮寄商品，等待商家处理')).toBeVisible()
  await expect(page.getByText('YT2088')).toBeVisible()
  // After the parcel is sent, the merchant needs two steps. The refund is the result of the
  // second, so only that one is checked.
  await merchantActs(page, sent)
  expect(await merchantActs(page, sent)).toBe('已退款')
  // `last()`, because the page of the order is still sliding away.
  await row(page, '售后历史').last().click()
  await expect(page.getByText('商家反馈已退款')).toBeVisible()
  await page.goBack()
  await expect(page.getByText('商家已处理退款，已退回支付原账户')).toBeVisible()
})

test('a request is withdrawn only if the server agrees that the days for sending the goods back are over', async ({
  page,
}) => {
  // The clock has to be replaced before the page loads, so that the countdown runs on it and can
  // be moved forward.
  await page.clock.install()
  await signIn(page)
  const order = await ask(page, '/user/orderDetail', { id: sent })
  const refund = { id: 1, type: 'RETURN', refund_status: 108, is_agree: 1 }
  // Replaces the remaining seconds in the order's answer. Each call overrides the previous one, as
  // if the server had changed its mind about the deadline.
  const grant = (morerefundbacktime: number) =>
    respond(page, '/user/orderDetail', { data: { ...order, status: 7, refund: { ...refund, morerefundbacktime } } })
  await grant(60)
  const withdrawals = await hold(page, '/user/revokeRefund')
  await visit(page, `userPackage/RefundPage/RefundInfoPage?id=${sent}`)
  await expect(page.getByText(/邮寄商品00:0/)).toBeVisible()

  // The page was told 60 seconds. When they are over, the server grants an hour, so the page must
  // ask again and restart its countdown instead of withdrawing the request.
  await grant(3600)
  await page.clock.fastForward('01:00')
  // Accepts 01:00 and 00:59, because a second may already have passed since the new answer.
  await expect(page.getByText(/邮寄商品0(1:00|0:59)/)).toBeVisible()
  expect(withdrawals.calls).toEqual([])
  // After this hour the server confirms that no time is left, and now the withdrawal must be sent.
  await grant(0)
  await page.clock.fastForward('01:00:00')
  await withdrawals.asked()
})

test('a buyer reviews each product of an order, and others can read the reviews', async ({ page }) => {
  await signIn(page)
  // Without the order there are no products to review, so the page must offer a retry and hide the
  // button for publishing.
  const recover = await fail(page, '/user/orderDetail')
  await visit(page, 'userPackage/MyCommentListPage/addCommentPage?id=7004')
  await expect(button(page, '重试')).toBeVisible()
  await expect(button(page, '发布')).toBeHidden()
  await recover()
  await button(page, '重试').click()

  const texts = page.getByPlaceholder('您的评价')
  await texts.first().fill('讲得很清楚')
  // Lowers one score of the first product. The others are left alone and are expected as 5 below,
  // which shows that the scores of the products are kept apart.
  await button(page, '2星').nth(0).click()
  // The second product has no text yet, so the whole review is refused.
  await button(page, '发布').click()
  await closeNotice(page, '请填写评价内容哦')
  await texts.last().fill('案例很多')
  const review = page.waitForRequest('**/user/creatEvaluate')
  await button(page, '发布').click()
  // Each text and score must arrive with the line of the order that it was written for: 70040 has
  // the 2 stars, 70041 the untouched scores.
  expect((await review).postDataJSON()).toMatchObject({
    order_id: 7004,
    content: [
      { od_id: 70040, product: { id: 301 }, descscore: 2, shippscore: 5, servicescore: 5, content: '讲得很清楚' },
      { od_id: 70041, product: { id: 302 }, descscore: 5, shippscore: 5, servicescore: 5, content: '案例很多' },
    ],
  })
  await expect(page.getByText('订单评价成功')).toBeVisible()

  await visit(page, 'shopPackage/CommentListPage/CommentListPage?id=301')
  await expect(page.getByText('讲得很清楚')).toBeVisible()
})
