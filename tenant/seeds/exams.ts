import { day } from '../rules/dates.ts'
import { isChoice } from '../rules/library.ts'
import type { Exam } from '../state/library.ts'
import { freeQuestions } from './chapters.ts'
import { productOf } from './products.ts'
import type { Draft } from './questions/drafts.ts'
import { guiding } from './questions/guiding.ts'
import { history } from './questions/history.ts'
import { law } from './questions/law.ts'
import { yunnan } from './questions/yunnan.ts'

const choices = freeQuestions(law.complaint, guiding.prevention, history.bridge, yunnan.summit, guiding.legend)

/** The choice questions of a subject. */
const subject = (drafts: Record<string, Draft>) => freeQuestions(...Object.values(drafts).filter(isChoice))

const certificate = { certificate_name: '导游资格考试课程结业证书', cert_img: '/assets-server/cert/1.png' }

const [halfAMinute, anHour, aDay] = [30, 3600, 86_400]

/** By default an exam has no limit of attempts, and shows the score and all answers afterwards. */
const exam = (id: number, minutes: number, more?: Partial<Exam>): Exam => ({
  id,
  kind: 'professional',
  product: id,
  name: productOf(id).name,
  questions: choices,
  minutes,
  shows: { score_show: 1, topic_show: 1 },
  attempts: 0,
  wait: 0,
  ...more,
})

export const exams = [
  exam(1001, 90, { attempts: 3 }),
  exam(1002, 90, { attempts: 3, wait: halfAMinute, shows: { score_show: 0, topic_show: 1 } }),
  exam(1003, 0, { shows: { score_show: 1, topic_show: 0 } }),
  exam(1004, 45, { attempts: 2, shows: { score_show: 1, topic_show: 2 }, certificate }),
  exam(1005, 30, { attempts: 1, questions: freeQuestions(guiding.legend, guiding.welcome) }),
  exam(1006, 30, {
    questions: freeQuestions(guiding.missed, guiding.lost),
    shows: { score_show: 1, topic_show: 2 },
  }),
  exam(1007, 30, { questions: subject(law), wait: anHour }),
  exam(1008, 30, { questions: subject(guiding), attempts: 5, wait: 3 * aDay }),
  exam(1009, 30, { questions: subject(history), attempts: 3 }),
  exam(1010, 30, { questions: subject(yunnan) }),
  exam(1011, 90, { attempts: 2, period: [`${day(7)} 09:00`, `${day(14)} 18:00`] }),
  exam(1012, 3, { questions: freeQuestions(yunnan.tea, law.inForce, guiding.fire), wait: halfAMinute }),
  exam(1013, 20, { questions: freeQuestions(guiding.meeting, guiding.missed, guiding.heatstroke, guiding.fire) }),
  exam(1014, 40, { attempts: 1, period: [`${day(-9)} 09:00`, `${day(21)} 18:00`] }),
]
