/*
 * Checks which page reviews a practice from its report, and under which names that page gets the
 * record's fields. The expected parameters are built from shared pieces, because several pages
 * take the same ones.
 */
import { expect, it } from 'vitest'
import type { PracticeType } from '@/common/api/question'
import { isReviewedAsPaper, reviewOf } from './review'

/**
 * The two ids differ, so a page that got them swapped would fail the comparison.
 */
const [bank, target, name, day] = [501, 77, '导游业务', '2025-03-05']
const record = { id: 9, lib_id: bank, target_id: target, practice_title: name, day, question_ids: [3, 1], is_ai_btn: 1 }

/**
 * These go to each page: 6 is the position passed to `reviewOf`, and the ids keep their order, [3,
 * 1] as '3,1'.
 */
const readOnly = { practice_id: 9, question_ids: '3,1', chooseQindex: 6, mode: 'lianti', state: 'complate' }
const named = (practice_type: string) => ({ practice_type, practice_title: name, aiopen: 1 })
const daily = (kind: string) => ({ ...named(kind), comeform: kind, id: bank, type: target, exam_type: day })
const chapter = { product_id: bank, id: target, topname: name }
const paper = { product_id: bank, id: target, title: '智能模考', aiopen: 1 }

// The bank goes out as `id` or as `product_id`, depending on the page. Where it is `product_id`,
// `id` holds the target.
it.each<[PracticeType, string, object]>([
  ['day', 'dayPracticePage', { ...daily('day'), title: '每日一练' }],
  ['wrong', 'dayPracticePage', { ...daily('wrong'), title: '错题重练' }],
  ['chapter', 'chapterPracticePage', { ...chapter, practice_type: 'chapter', qtype: 0 }],
  ['course', 'chapterPracticePage', { ...chapter, practice_type: 'course', qtype: 1 }],
  ['traincamp', 'campPracticePage', { ...named('traincamp'), id: bank, target_id: target }],
  ['clockproduct', 'clockPracticePage', { ...named('clockproduct'), id: bank }],
  ['packquestion', 'packPracticePage', named('packquestion')],
  ['weak', 'forgetPracticePage', named('weak')],
  ['practice', 'paperExamPage', paper],
  ['assess', 'paperExamPage', paper],
])('a practice of the kind %s is reviewed on %s', (practice_type, page, params) => {
  const result = { ...record, practice_type }
  expect(reviewOf(result, 6)).toEqual({
    url: `/pages/examPackage/examCenterPage/${page}`,
    params: { ...readOnly, ...params },
  })
  expect(isReviewedAsPaper(result)).toBe(page === 'paperExamPage')
})
