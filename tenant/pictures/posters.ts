import { drawing } from './files.ts'
import { lights, scenery } from './scenery.ts'
import { hours, scroll, type Hour } from './scrolls.ts'
import { circle, gradient, group, line, path, pick, rect, svg, text, wrapped } from './svg.ts'

/** A certificate in landscape format. */
export const certificate = (n: number) =>
  drawing('parts/certificate', { title: pick(['结业证书', '优秀学员', '满勤证书', '晨读之星'], n) })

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
    seed = (seed * 1103515245 + 12345) % 2147483648
    const isEye = eyes.some(([left, top]) => x >= left - 1 && x <= left + 7 && y >= top - 1 && y <= top + 7)
    return !isEye && seed > 1073741824 ? `M${x} ${y}h1v1h-1z` : ''
  })
  const eye = ([x, y]: number[]) => `M${x} ${y}h7v7h-7zM${x + 1} ${y + 1}v5h5v-5zM${x + 2} ${y + 2}h3v3h-3z`
  return path(cells.join('') + eyes.map(eye).join(''), '#1f2430', 'fill-rule="evenodd" shape-rendering="crispEdges"')
}

export const code = (n: number) =>
  svg(580, 580, rect(0, 0, 580, 580, '#fff') + group('translate(40 40) scale(20)', dots(n)))

/** The poster for sharing a product: its picture, its name and a QR code. */
export function poster(picture: string, id: number, name: string) {
  const [first = '', second = ''] = wrapped(name, 15, 2)
  const headline = { color: '#1a1a1a', weight: 700 }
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

/** The picture that a user gets for finishing a day's task. `n` is the date, such as 20250306. */
export function daySign(n: number) {
  const [first, second] = pick(sayings, n)
  const light = pick(lights, n)
  return svg(
    750,
    1100,
    gradient('paper', ['#ffffff', '#f6f3ec']) +
      gradient('sky', [light.sky, light.horizon]) +
      rect(0, 0, 750, 1100, 'url(#paper)') +
      `<clipPath id="window">${rect(40, 40, 670, 560, '#000', 20)}</clipPath><g clip-path="url(#window)">${rect(40, 40, 670, 560, 'url(#sky)')}${circle(560, 190, 44, light.sun)}${group('translate(40 223) scale(.8375)', scenery(n, light))}</g>` +
      text(64, 740, 96, String(n % 100).padStart(2, '0'), { color: light.near, weight: 800 }) +
      text(190, 740, 30, '日签', { color: light.near, weight: 600 }) +
      text(64, 840, 50, first, { color: '#2c2a26', serif: true, weight: 700, spacing: 10 }) +
      text(64, 912, 50, second, { color: '#2c2a26', serif: true, weight: 700, spacing: 10 }) +
      line('M64 964h60', light.sky, 5) +
      text(64, 1024, 26, '今日打卡完成 · 启程导考', { color: '#8b8578' }),
  )
}

/** Like `hours.dusk`, but redder, so that white text is readable. */
const evening: Hour = {
  ...hours.dusk,
  sky: ['#e62f33', '#ffa868'],
  far: '#f0714f',
  mist: '#ffb27c',
  water: ['#ffb27c', '#e04a38'],
}

/** The background of a shared coupon. It leaves room for the coupon's name at the top and the ticket in the middle. */
export const couponPoster = () =>
  svg(750, 1500, scroll(750, 1500, evening, { shore: 1260, size: 1.75 }) + drawing('parts/poster/coupon'), 'fill')

/** The poster with the QR code that a friend scans from the user's phone. */
export const invitationPoster = (n: number) =>
  svg(
    750,
    1180,
    scroll(750, 1180, evening, { shore: 800, size: 1.5 }) +
      drawing('parts/poster/invitation') +
      group('translate(212 396) scale(13)', dots(n + 40)),
  )
