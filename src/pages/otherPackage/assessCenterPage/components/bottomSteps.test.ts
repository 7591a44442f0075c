import { expect, it } from 'vitest'
import { stepsAt } from './bottomSteps'

const answering = { mode: 'LIANTIM_MODE', handing: 'open', current: 1, count: 3 } as const
const review = { ...answering, mode: 'BEITI_MODE' } as const
const ended = { ...answering, mode: 'END_MODE' } as const
const first = { current: 0 }
const last = { current: 2 }

it.each([
  ['the first question', {}, { ...answering, ...first }, ['next']],
  ['a question between', { state: 'COMPLETE' }, answering, ['back', 'next']],
  ['the last question', { state: 'COMPLETE' }, { ...answering, ...last }, ['handIn']],
  ['several choices under way', { state: 'DOING', type: 2 }, answering, ['settle']],
  ['several choices under way at the end', { state: 'DOING', type: 2 }, { ...answering, ...last }, ['settle']],
  ['a review', { state: 'COMPLETE' }, review, ['back', 'next']],
  ['a review’s last question, even if it never arrived', {}, { ...review, ...last }, ['leave']],
  ['a timed test on its way', { state: 'DOING', type: 2 }, { ...ended, handing: 'underWay' }, []],
  ['a test that didn’t get there in time, anywhere in it', { state: 'DOING', type: 2 }, ended, ['handIn']],
  ['a test whose report didn’t open', {}, { ...ended, handing: 'done' }, ['report']],
] as const)('%s offers its steps', (_, question, standing, steps) => {
  expect(stepsAt(question, standing)).toEqual(steps)
})
