/** What the pages of the schools show besides the covers of their courses. */
import { icon, solid, tile, type GlyphName } from './glyphs.ts'
import { bust } from './people.ts'
import { landscape, lights } from './scenery.ts'
import { circle, gradient, group, line, path, pick, rect, svg, text, type Shelf } from './svg.ts'

/** A teacher out with a group, under the number of his avatar. He stands somewhere else in each view. */
export function portrait(n: number, view: number) {
  const [x, size] = pick(
    [
      [190, 2.1],
      [430, 1.7],
      [40, 1.5],
    ],
    view,
  )
  const place = n + 3 * view
  return svg(
    800,
    536,
    group('scale(1.2)', landscape(place, pick(lights, place))) +
      group(`translate(${x} ${536 - 200 * size}) scale(${size})`, bust(n)),
    'fill',
  )
}

/** By the last digits of their ids. */
const passes = [
  ...['班课月卡', '班课十次卡', '私教五次卡', '备考储值卡', '班课季卡', '三十次卡'],
  ...['晨间开嗓卡', '学期卡', '英语十次卡', '私教十次卡', '班课年卡', '模考三次卡'],
  ...['单次模考卡', '私教体验卡'],
]

/** A card that the schools' classes are paid with. It stays whole where a list crops its picture to a square. */
export function classPass(id: number) {
  const { sky, near, bright } = pick(lights, id)
  return svg(
    800,
    450,
    gradient('ground', [bright, sky[1]], 'slant') +
      gradient('card', [sky[0], near], 'slant') +
      rect(0, 0, 800, 450, 'url(#ground)') +
      rect(202, 108, 396, 250, near, 26, 'opacity=".18"') +
      `<clipPath id="edge">${rect(202, 96, 396, 250, '#000', 26)}</clipPath>` +
      group(
        '',
        rect(202, 96, 396, 250, 'url(#card)') + circle(580, 110, 110, '#fff', 'opacity=".1"'),
        'clip-path="url(#edge)"',
      ) +
      group('translate(376 122) scale(2)', solid('class', '#fff')) +
      text(400, 244, 52, pick(passes, id % 100), { anchor: 'middle', weight: 800, spacing: 2 }) +
      text(400, 298, 24, '启程导考 · 约课用卡', { anchor: 'middle', spacing: 1 }),
    'fill',
  )
}

const street = (at: number, width: number) =>
  rect(at - width / 2, 0, width, 256, '#fff') + rect(0, at - width / 2, 256, width, '#fff')

/** A piece of a town map that fits to itself on all sides. */
export const mapTile = () =>
  svg(
    256,
    256,
    rect(0, 0, 256, 256, '#e9ebe6') +
      rect(12, 100, 68, 56, '#cfe5c4', 6) +
      rect(178, 14, 62, 64, '#c3dcee', 24) +
      [
        [16, 20, 26, 52],
        [50, 20, 28, 22],
        [100, 16, 60, 24],
        [104, 52, 24, 22],
        [102, 104, 52, 18],
        [178, 102, 24, 50],
        [212, 102, 28, 30],
        [18, 180, 56, 22],
        [104, 178, 22, 58],
        [136, 178, 22, 26],
        [180, 186, 56, 46],
      ]
        .map(([x, y, width, height]) => rect(x, y, width, height, '#dadcd5', 3))
        .join('') +
      street(90, 8) +
      street(168, 8) +
      street(0, 22) +
      street(256, 22),
  )

const marker = svg(
  40,
  60,
  gradient('pin', ['#ff7a4d', '#ee3f2e']) +
    path('M20 58C8 40 2 30 2 20a18 18 0 0 1 36 0c0 10-6 20-18 38z', 'url(#pin)') +
    circle(20, 20, 7.5, '#fff'),
)

const steps: [name: string, words: string, glyph: GlyphName][] = [
  ['约课', '选好时间和老师', 'calendar'],
  ['预约', '付款后留好座位', 'check'],
  ['签到', '到教室扫码签到', 'scan'],
  ['评价', '说说学得怎么样', 'star'],
]

/** How a class is taken, from left to right. */
const classSteps = svg(
  702,
  236,
  rect(0, 0, 702, 236, '#fff7f2', 16) +
    line('M124 78h454', '#ffc3a8', 4, 'stroke-dasharray="2 14"') +
    steps
      .map(([name, words, glyph], place) => {
        const x = 96 + place * 170
        return (
          circle(x, 78, 44, '#fff', 'stroke="#ffe0d1" stroke-width="3"') +
          group(`translate(${x - 24} 54) scale(2)`, solid(glyph, '#fa6234')) +
          text(x, 164, 28, name, { anchor: 'middle', color: '#1a1a1a', weight: 600 }) +
          text(x, 200, 20, words, { anchor: 'middle', color: '#666' })
        )
      })
      .join(''),
)

const tiles: Record<string, GlyphName> = {
  step_1: 'calendar',
  step_2: 'check',
  step_3: 'scan',
  step_4: 'star',
  my_timetable: 'time',
  my_cards: 'card',
  my_bargains: 'discount',
  my_messages: 'bell',
}

const own = 'frontweb/common/yueke'

export const bookingPictures: Shelf = {
  ground: 'white',
  pictures: {
    [`${own}/class_steps`]: classSteps,
    [`${own}/map_marker`]: marker,
    [`${own}/icon_thumb`]: icon(solid('thumb', '#ffa224')),
    ...Object.fromEntries(Object.entries(tiles).map(([name, glyph], place) => [`${own}/${name}`, tile(glyph, place)])),
  },
}
