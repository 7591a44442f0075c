/*
 * Checks the order, the limit of ten and the filtering of the search history. Each letter stands
 * for one word.
 */
import { expect, it } from 'vitest'
import { storage } from '@/platform/storage'
import { useSearchHistory } from './useSearchHistory'

it.each([
  ['a new word goes first', 'ab', 'c', 'cab'],
  ['a repeated word keeps its place', 'ab', 'b', 'ab'],
  ['the eleventh word removes the oldest', 'abcdefghij', 'k', 'kabcdefghi'],
  ['an empty text is not saved', 'ab', '', 'ab'],
  ['a space is not saved', 'ab', ' ', 'ab'],
])('%s', (_, before, word, after) => {
  storage.set('searchHistoryList', [...before])
  useSearchHistory().addHistory(word)
  // A second call reads the storage again, so this proves that the words were saved.
  expect(useSearchHistory().historyList.value).toEqual([...after])
})
