/*
 * Turns a distance from a fixed end into seconds and then into the text of the three countdown
 * faces. Every row checks the faces side by side, because they differ in units, in their fewest
 * fields and in their zeros.
 */
import { expect, it } from 'vitest'
import { fieldsOf, secondsUntil, type FaceName } from './timeLeft'

const end = 1_800_000_000
const [second, minute, hour, day] = [1000, 60_000, 3_600_000, 86_400_000]

const text = (face: FaceName, seconds?: number) =>
  fieldsOf(face, seconds)
    .map(({ digits, unit }) => digits + unit)
    .join('')

// Seconds are rounded down, so 1 ms before a full day shows 23:59:59, and 1 ms after the end
// already counts as over.
it.each([
  [3 * day + 4 * hour + 5 * minute + 6 * second, '3天04时05分06秒', '3天04时05分06秒', '3天04:05:06'],
  [120 * day, '120天00时00分00秒', '120天00时00分00秒', '120天00:00:00'],
  [day - 1, '23时59分59秒', '23时59分59秒', '23:59:59'],
  [hour, '01时00分00秒', '01时00分00秒', '01:00:00'],
  [hour - 1, '59分59秒', '00时59分59秒', '59:59'],
  [0, '00分00秒', '00时00分00秒', '00:00'],
  [-1, '00分00秒', '0时0分0秒', '00:00'],
  [-2 * day, '00分00秒', '0时0分0秒', '00:00'],
])('%i ms before the end a seckill shows %s, a discount %s and a band %s', (left, ...texts) => {
  const seconds = secondsUntil(end, end * 1000 - left)
  expect([text('seckill', seconds), text('discount', seconds), text('band', seconds)]).toEqual(texts)
})

// An end of 0 means no countdown: the units stay, but their digits are empty.
it('has no digits without an end', () => {
  const seconds = secondsUntil(0, end * 1000)
  expect([text('seckill', seconds), text('discount', seconds), text('band', seconds)]).toEqual(['分秒', '时分秒', '::'])
})
