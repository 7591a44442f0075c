/** The icons of the home tab's menus: small things in two tones and gold, each on a pale ground. */
import { isGlyph, solid, starPath } from './glyphs.ts'
import { circle, gradient, group, line, path, rect, svg, text } from './svg.ts'

/**
 * The ground fills the tile, light and strong are the ends of the main gradient, and pale is for
 * the parts that lie behind.
 */
const palettes = [
  { ground: '#ffe7da', light: '#ff9a68', strong: '#f7562b', pale: '#ffc6a8' },
  { ground: '#d9f2e8', light: '#4ccba4', strong: '#14967c', pale: '#a3e0c9' },
  { ground: '#dfebff', light: '#6fa8ff', strong: '#2f6be8', pale: '#b3cfff' },
]

/**
 * main refers to a gradient by its id, which emblem defines anew in the colours of the chosen
 * palette. So a drawing can use main without knowing its palette.
 */
const [main, white, gold] = ['url(#main)', '#fff', '#ffc24d']

const tick = (x: number, y: number, color = white) => line(`M${x - 2.6} ${y}l1.9 2 3.4-3.8`, color, 1.7)
/**
 * A stroke in the fill's own colour, with round joins, softens the corners. It also makes the
 * shape one unit larger on each side, so leave room for it.
 */
const rounded = (d: string, color: string) =>
  path(d, color, `stroke="${color}" stroke-width="2" stroke-linejoin="round"`)
/**
 * The ring has the colour of the tile, so the seal looks cut out of the shape beneath it. That is
 * why drawings with a seal take ground from the palette.
 */
const seal = (x: number, y: number, ground: string) => circle(x, y, 6.2, gold, `stroke="${ground}" stroke-width="1.6"`)

/**
 * The strings are joined in order, so parts at the back come first.
 */
type Drawing = (colors: (typeof palettes)[number]) => string[]

