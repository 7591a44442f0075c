import type { LastPracticeRecord, PaperSection } from '@/common/api/question'
import type { PaperRecord } from '@/common/api/questionBank'
import type { Loose } from '@/common/api/records'
import { goPageWithLogin } from '@/common/utils/goPage'
import { aboveZero, asNumber, sameId, unlessEmpty } from '@/common/utils/loose'

export interface ExamInfo {
  /** The paper. */
  id: number
  practice_id: number
  exam_name: string
  /** The number of the question that the user reached last, from 1. */
  exam_num: number
  exam_count: Loose
  /** The paper's time limit in minutes. */
  exam_time: Loose
}

export interface UnfinishedExam {
  examInfo: ExamInfo
  secondsLeft: number
}

/** The exam that the user can continue. Undefined if their last practice isn't one of these papers or has no time left. */
export function unfinishedExam(
  papers: PaperRecord[],
  last?: LastPracticeRecord<PaperSection[]>,
): UnfinishedExam | undefined {
  const paper = papers.find(({ id }) => sameId(id, last?.target_id))
  if (!paper || !last || !aboveZero(last.practice_id)) return
  const secondsLeft = Math.floor(asNumber(paper.test_time) * 60 - asNumber(last.answer_time))
  if (secondsLeft <= 0) return

  const questions = (unlessEmpty(last.question_ids) ?? []).flatMap(({ children }) => children)
  const place = questions.findIndex(({ question_id }) => sameId(question_id, last.last_question_id))
  const examInfo = {
    id: paper.id,
    practice_id: last.practice_id,
    exam_name: last.name,
    exam_num: Math.max(place, 0) + 1,
    exam_count: paper.total_count,
    exam_time: paper.test_time,
  }
  return { examInfo, secondsLeft }
}

/** An empty `practice_id` starts a new attempt. */
export const sitMockExam = (exam: { product_id: number; id: number; practice_id: Loose; test_time: Loose }) =>
  goPageWithLogin({
    url: '/pages/examPackage/examCenterPage/paperExamPage',
    params: { ...exam, title: '智能模考', chooseQindex: 0 },
  })
