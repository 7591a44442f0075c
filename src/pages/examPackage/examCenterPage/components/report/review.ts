import type { PracticeResult, PracticeType } from '@/common/api/question'
import type { PageParams } from '@/common/utils/goPage'
import type { PagePath } from '@/routes'

/** Opens a practice from its report, to review it. Each session page has its own names for the same parameters. */

export type Reviewed = Pick<
  PracticeResult,
  'id' | 'practice_type' | 'practice_title' | 'lib_id' | 'target_id' | 'day' | 'question_ids' | 'is_ai_btn'
>

type Destination = (result: Reviewed) => [url: PagePath, params: PageParams]

const named = ({ practice_type, practice_title, is_ai_btn }: Reviewed) => ({
  practice_type,
  practice_title,
  aiopen: is_ai_btn,
})

const daily =
  (title: string): Destination =>
  (result) => {
    const { lib_id, day, practice_type, target_id } = result
    return [
      '/pages/examPackage/examCenterPage/dayPracticePage',
      { ...named(result), id: lib_id, exam_type: day, comeform: practice_type, title, type: target_id },
    ]
  }

const chapter =
  (qtype: number): Destination =>
  ({ lib_id, target_id, practice_type, practice_title }) => [
    '/pages/examPackage/examCenterPage/chapterPracticePage',
    { product_id: lib_id, id: target_id, practice_type, topname: practice_title, qtype },
  ]

const training: Destination = (result) => ['/pages/examPackage/examCenterPage/forgetPracticePage', named(result)]

/** This is intended: the review has this title for every paper, also for past papers and exams. */
const paper: Destination = ({ lib_id, target_id, is_ai_btn }) => [
  '/pages/examPackage/examCenterPage/paperExamPage',
  { id: target_id, product_id: lib_id, title: '智能模考', aiopen: is_ai_btn },
]

const destinations: Record<PracticeType, Destination> = {
  day: daily('每日一练'),
  fallibility: daily('猜你会错'),
  wrong: daily('错题重练'),
  chapter: chapter(0),
  course: chapter(1),
  traincamp: (result) => [
    '/pages/examPackage/examCenterPage/campPracticePage',
    { ...named(result), id: result.lib_id, target_id: result.target_id },
  ],
  clockproduct: (result) => [
    '/pages/examPackage/examCenterPage/clockPracticePage',
    { ...named(result), id: result.lib_id },
  ],
  packquestion: (result) => ['/pages/examPackage/examCenterPage/packPracticePage', named(result)],
  weak: training,
  preventforget: training,
  intelligent: training,
  exam: paper,
  practice: paper,
  professional: paper,
  assess: paper,
}

/** The server may send kinds of practice that the app doesn't know. They open as papers. */
const destinationOf = ({ practice_type }: Reviewed) => destinations[practice_type] ?? paper

/** A practice that is reviewed as a paper also has the report of a paper. */
export const isReviewedAsPaper = (result: Reviewed) => destinationOf(result) === paper

/** The page on which the user reviews a practice, starting at the question `chooseQindex`. */
export function reviewOf(result: Reviewed, chooseQindex: number) {
  const [url, params] = destinationOf(result)(result)
  return {
    url,
    params: {
      ...params,
      practice_id: result.id,
      question_ids: result.question_ids.join(','),
      chooseQindex,
      mode: 'lianti',
      state: 'complate',
    },
  }
}
