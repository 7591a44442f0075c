/*
 * Tests how filling one blank changes the whole answer and its state, and how keywords are marked
 * in a text.
 */
import { expect, it } from 'vitest'
import { situation } from '../../situation.fixture'
import { fillBlank, markKeywords } from './writing'

// Filling blank 0 of 2 gives one text, so the answer isn't full and stays `DOING`. A full answer
// becomes `COMPLETE` only in a paper or if it already was.
it.each([
  ['chapter', 2, 'NOTHING', [], 1, '怒江', ['', '怒江'], 'DOING'],
  ['chapter', 1, 'NOTHING', [], 0, '华山', ['华山'], 'DOING'],
  ['wrong', 2, 'COMPLETE', ['金沙江', '怒江'], 0, '澜沧江', ['澜沧江', '怒江'], 'COMPLETE'],
  ['exam', 2, 'NOTHING', [], 0, '澜沧江', ['澜沧江'], 'DOING'],
  ['practice', 2, 'DOING', ['澜沧江'], 1, '怒江', ['澜沧江', '怒江'], 'COMPLETE'],
  ['exam', 2, 'COMPLETE', ['澜沧江', '怒江'], 0, '', ['', '怒江'], 'DOING'],
] as const)(
  'in %s, with %i blanks, state %s and the answers %j, filling blank %i with "%s" gives %j, %s',
  (kind, blanks, was, had, blank, text, input, state) => {
    const question = { state: was, input: [...had], options: new Array(blanks) }
    expect(fillBlank(question, blank, text, situation(kind, 'exam'))).toEqual({ input, state })
  },
)

// Keywords match literally, so "a.c" leaves "abc" alone, and overlapping ones merge into one
// piece.
it.each([
  ['先寻找，再寻找', '寻找', '先[寻找]，再[寻找]'],
  ['报告旅行社', '旅行、旅行社、派出所', '报告[旅行社]'],
  ['联系饭店前台', '饭店前、前台', '联系[饭店前台]'],
  ['<span>a.c abc', 'span、a.c、', '<[span]>[a.c] abc'],
  ['没有要点😀', '', '没有要点😀'],
  ['', '寻找', ''],
])('marks in "%s" the keywords "%s"', (text, keywords, marked) => {
  const pieces = markKeywords(text, keywords).map(({ text, isKeyword }) => (isKeyword ? `[${text}]` : text))
  expect(pieces.join('')).toBe(marked)
})
