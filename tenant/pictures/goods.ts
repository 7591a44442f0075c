import { landscape, lights, type Light } from './scenery.ts'
import { circle, gradient, group, line, path, pick, rect, svg, text } from './svg.ts'

const shadow = (x: number, y: number, width: number) =>
  `<ellipse cx="${x}" cy="${y}" rx="${width / 2}" ry="${width / 14}" fill="#2b3240" opacity=".16"/>`

/** A book from the front, 300 × 420, with its spine on the left and the edge of its pages below. */
function book(x: number, y: number, above: string, words: string, n: number, size = 1) {
  const light = pick(lights, n)
  return group(
    `translate(${x} ${y}) scale(${size})`,
    path('M10 420l12 16h286l-8-16z', '#f3efe6') +
      path('M300 4l10 14v418l-10-16z', '#d9d3c6') +
      `<clipPath id="book${n}">${rect(0, 0, 300, 420, '#000', 6)}</clipPath>` +
      `<g clip-path="url(#book${n})">${rect(0, 0, 300, 420, light.sky[0])}${group('translate(-170 180) scale(.8 .54)', landscape(n, light))}${rect(0, 0, 300, 200, light.sky[0])}</g>` +
      rect(0, 0, 16, 420, '#000', 6, 'opacity=".16"') +
      line('M20 4v412', '#fff', 1.5, 'opacity=".25"') +
      text(158, 66, 22, above, { anchor: 'middle', weight: 600, spacing: 4 }) +
      text(158, 132, 52, words, { anchor: 'middle', weight: 800 }) +
      line('M128 160h60', '#fff', 4, 'opacity=".7"'),
  )
}

const flag = ({ sky, middle }: Light) =>
  shadow(330, 700, 220) +
  line('M300 130V690', '#b9c0cc', 16) +
  line('M296 130V690', '#e9edf3', 5) +
  circle(300, 118, 16, '#e0a83c') +
  path('M308 150c90-50 170 40 320-6v230c-150 46-230-44-320 6z', sky[0]) +
  path('M308 150c50-28 96-12 150 2v230c-54-16-100-30-150-2z', middle, 'opacity=".35"') +
  text(468, 296, 76, '导游', { anchor: 'middle', weight: 800, spacing: 8 })

const badge = ({ sky, middle }: Light) =>
  shadow(400, 724, 330) +
  line('M300 60L392 330M500 60L408 330', middle, 26) +
  rect(376, 318, 48, 44, '#c3c9d4', 10) +
  rect(240, 350, 320, 366, '#fff', 26, 'stroke="#dfe3ea" stroke-width="4"') +
  rect(240, 350, 320, 104, sky[0], 26) +
  rect(240, 420, 320, 34, sky[0]) +
  text(400, 426, 46, '导游证', { anchor: 'middle', weight: 800, spacing: 10 }) +
  rect(276, 486, 110, 140, '#e8ecf3', 10) +
  circle(331, 536, 24, '#c3cad7') +
  path('M290 616c4-34 20-46 41-46s37 12 41 46z', '#c3cad7') +
  line('M414 506h106M414 546h106M414 586h70', '#d5dae3', 14) +
  line('M280 668h240', '#e8ecf3', 14)

const speaker = ({ sky, near }: Light) =>
  shadow(400, 690, 420) +
  line('M330 250C330 120 500 110 520 230', '#4a5262', 14) +
  rect(210, 240, 380, 440, sky[0], 54) +
  rect(210, 240, 380, 440, 'url(#shine)', 54) +
  circle(400, 410, 122, near) +
  circle(400, 410, 98, '#2a303c') +
  circle(400, 410, 42, '#444c5c') +
  [0, 1, 2].map((i) => circle(320 + i * 80, 606, 22, '#fff', 'opacity=".9"')).join('') +
  line('M312 606h16M392 606h16M400 598v16M474 598l12 8-12 8z', sky[0], 5)

const notebook = ({ sky, middle }: Light) =>
  shadow(410, 704, 380) +
  group(
    'rotate(-6 400 420)',
    rect(246, 150, 330, 530, '#f5f1e8', 14) +
      rect(236, 140, 330, 530, sky[0], 14) +
      rect(500, 140, 20, 530, middle) +
      rect(286, 250, 170, 130, '#fff', 8, 'opacity=".95"') +
      text(371, 306, 32, '备考笔记', { anchor: 'middle', weight: 700, color: sky[0] }) +
      line('M312 344h118', '#d5dae3', 5),
  ) +
  group(
    'rotate(24 620 430)',
    rect(606, 230, 26, 380, '#f6c14b', 4) +
      path('M606 610h26l-13 44z', '#f0d9b5') +
      rect(606, 206, 26, 34, '#ef8a7a', 6),
  )

