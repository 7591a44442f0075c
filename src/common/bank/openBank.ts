import { apiQuestionJoinQuestionLastID } from '@/common/api/question'
import type { Loose } from '@/common/api/records'
import { orRefused } from '@/common/api/request'
import { userStore } from '@/common/store/user_store'
import { oneAtATime } from '@/common/utils/oneAtATime'
import { unseen } from '@/platform/errors'
import { currentPage, reLaunch } from '@/platform/pages'
import { storage } from '@/platform/storage'
import { studyTab } from '@/routes'
import { inBankOrder } from './useBanks'

interface Options {
  /** Also reloads the user's record after joining the bank. The tab opens without waiting for it. */
  reloadsUser?: boolean
  /** Tells the user why the bank couldn't be joined. */
  reportsFailure?: boolean
}

/** Makes a bank the current one, which the question-bank tab opens. If the user has hidden it, the server shows it again. */
export async function joinBank(id: Loose) {
  if (userStore().isLogin) await orRefused(inBankOrder(() => apiQuestionJoinQuestionLastID({ id })))
  else storage.set('q_id', id)
  // Make the tab load the list of banks. In the list that a list page has stored, this bank may still be hidden.
  storage.set('question_back_type', 0)
}

async function open(id: Loose, reloadsUser = false) {
  const page = currentPage()
  const user = userStore()
  await joinBank(id)
  if (reloadsUser && user.isLogin) unseen(user.getUserInfo())
  await page.ifOnTop(() => reLaunch(studyTab))
}

/** A question bank has no page of its own. So this makes it the current bank and opens the question-bank tab. */
export const openBank = oneAtATime((id: Loose, { reloadsUser, reportsFailure }: Options = {}) => {
  const opening = open(id, reloadsUser)
  return reportsFailure ? opening : unseen(opening)
})
