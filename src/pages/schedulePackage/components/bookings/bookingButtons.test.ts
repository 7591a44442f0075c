/*
 * Checks the steps offered for a booking in the list and on its own page, then the wording of the
 * school's answer to a cancel request.
 */
import { expect, it } from 'vitest'
import { detailButtons, feedbackOf, listButtons } from './bookingButtons'

const [group, lesson, pack] = [0, 1, '2']
const request = [{ id: 1 }]

// Past requests add '售后记录' only on the booking's page, and '撤销售后' is left out of the list, so
// status 6 gives an empty list entry.
it.each([
  [0, group, {}, '取消订单', '取消订单'],
  ['0', pack, {}, '取消订单', '取消订单'],
  [1, group, { btn_cancel: 1 }, '取消预约 上课签到', '取消预约 上课签到'],
  ['1', lesson, { btn_cancel: '0' }, '上课签到', '上课签到'],
  // The school has refused a request to cancel.
  [1, group, { btn_cancel: 1, refund: request }, '取消预约 上课签到', '售后记录 取消预约 上课签到'],
  [1, pack, { btn_cancel: 1 }, '取消预约', '取消预约'],
  [2, lesson, { btn_cancel: 1 }, '去评价', '去评价'],
  [2, pack, {}, '', ''],
  [3, group, {}, '', ''],
  [6, group, { refund: request }, '', '售后记录 撤销售后'],
  [7, lesson, {}, '', ''],
  [8, pack, { refund: request }, '', '售后记录'],
])('status %s, type %s, %o: "%s" in the list, "%s" on its page', (status, class_type, more, inList, onPage) => {
  const order = { status, classtime: { class_type }, btn_cancel: 0, refund: [], ...more } as never
  expect([listButtons(order).join(' '), detailButtons(order).join(' ')]).toEqual([inList, onPage])
})

// A remark is wrapped as a reason only for a refusal (2). With status 1 it is shown as it stands.
it.each([
  [0, '', '商家处理中'],
  ['2', '', '拒绝退款'],
  [2, '距开课不足四小时', '拒绝退款(理由：距开课不足四小时)'],
  [1, '已原路退回', '已原路退回'],
])('a request with status %s and the remark "%s" has the feedback "%s"', (status, remark, text) => {
  expect(feedbackOf({ status, remark })).toBe(text)
})
