/*
 * Keeps a set of line signs as SVG path data on a grid of 24 and turns them into pictures. A sign
 * is looked up by its name, and its parts are painted either as filled shapes or as outlines. Both
 * ways return bare markup without an `svg` element, which `icon`, `tile` and `stencil` then scale
 * and wrap. Solid signs and stencils work with masks, in which white shows and black hides, so
 * inner lines become real holes rather than painted lines. The names are also the ids of the masks
 * in `solid`.
 */
import { gradient, group, line, path, rect, svg } from './svg.ts'

/**
 * A sign on a grid of 24. `body` is closed and can be filled, `cut` lies on it as a line and is left out of a filled
 * body, `line` is always a line.
 */
interface Glyph {
  /**
   * May hold several closed shapes one after the other, as in `mine`. It starts with a capital
   * `M`, because `outlined` joins the parts without a separator and a relative start would depend
   * on where the part before it ended.
   */
  body?: string
  /**
   * Needs a body beneath it: in `solid` it is drawn black on the mask, which hides nothing where
   * there is no body.
   */
  cut?: string
  /**
   * Gets no tint and is never filled through `path`, so closed shapes here, such as the wheels of
   * `truck`, remain rings.
   */
  line?: string
}

/**
 * A circle as path data, so that it can be joined to other shapes. It takes two half arcs, because
 * SVG leaves out an arc that ends where it starts. `ring(12, 12, 8.5)` starts at 12 3.5, goes down
 * by 17 and comes back up by 17.
 */
const ring = (x: number, y: number, r: number) =>
  `M${x} ${y - r}a${r} ${r} 0 1 1 0 ${2 * r} ${r} ${r} 0 1 1 0-${2 * r}z`

/**
 * A rounded rectangle, drawn clockwise from the end of its top left corner. `r` may be at most
 * half of the shorter side, otherwise the straight pieces turn negative and run backwards. The
 * last box of `category` comes close: a side of 6.5 with corners of 3.2 leaves 0.1 straight,
 * nearly a circle.
 */
const box = (x: number, y: number, width: number, height: number, r = 2) =>
  `M${x + r} ${y}h${width - 2 * r}a${r} ${r} 0 0 1 ${r} ${r}v${height - 2 * r}a${r} ${r} 0 0 1-${r} ${r}H${x + r}` +
  `a${r} ${r} 0 0 1-${r}-${r}V${y + r}a${r} ${r} 0 0 1 ${r}-${r}z`

/**
 * `inner` is the reach of the notches as a share of `r`. The sharp star with straight edges
 * through its points would have about 0.38, so 0.48 gives a plumper one.
 */
export function starPath(x: number, y: number, r: number, points = 5, inner = 0.48) {
  const corners = Array.from({ length: points * 2 }, (_, i) => {
    // Angles run clockwise from the top, and even corners are tips. For `starPath(12, 12.6, 9)`
    // the first is the tip at 12.00 3.60, the next a notch at 36° with a reach of 4.32, which is
    // 14.54 9.11.
    const [angle, reach] = [(i * Math.PI) / points, i % 2 ? r * inner : r]
    // Two decimals cut off floating point remainders: the sine of π comes out as about 1.2e-16
    // instead of 0.
    return `${(x + reach * Math.sin(angle)).toFixed(2)} ${(y - reach * Math.cos(angle)).toFixed(2)}`
  })
  return `M${corners.join('L')}z`
}

/**
 * The page shared by `exam`, `bank` and `wrong`, centred on 12 12. Their cuts are placed on it by
 * hand, so they have to move along when it changes.
 */
const sheet = box(5, 3.5, 14, 17)

/**
 * `satisfies` checks each entry but keeps the exact keys, from which `GlyphName` is made; a type
 * annotation would widen them to `string`. Tiny steps such as `h.01` become dots where line caps
 * are round. Avoid the names `tile`, `coin` and `hole`: they are ids of gradients and a mask here
 * and in the icons, and an id must be unique within a picture.
 */
