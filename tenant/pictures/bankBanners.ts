/*
 * Draws the banners of the question banks: words and a button on the left, a tilted white card
 * with a round badge on the right. A row of data names the card's drawing and the badge's glyph.
 * Its first colour also goes to the drawing, the card's shadow and the button's words, so one row
 * sets the whole look.
 */
import { solid, type GlyphName } from './glyphs.ts'
import { circle, glow, gradient, group, line, path, pick, rect, svg, text } from './svg.ts'

const [grey, gold] = ['#e4e8f0', '#ffc94d']

/**
 * Spans four units to each side of x and three above and below y, so it sits in the middle of a
 * circle drawn at the same point.
 */
const tick = (x: number, y: number) => line(`M${x - 4} ${y}l3 3 5-6`, '#fff', 2.4)

/** What the white card, 190 by 150, shows in a banner's colour. */
const cards = {
  paper: (color: string) =>
    rect(20, 20, 112, 10, color, 5) +
    [84, 110, 68]
      .map((width, row) => {
        // The three answers lie at y 58, 89 and 120, and the middle one is chosen.
        const [y, isChosen] = [58 + row * 31, row === 1]
        return (
          circle(30, y, 10, isChosen ? color : grey) +
          (isChosen ? tick(30, y) : '') +
          rect(50, y - 4, width, 8, grey, 4)
        )
      })
      .join(''),

  // The two digits after the colour are its opacity in hex, 22 being about 13%. This works only
  // with colours written as # and six digits.
  mountains: (color: string) =>
    rect(12, 12, 166, 96, `${color}22`, 8) +
    circle(146, 40, 13, gold) +
    path('M84 108l46-52 42 52z', `${color}88`) +
    path('M18 108l56-78 58 78z', color) +
    path('M74 30l20 27-12-5-8 10-8-10-12 6z', '#fff') +
    rect(20, 124, 96, 8, grey, 4),

  // The knob at x 108 marks the end of the coloured part, which starts at 20 and is 88 long.
  lesson: (color: string) =>
    rect(12, 12, 166, 96, `${color}22`, 8) +
    circle(95, 60, 26, color) +
    path('M87 47v26l22-13z', '#fff') +
    rect(20, 125, 150, 6, grey, 3) +
    rect(20, 125, 88, 6, color, 3) +
    circle(108, 128, 7, color),

  week: (color: string) =>
    rect(20, 20, 64, 10, color, 5) +
    Array.from({ length: 15 }, (_, day) => {
      // Fifteen days fill three rows of five. Day 7 falls in column 2 of row 1, which gives x 95
      // and y 89.
      const [x, y] = [31 + (day % 5) * 32, 58 + Math.floor(day / 5) * 31]
      // Days count from 0, so seven are ticked, the eighth is gold and the rest are grey.
      return day < 7 ? circle(x, y, 11, color) + tick(x, y) : circle(x, y, 11, day === 7 ? gold : grey)
    }).join(''),

  // Subtracting the height from 132 puts the bars on one base line. The last one, also the
  // tallest, has the full colour.
  progress: (color: string) =>
    rect(20, 20, 64, 10, color, 5) +
    [30, 46, 40, 68, 96]
      .map((height, place) => rect(22 + place * 30, 132 - height, 20, height, place < 4 ? `${color}55` : color, 5))
      .join(''),
}

type Row = [
  title: string,
  words: string,
  button: string,
  colors: [string, string],
  card: keyof typeof cards,
  sign: GlyphName,
]

const rows: Row[] = [
  ['历年真题 逐题精解', '按考场时间做一遍，心里就有底', '去做真题', ['#ff6a3d', '#ffa35c'], 'paper', 'pencil'],
  ['云南导基 专项题库', '山川、民族、名胜，一章一练', '切换题库', ['#12a37f', '#5ad0a4'], 'mountains', 'address'],
  ['错题不懂 听老师讲', '四科精讲课，考点对着题目学', '去听课', ['#6a4df0', '#a68cff'], 'lesson', 'bulb'],
  ['每天五题 积少成多', '漏掉的日子，七天内还能补上', '今日一练', ['#2f6bff', '#6db4ff'], 'week', 'flame'],
  ['全科题库 一次练透', '章节练习、模考、真题都在这里', '去看看', ['#f0436a', '#ff8f8a'], 'progress', 'member'],
]

/** A band over a question bank: words on the left, a card with a badge on the right. */
export function bankBanner(n: number) {
  const [title, words, button, colors, card, sign] = pick(rows, n)
  // Needs six hex digits, because the shadow and some of the cards append an opacity to it.
  const [strong] = colors
  return svg(
    702,
    240,
    gradient('ground', colors, 'slant') +
      rect(0, 0, 702, 240, 'url(#ground)') +
      glow(550, 110, 220, '#ffffff', 0.28) +
      circle(690, 10, 110, '#fff', 'opacity=".1"') +
      circle(420, 270, 90, '#fff', 'opacity=".08"') +
      group('translate(452 58) rotate(-8)', rect(0, 0, 190, 150, '#fff', 16), 'opacity=".35"') +
      group(
        'translate(468 38) rotate(4)',
        rect(0, 6, 190, 150, `${strong}44`, 16) + rect(0, 0, 190, 150, '#fff', 16) + cards[card](strong),
      ) +
      circle(646, 186, 30, gold, 'stroke="#fff" stroke-width="4"') +
      group('translate(628 168) scale(1.5)', solid(sign, '#fff')) +
      text(36, 86, 42, title, { weight: 800, spacing: 1 }) +
      text(36, 130, 24, words) +
      rect(36, 156, 136, 44, '#fff', 22) +
      text(104, 186, 22, button, { anchor: 'middle', color: strong, weight: 600 }),
    'fill',
  )
}
