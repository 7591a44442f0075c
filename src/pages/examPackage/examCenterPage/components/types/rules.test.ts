/*
 * Tests the store's rules together with the real question types and the flags of each kind of
 * practice, so a change to any of the three can break a row. The tables follow an answer's life:
 * when it locks, when it waits for the confirm button, when it counts as confirmed, and when its
 * question counts as finished.
 */
import { expect, it } from 'vitest'
import { bareEntry, type QuestionItem } from '@/common/practice/entry'
import { awaitsConfirming, detailFields, isFinished, isLocked, wasConfirmed } from '../../../store/rules'
import { situation } from '../situation.fixture'
import { typeOf } from './questionTypes'

// The kind, the mode and the type all count. Type 1 stays open in a `course` while practising but
// locks there when reciting, and type 3 locks in `day` but not in `chapter`, although the general
// mode is the same.
it.each([
  [1, 'chapter', 'practise', true],
  [1, 'course', 'practise', false],
  [1, 'chapter', 'exam', false],
  [2, 'packquestion', 'practise', true],
  [8, 'fallibility', 'practise', true],
  [3, 'chapter', 'practise', false],
  [3, 'day', 'practise', true],
  [3, 'practice', 'practise', false],
  [3, 'fallibility', 'practise', false],
  [5, 'course', 'exam', true],
  [5, 'day', 'practise', false],
  [5, 'practice', 'exam', false],
  [4, 'chapter', 'practise', false],
  [6, 'practice', 'exam', false],
  [7, 'day', 'exam', true],
  [1, 'course', 'recite', true],
  [1, 'exam', 'ended', true],
] as const)('locks a completed answer of type %i in %s, %s: %s', (type, kind, mode, locked) => {
  expect(isLocked({ state: 'COMPLETE', input: ['A'] }, typeOf({ type }), situation(kind, mode))).toBe(locked)
})

it('locks the answered questions of a review that has been switched to practising', () => {
  // Only `mode` changes, so `isReview` stays true. The table above leaves type 1 open in an
  // ordinary `course` practice, so the lock comes from the review.
  const switched = { ...situation('course', 'review'), mode: 'LIANTIM_MODE' as const }
  const locks = (state: 'COMPLETE' | 'NOTHING') => isLocked({ state, input: [] }, typeOf({ type: 1 }), switched)
  expect([locks('COMPLETE'), locks('NOTHING')]).toEqual([true, false])
})

// Being in a group can turn the result either way: type 2 loses the button there, while type 5 in
// `packquestion` gains it.
it.each([
  [2, 'course', 'practise', false, true],
  [2, 'course', 'practise', true, false],
  [2, 'day', 'practise', false, false],
  [2, 'chapter', 'exam', false, false],
  [1, 'chapter', 'practise', false, false],
  [5, 'packquestion', 'practise', false, false],
  [5, 'packquestion', 'practise', true, true],
  [4, 'course', 'practise', false, true],
  [4, 'course', 'practise', true, false],
  [7, 'fallibility', 'practise', true, true],
] as const)('type %i in %s, %s, in a group %s, needs the confirm button: %s', (type, kind, mode, isInGroup, waits) => {
  const question = bareEntry({ id: 1, state: 'DOING', group: isInGroup ? bareEntry({ id: 9 }) : undefined })
  expect(awaitsConfirming(question, typeOf({ type }), situation(kind, mode))).toBe(waits)
})

// The one-tap types 1 and 3 count as confirmed once answered. The same text of type 6 is
// unconfirmed while practising but confirmed in a review.
it.each([
  [1, 'day', 'practise', false, true],
  [3, 'chapter', 'exam', true, true],
  [2, 'chapter', 'practise', false, true],
  [2, 'chapter', 'exam', false, false],
  [2, 'day', 'practise', false, false],
  [6, 'traincamp', 'practise', false, false],
  [7, 'chapter', 'practise', true, false],
  [6, 'traincamp', 'review', false, true],
] as const)('an answer of type %i in %s, %s, in a group %s, was confirmed: %s', (type, kind, mode, isInGroup, was) => {
  const question = bareEntry({ id: 1, input: ['A'], group: isInGroup ? bareEntry({ id: 9 }) : undefined })
  expect(wasConfirmed(question, typeOf({ type }), situation(kind, mode))).toBe(was)
})

// `COMPLETE` with no answer finishes a question only if it also locks: in a chapter type 2 does
// and type 3 doesn't. A choice without options can't be answered, so it mustn't hold up the
// practice, but a blank can still be filled.
it.each<[string, Partial<QuestionItem>, boolean]>([
  ['never shown', {}, false],
  ['gone from the server', { isGone: true }, true],
  ['answered before the resume and not shown again', { input: ['A'] }, true],
  ['emptied again', { type: 2, state: 'DOING' }, false],
  ['left with empty texts', { type: 5, state: 'DOING', input: ['', ''] }, false],
  ['locked while empty', { type: 2, state: 'COMPLETE' }, true],
  ['completed while empty, but still open', { type: 3, state: 'COMPLETE' }, false],
  ['a choice without options', { type: 1, state: 'NOTHING', options: [] }, true],
  ['a blank without options', { type: 5, state: 'NOTHING', options: [] }, false],
  ['a group with an open question', { type: 9, state: 'NOTHING', materials: [bareEntry({ id: 1 })] }, false],
  ['a material without questions', { type: 9, state: 'NOTHING', material_id: 4 }, true],
])('in a chapter, a question that is %s (%j) counts as finished: %s', (_, fields, finished) => {
  const question = bareEntry({ id: 1, ...fields })
  expect(isFinished(question, typeOf(question), situation('chapter', 'practise'))).toBe(finished)
})

// The mode sent depends on the kind: a chapter sends "view" whether practising or reciting, and
// the practice id 7 passes through unchanged.
it.each([
  ['chapter', 'practise', 'view'],
  ['chapter', 'recite', 'view'],
  ['exam', 'exam', ''],
  ['traincamp', 'exam', 'traincamp'],
] as const)('loads a question of %s, %s, in the mode "%s"', (kind, mode, sent) => {
  expect(detailFields(situation(kind, mode), 7)).toEqual({ practice_id: 7, mode: sent })
})
