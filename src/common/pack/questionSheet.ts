import { apiQuestionLastPractice } from '@/common/api/question'
import type { Loose } from '@/common/api/records'
import { apiResourcePackSourceDetail, type PackSource } from '@/common/api/ResourcePack'
import { offerToResume } from '@/common/practice/resume'
import { goPageWithLogin, type PageParams } from '@/common/utils/goPage'
import { aboveZero, isValue, listOf } from '@/common/utils/loose'
import { showModal } from '@/platform/dialogs'
import { currentPage } from '@/platform/pages'

const practice_type = 'packquestion'

const offerReport = () =>
  showModal({
    title: '练题提示',
    content: '您有已完成的练题，是否查看报告?',
    cancel: true,
    cancelText: '重新开始',
    confirmText: '查看报告',
  })

/**
 * Opens a question sheet of a pack. The user can continue an unfinished practice, read the report of the last one, or start a new
 * one.
 */
export async function openSheet(pack_id: Loose, { source_id, extra }: PackSource) {
  const page = currentPage()

  const practise = (params: PageParams) =>
    goPageWithLogin({
      url: '/pages/examPackage/examCenterPage/packPracticePage',
      params: { id: pack_id, source_id, practice_title: extra.name, chooseQindex: 0, practice_type, ...params },
    })

  async function startNew() {
    const ids = listOf((await apiResourcePackSourceDetail({ pack_id, source_id })) as number[])
    await page.ifOnTop(() =>
      ids.length ? practise({ question_ids: ids.join(), practice_from: 0 }) : showModal({ content: '习题单题目为0' }),
    )
  }

  const last = await apiQuestionLastPractice({ target_id: source_id, mode: 'sort', practice_type })
  await page.ifOnTop(async () => {
    if (!aboveZero(last?.practice_id)) return startNew()
    if (isValue(last.status, 0)) {
      const practice_id = await offerToResume(last, 'practice')
      return practice_id ? practise({ practice_id, practice_from: 1 }) : startNew()
    }
    if (!(await offerReport())) return startNew()
    return goPageWithLogin({
      url: '/pages/examPackage/examCenterPage/TestReportPage',
      params: { id: last.practice_id },
    })
  })
}
