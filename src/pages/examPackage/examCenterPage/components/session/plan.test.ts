/*
 * Checks at which question a practice resumes.
 */
import { expect, it } from 'vitest'
import { resumePosition } from './plan'

// After 13, the last question, the position stays at 2. An id of 0 gives none.
it.each([
  ['12', 'on', 1],
  [12, 'after', 2],
  [13, 'after', 2],
  [0, 'after', undefined],
] as const)('after question %j was answered, resuming %s it starts at %s', (last_question_id, where, position) => {
  expect(resumePosition({ question_ids: [11, 12, 13], last_question_id }, where)).toBe(position)
})
