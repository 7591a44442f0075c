import { expect, it } from 'vitest'
import type { MemberOffers } from '@/common/api/vipLevel'
import { selectionAfter, type Selection } from './selection'

const rows = (...ids: number[]) => ids.map((id) => ({ id }))
const offers = (levels: number[], cards: number[]) =>
  ({ list: rows(...levels), cards: rows(...cards) }) as unknown as MemberOffers

const level = (id?: unknown): Selection => ({ kind: 'levels', id })
const card = (id?: unknown): Selection => ({ kind: 'cards', id })
const both = offers([4, 5], [4, 6])

it.each([
  ['opens on the first level', both, undefined, undefined, level(4)],
  ['opens on the first card if there are only cards', offers([], [6]), undefined, undefined, card(6)],
  ['opens on the requested level', both, level('5'), undefined, level('5')],
  ['shows no level if the requested one doesn’t exist', both, level(9), undefined, level()],
  ['shows no card if the requested one doesn’t exist, even if a level has its id', both, card(5), undefined, card()],
  ['stays on the bought card', both, undefined, card(4), card(4)],
  ['returns to the requested level after a purchase', both, level(5), level(4), level(5)],
  ['returns to the requested card after a purchase', both, card(6), level(4), card(6)],
  ['stays on a bought card, even if a level was requested', both, level(5), card(6), card(6)],
  ['stays on the bought level if the requested card doesn’t exist', both, card(5), level(5), level(5)],
  ['opens on the first level if the bought one is no longer sold', both, undefined, level(3), level(4)],
])('%s', (_, loaded, asked, bought, shown) => {
  expect(selectionAfter(loaded, { asked, bought })).toEqual(shown)
})

it.each([
  ['stays on', card(6), card(6)],
  ['leaves', level(3), level(4)],
])('%s the level or card that the user has chosen, depending on whether it still exists', (_, chosen, shown) => {
  expect(selectionAfter(both, { chosen, asked: level(4) })).toEqual(shown)
})
