import { apiQuestionQuestionNames } from '@/common/api/questionBank'
import { apiUserGetLastQuestionId } from '@/common/api/user'
import { inBankOrder, storedBanks } from '@/common/bank/useBanks'
import { userStore } from '@/common/store/user_store'
import { asNumber, listOf, sameId } from '@/common/utils/loose'
import { laterRequests } from '@/platform/masked'
import { storage } from '@/platform/storage'

const lastBank = async () => (userStore().isLogin ? asNumber(await inBankOrder(() => apiUserGetLastQuestionId())) : 0)

async function banksAround(id: number) {
  const answer = await inBankOrder(() => apiQuestionQuestionNames({ id: id || undefined, cat_id: 0 }))
  return listOf(answer?.list)
}

/** The bank that the user means, 0 for none, and the list of his banks. `known` is the one that the tab holds. */
export async function findBank(known: number) {
  const goOn = laterRequests()
  // a list page has switched the bank: the server knows to which, and the storage has the list
  const isHandedBack = storage.get('question_back_type') === 1
  const last = isHandedBack || !known ? await lastBank() : 0
  const id = last || known || asNumber(storage.get('q_id'))

  const stored = isHandedBack ? storedBanks() : []
  return { id, list: stored.some((entry) => sameId(entry.id, id)) ? stored : await goOn(() => banksAround(id)) }
}
