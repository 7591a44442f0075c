import { apiUserGetLastQuestionId } from '@/common/api/user'
import { inBankOrder, loadBanks, storedBanks } from '@/common/bank/useBanks'
import { userStore } from '@/common/store/user_store'
import { asNumber, sameId } from '@/common/utils/loose'
import { laterRequests } from '@/platform/masked'
import { storage } from '@/platform/storage'

const lastBank = async () => (userStore().isLogin ? asNumber(await inBankOrder(() => apiUserGetLastQuestionId())) : 0)

/** Finds the current bank, 0 if there is none, and the list of the user's banks. `known` is the bank that the tab already has. */
export async function findBank(known: number) {
  const goOn = laterRequests()
  // True if the user has switched the bank on a list page. Then the server knows the new bank, and the storage has the list.
  const isHandedBack = storage.get('question_back_type') === 1
  const last = isHandedBack || !known ? await lastBank() : 0
  const id = last || known || asNumber(storage.get('q_id'))

  const stored = isHandedBack ? storedBanks() : []
  return { id, list: stored.some((entry) => sameId(entry.id, id)) ? stored : await goOn(() => loadBanks(id)) }
}
