import { settings } from '@/settings'

/** What the Q&A centre shows. It is a demonstration: its people, questions and answers stand here, and no server is asked. */

export interface Person {
  avatar?: string
  name: string
  /** Small, below the name. */
  note: string
}

export interface Question {
  asker: Person
  tags: string[]
  text: string
}

const file = (name: string) => `${settings.pictureServer}qa/${name}`

export const categories = ['精选问答', '情感咨询', '事业发展', '人际关系', '心理咨询', '同城交友']

export const hotTopics = [
  '异地恋怎么相处',
  '第一次带团好紧张',
  '要不要换工作',
  '和室友合不来',
  '睡前总是想太多',
  '一个人去旅行',
  '备考坚持不下去',
  '不会拒绝别人',
  '淡季能做什么',
  '周末去哪儿走走',
]

/** People and questions are counted in ten thousands. */
export const topic = {
  cover: file('topic.png'),
  title: '#异地恋，怎样才不会越走越远？',
  shortTitle: '#异地恋怎样才不会越走越远',
  tags: ['情感咨询', '近期热议'],
  joined: '3.2w',
  asked: '1.6w',
  listened: '8.5w',
  description: [
    '<p>一个在旺季跟着团到处跑，一个守着固定的工位；想说话的时候，对方不是在开会就是在山里没有信号。',
    '距离本身很少让人分开，真正消耗感情的是猜：猜他忙不忙，猜她是不是不高兴了。',
    '在这个话题里，可以说说你们怎么约定联系的时间、怎么吵架又怎么和好，也可以请答主帮你看看卡在了哪一步。',
    '请不要写出别人的真实姓名、单位和联系方式。</p>',
  ].join(''),
}

/** Only his own cards show his portrait. */
export const answerer: Person & { portrait: string; consulted: string; introduction: string } = {
  portrait: file('answerer.png'),
  name: '林间小鹿',
  note: '情感与沟通答主，喜欢听完再说话',
  consulted: '2.3w',
  introduction:
    '做了八年倾听志愿者，听过很多深夜里的故事。我不替你做决定，只陪你把事情说清楚：你在乎什么、担心什么、下一步可以先试哪一件小事。擅长异地相处、家人沟通和分手后的恢复。',
}

const asker: Person = { name: '一颗小行星', note: '18分钟前提问' }

export const question: Question = {
  asker,
  tags: ['第2次咨询', '情感咨询'],
  text: '和男朋友异地两年了，他最近换了新工作，回消息越来越慢。我不想天天追问，又忍不住胡思乱想，该怎么开口和他聊这件事？',
}

export const otherQuestion: Question = {
  asker: { name: '晚风和橘子汽水', note: '42分钟前提问' },
  tags: ['第1次咨询', '人际关系'],
  text: '合租的室友总在半夜打电话，提醒过两次都只安静一两天。怎么说才能既解决问题，又不把关系弄僵？',
}

export const picture = file('question.png')
/** Of the question: the detail shows them all, the cards the first three. */
export const pictureCount = 5

export const answer = {
  views: '1.2w',
  /** In yuan, to see somebody else's answer. */
  peekPrice: '1.00',
  sound: file('answer.mp3'),
  text: '先别急着下结论。换工作的头两个月，很多人连自己的情绪都顾不上，回得慢不等于不在乎。你可以挑一个他不赶时间的晚上，从自己的感受说起：“最近消息少了，我有点不安，想知道你那边怎么样。”不翻旧账，也不要求他马上保证什么。然后一起定一件做得到的小事，比如每周固定通一次视频。如果认真谈过几次，他仍然回避，那时再考虑这段关系还合不合适，也不迟。',
}

export const own = {
  introduction:
    '大家好，我是晨跑的阿树。带团五年，去过很多地方，也见过形形色色的人。工作上的难题、和人相处的烦恼，都可以来问我。',
  person: { name: '晨跑的阿树', note: '事业发展答主，走过很多路的普通人' } satisfies Person,
  counts: [
    ['回答次数', 128],
    ['提问次数', 16],
    ['偷听次数', 43],
  ] as const,
  askedAt: '2026-10-12 20:36:18',
  answeredAt: '2026-10-12 21:05:42',
}

/** In yuan, to ask a question. */
export const askPrice = '29.90'

export const profile = { answers: 326, onlookers: 48210 }
