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

interface Options {
  /** Loads the user's record anew once the bank is joined. The tab doesn't wait for it. */
  reloadsUser?: boolean
}

/** The tab opens on the bank that a signed-in user has joined last, whatever the phone has stored. */
export const joinBank = (id: Loose) => orRefused(inBankOrder(() => apiQuestionJoinQuestionLastID({ id })))

async function open(id: Loose, { reloadsUser }: Options = {}) {
  const page = presentPage()
  const user = userStore()
  if (user.isLogin) {
    await joinBank(id)
    if (reloadsUser) unseen(user.getUserInfo())
  } else {
    storage.set('q_id', id)
  }
  await page.ifOnTop(() => reLaunch(studyTab))
}

/** A question bank is no page: it becomes the current bank, and the question-bank tab opens on it. */
export const openBank = oneAtATime((id: Loose, options?: Options) => unseen(open(id, options)))
