/*
 * Builds the daily tasks of the clock-in products, together with the products' settings and
 * question sets. Small helpers make a day from questions, a written task or an exam, and `plans`
 * arranges these days under each product id. When the module loads, that table is split into three
 * exports, in which a question set has the same id as its task. The order of the days decides the
 * task ids, so a day inserted in the middle renumbers those after it. `clockWork.ts` relies on
 * this order, as it picks tasks by id and by position.
 */
import type { Homework } from '../../src/common/api/TrainCamp'
import type { ClockPlan, ClockTask, QuestionSet } from '../state/library.ts'
import { written } from './camps.ts'
import { freeQuestions } from './chapters.ts'
import { productOf } from './products.ts'
import type { Draft } from './questions/drafts.ts'
import { guiding } from './questions/guiding.ts'
import { history } from './questions/history.ts'
import { law } from './questions/law.ts'
import { yunnan } from './questions/yunnan.ts'

/** The task of one day. It gets its id from its product and its position. */
type Day = Omit<ClockTask, 'id' | 'product'> & { questions?: Draft[] }

/**
 * The drafts stay on the day until `clockSets` turns them into a set with the task's id.
 */
const quiz = (title: string, ...questions: Draft[]): Day => ({ title, questions })

/**
 * `follow` in `clockWork.ts` checks `homework` first, so a day that has it counts as written work
 * and gets no practice. `more` adds media such as `audio` or `img_urls`.
 */
const write = (title: string, content: string, more?: Partial<Homework>): Day => ({
  title,
  homework: written(content, more),
})

/**
 * Holds only the exam's product id, so an exam day adds nothing to `clockSets`. `mark` is 60
 * unless the caller gives another, as `rounds` does.
 */
const exam = (exam: number, mark = 60): Day => ({ title: productOf(exam).name, exam, mark })

/** An exam that unlocks the next day. */
const gate = (...sat: Parameters<typeof exam>): Day => ({ ...exam(...sat), isGate: true })

/**
 * These days are shared: 1101 has them twice, 1103 in three rounds, and 1112 takes the second.
 * Whatever changes here changes in all of them.
 */
const onLaw = [
  quiz('旅游法总则', law.inForce, law.capacity, law.forbidden),
  quiz('旅游服务合同', law.tooFew, law.abandoned, law.forbidden),
  quiz('导游执业许可', law.licence, law.refusedLicence, law.assignment),
  quiz('旅游投诉与监管', law.complaint, law.capacity, law.abandoned),
]
/**
 * Product 1101 has the first two sets in its first week and opens the second week with the third,
 * so a set added at the end would not appear there.
 */
const onGuiding = [
  quiz('导游服务集体与接站', guiding.meeting, guiding.team, guiding.missed),
  quiz('讲解的方法', guiding.legend, guiding.team, guiding.prevention),
  quiz('游客的安全', guiding.prevention, guiding.heatstroke, guiding.fire),
]
const onHistory = [
  quiz('中国古代建筑', history.roofInStem, history.roofInOptions, history.bridge),
  quiz('名山与名园', history.emei, history.gardens, history.weir),
  quiz('科举与世界遗产', history.thirdPlace, history.firstHeritage, history.bridge),
]
/**
 * Product 1101 picks these by position: the last two sets come in its second week, and the first,
 * with four questions, opens the third week as task 110115.
 */
const onYunnan = [
  quiz('云南常识', yunnan.tea, yunnan.heritage, yunnan.borders, yunnan.script),
  quiz('高山、湖泊与石林', yunnan.summit, yunnan.deepest, yunnan.stoneForest),
  quiz('民族与名楼', yunnan.script, yunnan.tea, yunnan.couplet),
]

/**
 * Copies each day instead of renaming it, because the same sets are used under several prefixes
 * and `pages` reads the plain titles.
 */
const again = (days: Day[], round: string) => days.map((day) => ({ ...day, title: `${round}：${day.title}` }))

