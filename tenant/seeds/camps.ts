/*
 * Builds the daily courses of the training camps from the catalogue, the lessons and a table of
 * tasks. For each period of a product, the lessons are laid on the study days in order, and each
 * gets the homework, quiz and tip of its day. This happens once, on loading; `campSets` then
 * derives question sets from the homework. A question set has the same id as its course, which
 * ties the two together.
 */
import type { Homework } from '../../src/common/api/TrainCamp'
import { lessonsOf } from '../rules/lessons.ts'
import { isPeriod } from '../rules/periods.ts'
import type { Ware } from '../state/catalogue.ts'
import type { CampCourse, QuestionSet, Quiz } from '../state/library.ts'
import { freeQuestions } from './chapters.ts'
import { lessons } from './lessons.ts'
import { catalogue } from './products.ts'
import type { Draft } from './questions/drafts.ts'
import { guiding } from './questions/guiding.ts'
import { law } from './questions/law.ts'

export const written = (work_content: string, more?: Partial<Homework>): Homework => ({
  work_way: 1,
  work_content,
  ...more,
})

/**
 * `freeQuestions` throws for a draft that the free bank doesn't have, so a wrong draft here
 * already fails on loading.
 */
const questions = (...drafts: Draft[]): Homework => ({
  work_way: 2,
  question_ids: freeQuestions(...drafts).join(','),
})

/** `text` has the answers in braces. If an answer appears twice, both places are the same blank. */
function quiz(name: string, text: string): Quiz {
  // The Set drops repeated answers but keeps the order of their first appearance, which numbers
  // the blanks. {3年}, {3年} and {3个月} give the blanks 1, 1 and 2, and an `input_count` of 2.
  const answers = [...new Set(Array.from(text.matchAll(/{(.+?)}/g), ([, answer]) => answer))]
  return {
    name,
    content: text.replace(/{(.+?)}/g, (_, answer: string) => `____#${answers.indexOf(answer) + 1}____`),
    input_count: answers.length,
    solution: text.replace(/{(.+?)}/g, '<b>$1</b>'),
  }
}

type Tasks = Pick<CampCourse, 'tip' | 'homework' | 'quiz'>

/** Homework, quizzes and tips of the long camp, by day. */
const tasks: Record<number, Tasks | undefined> = {
  1: {
    homework: written('写下你的备考目标，以及每天留给学习的一个小时在什么时候。'),
    quiz: quiz('考试科目', '<p>笔试共有{四}科，面试考查讲解、规范、应变和{综合知识}。</p>'),
  },
  2: {
    homework: written('对照框架图，用自己的话说说旅游者有哪些权利。', {
      img_urls: ['/assets-server/article/1.png', '/assets-server/article/2.png'],
    }),
    quiz: quiz('旅游法', '<p>《中华人民共和国旅游法》自{2013}年{10}月1日起施行。</p>'),
  },
  3: {
    quiz: quiz(
      '导游证的期限',
      '<p>导游证的有效期是{3年}。满{3年}后还要继续执业的，应当在届满前{3个月}内申请换发。</p>',
    ),
  },
  4: { homework: written('找一份旅游合同，圈出你认为最容易引起纠纷的三条，拍照上传。') },
  // The teacher hasn't chosen the questions yet.
  6: { homework: { work_way: 2, question_ids: '' } },
  8: {
    tip: '作业可以上传最多四张图片，或者一个文件。',
    homework: written('按接站、入住、游览、送站的顺序，画一张地陪工作流程图。', {
      img_urls: ['/assets-server/article/3.png'],
    }),
    quiz: quiz(
      '接站与集合',
      '<p>地陪应提前{30}分钟抵达接站地点，与司机商定停车位置。</p><p>每天出发前，应提前{10}分钟到达集合地点。</p>',
    ),
  },
  9: { homework: questions(guiding.missed, guiding.heatstroke, guiding.fire, law.grades) },
  10: {
    homework: written('跟着录音把应变的三个步骤背一遍，再写下来。', {
      audio: { url: '/assets-server/lesson/homework-10.mp3', last_time: 0, original_name: '应变三步骤' },
    }),
  },
  11: { homework: questions(guiding.legend, guiding.meeting, guiding.team, guiding.prevention) },
  12: {
    tip: '直播结束后再交作业，老师会在答疑时讲到要点。',
    homework: written('看完示范，写一段一分钟的欢迎词。', {
      video: { url: '/assets-server/video/homework-12.mp4' },
    }),
    quiz: quiz(
      '不能成团怎么办',
      '<p>因未达到约定人数不能出团的，组团社可以解除合同：境内旅游应当至少提前{7}日通知旅游者，出境旅游应当至少提前{30}日。</p>',
    ),
  },
  13: {
    homework: questions(guiding.prevention, guiding.heatstroke, guiding.fire),
    quiz: quiz('三个步骤', '<p>遇到事故，先{安抚游客}，再解决问题，并及时{报告旅行社}。</p>'),
  },
}

const longCamp = 901

/**
 * A day of the long camp without an entry in `tasks` gets no tasks. Its days after 13, and the
 * days of other camps, get the general homework.
 */
const tasksOf = (product: number, day: number, lesson: string): Tasks =>
  product === longCamp && day <= 13
    ? (tasks[day] ?? {})
    : { homework: written(`学完“${lesson}”，用自己的话写下最重要的三点。`) }

/** The first two weeks of the long camp end with a day off. */
const isDayOff = (product: number, day: number) => product === longCamp && (day === 7 || day === 14)

/** A course's id is the period's id followed by two digits for the day. */
function coursesOf({ id: product, specs }: Ware) {
  const own = lessonsOf({ lessons }, product)
  return specs.filter(isPeriod).flatMap(({ id: period, days = 0, opensIn = 0 }) => {
    // Leaving out the days off pushes later lessons back: in the long camp, the seventh lesson
    // falls on day 8.
    const studyDays = Array.from({ length: days }, (_, index) => index + 1).filter((day) => !isDayOff(product, day))
    return own.map((lesson, index): CampCourse => {
      // Each lesson needs a study day, or `day` is undefined and the id NaN. Study days left over
      // get no course.
      const day = studyDays[index]
      // Day 8 of period 9011 gets the id 901108 and opens 7 days after the period does.
      const when = { id: period * 100 + day, opensIn: opensIn + day - 1 }
      // Spreading copies only the top level, so the periods of the long camp share their homework
      // and quiz objects. Don't change those in place.
      return { ...when, product, period, lesson, ...tasksOf(product, day, lesson.name) }
    })
  })
}

export const campCourses = catalogue.flatMap(coursesOf)

/** The question sets for homework that consists of questions. */
export const campSets = campCourses.flatMap(({ id, product, lesson, homework }): QuestionSet[] => {
  const questions = homework?.question_ids?.split(',').map(Number)
  // An empty `question_ids` becomes [0], and written homework gives undefined. Neither gets a set.
  return questions?.[0] ? [{ id, kind: 'traincamp', product, name: `训练营作业：${lesson.name}`, questions }] : []
})

/** The QR codes of the chat groups, by period. */
export const groupCodes: Record<number, string | undefined> = { 9011: '/assets-server/code/11.png' }
