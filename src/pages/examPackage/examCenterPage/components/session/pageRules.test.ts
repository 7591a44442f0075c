/*
 * Checks when a swipe sends an answer, when a question shows its analysis and when the sheet opens
 * at the last question. The chapter's rules come first, because the other pages build on them. The
 * later tables run the kinds of practice through their own rules, mostly where these differ.
 */
import { expect, it } from 'vitest'
import { situation } from '../situation.fixture'
import {
  campRules,
  chapterRules,
  clockRules,
  dayRules,
  examProductRules,
  packRules,
  paperRules,
  trainingRules,
} from './pageRules'

// A completed question is ruled out before the mode counts, so an exam sends on arrival at NOTHING
// but not at COMPLETE.
it.each([
  ['exam', 'NOTHING', true],
  ['exam', 'COMPLETE', false],
  ['recite', undefined, true],
  ['practise', 'NOTHING', false],
  ['review', 'NOTHING', false],
] as const)('in a chapter, %s, a swipe to a question in state %s sends the answer: %s', (mode, state, records) => {
  expect(chapterRules.recordsOnSwipe(situation('chapter', mode), { input: [] }, { state, input: [] })).toBe(records)
})

// An exam needs an answer in the last question. In practise mode DOING is enough without one, and
// recite mode opens the sheet regardless.
it.each([
  ['exam', 'DOING', [], false],
  ['exam', 'COMPLETE', ['A'], true],
  ['practise', 'DOING', [], true],
  ['practise', 'NOTHING', [], false],
  ['recite', 'NOTHING', [], true],
] as const)('in a chapter, %s, a last question, %s with %j, opens the sheet: %s', (mode, state, input, opens) => {
  expect(chapterRules.opensSheet(situation('chapter', mode), { state, input: [...input] }, 'pull')).toBe(opens)
})

/**
 * Three kinds share `dayRules`, so where their results differ, the cause is a trait of the kind
 * and not the rules object.
 */
const rulesOf = {
  day: dayRules,
  fallibility: dayRules,
  wrong: dayRules,
  clockproduct: clockRules,
  traincamp: campRules,
  packquestion: packRules,
  professional: examProductRules,
  exam: paperRules,
  weak: trainingRules,
}

// The daily rules, which papers share for swipes, look at the question that the user leaves: one
// with a material sends nothing. `clockRules` looks at the one they reach. The camp and
// 'professional' send on a swipe whatever the two questions are, as long as the user is answering.
it.each([
  ['day', 'practise', 0, 'COMPLETE', true],
  ['day', 'exam', 9, 'NOTHING', false],
  ['fallibility', 'recite', 0, 'NOTHING', false],
  ['clockproduct', 'practise', 0, 'NOTHING', true],
  ['clockproduct', 'exam', 0, 'COMPLETE', false],
  ['traincamp', 'practise', 0, 'COMPLETE', true],
  ['traincamp', 'review', 0, 'NOTHING', false],
  ['packquestion', 'practise', 0, 'NOTHING', false],
  ['professional', 'practise', 9, 'COMPLETE', true],
  ['exam', 'practise', 0, 'COMPLETE', true],
  ['exam', 'exam', 9, 'NOTHING', false],
  ['exam', 'ended', 0, 'NOTHING', false],
] as const)(
  'in %s, %s, a swipe from material %i to a question in state %s sends the answer: %s',
  (kind, mode, material_id, state, records) => {
    const [left, arrived] = [
      { material_id, input: [] },
      { state, input: [] },
    ]
    expect(rulesOf[kind].recordsOnSwipe(situation(kind, mode), left, arrived)).toBe(records)
  },
)

// A completed question shows its analysis in 'fallibility' but not in 'day', because only the
// first explains at once. In a review the state doesn't matter.
it.each([
  ['day', 'practise', 'COMPLETE', false],
  ['day', 'review', 'NOTHING', true],
  ['fallibility', 'practise', 'COMPLETE', true],
  ['fallibility', 'practise', 'DOING', false],
  ['fallibility', 'exam', 'COMPLETE', false],
  ['clockproduct', 'practise', 'COMPLETE', true],
  ['traincamp', 'practise', 'COMPLETE', false],
  ['professional', 'practise', 'COMPLETE', false],
  ['exam', 'ended', 'COMPLETE', false],
  ['exam', 'review', 'NOTHING', true],
  ['weak', 'practise', 'COMPLETE', false],
] as const)('in %s, %s, a question in state %s shows its analysis: %s', (kind, mode, state, shows) => {
  expect(rulesOf[kind].showsAnalysis(situation(kind, mode), { state, input: [] })).toBe(shows)
})

// A repeat of wrong questions ends like an exam, so even its review needs an answer in the last
// question. A pack opens the sheet on arrival only if that question has a voice. A paper outside
// exam mode goes by the state: DOING with 'A' keeps the sheet closed.
it.each([
  ['day', 'practise', 'pull', { state: 'DOING' }, true],
  ['day', 'exam', 'pull', { state: 'DOING' }, false],
  ['day', 'review', 'arrival', {}, true],
  ['fallibility', 'practise', 'pull', { state: 'DOING' }, true],
  ['fallibility', 'recite', 'arrival', {}, true],
  ['wrong', 'practise', 'pull', { state: 'DOING' }, false],
  ['wrong', 'review', 'pull', {}, false],
  ['wrong', 'practise', 'arrival', { input: ['A'] as string[] }, true],
  ['packquestion', 'review', 'arrival', {}, false],
  ['packquestion', 'review', 'arrival', { question_voice: 'talk.mp3' }, true],
  ['packquestion', 'review', 'pull', {}, true],
  ['exam', 'exam', 'arrival', { state: 'DOING', input: ['A'] as string[] }, true],
  ['exam', 'practise', 'pull', { state: 'DOING', input: ['A'] as string[] }, false],
  ['exam', 'practise', 'arrival', { state: 'COMPLETE' }, true],
  ['exam', 'review', 'pull', { state: 'NOTHING' }, false],
  ['weak', 'practise', 'pull', { state: 'DOING' }, false],
  ['weak', 'practise', 'pull', { input: ['A'] as string[] }, true],
  ['weak', 'recite', 'arrival', {}, true],
] as const)('in %s, %s, event "%s" at the last question %j opens the sheet: %s', (kind, mode, by, last, opens) => {
  // The row is spread last, so its own `input` replaces the empty one.
  expect(rulesOf[kind].opensSheet(situation(kind, mode), { input: [], ...last }, by)).toBe(opens)
})
