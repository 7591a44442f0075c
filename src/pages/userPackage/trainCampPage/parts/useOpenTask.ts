import type { CampDayCourse, DayLesson } from '@/common/api/TrainCamp'
import type { Loose } from '@/common/api/records'
import { useNewest } from '@/common/hooks/useNewest'
import { practiceToResume } from '@/common/practice/resume'
import { userStore } from '@/common/store/user_store'
import { goPageWithLogin } from '@/common/utils/goPage'
import { aboveZero, isOne, unlessEmpty } from '@/common/utils/loose'
import { oneAtATime } from '@/common/utils/oneAtATime'
import { showModal } from '@/platform/dialogs'
import { enterByCode } from '@/platform/liveRoom'
import { usePage } from '@/platform/pages'
import {
  noQuestions,
  practiceReport,
  questionHomework,
  quiz,
  recordedLesson,
  writtenHomework,
} from '../../components/campPages'
import { handInOf, type TaskAction } from './dayTasks'

/** Returns a function that does what a task's button says, such as opening the homework. */
export function useOpenTask(camp: { product_id: Loose; attr_id: Loose }, shown: () => CampDayCourse) {
  const page = usePage()
  const newest = useNewest()

  async function openHomework(lesson: DayLesson, water: CampDayCourse['product']) {
    const { id } = lesson
    const homework = unlessEmpty(lesson.homework)
    if (isOne(homework?.work_way)) return goPageWithLogin(writtenHomework(id))
    const handedIn = handInOf(lesson)?.practice_id
    if (aboveZero(handedIn)) return goPageWithLogin(practiceReport(handedIn))
    if (!homework?.question_ids) return showModal({ content: noQuestions })
    const isNewest = newest()
    const last_practice_id = await practiceToResume(
      'traincamp',
      id,
      'homework',
      // The page may show another day's tasks by now.
      () => isNewest() && unlessEmpty(shown().course)?.id === id,
    )
    return page.ifOnTop(() =>
      goPageWithLogin(questionHomework({ course: lesson, product_id: camp.product_id, water, last_practice_id })),
    )
  }

  const open: Record<
    NonNullable<TaskAction['opens']>,
    (lesson: DayLesson, water: CampDayCourse['product']) => unknown
  > = {
    lesson: (lesson) => goPageWithLogin(recordedLesson(lesson, camp)),
    room: async ({ type = 0, student_code = '' }) => {
      const student = await userStore().awaitUserInfo()
      await page.ifOnTop(() => enterByCode({ type, student_code, name: student?.nickname_two ?? '' }))
    },
    recording: ({ live_room_id }) =>
      goPageWithLogin({
        url: '/pages/userPackage/LiveClass/LiveVidePlayerPage',
        params: { id: live_room_id, type: 'playerback' },
      }),
    homework: openHomework,
    quiz: ({ id }) => goPageWithLogin(quiz(id)),
  }

  return oneAtATime(async ({ opens }: TaskAction, { course, product }: CampDayCourse) => {
    const lesson = unlessEmpty(course)
    if (opens && lesson) await open[opens](lesson, product)
  })
}