/** What a guide says at each sight. */
const sights: [name: string, words: string][] = [
  ['石林', '各位朋友，眼前这片石头的森林，是石灰岩经过漫长的溶蚀形成的。请跟着我慢慢走，别忘了抬头找一找阿诗玛。'],
  ['大观楼', '五百里滇池，奔来眼底。孙髯翁用一百八十个字，写尽了昆明的山水和云南的往事。'],
  ['崇圣寺三塔', '三塔一大两小，鼎足而立。中间的千寻塔高六十九米多，一千多年来，经历过多次大地震。'],
  ['丽江古城', '古城没有城墙，玉河水分成三股穿城而过。顺着水走进城，逆着水走出城，就不会迷路。'],
  ['玉龙雪山', '十三座山峰由北向南一字排开，像一条银色的巨龙。主峰扇子陡，海拔五千五百九十六米。'],
  ['普达措', '碧塔海和属都湖藏在森林与草甸之间。每年初夏，杜鹃花开满湖岸，落花浮在水面上。'],
  ['元阳梯田', '森林在上，村寨在中，梯田在下，水从山顶一路流到江边。哈尼族人就这样耕种了一千多年。'],
  ['西双版纳植物园', '罗梭江在勐仑绕了一个弯，围出一座葫芦形的岛，岛上收集了一万多种热带植物。'],
  ['和顺古镇', '走进双虹桥，先看见的不是店铺，而是一座图书馆。和顺人走夷方、做生意，也没有忘了读书。'],
  ['泸沽湖', '泸沽湖在云南和四川之间，湖面海拔两千六百多米。湖边住着摩梭人，划的是猪槽船。'],
]

const readings = sights.map(([name, words]) =>
  write(`晨读：${name}`, `大声读三遍，把读错过的字写下来，也可以录一段视频上传。\n\n“${words}”`),
)

/**
 * Only for days made by `write`. On a quiz there is no homework to spread, so the result would
 * hold the media alone and still count as written work.
 */
const withMedia = (day: Day, media: Partial<Homework>): Day => ({ ...day, homework: { ...day.homework!, ...media } })

const recital = { url: '/assets-server/lesson/recital.mp3', last_time: 0, original_name: '老师示范朗读' }

/**
 * Three days for each sight, so ten sights make 30 days. The pictures are numbered from 1: the
 * first sight has `1.png`, the tenth `10.png`.
 */
const speakUp = sights.flatMap(([name, words], index) => [
  write(`${name}：列提纲`, `“${words}”\n\n这段话是开场。接下来你要讲哪三件事？写成提纲，每件事一句话。`, {
    img_urls: [`/assets-server/article/${index + 1}.png`],
  }),
  write(`${name}：开口讲`, '对着镜子讲一遍，不看稿。把卡住的地方写下来，再讲一遍。'),
  write(`${name}：录下来`, '录一段两分钟以内的讲解上传，老师会逐条点评。自己先听一遍：语速、停顿、目光。'),
])

const emergencies: [name: string, event: string][] = [
  ['漏接', '旅游团已经到了机场，你却堵在路上。'],
  ['误机', '离起飞还有四十分钟，旅游团还在去机场的路上。'],
  ['游客走失', '集合时间到了，少了一位老人，电话没人接。'],
  ['中暑', '爬山途中，一位游客头晕、大汗、站不稳。'],
  ['交通事故', '旅游车和货车发生擦碰，有两位游客受了轻伤。'],
  ['计划变更', '大雪封山，明天的行程去不了。'],
  ['游客投诉', '一位游客当着全团的面说：“你们的餐标不对！”'],
]

/**
 * Seven questions, which with the final exam make the eight days of product 1108. The demo user's
 * eight marks in `clockWork.ts` match this length.
 */
const askedDaily = emergencies.map(([name, event]) =>
  write(`每天一问：${name}`, `${event}\n\n你怎么办？按“先安抚，再处理，后报告”的顺序写下来。`),
)

/**
 * Product 1104 places the first four one by one between quizzes and exams and appends the rest
 * with `slice(4)`, so the order here is the order of its days.
 */
const scenes = [
  ...['核对接待计划', '首次沿途讲解', '办理入住', '核对商定日程', '安排用餐', '自由活动前的提醒', '送站'],
].map((name) => write(`情景：${name}`, `把“${name}”写成一张清单：什么时候做、对谁说、容易漏掉哪一样。`))

const dynasties: [name: string, hint: string][] = [
  ['先秦', '都江堰、百家争鸣'],
  ['秦汉', '长城、丝绸之路'],
  ['三国两晋南北朝', '云冈石窟、《兰亭集序》'],
  ['隋唐', '大运河、赵州桥'],
  ['宋元', '活字印刷、《清明上河图》'],
  ['明清', '故宫、四大名园'],
  ['近现代', '虎门销烟、西南联大'],
]

