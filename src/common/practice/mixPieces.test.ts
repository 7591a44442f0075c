import { expect, it } from 'vitest'
import { mixPieces } from './mixPieces'

it.each([
  ['石林|大理', [{ text: '石林|大理' }]],
  ['甲]乙', [{ text: '甲乙' }]],
  ['甲[img=/a.png]乙', [{ text: '甲' }, { picture: '/a.png' }, { text: '乙' }]],
  ['[img=/a.png|120][img=/b.png]', [{ picture: '/a.png' }, { picture: '/b.png' }]],
  [undefined, []],
])('splits %s', (content, pieces) => {
  expect(mixPieces(content)).toEqual(pieces)
})
