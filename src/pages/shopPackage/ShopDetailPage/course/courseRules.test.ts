/*
 * Checks the main button of course products and the header tabs for each kind. Each row names only
 * what differs from `usual`, a signed-in user in a shop, not on iOS, who hasn't bought the
 * product.
 */
import { expect, it } from 'vitest'
import type { ProductSpec } from '@/common/api/records'
import { mainButton, sectionsOf } from './courseRules'

const paid = { sale_price: '79.00' } as ProductSpec
/**
 * The regular price is zero while the promotion costs 9.90, so this proves that the regular price
 * decides.
 */
const free = { sale_price: '0.00', activity: { type: 2, act_price: '9.90' } } as ProductSpec

const usual = {
  product_type: 3 as number | string,
  power: 0 as number | string,
  spec: paid as ProductSpec | undefined,
  isLogin: true,
  isCollege: false,
  isIos: false,
  isIosPay: false,
  ios_need_address: 0,
}

// The order of the checks shows here: a college wins over sign-in and ownership, and ownership
// wins over the iOS refusal. That refusal also hits free products, but not kind '7' or a tenant
// with `ios_need_address` 1.
it.each<[Partial<typeof usual>, string, string?]>([
  [{}, '立即抢购', 'buy'],
  [{ spec: free }, '免费领取', 'buy'],
  [{ spec: undefined }, '暂不可购买'],
  [{ isLogin: false, spec: free, isIos: true }, '立即抢购', 'buy'],
  [{ isIos: true }, 'IOS支付暂不可用'],
  [{ isIos: true, spec: free }, 'IOS支付暂不可用'],
  [{ isIos: true, product_type: '7' }, '立即抢购', 'buy'],
  [{ isIos: true, isIosPay: true }, '立即抢购', 'buy'],
  [{ isIos: true, ios_need_address: 1 }, '立即抢购', 'buy'],
  [{ power: '0' }, '立即抢购', 'buy'],
  [{ power: 1, isIos: true }, '去学习', 'lessons'],
  [{ power: 2, product_type: 8 }, '查看答题记录', 'history'],
  [{ isCollege: true, isLogin: false }, '去学习', 'chapters'],
  [{ isCollege: true, power: 1 }, '去学习', 'chapters'],
])('with %j the main button reads %s', (differences, text, step = undefined) => {
  // One object serves as product, setting and `systemInfos`, which works because the field names
  // don't clash.
  const facts = { ...usual, ...differences }
  expect(mainButton(facts, facts.spec, facts.isLogin, { ...facts, systemInfos: facts })).toEqual({ text, step })
})

it.each([
  [3, true, '课程 目录 详情 须知'],
  ['8', false, '题集 目录 详情'],
  [6, true, '直播课 详情 须知'],
  [7, false, '商品 详情'],
])('kind %s, in a shop: %s, has the tabs %s', (product_type, isShop, tabs) => {
  expect(Object.values(sectionsOf({ product_type }, isShop)).join(' ')).toBe(tabs)
})
