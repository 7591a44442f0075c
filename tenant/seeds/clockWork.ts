import { day } from '../rules/dates.ts'
import { setOf } from '../rules/library.ts'
import type { ClockTask } from '../state/library.ts'
import type { Practice } from '../state/practice.ts'
import type { ClockIn, User } from '../state/user.ts'
import { clockTasks } from './clockPlans.ts'
import { library } from './library.ts'
import { seedPractice } from './practices.ts'
import { storeNotices } from './storeNotices.ts'

/** What users hand in for written tasks, by product. The texts fit any day. */
const answers: Record<number, string[]> = {
  1102: [
    '读了五遍。第一遍太快，最后一遍在每个逗号都停了一下。',
    '今天把重音画在了书上，再读就不像背课文了。',
    '有两个字读错过，查了字典，标在书上了。',
    '读给家里人听，他们说句尾的声音总是掉下去，明天注意。',
  ],
  1103: ['框架图画好了，漏掉的是“监管”那一支，用红笔补上了。', '讲给室友听，她居然听懂了，还问了我两个问题。'],
  1104: [
    '接团前一天：核对人数、餐标、车牌号。最容易漏的是特殊饮食。',
    '先说安全，再说时间，最后说车牌。说完请一位游客重复一遍。',
    '写了七条，对照课本还漏了一条：把联系电话写在纸上发给大家。',
  ],
  1105: ['时间线画在走廊的墙上，每次经过都看一眼。', '这三件事我按先后写的，正好能串成一段导游词。'],
  1106: ['画得不太像，但是方位没有错。', '第二次画，已经不用看书了。河流用蓝笔，山用绿笔。'],
  1107: [
    '提纲：怎么来的，像什么，有什么故事。讲完正好一分五十秒。',
    '卡在过渡的地方，后来加了一句“说完山，再来看水”。',
    '讲到第三遍，手终于不乱动了。',
  ],
  1108: [
    '先向游客致歉、说明原因，请大家在原地稍等；再联系旅行社和有关单位处理；最后写下经过，向旅行社报告。',
    '先看有没有人受伤，安排好其余游客；再打电话求助，留一个人陪同；处理完当天就写报告。',
    '安抚：不推责任。处理：说清楚要等多久。报告：时间、地点、人数。',
  ],
  1109: ['跟读了三遍，录下来和示范对比，第二句还差一点。', '最难的一句，放慢了就对了。', '家里人说我今天像播音员。'],
  1110: ['看错题的最多，以后先圈“不”字。', '三堆里面“两个混了”最多，写成对照表就清楚了。'],
  1111: [
    '六点三十二分，迟到了两分钟。三条要点都还记得。',
    '天还没亮，楼下的早点铺已经开了。今天背得最顺。',
    '合上书只写出两条，第三条翻了书，晚上再背一次。',
  ],
  1112: ['接站提前三十分钟，集合提前十分钟。考前把数字都过了一遍。'],
}

const attachments = [
  [],
  ['/assets-server/article/3.png'],
  ['/assets-server/lesson/今天的朗读.mp3'],
  [],
  ['/assets-server/video/今天的讲解.mp4'],
  ['/assets-server/article/6.png', '/assets-server/article/7.png', '/assets-server/article/8.png'],
  ['/assets-server/document/我的备考笔记.pdf'],
]

const remarks = [
  '停顿很自然。下一次试着把最后一句放慢，让人有时间抬头看。',
  '条理清楚，要点齐全。再短一点会更好记。',
  '进步很大，可以开始脱稿了。',
]

/** The marks of a practice: `r` for all answers right, `w` for one mistake, `f` for half of them wrong. */
const marksFor = (mark: string, questions: number) =>
  ({ r: 'r'.repeat(questions), w: `rw${'r'.repeat(questions)}`, f: 'wr'.repeat(questions) })[mark]!.slice(0, questions)

const clock = (seconds: number) => new Date(seconds * 1000).toISOString().slice(11, 19)

