/*
 * Checks for which practices written answers can go to the AI, blanks and texts apart.
 */
import { expect, it } from 'vitest'
import { situation } from '../situation.fixture'
import { offersAi } from './aiOffers'

// An `aiopen` of '1' counts like 1, and 0 refuses both before a trait is read. A course in recite
// mode offers blanks but no texts.
it.each([
  ['chapter', 'practise', '1', true, true],
  ['chapter', 'practise', 0, false, false],
  ['chapter', 'exam', 1, false, false],
  ['course', 'recite', 1, true, false],
  ['fallibility', 'practise', 1, true, true],
  ['weak', 'practise', 1, false, false],
  ['weak', 'recite', 1, true, true],
  ['professional', 'review', 1, true, false],
  ['practice', 'review', 1, false, false],
] as const)('in %s, %s, aiopen %j, offers the AI for blanks: %s, for texts: %s', (kind, mode, aiopen, blanks, text) => {
  const practice = { ...situation(kind, mode), aiopen }
  expect([offersAi(practice, 'blanks'), offersAi(practice, 'text')]).toEqual([blanks, text])
})
