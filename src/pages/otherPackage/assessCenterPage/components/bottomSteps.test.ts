/*
 * Runs `stepsAt` on pairs of a question and the test's progress, and compares the exact list of
 * buttons, order included. The rows build on `answering`, the middle question of three, and
 * override only what differs.
 */
import { expect, it } from 'vitest'
import { stepsAt } from './bottomSteps'

const answering = { mode: 'LIANTIM_MODE', handInState: 'open', current: 1, count: 3 } as const
const review = { ...answering, mode: 'BEITI_MODE' } as const
/**
 * `handInState` is still "open" here, so the time is up but no hand-in is running.
 */
const ended = { ...answering, mode: 'END_MODE' } as const
const first = { current: 0 }
const last = { current: 2 }

// Where the test has ended, the question is still "DOING" with type 2. This proves that the end of
// the test outranks `complete`.
it.each([
  ['the first question', {}, { ...answering, ...first }, ['next']],
  ['a question in the middle', { state: 'COMPLETE' }, answering, ['back', 'next']],
  ['the last question', { state: 'COMPLETE' }, { ...answering, ...last }, ['handIn']],
  ['an unfinished multiple-choice question', { state: 'DOING', type: 2 }, answering, ['complete']],
  [
    'an unfinished multiple-choice question at the end',
    { state: 'DOING', type: 2 },
    { ...answering, ...last },
    ['complete'],
  ],
  ['a question of a review', { state: 'COMPLETE' }, review, ['back', 'next']],
  ['the last question of a review, even if it hasn’t loaded', {}, { ...review, ...last }, ['leave']],
  ['a timed test that is being handed in', { state: 'DOING', type: 2 }, { ...ended, handInState: 'underWay' }, []],
  ['any question after the time is up and the hand-in has failed', { state: 'DOING', type: 2 }, ended, ['handIn']],
  ['a test that was handed in, but whose report didn’t open', {}, { ...ended, handInState: 'done' }, ['report']],
] as const)('%s has the right buttons', (_, question, progress, steps) => {
  expect(stepsAt(question, progress)).toEqual(steps)
})
