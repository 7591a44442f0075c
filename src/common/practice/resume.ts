import { apiQuestionLastPractice, type PracticeType } from '@/common/api/question'
import type { Loose } from '@/common/api/records'
import { asNumber } from '@/common/utils/loose'
import { showModal } from '@/platform/dialogs'
import { SilentStop } from '@/platform/errors'
import { presentPage } from '@/platform/pages'
import { practiceSettings } from './practiceSettings'

/** How the question calls what was left unfinished. */
const questions = {
  practice: { title: '练题提示', content: '您上次有未完成的练题，是否继续?' },
  clockIn: { title: '温馨提示', content: '您上次有未完成的打卡，是否继续?' },
  exam: { title: '温馨提示', content: '您上次有未完成的考试，是否继续?' },
  homework: { title: '温馨提示', content: '您上次有未完成的作业，是否继续?' },
}

/** Asks whether to go on with the practice that was found. Answers its id, or 0 for a new one. */
export async function offerToResume(last: { practice_id: Loose } | null | undefined, as: keyof typeof questions) {
  const id = asNumber(last?.practice_id)
  const buttons = { cancel: true, cancelText: '重新开始', confirmText: '继续答题' }
  return id > 0 && (await showModal({ ...questions[as], ...buttons })) ? id : 0
}

/**
 * Looks for an unfinished practice of a target and asks whether to go on with it. Answers its id, or 0 for a new one.
 * Stops silently when the user has gone elsewhere in the meantime, which on one page `isWanted` tells.
 */
export async function practiceToResume(
  practice_type: PracticeType,
  target_id: Loose,
  as: keyof typeof questions,
  isWanted = () => true,
) {
  const page = presentPage()
  const last = await apiQuestionLastPractice({ target_id, mode: 'sort', practice_type })
  if (!page.ifOnTop(isWanted)) throw new SilentStop()
  return offerToResume(last, as)
}

/** The same for a chapter of a bank or a question set: only one whose questions come in order can be taken up again. */
export async function chapterToResume(practice_type: 'chapter' | 'course', chapter: Loose) {
  const page = presentPage()
  const { settings, loadIfMissing } = practiceSettings()
  await loadIfMissing()
  return settings.value.practicetype === 1 && page.ifOnTop(() => practiceToResume(practice_type, chapter, 'practice'))
}
