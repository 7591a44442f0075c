import type { Loose } from '@/common/api/records'
import { goPageWithShareId } from '@/common/utils/goPage'
import type { PagePath } from '@/routes'

const kind = (doing: string, list: PagePath, detail: PagePath) => ({
  doing,
  openList: () => goPageWithShareId({ url: list }),
  open: (id: Loose) => goPageWithShareId({ url: detail, params: { id } }),
})

/** The differences between exams and clock-in products. "查看更多" opens a separate list page for each, unlike the menu. */
export const examKinds = {
  exam: kind(
    '人参与考试',
    '/pages/otherPackage/examListPage/examListPage',
    '/pages/otherPackage/examDetailPage/examDetailPage',
  ),
  clock: kind(
    '人参与打卡',
    '/pages/otherPackage/clockListPage/clockListPage',
    '/pages/otherPackage/clockDetailPage/clockDetailPage',
  ),
}

export type ExamKind = keyof typeof examKinds