const glyphs = {
  // places of the app
  home: { body: 'M4 10.4l8-6.6 8 6.6v8.2a1.8 1.8 0 0 1-1.8 1.8H5.8A1.8 1.8 0 0 1 4 18.6z', cut: 'M9.4 15.8h5.2' },
  study: {
    body: 'M12 6.4C10 4.9 7 4.3 3.5 4.6v13.5c3.4-.3 6.4.2 8.5 1.7 2.1-1.5 5.1-2 8.5-1.7V4.6C17 4.3 14 4.9 12 6.4z',
    cut: 'M12 7v12',
  },
  shop: {
    body: 'M5.3 8.2h13.4l1 10.6a1.6 1.6 0 0 1-1.6 1.7H5.9a1.6 1.6 0 0 1-1.6-1.7z',
    cut: 'M9 12a3 3 0 0 0 6 0',
    line: 'M8.6 8V7a3.4 3.4 0 0 1 6.8 0v1',
  },
  information: { body: box(3.5, 4.5, 17, 15), cut: 'M7.5 8.8h3.5v3.2H7.5zM14.5 8.8h2M14.5 12h2M7.5 15.5h9' },
  compass: { body: ring(12, 12, 8.5), cut: 'M15.4 8.6l-1.8 5-5 1.8 1.8-5z' },
  mine: { body: `${ring(12, 8, 4)}M4.5 20.3c.3-4 3.3-6.2 7.5-6.2s7.2 2.2 7.5 6.2z` },
  course: { body: box(3.5, 4.5, 17, 12.5), cut: 'M10.6 8.4v4.7l3.8-2.35z', line: 'M8.5 20.3h7' },
  class: {
    body: 'M12 4.8L2.8 9.3 12 13.8l9.2-4.5z',
    line: 'M6.6 12.2v4.3c1.5 1.6 3.3 2.3 5.4 2.3s3.9-.7 5.4-2.3v-4.3M21.2 9.6v5',
  },
  cart: {
    body: 'M5.7 7.2h14.5l-1.7 7a1.5 1.5 0 0 1-1.5 1.2H8.5A1.5 1.5 0 0 1 7 14.2z',
    line: 'M2.8 4h2.1l.8 3.2M9 19.4h.01M16.6 19.4h.01',
  },
  points: { body: ring(12, 12, 8.5), cut: starPath(12, 12.2, 3.8) },
  exam: { body: sheet, cut: 'M8.7 12.6l2.3 2.3 4.3-4.7M9.3 7.2h5.4' },
  clock: { body: box(4, 5, 16, 15.5), cut: 'M4.3 9.6h15.4M9 14.8l2.2 2.1 3.9-4', line: 'M8.2 3v3M15.8 3v3' },
  camp: { body: 'M6 4.5h13l-3 4.2 3 4.2H6z', line: 'M6 3.5v17.3' },
  live: { body: `${box(3, 6.5, 12.5, 11)}M15.5 11l5.3-2.9v7.8L15.5 13z`, cut: 'M8 9.9v4.2l3.4-2.1z' },
  word: { body: box(4, 4, 16, 16, 3), cut: 'M8.2 16l3.8-8.3 3.8 8.3M9.6 13.3h4.8' },
  assess: { body: box(4, 4, 16, 16, 3), cut: 'M8.3 16v-2.8M12 16V8M15.7 16v-5.2' },
  discount: {
    body: 'M12.5 3.7h6.3a1.5 1.5 0 0 1 1.5 1.5v6.3a1.8 1.8 0 0 1-.5 1.2l-7 7a1.7 1.7 0 0 1-2.4 0l-6.1-6.1a1.7 1.7 0 0 1 0-2.4l7-7a1.8 1.8 0 0 1 1.2-.5z',
    cut: 'M15.9 8.1h.01',
  },
  seckill: { body: 'M13.2 3L5.3 13.3h5.4L9.7 21l8.5-10.9h-5.7z' },
  member: { body: 'M3.8 7.8l4.3 3.3L12 5l3.9 6.1 4.3-3.3-1.7 11.2h-13z', cut: 'M9.2 15.4h5.6' },
  group: {
    body: `${ring(9, 8.2, 3.4)}M2.8 19.3c.2-3.5 2.7-5.4 6.2-5.4s6 1.9 6.2 5.4z`,
    line: 'M15.4 5.1a3.3 3.3 0 0 1 0 6.2M17.6 14.5c2.2.6 3.5 2.3 3.6 4.8',
  },
  share: {
    body: ring(17.5, 5.6, 2.6) + ring(6.3, 12, 2.6) + ring(17.5, 18.4, 2.6),
    line: 'M8.6 10.7l6.6-3.8M8.6 13.3l6.6 3.8',
  },
  category: {
    body:
      box(4, 4, 6.5, 6.5, 1.5) +
      box(13.5, 4, 6.5, 6.5, 1.5) +
      box(4, 13.5, 6.5, 6.5, 1.5) +
      box(13.5, 13.5, 6.5, 6.5, 3.2),
  },
  bank: { body: sheet, cut: 'M8.6 8h.01M11.6 8h3.9M8.6 12h.01M11.6 12h3.9M8.6 16h.01M11.6 16h3.9' },

  // things that a user has
  order: { body: 'M5.3 3.8h13.4v16.6l-2.3-1.5-2.2 1.5-2.2-1.5-2.2 1.5-2.2-1.5-2.3 1.5z', cut: 'M9 8.5h6M9 12.4h6' },
  gift: {
    body: box(3.5, 8, 17, 4.4, 1) + 'M5 12.4h14v6.6a1.5 1.5 0 0 1-1.5 1.5h-11A1.5 1.5 0 0 1 5 19z',
    cut: 'M12 8.4v11.8',
    line: 'M12 7.8C9.6 7.8 7.3 7 7.3 5.3c0-2.3 4-2.3 4.7 2.5.7-4.8 4.7-4.8 4.7-2.5 0 1.7-2.3 2.5-4.7 2.5z',
  },
  coupon: {
    body: 'M5 6h14a1.5 1.5 0 0 1 1.5 1.5V10a2 2 0 0 0 0 4v2.5A1.5 1.5 0 0 1 19 18H5a1.5 1.5 0 0 1-1.5-1.5V14a2 2 0 0 0 0-4V7.5A1.5 1.5 0 0 1 5 6z',
    cut: 'M8.6 9l2.2 2.6L13 9M10.8 11.6v3.6M8.8 12.4h4M16.5 9v.01M16.5 12v.01M16.5 15v.01',
  },
  address: { body: 'M12 21c-4.6-4.3-7-7.7-7-11a7 7 0 0 1 14 0c0 3.3-2.4 6.7-7 11z', cut: ring(12, 10, 2.3) },
  wallet: { body: box(3.5, 6.2, 17, 13.6), cut: 'M20.3 10.8h-4.6a2.2 2.2 0 0 0 0 4.4h4.6', line: 'M6.2 6l9.8-2.7V6' },
  card: { body: box(3.3, 5.5, 17.4, 13), cut: 'M3.6 10.2h16.8M7 14.7h4' },
  certificate: {
    body: ring(12, 9.3, 6),
    cut: starPath(12, 9.4, 2.6),
    line: 'M8.2 14.2l-1.4 6.5 5.2-2.4 5.2 2.4-1.4-6.5',
  },
  star: { body: starPath(12, 12.6, 9) },
  heart: {
    body: 'M12 20C6.6 16 3.5 13 3.5 9.4A4.6 4.6 0 0 1 8 4.7c1.7 0 3.1.9 4 2.3.9-1.4 2.3-2.3 4-2.3a4.6 4.6 0 0 1 4.5 4.7C20.5 13 17.4 16 12 20z',
  },
  box: { body: 'M12 3.2l8 4.3v9l-8 4.3-8-4.3v-9z', cut: 'M4.4 7.8L12 11.8l7.6-4M12 11.8v8.6' },
  truck: {
    body: box(2.8, 6, 11, 10, 1.2) + 'M13.8 9.4h3.9l3.5 3.6v3h-7.4z',
    line: ring(7.2, 17.4, 1.8) + ring(17, 17.4, 1.8),
  },
  diamond: { body: 'M7.2 4.8h9.6l4.4 4.9L12 20 2.8 9.7z', cut: 'M3.4 9.7h17.2M9 9.7l3 9.6 3-9.6' },
  file: {
    body: 'M6.5 3.5h7.7L19 8.3v10.7a1.5 1.5 0 0 1-1.5 1.5h-11A1.5 1.5 0 0 1 5 19V5a1.5 1.5 0 0 1 1.5-1.5z',
    cut: 'M14 3.8v4.7h4.7M8.6 13h6.8M8.6 16.5h4.5',
  },

  // people and talk
  service: {
    body: box(3.3, 11.8, 3.8, 6, 1.6) + box(16.9, 11.8, 3.8, 6, 1.6),
    line: 'M5 11.8V11a7 7 0 0 1 14 0v.8M18.8 17.8c0 1.9-1.9 3-5 3',
  },
  phone: {
    body: 'M7.4 3.9l2.3.5 1.2 3.7-1.8 1.7a12 12 0 0 0 5.1 5.1l1.7-1.8 3.7 1.2.5 2.3a3 3 0 0 1-3 3.5C10.1 19.7 4.3 13.9 3.9 6.9a3 3 0 0 1 3.5-3z',
  },
  about: { body: ring(12, 12, 8.5), cut: 'M12 11.4v5M12 8h.01' },
  question: { body: ring(12, 12, 8.5), cut: 'M9.6 9.8a2.45 2.45 0 1 1 3.7 2.1c-.9.5-1.3 1-1.3 1.9M12 16.6h.01' },
  feedback: {
    body: 'M5.5 4.5h13A1.5 1.5 0 0 1 20 6v9a1.5 1.5 0 0 1-1.5 1.5H12l-4.3 3.6v-3.6H5.5A1.5 1.5 0 0 1 4 15V6a1.5 1.5 0 0 1 1.5-1.5z',
    cut: 'M8 8.9h8M8 12.3h5',
  },
  bell: {
    body: 'M12 3.6a5.7 5.7 0 0 1 5.7 5.7c0 4.3 1.9 5.7 1.9 7.2H4.4c0-1.5 1.9-2.9 1.9-7.2A5.7 5.7 0 0 1 12 3.6z',
    line: 'M10 20c1 .9 3 .9 4 0',
  },
  coach: {
    body: `${ring(8, 8, 3.3)}M2.5 19.5c.2-3.6 2.2-5.5 5.5-5.5s5.3 1.9 5.5 5.5z`,
    line: 'M12.5 4.5h8v9h-4.5M15.5 8h2',
  },
  activity: {
    body: 'M4.5 9.3h3.2L16 4.8v14.4l-8.3-4.5H4.5A1.2 1.2 0 0 1 3.3 13.5v-3a1.2 1.2 0 0 1 1.2-1.2z',
    line: 'M19.5 9.5c.8 1.5.8 3.5 0 5M7.8 15l1.2 5',
  },
  storefront: {
    body: 'M5 4.2h14l1.9 5.3a2.7 2.7 0 0 1-4.5 1.7 3.1 3.1 0 0 1-4.4 0 3.1 3.1 0 0 1-4.4 0 2.7 2.7 0 0 1-4.5-1.7z',
    line: 'M5 12.6V20h14v-7.4M9.8 20v-4.3h4.4V20',
  },
  thumb: {
    body: 'M8 10.5l3.6-7a2.3 2.3 0 0 1 2.3 2.3v3.4h4.6a1.7 1.7 0 0 1 1.7 2l-1.2 7a1.7 1.7 0 0 1-1.7 1.4H8z',
    line: 'M4.2 10.5v9.1',
  },
  smile: { body: ring(12, 12, 8.5), cut: 'M8.5 13.8a4 4 0 0 0 7 0M9 9.5h.01M15 9.5h.01' },

  // learning
  memory: { line: 'M4.3 12a7.8 7.8 0 1 0 2.3-5.5L4.3 8.8M4.3 4.6v4.2h4.2M12 8v4.3l2.9 1.7' },
  bulb: {
    body: 'M12 3.2a6.2 6.2 0 0 1 3.5 11.3c-.5.4-.8 1-.8 1.7H9.3c0-.7-.3-1.3-.8-1.7A6.2 6.2 0 0 1 12 3.2z',
    line: 'M9.8 19.2h4.4',
    cut: 'M10 9.5l2 1.6 2-1.6M12 11.1v4.5',
  },
  target: { body: ring(12, 12, 8.5), cut: `${ring(12, 12, 4.6)}M12 12h.01` },
  spark: {
    body: 'M10.5 4c.9 5 2.6 6.7 7.6 7.6-5 .9-6.7 2.6-7.6 7.6-.9-5-2.6-6.7-7.6-7.6 5-.9 6.7-2.6 7.6-7.6z',
    line: 'M18.6 3.3v3.8M16.7 5.2h3.8M18.8 17.5v2.6M17.5 18.8h2.6',
  },
  trend: { line: 'M4 17.5l5-5.5 3.6 3.1L20 7.2M15 7h5v5' },
  wrong: { body: sheet, cut: 'M9.2 9.3l5.6 5.6M14.8 9.3l-5.6 5.6' },
  pencil: {
    body: 'M4 20l.9-4.7L16 4.2a1.7 1.7 0 0 1 2.4 0l1.4 1.4a1.7 1.7 0 0 1 0 2.4L8.7 19.1z',
    cut: 'M13.8 6.7l3.5 3.5',
  },
  time: { body: ring(12, 12, 8.5), cut: 'M12 7.3V12l3.2 2' },
  calendar: {
    body: box(4, 5, 16, 15.5),
    cut: 'M4.3 9.6h15.4M8.3 13.2h.01M12 13.2h.01M15.7 13.2h.01M8.3 16.8h.01M12 16.8h.01',
    line: 'M8.2 3v3M15.8 3v3',
  },
  answers: {
    body: box(4, 4, 16, 16, 3),
    cut: 'M8.2 8.5h.01M12 8.5h.01M15.8 8.5h.01M8.2 12h.01M12 12h.01M15.8 12h.01M8.2 15.5h.01M12 15.5h.01',
  },

  // controls
  right: { line: 'M9 5l7 7-7 7' },
  left: { line: 'M15 5l-7 7 7 7' },
  down: { line: 'M5 9l7 7 7-7' },
  up: { line: 'M5 15l7-7 7 7' },
  close: { line: 'M6 6l12 12M18 6L6 18' },
  closeRound: { body: ring(12, 12, 9.2), cut: 'M8.7 8.7l6.6 6.6M15.3 8.7l-6.6 6.6' },
  goRound: { body: ring(12, 12, 9.2), cut: 'M10.5 8l4 4-4 4' },
  check: { body: ring(12, 12, 8.5), cut: 'M8.3 12.3l2.6 2.6 4.9-5.3' },
  settings: {
    body: 'M10.9 3.1a2.2 2.2 0 0 1 2.2 0l5.9 3.4a2.2 2.2 0 0 1 1.1 1.9v7.2a2.2 2.2 0 0 1-1.1 1.9l-5.9 3.4a2.2 2.2 0 0 1-2.2 0L5 17.5a2.2 2.2 0 0 1-1.1-1.9V8.4A2.2 2.2 0 0 1 5 6.5z',
    cut: ring(12, 12, 2.9),
  },
  scan: {
    line: 'M4 8V5.5A1.5 1.5 0 0 1 5.5 4H8M16 4h2.5A1.5 1.5 0 0 1 20 5.5V8M20 16v2.5a1.5 1.5 0 0 1-1.5 1.5H16M8 20H5.5A1.5 1.5 0 0 1 4 18.5V16M4 12h16',
  },
  code: {
    body: box(4, 4, 6.5, 6.5, 1) + box(13.5, 4, 6.5, 6.5, 1) + box(4, 13.5, 6.5, 6.5, 1),
    line: 'M14 14h2.5v2.5M20 14v.01M20 17.5V20h-3.5M14 20v-.01',
  },
  download: { body: box(6, 2.8, 12, 18.4, 2.4), cut: 'M12 7v6M9.3 10.6L12 13.3l2.7-2.7M10.6 17.6h2.8' },
  lock: { body: box(4.8, 10.3, 14.4, 10.2), cut: 'M12 14.2v2.4', line: 'M8 10.3V8a4 4 0 0 1 8 0v2.3' },
  unlock: { body: box(4.8, 10.3, 14.4, 10.2), cut: 'M12 14.2v2.4', line: 'M8 10.3V8a4 4 0 0 1 7.7-1.5' },
  picture: { body: box(3.3, 4.8, 17.4, 14.4), cut: 'M4.2 17l4.9-5.2 3.7 3.7 2.5-2.3 4.5 4.2M15.8 9h.01' },
  camera: {
    body: 'M8.3 5.5h7.4l1.3 2.3h2a1.7 1.7 0 0 1 1.7 1.7v8.3a1.7 1.7 0 0 1-1.7 1.7H5a1.7 1.7 0 0 1-1.7-1.7V9.5A1.7 1.7 0 0 1 5 7.8h2z',
    cut: ring(12, 13.2, 3.2),
  },
  rows: { line: 'M4.5 6.5h.01M8.5 6.5h11M4.5 12h.01M8.5 12h11M4.5 17.5h.01M8.5 17.5h11' },
  drag: { line: 'M5 8h14M5 12h14M5 16h14' },
  saving: { body: ring(12, 12, 8.5), cut: 'M8.7 7.6L12 11.7l3.3-4.1M12 11.7v5.3M9.3 12h5.4M9.3 14.5h5.4' },
  flame: {
    body: 'M12.3 2.8c.7 3.5 6 5.7 6 11.2a6.3 6.3 0 0 1-12.6 0c0-2.4 1-4.2 2.5-5.6.2 1.5.8 2.5 1.8 3-.3-3.3.4-6.4 2.3-8.6z',
    cut: 'M12 18.4a2.3 2.3 0 0 0 2.3-2.3',
  },
  hash: { line: 'M9.5 4l-1.8 16M16.3 4l-1.8 16M4.8 9h15.4M3.8 15h15.4' },
} satisfies Record<string, Glyph>

