import { expect, it } from 'vitest'
import { chooseAmong, optionLook } from './choosing'

it('keeps the choices in their order, and removes one at the second tap', () => {
  expect(['C', 'A', 'B', 'C'].reduce((input, key) => chooseAmong(input, key).input, [] as (string | number)[])).toEqual(
    ['A', 'B'],
  )
})

it.each([
  ['A', 'COMPLETE', 'LIANTIM_MODE', 'chosen'],
  ['A', 'DOING', 'BEITI_MODE', 'chosen'],
  ['A', 'COMPLETE', 'BEITI_MODE', 'right'],
  ['B', 'COMPLETE', 'BEITI_MODE', 'wrong'],
  ['A', 'COMPLETE', 'END_MODE', 'chosen'],
  ['C', 'COMPLETE', 'BEITI_MODE', 'plain'],
] as const)(
  'the user chose A and B, and A and C are right: option %s in state %s and mode %s looks %s',
  (key, state, mode, look) => {
    expect(optionLook(key, { input: ['A', 'B'], answer: ['A', 'C'], state }, mode)).toBe(look)
  },
)
