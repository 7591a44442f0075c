/** What invites: red packets, coins and confetti over the mountains of the banners. */
import { starPath } from './glyphs.ts'
import { dots } from './papers.ts'
import { hours, scroll, type Hour } from './scrolls.ts'
import { circle, glow, group, line, path, rect, svg, text } from './svg.ts'

const [red, deep, gold, pale] = ['#f5383f', '#c9202c', '#ffcf6b', '#fff1cf']

/** The banners' dusk, red enough for white words. */
const evening: Hour = {
  ...hours.dusk,
  sky: ['#e62f33', '#ffa868'],
  far: '#f0714f',
  mist: '#ffb27c',
  water: ['#ffb27c', '#e04a38'],
}

const coin = (x: number, y: number, r: number) =>
  group(
    `translate(${x} ${y}) scale(${r / 20})`,
    circle(0, 0, 20, '#f2a431') +
      circle(0, -1.5, 18.5, gold) +
      circle(0, -1.5, 14, 'none', 'stroke="#f2a431" stroke-width="1.6"') +
      text(0, 5.5, 20, '¥', { anchor: 'middle', color: '#d9821b', weight: 800 }),
  )

/** An envelope of 100 × 130 around its place, its flap held by a coin. */
export const packet = (x: number, y: number, size: number, turn: number) =>
  group(
    `translate(${x} ${y}) rotate(${turn}) scale(${size})`,
    rect(-50, -60, 100, 130, '#000', 10, 'opacity=".12"') +
      rect(-50, -65, 100, 130, red, 10) +
      path('M-50-55a10 10 0 0 1 10-10h80a10 10 0 0 1 10 10v38Q0 14-50-17z', '#ff5f52') +
      line('M-49-17Q0 14 49-17', '#ffb09a', 1.6) +
      coin(0, -1, 17) +
      line('M-26 44h52', '#ffb09a', 3, 'opacity=".6"'),
  )

export const rays = (x: number, y: number, reach: number) =>
  Array.from({ length: 14 }, (_, i) => {
    const [from, to] = [i / 7, i / 7 + 1 / 14].map((turn) => (turn + 0.05) * Math.PI)
    const at = (angle: number) =>
      `${Math.round(x + reach * Math.sin(angle))} ${Math.round(y - reach * Math.cos(angle))}`
    return path(`M${x} ${y}L${at(from)}L${at(to)}z`, '#fff', 'opacity=".05"')
  }).join('')

/** Paper scraps, stars and coils at both sides of what stands in the middle, at most so deep. */
export function confetti(width: number, depth: number, count: number) {
  return Array.from({ length: count }, (_, i) => {
    const inwards = ((i * 0.618 + 0.05) % 1) * width * 0.16
    const [x, y] = [i % 2 ? inwards : width - inwards, ((i * 0.414 + 0.04) % 1) * depth]
    const scrap = [
      rect(-11, -5, 22, 10, gold, 3),
      path(starPath(0, 0, 12), pale),
      line('M-14 0c6-9 9 9 15 0s8 4 11 0', '#ffb38a', 4),
      circle(0, 0, 5, '#fff'),
    ][(i * 3 + (i >> 2)) % 4]
    return group(`translate(${Math.round(x)} ${Math.round(y)}) rotate(${(i * 47) % 180})`, scrap, 'opacity=".85"')
  }).join('')
}

/** Behind a coupon that somebody has shared: its name stands above, the ticket in the middle. */
export const couponPoster = () =>
  svg(
    750,
    1500,
    scroll(750, 1500, evening, { shore: 1260, size: 1.75 }) +
      rays(375, 640, 1100) +
      glow(375, 640, 560, '#ffffff', 0.22) +
      confetti(750, 1080, 22) +
      packet(120, 1250, 1.5, -14) +
      coin(236, 1330, 34) +
      coin(60, 1372, 24) +
      coin(300, 1372, 22),
    'fill',
  )

/** To be scanned by a friend who stands beside. */
export const invitationPoster = (n: number) =>
  svg(
    750,
    1180,
    scroll(750, 1180, evening, { shore: 800, size: 1.5 }) +
      rays(375, 560, 900) +
      confetti(750, 420, 12) +
      text(375, 150, 36, '启程导考 · 邀你一起备考', { anchor: 'middle', spacing: 4 }) +
      text(375, 268, 92, '新人红包', { anchor: 'middle', weight: 800, spacing: 6 }) +
      rect(165, 340, 420, 560, '#fff', 32) +
      group('translate(212 396) scale(13)', dots(n + 40)) +
      text(375, 800, 32, '微信扫一扫', { anchor: 'middle', color: deep, weight: 700 }) +
      text(375, 850, 26, '注册即领，一起考下导游证', { anchor: 'middle', color: '#666' }) +
      packet(96, 960, 1.3, -16) +
      packet(668, 990, 1.2, 14) +
      coin(206, 1040, 30) +
      coin(560, 1056, 26),
  )