/**
 * A misspelt sign in one of the icon tables therefore fails at compile time.
 */
export type GlyphName = keyof typeof glyphs

/**
 * Looks at own keys only, so inherited names such as `constructor` are not taken for signs, as
 * they would be with `in`.
 */
export const isGlyph = (name: string): name is GlyphName => Object.hasOwn(glyphs, name)

/**
 * Measured on the grid of 24, so it grows with the picture: an `icon` of 96 without margin makes
 * it 6.8 wide. Filled and outlined signs share it and so have the same outer size.
 */
const stroke = 1.7

/** The filled sign in the colour `on`, its inner lines in the colour `off`. */
function filled(name: GlyphName, on: string, off: string) {
  // The annotation makes all three parts optional for every sign; without it, the type of an entry
  // knows just the parts written there. `line` is renamed because the function of that name is
  // needed below.
  const { body, cut, line: lines }: Glyph = glyphs[name]
  // The order is the stacking: the cut comes last, or the body would cover it. The body's own
  // stroke adds half a line width around it and rounds its corners. Parts that are missing are
  // undefined, which `join` turns into nothing.
  return [
    lines && line(lines, on, stroke),
    body && path(body, on, `stroke="${on}" stroke-width="${stroke}" stroke-linejoin="round"`),
    cut && line(cut, off, stroke),
  ].join('')
}

