import { computed, ref, shallowRef, type Ref } from 'vue'
import { apiQuestionJoinQuestionLastID } from '@/common/api/question'
import type { CallOptions } from '@/common/api/endpoint'
import { apiQuestionJoinQuestionLog, apiQuestionQuestionNames, type BankEntry } from '@/common/api/questionBank'
import { userStore } from '@/common/store/user_store'
import { isOne, listOf, sameId } from '@/common/utils/loose'
import { createQueue } from '@/common/utils/queue'
import { unseen } from '@/platform/errors'
import { storage } from '@/platform/storage'

/**
 * Sends the requests about the user's banks one after the other. Otherwise a slow request could overwrite a later choice, or
 * return the banks as they were before it.
 */
export const inBankOrder = createQueue()

/** Loads the user's banks. `id` is the current one, or 0. */
export async function loadBanks(id: number, options?: CallOptions) {
  const answer = await inBankOrder(() => apiQuestionQuestionNames({ id: id || undefined, cat_id: 0 }, options))
  return listOf(answer?.list)
}

export const storedBanks = () => (storage.get('qtopdata') ?? []) as BankEntry[]

export const isShown = ({ is_select }: BankEntry) => isOne(is_select)

export type Banks = ReturnType<typeof useBanks>

/**
 * The user's question banks. `current` is the id of the current one. The tab and its list pages share the banks through the
 * storage. If the user is signed out, changes stay on the phone.
 */
export function useBanks(current: Ref<number>, place: 'tab' | 'list') {
  const user = userStore()
  const list = shallowRef(storedBanks())
  const shown = computed(() => list.value.filter(isShown))
  /** -1 while the current bank is hidden. */
  const position = computed(() => shown.value.findIndex(({ id }) => sameId(id, current.value)))

  /** The banks are loading again. The user can't change them until `hold` gets the new ones. */
  const isRenewing = ref(false)

  function hold(entries: BankEntry[]) {
    isRenewing.value = false
    list.value = entries
    storage.set('qtopdata', entries)
  }

  async function take(bank: BankEntry | undefined, mask: boolean) {
    if (!bank) return
    const { id } = bank
    current.value = Number(id)
    if (user.isLogin) await inBankOrder(() => apiQuestionJoinQuestionLastID({ id }, { mask }))
  }

  function switchBank(to: number) {
    if (user.isLogin) storage.set('question_back_type', place === 'list' ? 1 : 0)
    unseen(take(shown.value[to], false))
  }

  /** Makes the first shown bank the current one at once. The promise resolves when the server has saved that. */
  const takeFirst = () => take(shown.value[0], true)

  function save(content: BankEntry[]) {
    const id = current.value
    hold(content)
    if (user.isLogin) unseen(inBankOrder(() => apiQuestionJoinQuestionLog({ id, content }, { mask: false })))
  }

  function saveBankOrder(from: number, to: number) {
    const entries = [...list.value]
    entries.splice(to, 0, ...entries.splice(from, 1))
    save(entries)
  }

  const saveBankSelection = (ticked: BankEntry[]) =>
    save(list.value.map((entry) => ({ ...entry, is_select: ticked.includes(entry) })))

  return { current, list, shown, position, isRenewing, hold, switchBank, takeFirst, saveBankOrder, saveBankSelection }
}
