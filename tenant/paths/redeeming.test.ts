/*
 * Checks that a redeemed code gives the user exactly what it promises, once, and leaves one entry
 * in the right log. Each case compares the user's belongings before and after.
 */
import { expect, it } from 'vitest'
import type { GiftRecord, OwnedProduct } from '../../src/common/api/user'
import type { MemberOffers } from '../../src/common/api/vipLevel'
import { newcomer } from './testWorld.ts'

async function belongings() {
  const owned: OwnedProduct[][] = await Promise.all([3, 5, 8].map((type) => newcomer('/user/myProduct', { type })))
  const gifts: GiftRecord[] = await newcomer('/user/myGift')
  const { cards }: MemberOffers = await newcomer('/vipLevel/list')
  return {
    products: owned.flat().map(({ product_id }) => product_id),
    gifts: gifts.map(({ product }) => product.id),
    cards: cards.filter(({ open }) => open).map(({ id }) => id),
    level: (await newcomer('/user/personalTalentData')).level?.id,
  }
}

it.each([
  // the book becomes a gift, which waits for an address
  ['DAOYOULIBAO', 1, { products: [312, 503, 802], gifts: [102] }],
  ['SHENGQIAN4', 2, { cards: [4] }],
  ['HUIYUAN4', 3, { level: 4 }],
])('the code %s works once, and appears in log %i', async (code, type, given) => {
  const before = await belongings()
  await newcomer('/user/markingCode', { code })
  await expect(newcomer('/user/markingCode', { code })).rejects.toThrow('已被使用')
  // The fields in given replace those from before, and the others must be unchanged. For
  // SHENGQIAN4, the open cards become [4] while products, gifts and level stay.
  expect(await belongings()).toEqual({ ...before, ...given })
  const logs = await Promise.all([1, 2, 3].map((kind) => newcomer('/user/codeLog', { type: kind })))
  // For type 2 the expected counts are 0, 1 and 0, so the refused second attempt must not add an
  // entry.
  expect(logs.map(({ length }) => length)).toEqual([1, 2, 3].map((kind) => Number(kind === type)))
})