/** A sign in outlines; `tint` lies in its body. Small ones need a wider line. */
export function outlined(name: GlyphName, color: string, { tint = 'none', width = stroke } = {}) {
  const { body, cut, line: lines }: Glyph = glyphs[name]
  // The tint is a layer of its own beneath the lines, so it fills the body and leaves the other
  // parts alone. A sign without a body, such as `right`, consists of its line only.
  return (body ? path(body, tint) : '') + line([body, cut, lines].join(''), color, width)
}

/** A filled sign; what shows through its inner lines is the ground. `color` may be a gradient. */
export const solid = (name: GlyphName, color: string) =>
  `<mask id="${name}">${filled(name, '#fff', '#000')}</mask><g mask="url(#${name})">${rect(0, 0, 24, 24, color)}</g>`

/** A white square with a hole in the sign's shape, to be laid over a coloured one. */
export function stencil(name: GlyphName, isFilled: boolean) {
  // The colours are the reverse of those in `solid`: black opens the white square where the sign
  // is, and white inner lines keep it closed there. Outlined, the lines alone become the hole.
  const hole = isFilled ? filled(name, '#000', '#fff') : outlined(name, '#000')
  // The mask works on the final 48 × 48, so the sign is doubled from its grid of 24 inside it.
  return svg(
    48,
    48,
    `<mask id="hole">${rect(0, 0, 48, 48, '#fff')}${group('scale(2)', hole)}</mask>${rect(0, 0, 48, 48, '#fff', 0, 'mask="url(#hole)"')}`,
  )
}

