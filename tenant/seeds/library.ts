import type { ClockTask, Exam, Library, Paper, QuestionSet } from '../state/library.ts'
import { banks, chapters, idIn, questions } from './chapters.ts'
import { productOf } from './products.ts'
import type { Draft } from './questions/drafts.ts'
import { guiding } from './questions/guiding.ts'
import { history } from './questions/history.ts'
import { law } from './questions/law.ts'
import { yunnan } from './questions/yunnan.ts'

type Section = [name: string, points: number, drafts: Draft[]]

const short: Section[] = [
  ['单项选择题', 30, [law.licence, history.emei]],
  ['判断题', 40, [guiding.fire]],
]

const long: Section[] = [
  ['单项选择题', 5, [law.tooFew, law.abandoned, guiding.missed, history.roofInStem, history.thirdPlace]],
  ['多项选择题', 10, [guiding.heatstroke, history.weir]],
  ['判断题', 5, [law.capacity, history.bridge]],
  ['填空题', 5, [law.grades, history.westernPeak]],
  ['简答题', 15, [guiding.lost]],
  ['材料分析题', 20, [law.jadeShop]],
]

const regional: Section[] = [
  ['单项选择题', 15, [yunnan.summit, yunnan.tea, yunnan.couplet, yunnan.deepest]],
  ['多项选择题', 20, [yunnan.heritage]],
  ['填空题', 20, [yunnan.rivers]],
]

/** A paper's id is its bank's and three more digits. */
function paper(id: number, kind: Paper['kind'], name: string, minutes: number, parts: Section[]): Paper {
  const product = Math.floor(id / 1000)
  const sections = parts.map(([name, points, drafts]) => ({
    name,
    points,
    questions: drafts.map((draft) => idIn(product, draft)),
  }))
  return { id, kind, product, name, minutes, sections, questions: sections.flatMap(({ questions }) => questions) }
}

const papers = [
  paper(501001, 'exam', '一分钟快速模考', 1, short),
  paper(501002, 'exam', '全科模拟试卷（一）', 120, long),
  paper(501003, 'practice', '真题一分钟速练', 1, short),
  paper(501004, 'practice', '全国统考历年真题（一）', 90, long),
  paper(501005, 'exam', '不限时自测卷', 0, short),
  paper(502001, 'exam', '云南导游基础知识模拟卷', 30, regional),
]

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

const homework = [
  set(30101, 'course', '旅游法课后题集', law.tooFew, law.forbidden, law.capacity, law.complaint),
  set(90101, 'traincamp', '训练营作业：带团应变', guiding.missed, guiding.heatstroke, guiding.fire, law.grades),
  set(130101, 'packquestion', '名胜古迹习题单', history.emei, history.weir, history.bridge, history.westernPeak),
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
  homework,
  clockTasks,
  watermarked: [502, 1002, 1101],
}
