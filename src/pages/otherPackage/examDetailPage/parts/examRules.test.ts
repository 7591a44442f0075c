/*
 * Runs each product and visitor through both `mainButton` and `noticeFor`, so one row pins the
 * button's text, its action and the message shown with it. Rows give only the fields that matter,
 * and the test body fills in the rest.
 */
import { expect, it } from 'vitest'
import type { ExamInfo } from '@/common/api/productDetail'
import { mainButton, noticeFor } from './examRules'

const info = (exam_num: number, left_num: number, can_join: number, join_msg = '') =>
  ({ exam_num, left_num, can_join, join_msg }) as ExamInfo

const open = info(3, 2, 1)
/**
 * Attempts remain, but `can_join` is 0, so the button keeps its text and loses its action.
 */
const closed = info(3, 2, 0, '考试将于明天开放')

// 90,061 seconds are 25 hours, 1 minute and 1 second: the hours run past 24 instead of becoming
// days.
it.each([
  ['signed out', { power: 1, exam_info: open }, { isLogin: false }, '立即购买', 'buy', undefined],
  ['for sale', { power: 0, sale_price: '9.90' }, {}, '立即购买¥ 9.90', 'buy', undefined],
  ['free', { power: '0', sale_price: '0.00', exam_info: closed }, {}, '免费领取', 'buy', undefined],
  ['open', { power: 1, exam_info: open }, {}, '开始考试（剩余2次考试机会）', 'start', undefined],
  [
    'waiting',
    { power: 1, exam_info: { ...open, join_msg: '请在周五前完成考试' } },
    { secondsLeft: 90_061 },
    '开始考试（剩余2次考试机会）',
    undefined,
    '还有 25:01:01 才可进行下一次考试~',
  ],
  ['not open yet', { power: 1, exam_info: closed }, {}, '开始考试（剩余2次考试机会）', undefined, '考试将于明天开放'],
  [
    'used up',
    { power: 1, exam_info: info(3, 0, 1, '请在周五前完成考试') },
    {},
    '开始考试（剩余0次考试机会）',
    undefined,
    undefined,
  ],
  ['unlimited', { power: 1, exam_info: info(0, 0, 0) }, {}, '开始考试', 'start', undefined],
  [
    'unlimited, waiting',
    { power: 1, exam_info: info(0, 0, 0) },
    { secondsLeft: 9 },
    '开始考试',
    undefined,
    '还有 00:00:09 才可进行下一次考试~',
  ],
] as const)('the button and the notice of an exam: %s', (_, product, visitor, text, to, notice) => {
  const user = { isLogin: true, secondsLeft: 0, ...visitor }
  // `toEqual` treats `to: undefined` like a missing `to`.
  expect(mainButton({ sale_price: 0, ...product }, user, '¥')).toEqual({ text, to })
  expect(noticeFor({ sale_price: 0, ...product }, user)).toBe(notice)
})
