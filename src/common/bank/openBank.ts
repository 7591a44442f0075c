import { apiQuestionJoinQuestionLastID } from '@/common/api/question'
import type { Loose } from '@/common/api/records'
import { orRefused } from '@/common/api/request'
import { userStore } from '@/common/store/user_store'
import { oneAtATime } from '@/common/utils/oneAtATime'
import { unseen } from '@/platform/errors'
import { presentPage, reLaunch } from '@/platform/pages'
import { storage } from '@/platform/storage'
import { studyTab } from '@/routes'
import { inBankOrder } from './useBanks'

async function open(id: Loose) {
  const page = presentPage()
  if (userStore().isLogin) await orRefused(inBankOrder(() => apiQuestionJoinQuestionLastID({ id })))
  else storage.set('q_id', id)
  await page.ifOnTop(() => reLaunch(studyTab))
}

/** A question bank is no page: it becomes the current bank, and the question-bank tab opens on it. */
export const openBank = oneAtATime((id: Loose) => unseen(open(id)))
