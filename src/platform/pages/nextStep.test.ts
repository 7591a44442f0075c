import { expect, it } from 'vitest'
import { nextStep } from './nextStep'

// Each letter is a page.
it.each([
  ['the app has started', '', 'a', '', 'add'],
  ['a page has opened', 'a', 'ab', '', 'add'],
  ['a page has replaced the top one', 'ab', 'ac', '', 'replace'],
  ['the top page has closed', 'abc', 'ab', '', -1],
  ['a page has opened in place of three', 'abc', 'd', '', -3],
  ['the user leaves the app', 'ab', '', '', -2],
  ['"back" has closed a page', 'a', 'a', 'ab', 'done'],
  ['"back" has only closed a sheet', 'a', 'ab', 'ab', 1],
  ['the user has gone back by two pages, and only one has closed', 'a', 'ab', 'abc', 1],
  ['"back" has opened another page', 'a', 'ac', 'ab', 'add'],
])('if %s, the history goes from "%s" to "%s", with "%s" ahead, by %s', (_, shown, wanted, ahead, step) => {
  expect(nextStep([...shown], [...wanted], [...ahead])).toBe(step)
})