/** On a grid of 48, by the names of the glyphs that they stand in for. */
const things: Record<string, Drawing | undefined> = {
  // The gold line covers 10 of the 20 units of the faint one, which shows a lesson half played,
  // and the dot marks the place.
  course: ({ pale }) => [
    rect(13, 10.5, 22, 8, pale, 3),
    rect(9, 14, 30, 23, main, 5),
    rounded('M21.5 19.5v7.4l6.2-3.7z', white),
    line('M14 32.4h20', white, 1.6, 'opacity=".45"'),
    line('M14 32.4h10', gold, 1.8),
    circle(25, 32.4, 2, gold),
  ],
  bank: ({ pale }) => [
    group('rotate(10 28 36)', rect(16, 10, 20, 26, pale, 4)),
    rect(11, 10, 23, 28, main, 4.5),
    path('M26 10h5v9l-2.5-2-2.5 2z', gold),
    text(22.2, 31.4, 13, '题', { anchor: 'middle', weight: 700 }),
  ],
  // The clock's hands start inside the seal and have to follow it, or it would cover them.
  exam: ({ pale, ground }) => [
    rect(11, 11, 24, 27, main, 4.5),
    rect(17.5, 8.5, 11, 5.5, pale, 2.4),
    line('M16.5 20.5h13M16.5 26h9M16.5 31.5h6', white, 2),
    seal(34, 33, ground),
    line('M34 30v3.2l2.2 1.3', white, 1.6),
  ],
  camp: ({ pale, strong }) => [
    rounded('M24 36l8-14 8 14z', pale),
    rounded('M8.5 36L21 17.5 33.5 36z', main),
    path('M21 26l5 11H16z', white),
    line('M21 17V8.5', strong, 1.6),
    path('M21.8 8h9l-2.4 3 2.4 3h-9z', gold),
  ],
  // Despite its name, this is a calendar page with a tick, hung on two gold pins.
  clock: ({ pale }) => [
    rect(10, 12, 28, 26, main, 5),
    path('M10 19v-2a5 5 0 0 1 5-5h18a5 5 0 0 1 5 5v2z', pale),
    line('M17 10v4.5M31 10v4.5', gold, 3),
    line('M18.5 28l4 4 7.5-8', white, 2.8),
  ],
  live: ({ pale }) => [
    rounded('M31 23l8-5v14l-8-5z', pale),
    rect(8.5, 14, 24, 22, main, 5.5),
    line('M15 24v4M19 21v10M23 23v6M27 25v2', white, 2),
    circle(31, 14.5, 3.6, gold),
  ],
  // The tassel's end is 3.6 wide from 34.7, so its middle is 36.5, where the gold cord comes down.
  class: ({ pale }) => [
    path('M14 23h20v9c0 3-4.5 5-10 5s-10-2-10-5z', pale),
    rounded('M24 11.5L8.5 19.5 24 27.5l15.5-8z', main),
    line('M24 19.5l12.5 3.5v7', gold, 1.6),
    rect(34.7, 29, 3.6, 6, gold, 1.6),
    circle(24, 19.5, 1.8, white),
  ],
  // Both goods reach below y 17, where the bag begins. The bag is drawn after them and hides their
  // lower ends, so they seem to stick out of it.
  shop: ({ pale }) => [
    group('rotate(10 29 16)', rect(24, 9.5, 9, 13, gold, 1.5)),
    group('rotate(-8 20 16)', rect(15, 9, 11, 14, pale, 1.5)),
    path('M14 17h20a3 3 0 0 1 3 2.8l1 14a4 4 0 0 1-4 4.2H14a4 4 0 0 1-4-4.2l1-14a3 3 0 0 1 3-2.8z', main),
    line('M18.5 23.5a5.5 5.5 0 0 0 11 0', white, 2.2),
  ],
  // The dashed line at x 31 divides the ticket, whose notches lie at both ends between y 24 and
  // 29.6.
  coupon: ({ pale }) => [
    group('rotate(-12 24 20)', rect(12, 12, 25, 14, gold, 3)),
    path(
      'M12 17h24a3.5 3.5 0 0 1 3.5 3.5V24a2.8 2.8 0 0 0 0 5.6V33a3.5 3.5 0 0 1-3.5 3.5H12A3.5 3.5 0 0 1 8.5 33v-3.4a2.8 2.8 0 0 0 0-5.6v-3.5A3.5 3.5 0 0 1 12 17z',
      main,
    ),
    text(20.5, 31, 11.5, '券', { anchor: 'middle', weight: 700 }),
    line('M31 21v12', pale, 1.4, 'stroke-dasharray="1 2.6"'),
  ],
  information: ({ pale }) => [
    path('M29 19h7a3 3 0 0 1 3 3v11a4 4 0 0 1-4 4h-6z', pale),
    path('M14 11h15a4 4 0 0 1 4 4v18c0 2 .5 3.4 2 4H14a4 4 0 0 1-4-4V15a4 4 0 0 1 4-4z', main),
    rect(14.5, 16, 7, 7, gold, 1.6),
    line('M25 17.2h3.5M25 21.8h3.5M15.5 27.5h13M15.5 32h8', white, 1.9),
  ],
  // The bars differ in height but all end at y 38. The star stands over the shortest one, where
  // there is room.
  assess: ({ pale }) => [
    rect(10, 26, 8, 12, pale, 2.5),
    rect(20, 20, 8, 18, main, 2.5),
    rect(30, 11, 8, 27, main, 2.5),
    rounded(starPath(15, 15.5, 4.6), gold),
  ],
  feedback: ({ pale }) => [
    path('M24 21h11a4.5 4.5 0 0 1 4.5 4.5v5A4.5 4.5 0 0 1 35 35v4l-5-4h-6a4.5 4.5 0 0 1-4.5-4.5z', pale),
    path('M14 11h15a5 5 0 0 1 5 5v8a5 5 0 0 1-5 5h-9l-6 5v-5a5 5 0 0 1-5-5v-8a5 5 0 0 1 5-5z', main),
    circle(15.5, 20, 1.9, white),
    circle(21.5, 20, 1.9, white),
    circle(27.5, 20, 1.9, gold),
  ],
  study: ({ pale }) => [
    rect(8, 16, 32, 21, pale, 3),
    path('M24 15c-3.5-3-8-3.7-13-3v20c5-.7 9.5 0 13 3 3.5-3 8-3.7 13-3V12c-5-.7-9.5 0-13 3z', main),
    line('M24 16v17M15 19l5 1M15 24l5 1', white, 1.5),
    path('M29 12.2l4.5-.5V23l-2.2-1.7L29 23.5z', gold),
  ],
  // The ribbon begins at y 33 and the seal reaches down to about 36, so drawing the seal later
  // hides the ribbon's upper edge.
  certificate: ({ pale, ground }) => [
    rect(9, 11, 30, 22, main, 4),
    line('M14.5 17.5h19M14.5 23h9', white, 2),
    path('M27 33h8v8l-4-2.4-4 2.4z', pale),
    seal(31, 30, ground),
    tick(31, 30),
  ],
}

/** Whatever has no drawing of its own is its glyph with a golden spark. */
const glyph = (name: string) =>
  rounded(starPath(38, 11, 3, 4, 0.3), gold) +
  group('translate(6.8 8) scale(1.4)', solid(isGlyph(name) ? name : 'category', main))

/** In rows of five, no neighbours have the same colour. */
export function emblem(name: string, place: number) {
  // With three palettes, the neighbour beside is one step on and the one below five, which is two
  // steps modulo 3. Place 7 gets palette 1, place 8 gets 2 and place 12 gets 0. Rows of three or
  // six would put equal colours below each other.
  const colors = palettes[place % palettes.length]
  // For a name without a drawing the whole chain gives undefined, join included, and the glyph
  // takes over.
  const thing = things[name]?.(colors).join('') ?? glyph(name)
  // The id has to stay main, since the drawings and the fallback glyph fill their shapes through
  // it.
  const ground = gradient('main', [colors.light, colors.strong], 'slant') + rect(0, 0, 48, 48, colors.ground, 16)
  // Doubles the grid of 48 to the 96 units of the picture.
  return svg(96, 96, group('scale(2)', ground + thing))
}
