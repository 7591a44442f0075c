import type { LinkRecord } from '@/common/api/indexFamily'
import type { BankNavItem } from '@/common/api/questionBank'
import type { Loose } from '@/common/api/records'
import { gates, passGate } from '@/common/bank/gate'
import { goPageWithLogin, goPageWithShareId, type PageParams } from '@/common/utils/goPage'
import { isValue } from '@/common/utils/loose'
import { oneAtATime } from '@/common/utils/oneAtATime'
import { openLink } from '@/common/utils/openLink'
import { unseen } from '@/platform/errors'
import { currentPage } from '@/platform/pages'
import { storage } from '@/platform/storage'
import type { PagePath } from '@/routes'

/** The current bank, and the code of the user's access to it. */
export interface BankAccess {
  id: number
  power: Loose
}

type StudyPage = [url: PagePath, params: (bank: BankAccess) => PageParams]

const nothing = () => ({})
const withId = ({ id }: BankAccess) => ({ id })
const withPower = ({ id, power }: BankAccess) => ({ id, power })

const studyPages = {
  chapters: ['/pages/examPackage/chapterListPage/chapterListPage', withPower],
  mockExams: ['/pages/examPackage/moniexamListPage/moniexamListPage', withPower],
  daily: ['/pages/examPackage/priacticeDayListPage/priacticeDayListPage', withPower],
  guessWrong: ['/pages/examPackage/guessWrongPage/guessWrongPage', withPower],
  wrongQuestions: ['/pages/examPackage/practiceWrongListPage/practiceWrongListPage', withPower],
  history: ['/pages/userPackage/MyPracticeHistoryPage/MyPracticeHistoryPage', ({ id }) => ({ id, type: '' })],
  notes: ['/pages/examPackage/examCenterPage/MyNotePage', withId],
  collected: ['/pages/examPackage/qustionCollectListPage/qustionCollectListPage', withId],
  ranking: ['/pages/examPackage/questionRankPage/questionRankPage', ({ id }) => ({ id, paper_id: 0, type: 1 })],
  antiForgetting: ['/pages/examPackage/weakImprovementPage/weakForgetPage', nothing],
  report: ['/pages/reportPackage/questionReportPage/questionReportPage', withPower],
  settings: ['/pages/examPackage/questionSetPage/questionSetPage', nothing],
  weakPoints: ['/pages/examPackage/weakImprovementPage/weakImprovementPage', nothing],
  push: ['/pages/examPackage/weakImprovementPage/mindQeustionPage', withPower],
} satisfies Record<string, StudyPage>

type PageName = keyof typeof studyPages

/** An entry with this `type` names its page by an id. An id that isn't in the table opens the settings. */
const byPageId = 4
const pageIds: Partial<Record<Loose, PageName>> = {
  142: 'chapters',
  143: 'mockExams',
  144: 'daily',
  145: 'guessWrong',
  146: 'wrongQuestions',
  147: 'history',
  148: 'notes',
  149: 'collected',
  150: 'ranking',
  157: 'antiForgetting',
  160: 'report',
}

/** Opens a page of the study centre, or the sign-in page first. That page checks by itself what the user may open. */
export function openStudyPage(name: PageName, bank: BankAccess) {
  const [url, params]: StudyPage = studyPages[name]
  return goPageWithLogin({ url, params: params(bank) })
}

/** Keeps the bank of the tab as the current one. A list page sets this value to 1 when the user switches the bank there. */
const keepTabBank = () => storage.set('question_back_type', 0)

export function openBankEntry(entry: BankNavItem, bank: BankAccess) {
  keepTabBank()
  if (!isValue(entry.pageInfo?.type, byPageId)) return openLink(entry, 'bankEntry')
  return openStudyPage(pageIds[entry.pageInfo.id] ?? 'settings', bank)
}

export function openBanner(banner: LinkRecord) {
  keepTabBank()
  return openLink(banner, 'screen')
}

export function openCategory({ id, name }: { id: Loose; name: string }) {
  keepTabBank()
  return goPageWithShareId({
    url: '/pages/shopPackage/QuestionCenterPage/QuestionListPage',
    params: { id, title: name },
  })
}

/** Opens the anti-forgetting training, or tells the user how to get access. `power` is the training's own code. */
export const checkQuestionPower = oneAtATime(async ({ id, power }: BankAccess) => {
  const page = currentPage()
  if (!(await unseen(passGate(gates.trainings, { bank: id, power })))) return
  await page.ifOnTop(() => goPageWithLogin({ url: studyPages.antiForgetting[0], params: { id } }))
})
