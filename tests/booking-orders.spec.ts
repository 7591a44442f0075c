import { answer, ask, button, closeNotice, dialog, leavePage, signIn, visit } from './candidate'
import { expect, test, type Page } from './fixtures'
import { hold, respond } from './network'

test.use({ tenant: 'booking' })

const list = 'schedulePackage/MyOrderListPage/MyOrderListPage'

const order = (page: Page, number: string) => page.getByRole('region', { name: `订单${number}` })

/** The first booking of this kind that the learner can still cancel. */
async function cancellable(page: Page, order_type: string) {
  const orders = await ask(page, '/ScheduleOrder/list', { order_type, status: 1, page: 1, limit: 10 })
  return orders.find(({ btn_cancel }: { btn_cancel: number }) => btn_cancel === 1)
}

test('a learner asks the school to cancel a class and withdraws the request on the order page', async ({ page }) => {
  await signIn(page)
  const { order_no, id } = await cancellable(page, '0')
  await visit(page, list)
  await order(page, order_no).getByRole('button', { name: '取消预约' }).click()
  const sheet = page.getByRole('dialog', { name: '取消预约' })
  await sheet.getByRole('radio', { name: '想换一位老师' }).click()
  await sheet.getByRole('button', { name: '确认取消' }).click()
  await closeNotice(page, '确认取消预约？', '取消')
  await sheet.getByRole('button', { name: '确认取消' }).click()
  await closeNotice(page, '确认取消预约？')
  await expect(sheet).toBeHidden()
  await expect(order(page, order_no)).toContainText('取消审核中')
  await expect(order(page, order_no).getByRole('button', { name: '取消预约' })).toBeHidden()

  await button(page, `查看订单${order_no}`).click()
  await button(page, '售后记录').click()
  const records = page.getByRole('dialog', { name: '售后记录' })
  await expect(records.getByRole('listitem').first()).toContainText(/想换一位老师.*商家处理中/)
  await button(page, '关闭').click()
  await button(page, '撤销售后').click()
  await closeNotice(page, '确认撤销售后吗？')
  await expect(page.getByRole('heading', { level: 1, name: '待签到' })).toBeVisible()
  expect(await ask(page, '/ScheduleOrder/detail', { order_id: id })).toMatchObject({ status: '1' })

  await leavePage(page)
  await expect(order(page, order_no)).toContainText('待签到')
})

test('a learner signs in to one class of a pack, and the list keeps its filter', async ({ page }) => {
  await signIn(page)
  const packs = await ask(page, '/ScheduleOrder/list', { order_type: '2', status: 1, page: 1, limit: 10 })
  // The older pack has begun, and two of its classes can be reviewed.
  const begun = packs.at(-1)
  await visit(page, `${list}?status=2`)
  await expect(button(page, `查看订单${begun.order_no}`)).toBeVisible()
  const loading = await hold(page, '/ScheduleOrder/list')
  await button(page, `查看订单${begun.order_no}`).click()
  const classes = page.getByRole('region', { name: '课包所含课程' })
  await loading.asked()
  await expect(classes).toBeVisible()
  // The notes wait for the classes. Otherwise the classes would push them down.
  const notes = page.getByRole('region', { name: '温馨提示：' })
  await expect(notes).toBeHidden()
  await loading.release()
  await expect(notes).toBeVisible()
  await classes.getByRole('radio', { name: '待签到' }).click()
  const first = classes.getByRole('listitem').first()
  await first.getByRole('button', { name: '上课签到' }).click()
  await expect(dialog(page)).toContainText('确认现在上课签到吗？')
  await answer(page)
  await closeNotice(page, '继续上课吧！', '返回订单')
  await expect(first.getByRole('button', { name: '去评价' })).toBeVisible()

  const failure = { status: 400, msg: '课程正在更新' }
  const recover = await respond(page, '/ScheduleOrder/list', failure)
  await classes.getByRole('radio', { name: '待评价' }).click()
  await expect(button(page, '重试')).toBeVisible()
  await expect(classes.getByRole('listitem')).toHaveCount(0)
  await recover()
  await button(page, '重试').click()
  await expect(classes.getByRole('listitem')).toHaveCount(3)
})

test('a learner cancels an unpaid private lesson', async ({ page }) => {
  await signIn(page)
  const lessons = await ask(page, '/ScheduleOrder/list', { order_type: '1', status: 0, page: 1, limit: 10 })
  const lesson = order(page, lessons[0].order_no)
  await visit(page, `${list}?status=1`)
  await lesson.getByRole('button', { name: '取消订单' }).click()
  await closeNotice(page, '确认取消订单？')
  await expect(page.getByText('订单取消成功')).toBeVisible()
  await expect(lesson).toContainText('已取消')
  await expect(lesson.getByRole('button', { name: '取消订单' })).toBeHidden()
})
