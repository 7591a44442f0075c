/*
 * Gives the demo user a partly finished run through one camp period: lessons heard, homework
 * handed in and quizzes filled in. The tables name only days; `course` turns a day into the id of
 * a course, which must exist in `campCourses`. Homework and quizzes replace what the user had
 * before.
 */
import { day as dayFromToday } from '../rules/dates.ts'
import { keepSecond } from '../rules/lessons.ts'
import { isSame, rowOf } from '../rules/rows.ts'
import type { CampHandIn, User } from '../state/user.ts'
import { campCourses } from './camps.ts'

/**
 * Period 9011 followed by two digits for the day: day 8 is 901108.
 */
const course = (day: number) => 901_100 + day

/** The lessons that the demo user has studied, by day: completely, or up to a second. */
const heard: [day: number, second?: number][] = [[1], [2], [3], [4], [6], [8, 75], [9]]

const handIns: (Omit<CampHandIn, 'id' | 'course'> & { day: number })[] = [
  {
    day: 1,
    content: '今年一次通过四科。每天晚上八点半到九点半学习，周末补上落下的内容。',
    file_url: [],
    marking: { score: 95, remark: '目标清楚，时间也定得具体。先坚持两周，再看要不要加量。' },
  },
  {
    day: 2,
    content: '知悉真情、自主选择、要求履约、受到尊重、请求救助。',
    file_url: [
      '/assets-server/article/4.png',
      '/assets-server/lesson/recital.mp3',
      '/assets-server/lesson/recital.mp4',
    ],
    marking: { score: 88, remark: '五项都对。朗读可以再慢一点，关键词要读重。' },
  },
  { day: 4, content: '购物安排、自费项目和退团损失。', file_url: ['/assets-server/document/contract.pdf'] },
  { day: 9, content: '', file_url: [], practice: 7206 },
]

const quizzes: [day: number, ...answers: string[]][] = [
  [1, '四', '综合知识'],
  [2, '2013', '5'],
  [3, '3年', '3个月'],
]

/** Adds the demo user's work in the current period of the camp. */
export function seedCampWork(user: User) {
  for (const [day, second] of heard) {
    const { id, lesson } = rowOf(campCourses, course(day))
    keepSecond(user, { id, seconds: lesson.seconds }, second ?? lesson.seconds, dayFromToday(-1))
  }
  // The id follows from the day, so a day can have only one hand-in.
  user.has.campHomework = handIns.map(({ day, ...work }) => ({ id: 9000 + day, course: course(day), ...work }))
  user.has.campQuizzes = quizzes.map(([day, ...answers]) => {
    const { content } = campCourses.find(({ id }) => isSame(id, course(day)))!.quiz!
    // Blanks count from 1, answers from 0. On day 3, blank 1 occurs twice and gets 3年 both times.
    // A blank without an answer would become the word "undefined".
    const text = content.replace(/____#(\d+)____/g, (_, blank: string) => answers[Number(blank) - 1])
    return { course: course(day), answers, text }
  })
}
