/*
 * Turns drafts of traits into questions, dimensions and finished assessments, and holds the
 * portraits that describe a result. A trait's position in `traits` determines the ids of its
 * questions. Questions and dimensions are built separately but get their ids from the same
 * function, which is how the ids in a dimension lead to the entries in `traitQuestions`. All of
 * this runs when the module loads, so the products must be available by then.
 */
import { payModes, type Assessment, type Dimension, type Portrait, type Question } from '../state/library.ts'
import { productOf } from './products.ts'
import type { Trait } from './traits/drafts.ts'
import { guiding } from './traits/guiding.ts'
import { studying } from './traits/studying.ts'

/** Several assessments share these dimensions. */
const traits: Trait[] = [...Object.values(guiding), ...Object.values(studying)]

/** A question's id is 12, followed by two digits for its dimension and two for its position there. */
const idAt = (trait: Trait, index: number) => 120_000 + (traits.indexOf(trait) + 1) * 100 + index + 1

/**
 * The second question of the fourth trait gets 120_000 + 400 + 2 = 120402. Inserting a trait
 * before others, or a question before others in its trait, shifts the ids after it, and answers
 * saved under the old ids would then belong to different questions.
 */
const questionsOf = (trait: Trait) =>
  trait.questions.map(({ type, stem, meaning, options }, index): Question => {
    // A draft's option is a pair of lean and text. The text goes here, with an id counted from 1
    // and a letter. There are letters for four options, and a fifth would have none.
    const rows = options.map(([, c], at) => ({ id: at + 1, k: 'ABCD'[at], c }))
    // `leans` has the same order as `options`, so the position of the chosen option also finds its
    // lean.
    return {
      id: idAt(trait, index),
      bank: 0,
      chapter: 0,
      type,
      stem: `<p>${stem}</p>`,
      options: rows,
      // All options are right. Otherwise the review would mark the user's choice as a mistake.
      answer: rows.map(({ k }) => k),
      analysis: `<p>${meaning}</p>`,
      leans: options.map(([lean]) => lean),
      past: { answers: 0, right: 0 },
    }
  })

/**
 * A trait that several assessments use is here once, and they share its question objects. A change
 * to one of these objects would show in each of those assessments.
 */
export const traitQuestions = new Map(traits.flatMap(questionsOf).map((question) => [question.id, question]))

/**
 * Keeps the ids instead of the questions. The trait has to be in `traits`: for an unknown one
 * `indexOf` gives -1, and the ids would start at 120001, which no question has.
 */
const dimensionOf = (trait: Trait): Dimension => ({
  name: trait.name,
  directions: trait.directions,
  questions: trait.questions.map((_, index) => idAt(trait, index)),
})

/** A portrait is chosen by the first dimensions, so their order matters. */
const test = (id: number, payMode: number, about: Trait[], minutes = 0): Assessment => {
  const dimensions = about.map(dimensionOf)
  // The assessment and its product have the same id, which is also how it gets its name. The
  // questions follow the order of the dimensions.
  return {
    id,
    kind: 'assess',
    product: id,
    name: productOf(id).name,
    questions: dimensions.flatMap(({ questions }) => questions),
    minutes,
    payMode,
    showsMeanings: true,
    dimensions,
  }
}

const { explaining, handling, caring, planning, energy, learning } = guiding
const { rhythm, memory, focus, nerves, language } = studying

const { before, after, byService } = payModes

/**
 * The same traits in another order make a different test: 1202 and 1212 share theirs, but start
 * with `rhythm` and `memory`, which affects the portrait. The last argument sets the minutes,
 * which are 0 for the tests without it.
 */
export const assessments = [
  test(1201, before, [explaining, handling, caring, planning, energy, learning]),
  test(1202, before, [rhythm, memory, learning]),
  test(1203, after, [explaining, handling, energy]),
  test(1204, byService, [handling, energy, planning]),
  test(1205, after, [focus, nerves], 1),
  test(1206, after, [caring, energy, planning]),
  test(1207, after, [rhythm, planning, focus]),
  test(1208, after, [nerves, focus, rhythm]),
  test(1209, before, [explaining, handling, caring]),
  test(1210, before, [language, explaining, learning]),
  test(1211, after, [handling, planning, caring], 10),
  test(1212, before, [memory, learning, rhythm]),
]

/**
 * The whole of `marks` identifies a portrait, so it must be unique. A single letter isn't enough:
 * `H` and `O` stand alone for two portraits, and are also the second letter of pairs such as `SH`
 * and `KO`. The pairs cover each combination of S or K with H or O, and of D or W with C or Q, so
 * a new letter in a pair needs a portrait for each of its partners.
 */
