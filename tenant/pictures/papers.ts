/*
 * Builds SVG text for things on paper: certificates, an admission letter, a notebook page, share
 * posters and daily cards. Each function joins strings from `svg.ts` in painting order, so a later
 * element covers an earlier one. A number argument chooses a variant through `pick` or seeds the
 * pattern in `dots`. `dots` returns a bare path on a grid of 25 × 25 units, which `code` and
 * `poster` move and enlarge with `group`.
 */
import { starPath } from './glyphs.ts'
import { lights, scenery } from './scenery.ts'
import { circle, gradient, group, line, path, pick, rect, svg, text, wrapped } from './svg.ts'

/** A certificate of the tenant's, landscape. */
export function certificate(n: number) {
  const [gold, red, ink] = ['#c8963e', '#b3262a', '#3a3226']
  const words = (x: number, y: number, size: number, content: string, anchor?: 'middle' | 'end') =>
    text(x, y, size, content, { color: ink, serif: true, anchor })
  // The scenery is 800 × 450, so at 1.4 it fills the width, and its foot at 132 + 630 = 762 meets
  // the outer frame's lower edge. The stamp turns about its own centre, so the tilt leaves the
  // ring in place.
  return svg(
    1120,
    790,
    rect(0, 0, 1120, 790, '#fffdf6') +
      `<g opacity=".6">${group('translate(0 132) scale(1.4)', scenery(3, { ...lights[0], far: '#f6ecd6', middle: '#f3e6ca', near: '#f3e6ca', bright: '#fffdf6' }))}</g>` +
      rect(28, 28, 1064, 734, 'none', 6, `stroke="${gold}" stroke-width="8"`) +
      rect(46, 46, 1028, 698, 'none', 4, `stroke="${gold}" stroke-width="2"`) +
      text(560, 196, 84, pick(['结业证书', '优秀学员', '满勤证书', '晨读之星'], n), {
        anchor: 'middle',
        color: red,
        weight: 700,
        spacing: 24,
        serif: true,
      }) +
      line('M440 240h240', gold, 3) +
      words(130, 350, 32, '学员') +
      line('M204 358h180', '#b9a98a', 2) +
      words(294, 348, 36, '李晓雯', 'middle') +
      words(398, 350, 32, '已完成导游资格考试全部课程的学习，') +
      words(130, 416, 32, '考核成绩合格，特发此证。') +
      words(980, 600, 30, '启程导考', 'end') +
      words(980, 650, 26, '二〇二五年十二月', 'end') +
      `<g opacity=".8" transform="rotate(-10 690 610)">${circle(690, 610, 70, 'none', `stroke="${red}" stroke-width="5"`)}${path(starPath(690, 602, 26), red)}${text(690, 656, 19, '学习专用章', { anchor: 'middle', color: red, weight: 700 })}</g>`,
  )
}

/** What a camp welcomes its students with, upright. */
export function notice() {
  const [gold, red, ink] = ['#c8963e', '#b3262a', '#3a3226']
  const row = (y: number, content: string) => text(110, y, 32, content, { color: ink, serif: true })
  // `text` draws a single line, so the letter is broken by hand. Its indents are full-width
  // spaces, because SVG drops ordinary ones at the start.
  return svg(
    750,
    1060,
    rect(0, 0, 750, 1060, '#fffdf6') +
      rect(0, 0, 750, 300, red) +
      text(375, 150, 64, '入学通知书', { anchor: 'middle', color: '#fff4d6', weight: 700, spacing: 14, serif: true }) +
      text(375, 220, 26, '导游资格考试训练营', { anchor: 'middle', color: '#f6d9a8' }) +
      rect(28, 28, 694, 1004, 'none', 6, `stroke="${gold}" stroke-width="4"`) +
      row(410, '亲爱的同学：') +
      row(490, '　　欢迎加入训练营！每天一小时，听') +
      row(546, '课、做作业、过知识点，结营的时候，') +
      row(602, '带着底气走进考场。') +
      row(682, '　　请按时开课，我们在班群里等你。') +
      text(470, 880, 30, '启程导考', { anchor: 'end', color: ink, serif: true }) +
      `<g opacity=".8" transform="rotate(-10 570 870)">${circle(570, 870, 66, 'none', `stroke="${red}" stroke-width="5"`)}${path(starPath(570, 862, 24), red)}</g>`,
  )
}

/** A page of a candidate's notebook: what he says at a sight, and where he gets stuck. */
export function outline() {
  const [ink, red] = ['#2b3a67', '#d8412f']
  const rules = Array.from({ length: 6 }, (_, row) => `M0 ${134 + row * 84}h600`).join('')
  // Each point stands 14 above a rule: the first at 204, over the rule at 218. A sixth would land
  // at 624, outside the page.
  const points = ['欢迎，集合时间', '石头怎么长成林', '阿诗玛的故事', '火把节和三弦', '合影，提醒安全']
  return svg(
    600,
    600,
    rect(0, 0, 600, 600, '#fffbea') +
      line(rules, '#c9dcec', 2) +
      line('M84 0v600', '#f0b3a8', 3) +
      text(114, 106, 58, '石林讲解提纲', { color: ink, weight: 700 }) +
      points.map((words, row) => text(114, 204 + row * 84, 44, `${row + 1} ${words}`, { color: ink })).join('') +
      line('M104 350C120 312 440 306 452 352S150 420 106 378Q92 360 120 338', red, 6) +
      text(470, 366, 34, '忘词！', { color: red, weight: 700 }),
    'fill',
  )
}

