import { drawing } from './files.ts'
import { bust } from './people.ts'
import { landscape, lights, type Light } from './scenery.ts'
import { series } from './series.ts'
import { group, line, pick, svg, text } from './svg.ts'

const arts = {
  landscape,
  /** Answer sheets on both sides. */
  sheets: (_: number, light: Light) => drawing('parts/cover/sheets', light),
  /** A teacher beside the title. */
  teacher: (n: number, light: Light) =>
    drawing('parts/cover/teacher', light) + group('translate(584 230) scale(1.1)', bust(n)),
}

/** The title is narrow, so that it stays visible when a card crops the picture to a square. */
function title(above: string, words: string) {
  const size = Math.min(96, 400 / [...words].length)
  return (
    text(400, 128, 34, above, { anchor: 'middle', weight: 600, spacing: 8 }) +
    text(400, 190 + size * 0.42, size, words, { anchor: 'middle', weight: 800, spacing: 2 }) +
    line('M376 266h48', '#fff', 6, 'opacity=".7"')
  )
}

export function cover(kind: string, id: number) {
  const { art, titles } = series[kind]
  // Each kind starts with a different landscape, so that a list of mixed kinds has several colours.
  const place = id + 3 * Object.keys(series).indexOf(kind)
  return svg(800, 450, arts[art](place, pick(lights, place)) + title(...pick(titles, id % 100)), 'fill')
}

type Titles = [string, string][]

const studying: Titles = [
  ['紧扣新大纲', '考点讲透'],
  ['从第一课到导游证', '一路同行'],
]

const practising: Titles = [
  ['做一道 懂一道', '逐题解析'],
  ['碎片时间', '随时开练'],
]

const asking: Titles = [
  ['没有对错', '选最像你的'],
  ['看清自己', '再选方向'],
]

/** The other pictures on a product's page. The cover is view 1, so `view` starts at 2. */
export function furtherView(kind: string, id: number, view: number) {
  const isPractice = series[kind].art === 'sheets'
  const place = id + 3 * Object.keys(series).indexOf(kind) + view - 1
  const art = view > 2 ? 'landscape' : isPractice ? 'sheets' : 'teacher'
  const words = pick(kind === 'assess' ? asking : isPractice ? practising : studying, view - 1)
  return svg(800, 450, arts[art](place, pick(lights, place)) + title(...words), 'fill')
}

/** The last two digits of a card's id choose its name. */
const passes = [
  ...['班课月卡', '班课十次卡', '私教五次卡', '备考储值卡', '班课季卡', '三十次卡'],
  ...['晨间开嗓卡', '学期卡', '英语十次卡', '私教十次卡', '班课年卡', '模考三次卡'],
  ...['单次模考卡', '私教体验卡'],
]

/** A card that pays for classes. It is narrow enough to stay whole when a list crops the picture to a square. */
export const classPass = (id: number) =>
  drawing('parts/cover/pass', { ...pick(lights, id), name: pick(passes, id % 100) })
