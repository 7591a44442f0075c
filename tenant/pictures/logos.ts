/*
 * Draws two square logos and a grey footer logo. `tile` lays a sign over a gradient, so the signs
 * are plain shapes in its 200 × 200 units.
 */
import { solid } from './glyphs.ts'
import { circle, gradient, group, line, path, rect, svg, text, type Shelf } from './svg.ts'

const tile = (colors: string[], sign: string) =>
  svg(200, 200, gradient('ground', colors, 'slant') + rect(0, 0, 200, 200, 'url(#ground)') + sign, 'fill')

/** A guide's flag on the way. */
const flag =
  line('M74 48v108M48 156q52-26 104 0', '#fff', 10) + path('M74 52c22-12 38 10 66-2v50c-28 12-44-10-66 2z', '#fff')

/** Mountains on a shield. */
const shield =
  path('M100 40l50 16v44c0 32-22 52-50 62-28-10-50-30-50-62V56z', '#fff') +
  path('M62 116l24-34 14 18 12-14 26 32c-6 16-20 28-38 36-18-8-32-20-38-38z', '#2f6bff') +
  circle(122, 74, 8, '#ffc247')

/**
 * Has no ground of its own, so the page shows around the sign and the word.
 */
const footer =
  group('translate(28 32) scale(2.4)', solid('camp', '#c4c8d0')) +
  text(98, 77, 46, 'Pellora', { color: '#c4c8d0', weight: 700, spacing: 1 })

/**
 * `flag` and `shield` have to be defined above, because these pictures are put together while the
 * module loads.
 */
export const logos: Shelf = {
  ground: 'white',
  pictures: {
    'logo/shop': tile(['#ff9a5c', '#f9552a'], flag),
    'logo/college': tile(['#5b8dff', '#1f55dc'], shield),
    'static/common/default_footer_logo': svg(320, 120, footer),
  },
}
