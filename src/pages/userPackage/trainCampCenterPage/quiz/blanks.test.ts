import { expect, it } from 'vitest'
import { fillBlanks } from './blanks'

const content = '<p>____#1____在____#2____，____#1____也在____#10____</p>'

it.each<[confirmed: Record<number, string>, text: string]>([
  [{}, content],
  [{ 1: '漓江' }, '<p>&nbsp;漓江&nbsp;在____#2____，&nbsp;漓江&nbsp;也在____#10____</p>'],
  [{ 10: '桂林' }, '<p>____#1____在____#2____，____#1____也在&nbsp;桂林&nbsp;</p>'],
  [{ 2: '$&$1' }, '<p>____#1____在&nbsp;$&amp;$1&nbsp;，____#1____也在____#10____</p>'],
  [
    { 1: '____#2____', 2: '<b>"山"</b>' },
    '<p>&nbsp;____#2____&nbsp;在&nbsp;&lt;b&gt;&quot;山&quot;&lt;/b&gt;&nbsp;，&nbsp;____#2____&nbsp;也在____#10____</p>',
  ],
])('with %j confirmed', (confirmed, text) => {
  const blanks = Array.from({ length: 10 }, (_, i) => ({
    text: confirmed[i + 1] ?? '未确认',
    isLocked: i + 1 in confirmed,
  }))
  expect(fillBlanks(content, blanks)).toBe(text)
})
