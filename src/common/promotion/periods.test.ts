/*
 * Follows a discount activity from its opening choice through a series of taps to the countdown's
 * end and the highlighted periods. The periods' ends are 100 apart, so an expected end tells which
 * period was used. The texts for a period's state are checked separately.
 */
import { expect, it } from 'vitest'
import type { DiscountActivity, SalePeriod } from '@/common/api/product'
import { afterTap, isHighlighted, openingChoice, stateText } from './periods'

/**
 * The running state is a string and the others are numbers, so the comparisons must accept both.
 */
const [running, coming, over] = ['1', 2, 3]

/** Periods with these states. The first ends at 100, the second at 200 and so on. */
const periodsIn = (...states: SalePeriod['type'][]) =>
  states.map((type, index) => ({ time: '', type, end: 100 * (index + 1) }))

// 999 is the activity's own end and appears only for the range. With periods running at places 1
// and 3, the last one wins, which gives 400.
it.each([
  ['a range', '1', periodsIn(running), 999],
  ['two running periods', 2, periodsIn(over, running, coming, running), 400],
  ['coming periods', 2, periodsIn(coming, coming), 100],
  ['a pause between periods', 0, periodsIn(over, coming), 100],
  ['no periods', 2, null, 0],
])('an activity with %s opens with the right countdown', (_, type, period_time_attr, end) => {
  expect(openingChoice({ type, end_time: 999, period_time_attr } as DiscountActivity)).toEqual({ end })
})

const day = periodsIn(over, running, coming, running)

// Taps 0 and then 1 first pick place 0, then drop that pick because place 1 is running. The
// countdown moves to 200, but both running periods are highlighted. A tap on 1 without a pick
// changes nothing, so 400 stays.
it.each([
  { periods: day, taps: [], end: 400, highlighted: [1, 3] },
  { periods: day, taps: [1], end: 400, highlighted: [1, 3] },
  { periods: day, taps: [2], end: 300, highlighted: [2] },
  { periods: day, taps: [2, 2], end: 300, highlighted: [2] },
  { periods: day, taps: [2, 0], end: 100, highlighted: [0] },
  { periods: day, taps: [0, 1], end: 200, highlighted: [1, 3] },
  { periods: periodsIn(coming, coming), taps: [], end: 100, highlighted: [0] },
])('after taps on $taps it counts down to $end and highlights $highlighted', ({ periods, taps, end, highlighted }) => {
  const opening = openingChoice({ sub_title: '', type: 2, end_time: 0, period_time_attr: periods })
  const choice = taps.reduce((choice, index) => afterTap(choice, periods, index), opening)
  expect(choice.end).toBe(end)
  expect([...periods.keys()].filter((place) => isHighlighted(choice, periods, place))).toEqual(highlighted)
})

it.each([
  [running, 8.5, '抢购中(8.5折)'],
  [running, '0', '抢购中'],
  [coming, 7, '即将开抢(7折)'],
  [coming, undefined, '即将开抢'],
  [over, 8.5, '抢购结束'],
])('a period in state %s with discount %s shows %s', (type, discount, text) => {
  expect(stateText({ time: '', type, discount, end: 0 })).toBe(text)
})
