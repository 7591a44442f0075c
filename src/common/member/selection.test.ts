import { expect, it } from 'vitest'
import type { MemberOffers } from '@/common/api/vipLevel'
import { selectionAfter, type Selection } from './selection'

const rows = (...ids: number[]) => ids.map((id) => ({ id }))
const offers = (levels: number[], cards: number[]) =>
  ({ list: rows(...levels), cards: rows(...cards) }) as unknown as MemberOffers

const level = (id?: unknown): Selection => ({ half: 'levels', id })
const card = (id?: unknown): Selection => ({ half: 'cards', id })
const both = offers([4, 5], [4, 6])

it.each([
  ['opens on the first level', both, undefined, undefined, level(4)],
  ['opens on the first card where there are only cards', offers([], [6]), undefined, undefined, card(6)],
  ['opens on the level that it is asked for', both, level('5'), undefined, level('5')],
  ['shows nobody’s level for an id that names none', both, level(9), undefined, level()],
  ['opens on a card, and takes no level for it', both, card(5), undefined, card()],
  ['stays on what was bought', both, undefined, card(4), card(4)],
  ['comes back to the level that it is for', both, level(5), level(4), level(5)],
  ['comes back to the card that it is for', both, card(6), level(4), card(6)],
  ['stays on a bought card though it is for a level', both, level(5), card(6), card(6)],
  ['stays on what was bought though it is for something else that isn’t there', both, card(5), level(5), level(5)],
  ['begins anew when what was bought is sold no more', both, undefined, level(3), level(4)],
])('%s', (_, loaded, asked, bought, shown) => {
  expect(selectionAfter(loaded, asked, bought)).toEqual(shown)
})
