// @vitest-environment happy-dom
import { expect, it } from 'vitest'
import type { PaperRecord } from '@/common/api/questionBank'
import { unfinishedExam } from './mockExam'

const papers = [
  { id: 1, test_time: '90', total_count: 3 },
  { id: 2, test_time: 0, total_count: 3 },
] as PaperRecord[]

const section = (...ids: number[]) => ({ children: ids.map((question_id) => ({ question_id })) })
const last = {
  practice_id: 9,
  target_id: '1',
  answer_time: 600,
  last_question_id: '13',
  question_ids: [section(11, 12), section(13)],
}

it.each([
  ['counts through the sections', {}, [4800, 3]],
  ['stands at the first question when none was reached', { last_question_id: 0 }, [4800, 1]],
  ['is over when its time is', { answer_time: 5400 }, undefined],
  ['has no time left on a paper without a limit', { target_id: 2 }, undefined],
  ["isn't another list's", { target_id: 3 }, undefined],
  ['needs a practice', { practice_id: 0 }, undefined],
])('an unfinished exam %s', (_, change, expected) => {
  const found = unfinishedExam(papers, { ...last, ...change } as never)
  expect(found && [found.secondsLeft, found.examInfo.exam_num]).toEqual(expected)
})