/** A picture that looks like a QR code; `n` varies its dots. */
export function dots(n: number) {
  const eyes = [
    [0, 0],
    [18, 0],
    [0, 18],
  ]
  let seed = n * 7919 + 11
  const cells = Array.from({ length: 625 }, (_, i) => {
    const [x, y] = [i % 25, Math.floor(i / 25)]
    // The seed moves on even for cells under an eye. Products can pass 2^53 and are rounded, so
    // exact integer arithmetic here would change the dots of existing numbers.
    seed = (seed * 1103515245 + 12345) % 2147483648
    // Reaches one cell beyond the 7 × 7 eye, to keep a blank border. For the eye at 18, 0 that
    // clears x from 17 and y up to 7.
    const isEye = eyes.some(([left, top]) => x >= left - 1 && x <= left + 7 && y >= top - 1 && y <= top + 7)
    return !isEye && seed > 1073741824 ? `M${x} ${y}h1v1h-1z` : ''
  })
  const eye = ([x, y]: number[]) => `M${x} ${y}h7v7h-7zM${x + 1} ${y + 1}v5h5v-5zM${x + 2} ${y + 2}h3v3h-3z`
  // An eye is three nested squares drawn in the same direction. Only the even-odd rule leaves the
  // middle one open; the default rule would fill the eye solid.
  return path(cells.join('') + eyes.map(eye).join(''), '#1f2430', 'fill-rule="evenodd" shape-rendering="crispEdges"')
}

/**
 * 25 cells of 20 make 500, and a margin of 40 on each side makes 580.
 */
export const code = (n: number) =>
  svg(580, 580, rect(0, 0, 580, 580, '#fff') + group('translate(40 40) scale(20)', dots(n)))

/** What a product is passed on with: its picture, its name and a code. */
export function poster(picture: string, id: number, name: string) {
  // `text` doesn't escape its words, so the name must pass through `wrapped`. An empty name gives
  // no lines, hence the defaults.
  const [first = '', second = ''] = wrapped(name, 15, 2)
  const headline = { color: '#1a1a1a', weight: 700 }
  // The pattern has no `g` flag, so only the first size, that of the outer `<svg>`, changes; its
  // `viewBox` stays and the drawing scales. A name of one line sits at 820, midway between the two
  // baselines.
  return svg(
    750,
    1180,
    rect(0, 0, 750, 1180, '#fff') +
      picture.replace(/width="\d+" height="\d+"/, 'width="750" height="700"') +
      text(48, second ? 790 : 820, 42, first, headline) +
      text(48, 850, 42, second, headline) +
      line('M48 908h654', '#eeeeee', 2) +
      text(48, 1002, 36, '启程导考', headline) +
      text(48, 1056, 26, '和我一起备考导游证，一次通关', { color: '#666' }) +
      text(48, 1100, 26, '长按识别，查看详情', { color: '#999' }) +
      group('translate(502 944) scale(8)', dots(id)),
  )
}

const sayings = [
  ['读万卷书', '行万里路'],
  ['不积跬步', '无以至千里'],
  ['山高水长', '来日方长'],
  ['今天的路', '今天走完'],
  ['日拱一卒', '功不唐捐'],
]

/** The picture that a day's finished work earns, portrait. Its number is the date: 20250306. */
export function daySign(n: number) {
  const [first, second] = pick(sayings, n)
  const light = pick(lights, n)
  // The scenery's scale fits the window: 800 × .8375 = 670 wide, ending at 223 + 377 = 600. The
  // large number is the day of the month: 20250306 gives `06`.
  return svg(
    750,
    1100,
    gradient('paper', ['#ffffff', '#f6f3ec']) +
      gradient('sky', light.sky) +
      rect(0, 0, 750, 1100, 'url(#paper)') +
      `<clipPath id="window">${rect(40, 40, 670, 560, '#000', 20)}</clipPath><g clip-path="url(#window)">${rect(40, 40, 670, 560, 'url(#sky)')}${circle(560, 190, 44, light.sun)}${group('translate(40 223) scale(.8375)', scenery(n, light))}</g>` +
      text(64, 740, 96, String(n % 100).padStart(2, '0'), { color: light.near, weight: 800 }) +
      text(190, 740, 30, '日签', { color: light.near, weight: 600 }) +
      text(64, 840, 50, first, { color: '#2c2a26', serif: true, weight: 700, spacing: 10 }) +
      text(64, 912, 50, second, { color: '#2c2a26', serif: true, weight: 700, spacing: 10 }) +
      line('M64 964h60', light.sky[0], 5) +
      text(64, 1024, 26, '今日打卡完成 · 启程导考', { color: '#8b8578' }),
  )
}