export const portraits: Portrait[] = [
  {
    marks: 'SH',
    name: '暖场的说书人',
    text: '你用故事留住耳朵，用体贴留住人。游客记不住所有景点，却会记得你讲过的那个姑娘、你递过来的那杯水。把人照顾好，再把故事讲好，两样你都不费力。',
  },
  {
    marks: 'SO',
    name: '沉着的说书人',
    text: '台上你是讲故事的人，台下你是拿主意的人。游客听得入神，出了状况也不慌，因为你已经在打第二个电话了。故事讲完，事情也办妥了。',
  },
  {
    marks: 'KH',
    name: '有温度的活地图',
    text: '你讲得清来龙去脉，也看得出谁累了。知识在你这里不是用来显示的，而是用来照顾人的。走完一天，他们记得的不只是景点。',
  },
  {
    marks: 'KO',
    name: '严谨的领路人',
    text: '年代不会说错，房卡不会发错，计划外的事也有章法。把团交给你，旅行社睡得着觉。这份可靠，是多少热闹都换不来的。',
  },
  {
    marks: 'DC',
    name: '适合亲子团和长者团',
    text: '你记得住每个人，也喜欢和大家在一起。孩子愿意牵你的手，老人愿意听你的话。人和人之间越亲近的团，你带得越好。',
  },
  {
    marks: 'DQ',
    name: '适合私家小团',
    text: '六七个人，一辆小车，不赶时间。你看得见每位客人没说出口的需要，也给得出恰到好处的安静。定制游和私家团的客人会指名找你。',
  },
  {
    marks: 'WC',
    name: '适合大型团队',
    text: '四十个人上车，你反而更有精神。点名、分房、排座，一边说笑一边就办妥了。会议团、企业团和旺季的大团，都需要你这样的主心骨。',
  },
  {
    marks: 'WQ',
    name: '适合考察团和专线团',
    text: '你话不多，安排却一环扣一环。客人有自己的目的，你让一切准时发生，从不喧宾夺主。商务考察、摄影和徒步专线，最看重这样的导游。',
  },
  {
    marks: 'H',
    name: '先接住情绪的人',
    text: '风浪来的时候，大家先看你的脸。你稳稳地站在那里，说一句“我在”，事情就解决了一半。把另一半的步骤练熟，你会是团里的定海针。',
  },
  {
    marks: 'O',
    name: '先接住事情的人',
    text: '别人还在惊讶，你已经列好了三件要办的事。越乱的场面，你的头脑越清楚。记得回头看看大家的表情，你的可靠会再多一分温度。',
  },
  {
    marks: 'R',
    name: '滴水穿石的人',
    text: '你不靠冲刺赢，靠的是每天都在路上。两个月后回头看，你会惊讶自己走了这么远。笔试四科内容多、时间长，正合你的节奏。',
  },
  {
    marks: 'I',
    name: '一鼓作气的人',
    text: '给你一个完整的周末，你能还回来一整门课。你的爆发力是天赋，安排好回看的时间，它就会变成分数。',
  },
  {
    marks: 'V',
    name: '心里有张地图的人',
    text: '你记住的不是字，是画面。山川的位置、建筑的样子，看过就留在心里。全国导基和地方导基，会是你拿分最快的两科。',
  },
  {
    marks: 'L',
    name: '耳朵记性好的人',
    text: '一句话念顺了，就在你心里安了家。法规条文、诗词楹联，别人觉得枯燥，你却能背出节奏。早晨的二十分钟朗读，抵得上晚上的一小时。',
  },
  {
    marks: 'M',
    name: '潜水员',
    text: '你能一口气潜到很深的地方，外面的热闹与你无关。长时间的考试对你有利，前提是记得按时浮上来换口气。',
  },
  {
    marks: 'A',
    name: '瞭望员',
    text: '前后左右的动静，你都看得见。这种本领在带团路上很珍贵。复习的时候，给自己找个看不见风景的座位就好。',
  },
  {
    marks: 'E',
    name: '平静的湖面',
    text: '临近考试，你的心里依然有一片平静的水。把平时的水平带进考场，你就已经赢了大多数人。',
  },
  {
    marks: 'N',
    name: '拉满的弓',
    text: '你紧张，是因为你在乎。弓拉满了才射得远，只是不必一直拉着。把力气留给考试那天，平时让自己松一松。',
  },
  {
    marks: 'Z',
    name: '先考中文导游',
    text: '你的长处在汉语里：听得出好词好句，也讲得出其中的滋味。先拿下中文导游，把讲解的底子打牢，再考虑要不要加考外语。',
  },
  {
    marks: 'Y',
    name: '可以报外语导游',
    text: '你有开口的勇气，也有每天听外语的耳朵。外语导游人少，机会多。报名前先用外语完整讲一遍最熟悉的景点，讲得下来，就放心去报。',
  },
]