/** Each user clocks in at a different hour. Today's time is always before the current one. */
function timeAt(person: number, daysAgo: number) {
  const share = ((person % 15) + 1) / 16
  const passed = (Date.now() - new Date().setHours(0, 0, 0, 0)) / 1000
  return clock(daysAgo ? (7 + 15 * share) * 3600 : passed * share)
}

const setFor = ({ id, exam }: ClockTask) =>
  exam ? setOf(library, 'professional', exam) : setOf(library, 'clockproduct', id)

/** The id for a user's work on a task. The demo user's `person` is 99. */
const idFor = ({ id }: ClockTask, person: number) => id * 100 + person

/**
 * Creates the work of a user who began a product `since` days ago. `marks` has one letter per day (see `marksFor`), or `-`
 * for a missed day.
 */
function follow(person: number, product: number, since: number, marks: string) {
  const practices: Practice[] = []
  const clockIns: ClockIn[] = []
  const tasks = clockTasks.filter((task) => task.product === product)
  for (const [place, mark] of [...marks].slice(0, Math.min(since + 1, tasks.length)).entries()) {
    if (mark === '-') continue
    const task = tasks[place]
    const daysAgo = since - place
    const [id, date, time] = [idFor(task, person), day(-daysAgo), timeAt(person, daysAgo)]
    const work = { id, task: task.id, create_time: `${date} ${time}`, content: '', file_url: [] }
    if (task.homework) {
      const texts = answers[product]
      const content = texts[(place * 2 + person) % texts.length]
      // The teacher marks it two days later.
      const marking =
        daysAgo > 1 ? { score: 82 + ((place * 7) % 17), remark: remarks[place % remarks.length] } : undefined
      clockIns.push({ ...work, content, file_url: attachments[(place * 3 + person) % attachments.length], marking })
    } else {
      const set = setFor(task)
      const practice = seedPractice(id, set, marksFor(mark, set.questions.length), date, {
        time,
        pace: 20 + (person % 15),
      })
      practices.push(practice)
      clockIns.push({ ...work, create_time: practice.sub_time, practice: id })
    }
  }
  return { practices, clockIns }
}

const me = 99

/** The demo user's clock-in products (see `follow`). */
const owned: [product: number, since: number, marks: string][] = [
  [1101, 14, 'r-rwrrrwrrwrrr'],
  [1102, 8, 'rw-rr--r'],
  // The demo user has failed an exam, so the next day is locked.
  [1104, 8, 'rr-rw-rf'],
  // All tasks are done, but the teacher hasn't marked the last exam yet.
  [1108, 8, 'rrrrrrrr'],
  [1109, 7, 'rrrrrrr'],
]

/** Tasks that the demo user has begun but not handed in: today's, and one of last week, for which a ticket was used. */
const begun = [110115, 110206]

export function seedClockIns({ has }: User) {
  for (const [product, since, marks] of owned) {
    const { practices, clockIns } = follow(me, product, since, marks)
    has.practices.push(...practices)
    has.clockIns.push(...clockIns)
  }
  has.readNotices = storeNotices.slice(5).map(({ id }) => id)
  for (const task of clockTasks.filter(({ id }) => begun.includes(id))) {
    has.practices.push(seedPractice(idFor(task, me), setFor(task), 'rw', day(), { time: timeAt(0, 0) }))
  }
}

const products = [...new Set(clockTasks.map(({ product }) => product))]
const habits = ['rrwrrr', 'rw-rrw', 'r-rrrr', 'wrr-rr']

/** The clock-in work of the classmate with this index, and the records of earlier classmates that this one likes. */
export function plansAt(place: number) {
  const followed = products
    .filter((_, order) => (order + place) % 2 === 0 || order < 2)
    .map((product, order) => follow(place, product, 5 - ((place + order) % 3), habits[(place + order) % habits.length]))
  return {
    practices: followed.flatMap(({ practices }) => practices),
    clockIns: followed.flatMap(({ clockIns }) => clockIns),
    liked: clockTasks.flatMap((task) =>
      Array.from({ length: place }, (_, before) => idFor(task, before)).filter((id) => (id + place) % 3 === 0),
    ),
  }
}
