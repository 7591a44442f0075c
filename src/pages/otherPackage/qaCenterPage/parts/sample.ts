import { settings } from '@/settings'

/**
 * The sample contents of the Q&A centre. This is intended: the centre is only a demonstration. It loads and sends nothing, its
 * countdown stands still, and "同问", "回答问题", "重新编辑", "我的提问" and the pills of the answers do nothing.
 */

export interface Person {
  avatar?: string
  name: string
  /** The small text below the name. */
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
  '导游词总是背不下来',
  '笔试先学哪一科',
  '面试一开口就紧张',
  '法规数字老记混',
  '每天一小时够不够',
  '真题要刷几遍',
  '普通话不标准怎么办',
  '应变题没有思路',
  '考前一周做什么',
  '拿证以后怎么入行',
]

/** In the counts, "w" means 10,000. */
export const topic = {
  cover: file('topic.png'),
  title: '#面试一开口就忘词怎么办？',
  shortTitle: '#面试一开口就忘词怎么办',
  tags: ['事业发展', '近期热议'],
  joined: '3.2w',
  asked: '1.6w',
  listened: '8.5w',
  description: [
    '<p>在家里讲得很顺，站到考官面前，第一句就想不起来。',
    '忘词的人，多半不是背得不够，而是只会从头背到尾：中间丢了一句，后面就全断了。',
    '在这个话题里，可以说说你抽到过哪个景点、卡在了哪一段、后来怎么接上的，也可以把讲解提纲发给答主，请他帮你看一看。',
    '请不要写出考官和其他考生的真实姓名。</p>',
  ].join(''),
}

/** Only `AnswererCard` shows the portrait. Other places show the default avatar. */
export const answerer: Person & { portrait: string; consulted: string; introduction: string } = {
  portrait: file('answerer.png'),
  name: '山茶老师',
  note: '导游面试答主，先听你讲，再说怎么改',
  consulted: '2.3w',
  introduction:
    '带团八年，又陪考生练了四年面试。我不给你一篇新的导游词，只帮你把自己的那一篇讲顺：哪里该停，哪里该短，忘了词怎么接下去。擅长景点讲解、应变问答和考前紧张。',
}

const asker: Person = { name: '一颗小行星', note: '18分钟前提问' }

export const question: Question = {
  asker,
  tags: ['第2次咨询', '事业发展'],
  text: '模拟面试抽到石林，讲到一半忘了词，停了快十秒。离考试只剩十天，导游词要从头再背一遍，还是换个练法？图里是我的讲解提纲。',
}

/** `answer` fits this question, too. */
export const otherQuestion: Question = {
  asker: { name: '晚风和橘子汽水', note: '42分钟前提问' },
  tags: ['第1次咨询', '心理咨询'],
  text: '导游词在家背得很熟，一看到考官就紧张，第一句都想不起来。最后这几天，每天该怎么练？',
}

export const picture = file('question.png')
/** How many pictures the question has. Its page shows all of them, and the cards show the first three. */
export const pictureCount = 5

export const answer = {
  views: '1.2w',
  /** What it costs, in yuan, to see the answer to another user's question. */
  peekPrice: '1.00',
  sound: file('answer.mp3'),
  text: '先别从头再背。忘词多半不是不熟，而是把导游词当成了课文。把每个景点写成五个关键词，一个词讲三四句，丢了哪一句都能从下一个词接上。每天练三遍：第一遍看着关键词讲，第二遍合上提纲讲，第三遍讲给家里人听，录下来找停顿。开场白只有两句，单独练二十遍，张口就来，人就不慌了。考场上真的忘了，停一秒，说一句“请大家再往这边看”，接着讲下一个词，考官多半听不出来。',
}

export const own = {
  introduction:
    '大家好，我是晨跑的阿树，带团五年。怎么安排备考，怎么开口讲解，拿到证以后怎么带第一个团，都可以来问我。',
  person: { name: '晨跑的阿树', note: '事业发展答主，从考生走过来的导游' } satisfies Person,
  counts: [
    ['回答次数', 128],
    ['提问次数', 16],
    ['偷听次数', 43],
  ] as const,
  askedAt: '2026-10-12 20:36:18',
  answeredAt: '2026-10-12 21:05:42',
}

/** What it costs, in yuan, to ask a question. */
export const askPrice = '29.90'

export const profile = { answers: 326, onlookers: 48210 }
