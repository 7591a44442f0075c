import { expect, it } from 'vitest'
import type { OrderAmounts, OrderOffer, PreviewLine } from '@/common/api/order'
import { itemLook, offerOf, priceRows } from './checkoutRules'

const img = 'cover.png'

it.each([
  [1, 0, { img, chosen: '标准版' }],
  ['4', 0, { img }],
  [5, 0, { chosen: '标准版' }],
  ['8', '1', { img, chosen: '标准版' }],
  ['10', 1, { tile: 'exam', word: '考试' }],
  [11, 1, { tile: 'clock', word: '打卡' }],
  [12, 0, { img }],
])('a line of kind %s, with bank pictures at %s, shows %o', (product_type, question_has_img, look) => {
  const line = { product_type, img, specs: [{ name: '标准版' }] } as PreviewLine
  expect(itemLook(line, question_has_img)).toEqual(look)
})

const level = { id: 3, name: '黄金会员', user_info: { open: 0 } }
const checked = { price: '198.00', valid_date: 365, valid_date_str: '年' }
const card = { id: '7', name: '省钱卡', price: '99.00', renewal_price: '79.00' }

it.each<[string, unknown, unknown, object?]>([
  [
    'a level',
    1,
    { ...level, checked },
    { price: '198.00/年', choice: { level_id: 3, card_id: 0, valid_date: 365 }, isCard: false },
  ],
  ['a level that the user holds', 1, { ...level, checked, user_info: { open: 1 } }],
  ['a level without a term', '1', level],
  ['a card', 2, card, { price: '99.00', choice: { level_id: 0, card_id: '7', valid_date: '' }, isCard: true }],
  ['a card that the user holds', '2', { ...card, open: '1' }, { price: '79.00' }],
  ['no card', 2, { ...card, id: 0 }],
  ['an empty answer', 2, []],
  ['a level, but no promotion', 0, { ...level, checked }],
])('%s, with the promotion at %s', (_, promoted, found, offer) => {
  const shown = offerOf(found as OrderOffer, promoted as number)
  if (offer) expect(shown).toMatchObject(offer)
  else expect(shown).toBeUndefined()
})

it('lists the sums that make up the amount due, but only the price if it is 0', () => {
  const sums = {
    price: '0.00',
    shippingFee: 8,
    vipAmount: '0.00',
    savingAmount: 0,
    activityAmount: '',
    vipDiscount: '9.5',
    vipDiscountAmount: '4.50',
    couponFee: '10.00',
  } as OrderAmounts
  expect(priceRows(sums)).toEqual([
    { label: '商品总价', amount: '0.00' },
    { label: '运费', amount: 8 },
    { label: '会员折扣', note: '9.5折', amount: '4.50', isOff: true },
    { label: '优惠券', amount: '10.00', isOff: true },
  ])
})
