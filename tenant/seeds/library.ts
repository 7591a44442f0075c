import { day } from '../rules/dates.ts'
import type { ClockTask, Exam, Library, QuestionSet } from '../state/library.ts'
import { campCourses, campSets } from './camps.ts'
import { banks, chapters, idIn, questions } from './chapters.ts'
import { courseChapters, lessons } from './lessons.ts'
import { papers } from './papers.ts'
import { productOf } from './products.ts'
import type { Draft } from './questions/drafts.ts'
import { guiding } from './questions/guiding.ts'
import { history } from './questions/history.ts'
import { law } from './questions/law.ts'
import { yunnan } from './questions/yunnan.ts'

/** Other products take their questions from the free bank, whose analyses all may read. */
const free = (...drafts: Draft[]) => drafts.map((draft) => idIn(504, draft))

const choices = free(law.complaint, guiding.prevention, history.bridge, yunnan.summit, guiding.legend)

const exam = (id: number, minutes: number, shows: Exam['shows'], more?: Partial<Exam>): Exam => ({
  id,
  kind: 'professional',
  product: id,
  name: productOf(id).name,
  questions: choices,
  minutes,
  shows,
  ...more,
})

const certificate = { certificate_name: '导游资格考试课程结业证书', cert_img: '/assets-server/cert/1.png' }

const exams = [
  exam(1001, 90, { score_show: 1, topic_show: 1 }),
  exam(1002, 90, { score_show: 0, topic_show: 1 }),
  exam(1003, 0, { score_show: 1, topic_show: 0 }),
  exam(1004, 45, { score_show: 1, topic_show: 2 }, { certificate }),
  exam(1005, 30, { score_show: 1, topic_show: 1 }, { questions: free(guiding.legend, guiding.welcome) }),
  exam(1006, 30, { score_show: 1, topic_show: 2 }, { questions: free(guiding.missed, guiding.lost) }),
]

/** Its id is its product's and two more digits. */
const set = (id: number, kind: QuestionSet['kind'], name: string, ...drafts: Draft[]): QuestionSet => ({
  id,
  kind,
  product: Math.floor(id / 100),
  name,
  questions: free(...drafts),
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
  set(110101, 'clockproduct', '今日打卡：云南常识', yunnan.tea, yunnan.heritage, yunnan.borders, yunnan.script),
  set(110201, 'clockproduct', '晨读小测', guiding.legend, yunnan.couplet),
]

const clockTasks: ClockTask[] = [
  { id: 110101, product: 1101, daySign: '/assets-server/daysign/1.png' },
  // done by sitting an exam
  { id: 110102, product: 1101, daySign: '/assets-server/daysign/2.png' },
  { id: 110201, product: 1102 },
]

export const library: Library = {
  questions,
  banks,
  chapters,
  papers,
  exams,
  homework: [...homework, ...campSets],
  courseChapters,
  lessons,
  campCourses,
  clockTasks,
  watermarked: [502, 901, 1002, 1101],
  // moves with the seeded days, so that the owner's mistakes and rates are the same whenever the tenant starts
  dailyRoundBegan: day(-30),
}
