import { day } from '../rules/dates.ts'
import type { Library, QuestionSet } from '../state/library.ts'
import { assessments, portraits, traitQuestions } from './assessments.ts'
import { campCourses, campSets } from './camps.ts'
import { banks, chapters, freeQuestions, questions } from './chapters.ts'
import { clockPlans, clockSets, clockTasks } from './clockPlans.ts'
import { exams } from './exams.ts'
import { courseChapters, lessons } from './lessons.ts'
import { papers } from './papers.ts'
import type { Draft } from './questions/drafts.ts'
import { guiding } from './questions/guiding.ts'
import { history } from './questions/history.ts'
import { law } from './questions/law.ts'
import { yunnan } from './questions/yunnan.ts'

/** The set's id is the product's id followed by two digits. */
const set = (id: number, kind: QuestionSet['kind'], name: string, ...drafts: Draft[]): QuestionSet => ({
  id,
  kind,
  product: Math.floor(id / 100),
  name,
  questions: freeQuestions(...drafts),
})

const trial = (chapter: QuestionSet) => ({ ...chapter, isTrial: true })

const homework = [
  trial(set(80101, 'course', '旅游法与旅游者', law.inForce, law.forbidden, law.capacity, law.complaint)),
  set(80102, 'course', '包价旅游合同', law.assignment, law.tooFew, law.abandoned),
  set(80103, 'course', '导游管理', law.licence, law.refusedLicence, law.grades),
  set(80104, 'course', '案例分析', law.cheapTours, law.jadeShop),
  trial(set(80201, 'course', '接团与讲解', guiding.meeting, guiding.team, guiding.legend)),
  set(80202, 'course', '事故的预防与处理', guiding.missed, guiding.prevention, guiding.heatstroke, guiding.fire),
  set(80203, 'course', '情景问答', guiding.lost, guiding.welcome),
  set(30101, 'course', '旅游法课后题集', law.tooFew, law.forbidden, law.capacity, law.complaint),
  set(130101, 'packquestion', '名胜古迹习题单', history.emei, history.weir, history.bridge, history.westernPeak),
  set(130102, 'packquestion', '旅游法必背条款', law.inForce, law.tooFew, law.capacity, law.complaint),
  set(130103, 'packquestion', '带团应变：误机、中暑、失火与游客走失', guiding.missed, guiding.heatstroke, guiding.fire),
  set(130104, 'packquestion', '云南之最', yunnan.summit, yunnan.tea, yunnan.heritage),
  set(130105, 'packquestion', '新大纲增补考点（整理中）'),
]

export const library: Library = {
  questions: new Map([...questions, ...traitQuestions]),
  banks,
  chapters,
  papers,
  exams,
  assessments,
  portraits,
  homework: [...homework, ...campSets, ...clockSets],
  courseChapters,
  lessons,
  campCourses,
  clockPlans,
  clockTasks,
  watermarked: [502, 901, 1002, 1101, 1201],
  // Relative to today, like the demo user's practices. So the demo user's mistakes and rates are the same at every start.
  dailyRoundBegan: day(-30),
}
