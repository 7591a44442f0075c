import { hours, scroll, type Hour, type Landmark } from '../pictures/scrolls.ts'
import { svg, text } from '../pictures/svg.ts'
import { play } from './sound.ts'

export const seconds = 180

interface Slide {
  from: number
  view: [Hour, Landmark]
  title: string
  lines: string[]
}

const { dawn, spring, noon, dusk, night } = hours

const slides: Slide[] = [
  { from: 0, view: [dawn, 'pagodas'], title: '导游资格考试', lines: ['第一课：怎么考，怎么学', '三分钟，七件事'] },
  {
    from: 12,
    view: [noon, 'gate'],
    title: '考试考什么',
    lines: ['笔试四科，上机答题', '面试讲景点，也考应变', '两关都过，申领导游证'],
  },
  {
    from: 36,
    view: [spring, 'hall'],
    title: '政策与法律法规',
    lines: ['先搭框架，再记条文', '期限和罚款，抄在一页纸上', '案例题先问：违反了哪一条'],
  },
  {
    from: 60,
    view: [dawn, 'pavilion'],
    title: '导游业务',
    lines: ['按接团的先后，串起程序', '接站、游览、送站，各记三件事', '出了事故：先救人，再报告'],
  },
  {
    from: 84,
    view: [dusk, 'gate'],
    title: '全国导游基础知识',
    lines: ['把朝代排成一条线', '建筑、园林、诗词，挂在线上', '每天一章，隔天回看'],
  },
  {
    from: 108,
    view: [spring, 'pagodas'],
    title: '地方导游基础知识',
    lines: ['一张空白地图，先山后水', '一州一景，一菜一节', '和面试景点一起准备'],
  },
  {
    from: 132,
    view: [night, 'pavilion'],
    title: '景点讲解',
    lines: ['提纲三段：开场、主线、结尾', '改成口语，讲给朋友听', '录音三遍，直到脱稿'],
  },
  {
    from: 156,
    view: [noon, 'hall'],
    title: '每天一小时',
    lines: ['听课三十分钟', '做题二十分钟', '错题重做十分钟'],
  },
]

/** The seconds at which the video gets a key frame, so that players can start there and the stream can be cut there. */
export const starts = slides.map(({ from }) => from)

/** The lines of a slide appear one after another. */
const secondsALine = 6

/** The video's picture at this second. */
export function pictureAt(second: number) {
  const { from, view, title, lines } = slides.filter(({ from }) => from <= second).at(-1)!
  const [hour, landmark] = view
  const said = lines.slice(0, Math.ceil((second - from) / secondsALine))
  const clock = `${Math.trunc(second / 60)}:${String(second % 60).padStart(2, '0')}`
  return svg(
    640,
    360,
    scroll(640, 360, hour, { shore: 306, size: 0.84, landmark }) +
      text(36, 84, 40, title, { color: hour.ink, weight: 800, serif: true, spacing: 1 }) +
      said.map((line, index) => text(38, 138 + index * 44, 24, line, { color: hour.ink, weight: 500 })).join('') +
      text(616, 34, 16, clock, { color: hour.ink, anchor: 'end' }),
  )
}

/** In numbered notation: 1 is the scale's first tone, 0 a rest. */
const melody = '356530' + '235320' + '165350' + '232160' + '532100'

/** Repeats the melody until it is as long as the video. */
export const tune = () => play([...melody.repeat(5)].map((tone) => ['1', '2', '3', '5', '6'].indexOf(tone)))