/**
 * The hint completes a sentence in the task's text, so it has to read as a list of things to start
 * from.
 */
const timeline = dynasties.map(([name, hint]) =>
  write(`时间线：${name}`, `在时间线上标出${name}的起止，再写下三件与旅游有关的事。可以从${hint}想起。`),
)

const maps = [
  ['昆明', '滇池、石林、大观楼'],
  ['大理', '洱海、苍山、崇圣寺三塔'],
  ['丽江', '玉龙雪山、泸沽湖、丽江古城'],
  ['迪庆', '梅里雪山、普达措、虎跳峡'],
  ['保山', '和顺古镇、腾冲热海、高黎贡山'],
  ['西双版纳', '澜沧江、勐仑植物园、野象谷'],
  ['红河', '元阳梯田、建水古城、碧色寨'],
].map(([name, places]) => write(`地图：${name}`, `画一张${name}的简图，标出${places}，拍照上传。`))

const sounds = [
  ['平舌与翘舌', '四是四，十是十，十四是十四，四十是四十。'],
  ['前鼻音与后鼻音', '陈，不是程；金，不是京；人民，不是人名。'],
  ['n与l', '牛郎恋刘娘，刘娘念牛郎。'],
  ['f与h', '化肥会挥发，黑化肥发灰，灰化肥发黑。'],
  ['轻声', '东西南北，是方向；买点儿东西，是物件。'],
  ['儿化', '小曲儿、冰棍儿、一会儿、没准儿。'],
  ['“一”和“不”的变调', '一心一意，不慌不忙，说一不二。'],
].map(([name, words]) =>
  write(`跟读：${name}`, `先听示范，再跟读三遍：\n\n“${words}”\n\n写下最难的一个字，也可以录一段视频上传。`, {
    audio: recital,
  }),
)

/**
 * The titles of 13 sets, without the prefixes that `again` adds.
 */
const pages = [...onLaw, ...onGuiding, ...onHistory, ...onYunnan].map(({ title }) => title)

/**
 * There are more days than titles, so the remainder starts the list over: index 12 takes the last
 * title, and index 13, the 14th day, takes the first again.
 */
const atDawn = Array.from({ length: 21 }, (_, index) =>
  write(
    `早起背书：${pages[index % pages.length]}`,
    '六点半翻开书。背完以后合上书，写下三条还记得的要点，再拍一张书桌的照片。',
  ),
)

/**
 * Product 1112 also uses the sixth of these, `mistakes[5]`, for the evening before its last exam.
 * Moving the entries would put its tip on another task.
 */
const mistakes = [
  quiz('错题重做：法规', law.forbidden, law.refusedLicence, law.abandoned),
  quiz('错题重做：业务', guiding.team, guiding.heatstroke, guiding.prevention),
  quiz('错题重做：全国导基', history.firstHeritage, history.gardens, history.roofInOptions),
  quiz('错题重做：云南导基', yunnan.heritage, yunnan.borders, yunnan.deepest),
  write('错因分一分', '把这几天的错题分成三堆：没记住、看错题、两个混了。每堆写一道，说说下次怎么办。'),
  quiz('再错一次就抄三遍', law.refusedLicence, guiding.heatstroke, history.firstHeritage, yunnan.heritage),
  write('不会再错的三个考点', '写下三个你以后不会再错的考点，就当讲给同桌听。'),
]

/** Three weeks on one subject. Each week has the question sets, two written tasks and an exam to pass. */
const rounds = (sets: Day[], subject: string, exam: number) =>
  ['第一轮', '第二轮', '第三轮'].flatMap((round, week) => [
    ...again(sets, round),
    write(`${round}：画一张框架图`, `不翻书，画出${subject}的框架图，拍照上传。漏掉的用红笔补上。`),
    write(`${round}：讲给同桌听`, `挑${week + 1}个这周学过的考点，用自己的话各写一段，要让没学过的人也能听懂。`),
    { ...gate(exam, 50 + week * 10), title: `${round}：${productOf(exam).name}` },
  ])

/**
 * The first six readings get names because 1102 puts quizzes, an exam and media between them. The
 * other four follow in order as `further`.
 */
const [atStones, atTower, atPagodas, inOldTown, atSnow, onMeadows, ...further] = readings

/**
 * The id is left out because it is the key in `plans`. The other settings are optional and get
 * their defaults in `clockPlans`.
 */
