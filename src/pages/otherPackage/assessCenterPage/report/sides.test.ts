/*
 * Joins both sides into one string, so that order, figure and leaning are checked together.
 */
import { expect, it } from 'vitest'
import { sidesOf } from './sides'

// In the last row E matches, but a rate of 0 leaves neither side leaning.
it.each([
  ['E', 62, 38, 'E 62 leaning, I 38'],
  ['I', '62', '38', 'E 38, I 62 leaning'],
  ['E', 0, 0, 'E 0, I 0'],
])('with %s at %s%% and the other direction at %s%%, it shows %s', (mark, rate, other_rate, shown) => {
  const direction_info = ['E', 'I'].map((each) => ({ name: '', mark: each }))
  const sides = sidesOf({ direction_info, direction: { mark }, rate, other_rate })
  const words = sides.map((side) => `${side.mark} ${side.figure}${side.isLeaning ? ' leaning' : ''}`)
  expect(words.join(', ')).toBe(shown)
})
