import { expect, it } from 'vitest'
import { memberOffer } from './memberOffer'

const level = { id: 4, name: '金牌会员', discount: 8.5, checked: { valid_date: 365 } }
const held = { ...level, user_info: { open: 1 } }
const offered = { ...level, user_info: { open: 0 } }
const card = { id: 7, name: '省钱卡' }
const toLevel = { level_id: 4, valid_date: 365, type: 1 }
const toCard = { level_id: 7, type: 2 }

it.each([
  [1, 1, offered, ['开通会员尊享多种福利特权', '立即开通', toLevel]],
  ['1', '1', held, ['立享8.5折优惠', '立即续费', toLevel]],
  [1, 1, { ...held, discount: '0' }, ['尊享多种福利特权', '立即续费', toLevel]],
  [1, 1, { ...held, discount: '10.00' }, ['尊享多种福利特权', '立即续费', toLevel]],
  [1, 0, held, undefined],
  [1, 1, null, undefined],
  [0, 1, held, undefined],
  [2, 0, { ...card, open: false }, ['开通省钱卡尊享省钱福利特权', '立即开通', toCard]],
  [2, 1, { ...card, open: true }, ['立享省钱优惠', '立即续费', toCard]],
])('promoted %j, is_member_discount %j, vip_recommend %j', (promoted, is_member_discount, vip_recommend, banner) => {
  const offer = memberOffer({ is_member_discount, vip_recommend }, promoted)
  expect(offer && [offer.line, offer.button, offer.params]).toEqual(banner)
})