/** A picture of a sign with `margin` around it, on the grid of 24. */
export const icon = (sign: string, margin = 0) =>
  svg(96, 96, group(`scale(${96 / (24 + 2 * margin)}) translate(${margin} ${margin})`, sign))

/**
 * Each pair is the start and end of a gradient. With eight pairs the colours repeat at the ninth
 * place, which gets those of the first. Places count from 0 and must not be negative, since the
 * remainder would then miss the list.
 */
const tiles = [
  ['#ffa266', '#ff6a35'],
  ['#72adff', '#3f7bff'],
  ['#56d8a8', '#1fb586'],
  ['#ffcf5c', '#ffa21f'],
  ['#b096ff', '#7c5cff'],
  ['#ff9191', '#ff5468'],
  ['#5fd3ea', '#21a8d8'],
  ['#ff9cc6', '#f0609e'],
]

/** A white sign on a coloured tile, for menus, where neighbours differ in colour by their `place`. */
export function tile(name: GlyphName, place: number) {
  // Scaled to 60, which leaves 18 on each side of the 96.
  const sign = group('translate(18 18) scale(2.5)', solid(name, '#fff'))
  return svg(
    96,
    96,
    gradient('tile', tiles[place % tiles.length], 'slant') + rect(0, 0, 96, 96, 'url(#tile)', 32) + sign,
  )
}

/**
 * `Object.keys` is typed as `string[]`, hence the cast. The names come in the order in which they
 * are written above.
 */
export const glyphNames = Object.keys(glyphs) as GlyphName[]
