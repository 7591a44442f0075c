import { apiQuestionLastPractice, type PracticeType } from '@/common/api/question'
import type { Loose } from '@/common/api/records'
import { asNumber } from '@/common/utils/loose'
import { showModal } from '@/platform/dialogs'
import { SilentStop } from '@/platform/errors'
import { currentPage } from '@/platform/pages'
import { practiceSettings } from './practiceSettings'

/** The texts that ask the user whether to continue. */
const questions = {
  practice: { title: '练题提示', content: '您上次有未完成的练题，是否继续?' },
  clockIn: { title: '温馨提示', content: '您上次有未完成的打卡，是否继续?' },
  exam: { title: '温馨提示', content: '您上次有未完成的考试，是否继续?' },
  homework: { title: '温馨提示', content: '您上次有未完成的作业，是否继续?' },
}

/** Asks the user whether to continue the practice that was found. Returns its id, or 0 for a new practice. */
export async function offerToResume(last: { practice_id: Loose } | null | undefined, as: keyof typeof questions) {
  const id = asNumber(last?.practice_id)
  const buttons = { cancel: true, cancelText: '重新开始', confirmText: '继续答题' }
  return id > 0 && (await showModal({ ...questions[as], ...buttons })) ? id : 0
}

/**
 * Looks for an unfinished practice, and asks the user whether to continue it. Returns its id, or 0 for a new practice.
 * Stops silently if the user has left the page in the meantime, or if `isWanted` says that they have chosen something else on it.
 */
export async function practiceToResume(
  practice_type: PracticeType,
  target_id: Loose,
  as: keyof typeof questions,
  isWanted = () => true,
) {
  const page = currentPage()
  const last = await apiQuestionLastPractice({ target_id, mode: 'sort', practice_type })
  if (!page.ifOnTop(isWanted)) throw new SilentStop()
  return offerToResume(last, as)
}

/**
 * Like `practiceToResume`, for a chapter of a question bank or a question set. Only a practice with its questions in fixed order
 * can be resumed.
 */
export async function chapterToResume(practice_type: 'chapter' | 'course', chapter: Loose) {
  const page = currentPage()
  const { settings, loadIfMissing } = practiceSettings()
  await loadIfMissing()
  return settings.value.practicetype === 1 && page.ifOnTop(() => practiceToResume(practice_type, chapter, 'practice'))
}
