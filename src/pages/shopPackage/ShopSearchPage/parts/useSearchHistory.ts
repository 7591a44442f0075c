import { ref } from 'vue'
import { listOf } from '@/common/utils/loose'
import { storage } from '@/platform/storage'

const longest = 10

/** What the user has searched for on this phone, the newest first. */
export function useSearchHistory() {
  const historyList = ref(listOf(storage.get('searchHistoryList')))

  function keep(words: string[]) {
    historyList.value = words
    storage.set('searchHistoryList', words)
  }

  /** A word that is already in the history keeps its place. */
  function addHistory(word: string) {
    if (word.trim() && !historyList.value.includes(word)) keep([word, ...historyList.value].slice(0, longest))
  }

  return { historyList, addHistory, clearAll: () => keep([]) }
}