const cards = ({ sky, far }: Light) =>
  shadow(410, 690, 440) +
  [14, 4, -7]
    .map((angle, i) =>
      group(
        `rotate(${angle} 400 700)`,
        rect(250, 190, 300, 450, i === 2 ? '#fff' : [far, sky[0]][i], 26, 'stroke="#fff" stroke-width="5"'),
      ),
    )
    .join('') +
  group(
    'rotate(-7 400 700)',
    rect(250, 190, 300, 96, sky[0], 26) +
      rect(250, 250, 300, 36, sky[0]) +
      text(400, 256, 40, '考点速记', { anchor: 'middle', weight: 800, spacing: 4 }) +
      [0, 1, 2, 3]
        .map(
          (i) =>
            circle(294, 342 + i * 70, 11, sky[0]) +
            line(`M326 ${342 + i * 70}h${[180, 150, 176, 120][i]}`, '#d5dae3', 13),
        )
        .join(''),
  )

const cup = ({ sky, near }: Light) =>
  shadow(400, 704, 270) +
  rect(296, 250, 208, 446, sky[0], 36) +
  rect(296, 250, 208, 446, 'url(#shine)', 36) +
  rect(304, 130, 192, 132, near, 28) +
  rect(296, 244, 208, 20, '#dfe3ea') +
  path('M340 540l40-70 30 44 22-30 32 56z', '#fff', 'opacity=".9"') +
  circle(440, 462, 12, '#fff', 'opacity=".9"') +
  text(400, 596, 30, '在路上', { anchor: 'middle', weight: 700, spacing: 8 })

const giftBox = ({ sky, middle }: Light) =>
  shadow(400, 690, 420) +
  rect(220, 370, 360, 316, sky[0], 14) +
  rect(200, 300, 400, 92, sky[0], 14) +
  rect(200, 300, 400, 92, 'url(#shine)', 14) +
  rect(220, 392, 360, 14, middle, 0, 'opacity=".5"') +
  rect(370, 300, 60, 386, '#ffe2a8') +
  path(
    'M400 300C330 300 262 268 270 214c8-50 108-40 130 86zM400 300c70 0 138-32 130-86-8-50-108-40-130 86z',
    '#ffd27a',
  ) +
  path('M400 300c-40-8-84-30-82-62 4-26 62-12 82 62zM400 300c40-8 84-30 82-62-4-26-62-12-82 62z', '#e8ab45') +
  circle(400, 298, 24, '#ffe2a8')

const bookSet = () =>
  shadow(400, 672, 620) +
  group('rotate(-7 240 640)', book(96, 268, '全国导游', '政策法规', 3, 0.9)) +
  group('rotate(7 560 640)', book(436, 262, '地方导游', '基础知识', 5, 0.9)) +
  book(244, 208, '全国导游', '基础知识', 1, 1.06)

const oneBook = (above: string, words: string, n: number) => () =>
  shadow(415, 706, 420) + book(232, 190, above, words, n, 1.16)

const bookTitles = [
  ['考试教材', '政策法规'],
  ['考试教材', '导游业务'],
  ['考试教材', '全国导基'],
  ['考试教材', '地方导基'],
  ['全真八套', '模拟试卷'],
  ['考前冲刺', '密卷'],
  ['两千道', '同步习题'],
  ['三百道', '易错题'],
  ['一本通', '面试问答'],
  ['中英对照', '导游词'],
  ['十二讲', '写作课'],
  ['范例', '欢迎欢送'],
  ['昆明到大理', '沿途讲解'],
  ['常识', '历史文化'],
  ['图解', '古建筑'],
  ['欣赏入门', '古典园林'],
  ['全图解', '云南民俗'],
  ['中国的', '世界遗产'],
  ['名山大川', '诗词楹联'],
  ['史话', '茶马古道'],
]

type Product = [draw: (light: Light) => string, colors: number]

/** The shop's goods, square: `cover/goods-<id>.png`, each with the number of its colours. */
const goods: Product[] = [
  [bookSet, 1],
  [oneBook('近五年', '真题详解', 2), 2],
  [oneBook('精选二十篇', '导游词', 5), 5],
  [badge, 3],
  [flag, 6],
  [speaker, 2],
  [notebook, 1],
  [cards, 5],
  [cup, 3],
  [flag, 2],
  ...bookTitles.map(([above, words], place): Product => [oneBook(above, words, place + 1), place + 1]),
]

/** Gifts have ids from 200 on. */
const gifts: Product[] = [
  [giftBox, 6],
  [cup, 8],
]

/** Its views: 1 in the studio, 2 from close by, 3 on a journey. */
export function goodsPicture(id: number, view = 1) {
  const [draw, colors] = pick(id > 200 ? gifts : goods, id % 100)
  const shine = gradient('shine', ['#ffffff/0.28', '#ffffff/0', '#000000/0.12'], 'right')
  const ground = gradient('ground', ['#f7f8fa', '#e6eaf0']) + rect(0, 0, 800, 800, 'url(#ground)')
  const light = pick(lights, colors)
  const thing = draw(light)
  const outdoors = () =>
    group('translate(-311) scale(1.78)', landscape(id, light)) + rect(0, 0, 800, 800, '#fff', 0, 'opacity=".62"')
  const views = [
    () => ground + thing,
    () => rect(0, 0, 800, 800, light.bright) + group('rotate(-8 400 400) translate(-180 -150) scale(1.45)', thing),
    () => outdoors() + group('translate(60 100) scale(.85)', thing),
  ]
  return svg(800, 800, shine + pick(views, view)(), 'fill')
}
