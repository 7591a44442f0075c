/*
 * Draws the large pictures of the app, namely the opening screen, popups and campuses, as SVG
 * text. Each function joins its shapes in painting order, so a later piece covers an earlier one,
 * and moving a line can hide something. Gradients are defined first under an id, which fills such
 * as url(#sky) then refer to.
 */
import { lights, scenery } from './scenery.ts'
import { circle, glow, gradient, group, line, path, pick, rect, svg, text } from './svg.ts'

/** The picture over the whole screen while the app opens. Long and short phones crop its edges. */
export function opening() {
  // One light colours the sky, the sun, the scenery and the strip at the bottom, so that they
  // match.
  const light = lights[1]
  return svg(
    750,
    1624,
    gradient('sky', [light.middle, light.sky[0], light.sky[1]]) +
      rect(0, 0, 750, 1624, 'url(#sky)') +
      glow(375, 1000, 520, light.sun, 0.4) +
      circle(590, 1030, 84, light.sun) +
      group('translate(-450 860) scale(1.5)', scenery(3, light)) +
      rect(0, 1530, 750, 94, light.near) +
      text(72, 420, 34, '2026 考季 · 全国导游资格考试', { spacing: 3 }) +
      text(68, 566, 118, '从第一题', { weight: 800 }) +
      text(68, 706, 118, '到拿证', { weight: 800 }) +
      line('M72 764h88', '#fff', 9) +
      text(72, 842, 34, '真题题库 / 名师直播 / 全程督学'),
    'fill',
  )
}

/**
 * The second colour of each pair ends the ground's gradient and also colours the large words on
 * the cream ticket and the yellow button, so it has to be dark enough to read there.
 */
const popups = [
  { title: '备考满减券', large: '¥50', words: '全场满 199 元可用', button: '立即领取', colors: ['#ff8b58', '#f4442e'] },
  {
    title: '考前三十天',
    large: '20题',
    words: '每天一练 拿下易错点',
    button: '开始练习',
    colors: ['#6d9dff', '#3159e0'],
  },
  {
    title: '会员免费学',
    large: '0元',
    words: '精选课程和题库随便学',
    button: '了解权益',
    colors: ['#8d7ab8', '#3d3163'],
  },
]

/**
 * Each entry holds x, y and a turn in degrees. The two colours alternate by position in this list.
 */
const confetti = [
  [76, 190, 20],
  [520, 236, -24],
  [510, 560, 12],
  [506, 84, 40],
  [96, 590, 40],
  [84, 96, -30],
]

/** A popup's picture, 3:4, shown whole over the dimmed page. */
export function popup(n: number) {
  const { title, large, words, button, colors } = pick(popups, n)
  const strong = colors[1]
  // The notches at the sides run from y 406 to 458, so their middle is 432, the height of the
  // dashed line. Move them together.
  const ticket =
    'M80 276a22 22 0 0 1 22-22h396a22 22 0 0 1 22 22v130a26 26 0 0 0 0 52v90a22 22 0 0 1-22 22H102a22 22 0 0 1-22-22v-90a26 26 0 0 0 0-52z'
  return svg(
    600,
    800,
    gradient('ground', colors) +
      rect(20, 40, 560, 720, 'url(#ground)', 44) +
      glow(300, 300, 250, '#ffffff', 0.3) +
      confetti
        .map(([x, y, turn], i) =>
          group(`translate(${x} ${y}) rotate(${turn})`, rect(0, 0, 22, 10, ['#ffe08a', '#fff'][i % 2], 3)),
        )
        .join('') +
      text(300, 188, 66, title, { anchor: 'middle', weight: 800, spacing: 3 }) +
      path(ticket, '#fffaf2') +
      line('M122 432h356', strong, 3, 'stroke-dasharray="1 12" opacity=".5"') +
      text(300, 390, 124, large, { anchor: 'middle', color: strong, weight: 800 }) +
      text(300, 514, 32, words, { anchor: 'middle', color: '#5c4a42', weight: 600 }) +
      rect(110, 610, 380, 92, '#ffe08a', 46) +
      text(300, 669, 38, button, { anchor: 'middle', color: strong, weight: 800, spacing: 4 }),
  )
}

const buildings = [
  { wall: '#f3ede3', trim: '#e2683c', sky: ['#8cc4f2', '#e3f2fd'], floors: 4 },
  { wall: '#e6ecf2', trim: '#3b74c9', sky: ['#9ad0e8', '#eaf6f4'], floors: 5 },
  { wall: '#efe0d2', trim: '#a5503a', sky: ['#f5c08c', '#fdeede'], floors: 3 },
]

/** A campus from outside. */
export function campus(n: number) {
  const { wall, trim, sky, floors } = pick(buildings, n)
  // Each floor takes 70 units above y 470: three floors start at 260, four at 190 and five at 120.
  const top = 470 - floors * 70
  // Six windows, 68 apart, start at 206 and end at 592, within the wall that ends at 620. The
  // second, lighter rectangle covers the upper part of the pane.
  const row = (y: number) =>
    [0, 1, 2, 3, 4, 5]
      .map((i) => rect(206 + i * 68, y, 46, 40, '#7fa3bd', 3) + rect(206 + i * 68, y, 46, 16, '#a9c6d8', 3))
      .join('')
  // The ground is at y 520. With size 90 the trunk reaches up to 430, and the crown, centred at
  // 412 with a radius of about 56, hides its top.
  const tree = (x: number, size: number) =>
    line(`M${x} 520v-${size}`, '#8a6a4d', 10) +
    circle(x, 520 - size * 1.2, size * 0.62, '#5fa56b') +
    circle(x - size * 0.2, 520 - size * 1.36, size * 0.36, '#79bb7f')
  // The ground floor has the door, so there is one row of windows fewer than floors. Four floors
  // give rows at 214, 284 and 354; the lowest is at 354 for any number of floors, clear of the
  // band at 420.
  return svg(
    800,
    600,
    gradient('sky', sky) +
      rect(0, 0, 800, 600, 'url(#sky)') +
      [
        [90, 110],
        [560, 70],
      ]
        .map(
          ([x, y]) =>
            circle(x, y, 26, '#fff', 'opacity=".8"') +
            circle(x + 34, y - 10, 34, '#fff', 'opacity=".8"') +
            rect(x - 20, y, 110, 26, '#fff', 13, 'opacity=".8"'),
        )
        .join('') +
      rect(40, 350, 720, 170, '#c9d6dc') +
      rect(180, top, 440, 520 - top, wall) +
      rect(168, top - 16, 464, 20, trim, 4) +
      Array.from({ length: floors - 1 }, (_, i) => row(top + 24 + i * 70)).join('') +
      rect(180, 420, 440, 26, trim) +
      text(400, 441, 21, '启 程 导 考', { anchor: 'middle', weight: 700 }) +
      rect(330, 446, 140, 74, '#5d7f97') +
      line('M400 446v74', wall, 4) +
      rect(206, 462, 92, 58, '#7fa3bd', 3) +
      rect(502, 462, 92, 58, '#7fa3bd', 3) +
      rect(0, 518, 800, 82, '#b9c4c4') +
      path('M330 520h140l60 80H270z', '#d9dfde') +
      tree(110, 90) +
      tree(690, 104) +
      tree(750, 66),
    'fill',
  )
}
