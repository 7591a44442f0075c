import type { Loose } from '@/common/api/records'
import { goPageWithShareId } from '@/common/utils/goPage'

const kind = (name: string, doing: string) => ({
  doing,
  openList: () => goPageWithShareId({ url: `/pages/otherPackage/${name}ListPage/${name}ListPage` }),
  open: (id: Loose) =>
    goPageWithShareId({ url: `/pages/otherPackage/${name}DetailPage/${name}DetailPage`, params: { id } }),
})

/** Where exams and clock-in products differ. Unlike the menu, "查看更多" leads to a list page of each kind's own. */
export const examKinds = { exam: kind('exam', '人参与考试'), clock: kind('clock', '人参与打卡') }

export type ExamKind = keyof typeof examKinds
