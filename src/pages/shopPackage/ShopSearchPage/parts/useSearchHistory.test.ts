import { expect, it } from 'vitest'
import { storage } from '@/platform/storage'
import { useSearchHistory } from './useSearchHistory'

it.each([
  ['a new word goes first', 'ab', 'c', 'cab'],
  ['a repeated one keeps its place', 'ab', 'b', 'ab'],
  ['the eleventh pushes the oldest out', 'abcdefghij', 'k', 'kabcdefghi'],
  ['an empty box is no word', 'ab', '', 'ab'],
  ['nor is a blank', 'ab', ' ', 'ab'],
])('%s', (_, before, word, after) => {
  storage.set('searchHistoryList', [...before])
  useSearchHistory().addHistory(word)
  expect(useSearchHistory().historyList.value).toEqual([...after])
})
