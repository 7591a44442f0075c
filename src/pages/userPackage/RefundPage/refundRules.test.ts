import { expect, it } from 'vitest'
import type { RefundRecord } from '@/common/api/user'
import { kindsFor, progressBlocks, progressOf } from './refundRules'

const parcel = { express: '圆通速递', number: 'YT1' }
const asked = { type: 'RETURN', refund_status: 1, is_agree: 0, morerefundbacktime: 0 }
const agreed = { refund_status: 108, is_agree: 1, morerefundbacktime: 60 }

it.each<[string, number, Partial<RefundRecord>, string, string[]]>([
  ['new', 6, {}, '1/1', ['news', 'outlook']],
  ['agreed to', 7, agreed, '2/2', ['countdown', 'news', 'outlook', 'parcelForm', 'parcelButton']],
  ['agreed to, order unchanged', 6, { refund_status: 108 }, '2/1', ['news', 'outlook', 'parcelButton']],
  ['sent back', 7, { refund_status: 110, return_shipping: parcel }, '2/2', ['news', 'outlook', 'parcel']],
  ['sent back without a parcel', 7, { refund_status: 110, is_agree: 1 }, '2/2', ['news', 'outlook', 'parcelForm']],
  ['refunded', 8, { refund_status: 2, return_shipping: parcel }, '3/2', ['paidBack', 'parcel']],
  ['refunded for one line of several', 4, { refund_status: 2 }, '', ['paidBack']],
  ['withdrawn', 3, { refund_status: 0, morerefundbacktime: 60 }, '', []],
  ['money only', 7, { ...agreed, type: 'REFUND', return_shipping: parcel }, '2/2', ['countdown', 'news', 'outlook']],
  ['for an exchange', 6, { type: 'BARTER' }, '1/1', []],
  [
    'for an exchange on its way',
    7,
    { type: 'BARTER', refund_status: 114, return_shipping: parcel },
    '2/2',
    ['parcel', 'receiptButton'],
  ],
  ['exchanged', 9, { type: 'BARTER', refund_status: 115, return_shipping: parcel }, '3/2', ['parcel']],
])('a request that is %s', (_, status, change, progress, blocks) => {
  const refund = { ...asked, ...change }
  const reached = progressOf({ status }, refund)
  expect(reached ? `${reached.steps}/${reached.lines}` : '').toBe(progress)
  const shown = Object.entries(progressBlocks({ status }, refund)).filter(([, isShown]) => isShown)
  expect(shown.map(([block]) => block)).toEqual(blocks)
})

it.each([
  [undefined, [1, 3]],
  ['' as const, [1, 3]],
  [{ name: '顺丰速运', no: 'SF1' }, [1, 2, 3]],
])('goods can be returned only if they were shipped: %o', (express_info, types) => {
  expect(kindsFor({ express_info }).map(({ type }) => type)).toEqual(types)
})