interface Plan extends Partial<Omit<ClockPlan, 'id'>> {
  /**
   * The position in this list becomes the last two digits of the task's id, so a product can have
   * at most 99 days.
   */
  days: Day[]
}

/**
 * Days can appear in several products, since each use is copied and given its own id later. The
 * inner arrays only group the days, mostly by week, and are spread into one flat list.
 */
const plans: Record<number, Plan> = {
  1101: {
    tickets: 3,
    award: '满勤送《高频考点口袋笔记》一本，找班主任领取',
    group: '/assets-server/code/21.png',
    days: [
      ...[...onLaw, ...onGuiding.slice(0, 2), gate(1012)],
      ...[onGuiding[2], ...onHistory, ...onYunnan.slice(1), gate(1012)],
      ...[onYunnan[0], ...again([...onLaw, onGuiding[2]], '再做一遍'), exam(1001)],
    ],
  },
  1102: {
    tickets: 3,
    award: '满勤返还全部费用，由班主任核对后退到钱包',
    group: '/assets-server/code/22.png',
    days: [
      ...[withMedia(atStones, { audio: recital }), atTower, atPagodas],
      quiz('晨读小测：虚与实', guiding.legend, yunnan.couplet),
      inOldTown,
      quiz('晨读小测：民族与名胜', yunnan.script, yunnan.tea, yunnan.heritage),
      exam(1013),
      withMedia(atSnow, { img_urls: ['/assets-server/article/4.png', '/assets-server/article/5.png'] }),
      {
        ...withMedia(onMeadows, { video: { url: '/assets-server/video/recital.mp4' } }),
        tip: '今天的示范是视频。先看老师在哪里停顿，再开口读。',
      },
      ...[...further, exam(1005)],
    ],
  },
  1103: { tickets: 3, award: '满勤送法规框架图一套，找班主任领取', days: rounds(onLaw, '《政策与法律法规》', 1007) },
  1104: {
    days: [
      ...[
        scenes[0],
        onGuiding[0],
        scenes[1],
        { ...gate(1013), title: '第一周考核' },
        scenes[2],
        onGuiding[1],
        scenes[3],
      ],
      ...[{ ...gate(1013), title: '第二周考核' }, onGuiding[2], ...scenes.slice(4), exam(1008)],
    ],
  },
  1105: { tickets: 1, days: [...timeline, ...onHistory, exam(1009)] },
  1106: { tickets: 1, days: [...maps, ...onYunnan, exam(1010)] },
  1107: {
    tickets: 5,
    award: '满勤送一对一模拟面试一次，找班主任预约',
    group: '/assets-server/code/23.png',
    days: speakUp,
  },
  1108: { tickets: 2, days: [...askedDaily, exam(1006)] },
  1109: { tickets: 1, group: '/assets-server/code/24.png', days: sounds },
  1110: { tickets: 1, days: mistakes },
  1111: { days: atDawn },
  1112: {
    tickets: 1,
    days: [
      ...[{ ...exam(1001), title: '先考一次，找出短板' }, onLaw[1], onGuiding[2], onHistory[0], onYunnan[0]],
      ...[
        { ...mistakes[5], tip: '明天是最后一次模考。今晚把准考证和身份证放进包里，早点睡。' },
        { ...exam(1001), title: '再考一次全真模考' },
      ],
    ],
  },
}

/**
 * Leaves out `days`, which are exported separately as tasks. A product without settings, such as
 * 1111, gets no tickets and empty texts.
 */
export const clockPlans = Object.entries(plans).map(([id, { tickets = 0, award = '', group = '' }]): ClockPlan => ({
  id: Number(id),
  tickets,
  award,
  group,
}))

/** A task's id is the product's id followed by two digits. */
const days = Object.entries(plans).flatMap(([product, { days }]) =>
  days.map((day, index) => ({ ...day, id: Number(product) * 100 + index + 1, product: Number(product) })),
)

/**
 * Tasks stay in the order of their days within a product. `follow` depends on this when it matches
 * the nth mark to the nth task.
 */
export const clockTasks: ClockTask[] = days

/** The question sets of the tasks. */
export const clockSets = days.flatMap(({ id, product, title, questions }): QuestionSet[] =>
  questions ? [{ id, kind: 'clockproduct', product, name: title, questions: freeQuestions(...questions) }] : [],
)
