import type { ChapterRecord } from '@/common/api/questionBank'
import type { Loose } from '@/common/api/records'
import { chapterToResume } from '@/common/practice/resume'
import { userStore } from '@/common/store/user_store'
import { goLogin, goPageWithLogin } from '@/common/utils/goPage'
import { currentPage } from '@/platform/pages'
import { gates, passGate } from '../gate'

export async function openChapterPractice({ id, is_trial }: ChapterRecord, bank: number, power: Loose | undefined) {
  if (!userStore().isLogin) return goLogin()
  const page = currentPage()
  if (!(await passGate(gates.chapters, { bank, power, isTrial: is_trial }))) return

  const practice_id = await page.ifOnTop(() => chapterToResume('chapter', id))
  const params = {
    id,
    product_id: bank,
    chooseQindex: 0,
    qtype: 0,
    practice_type: 'chapter',
    ...(practice_id && { practice_id, practice_from: 1 }),
  }
  await page.ifOnTop(() => goPageWithLogin({ url: '/pages/examPackage/examCenterPage/chapterPracticePage', params }))
}
