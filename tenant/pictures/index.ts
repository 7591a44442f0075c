import { classPass, cover, furtherView } from './covers.ts'
import { drawing, drawings } from './files.ts'
import { goodsPicture } from './goods.ts'
import { banner, campCell, clipCover, packCover, schoolBanner } from './homeBanners.ts'
import { avatar, portrait } from './people.ts'
import { certificate, code, couponPoster, daySign, invitationPoster, poster } from './posters.ts'
import { reportPoster } from './reports.ts'
import { landscape, lights } from './scenery.ts'
import { articlePicture, hours, storeGround } from './scrolls.ts'
import { series } from './series.ts'
import { pick, svg } from './svg.ts'
import { couponTicket, memberTicket, ticketGuide } from './tickets.ts'

/** The colours of a menu's icons, used in turn. In rows of five, neighbours have different colours. */
const palettes = [
  { ground: '#ffe7da', light: '#ff9a68', strong: '#f7562b', pale: '#ffc6a8' },
  { ground: '#d9f2e8', light: '#4ccba4', strong: '#14967c', pale: '#a3e0c9' },
  { ground: '#dfebff', light: '#6fa8ff', strong: '#2f6be8', pale: '#b3cfff' },
]

/** The path of a drawing, or of `other` if there is no drawing with this name. */
const known = (kind: string, name: string, other: string) =>
  `parts/${kind}/${drawings.has(`parts/${kind}/${name}`) ? name : other}`

/** The kinds of products whose covers aren't drawn from `series`. */
const ownCovers: Record<string, ((id: number) => string) | undefined> = {
  goods: goodsPicture,
  ticket: couponTicket,
  pass: classPass,
}

const seriesOf = (kind: string) => (Object.hasOwn(series, kind) ? kind : 'course')
const productPicture = (kind: string, id: string) => ownCovers[kind]?.(+id) ?? cover(seriesOf(kind), +id)

const numbered = (draw: (n: number) => string) => (n: string) => draw(+n)

/** Pictures that are put together from parts. The function gets what the groups of its pattern match. */
const families: [RegExp, (...found: string[]) => string][] = [
  // The tenant's colour shows through the holes in these drawings. Without `isolation`, Safari would cut the holes into each shape by
  // itself, and shapes that lie on each other would hide most of the colour.
  [/^frontweb\/empty_([0-9A-F]{6})_(\w+)_icon$/, (tone, kind) => drawing(known('empty', kind, 'normal'), { tone })],
  // A menu's icons, by drawing and position: emblem/camp-1.png, emblem/live-2.png.
  [
    /^emblem\/([a-z]+)-(\d+)$/,
    (sign, index) => drawing(known('emblem', sign, 'course'), palettes[+index % palettes.length]),
  ],
  [/^cover\/([a-z]+)-(\d+)$/, productPicture],
  [/^cover\/goods-(\d+)-(\d)$/, (id, view) => goodsPicture(+id, +view)],
  [/^cover\/ticket-(\d+)-2$/, numbered(ticketGuide)],
  [/^cover\/([a-z]+)-(\d+)-(\d)$/, (kind, id, view) => furtherView(seriesOf(kind), +id, +view)],
  [/^poster\/coupon$/, couponPoster],
  [/^poster\/invitation-(\d+)$/, numbered(invitationPoster)],
  // The name of the product's cover, then the product's name.
  [
    /^poster\/([a-z]+)-(\d+)\/(.+)$/,
    (kind, id, name) => poster(productPicture(kind, id), +id, decodeURIComponent(name)),
  ],
  [/^report\/(\d+)\/(.+)$/, (id, parts) => reportPoster(+id, parts.split('/').map(decodeURIComponent))],
  [/^banner\/(\d+)$/, numbered(banner)],
  [/^banner\/school-(\d+)$/, numbered(schoolBanner)],
  [/^cube\/1$/, campCell],
  [/^article\/(\d+)$/, numbered(articlePicture)],
  [/^avatar\/(\d+)$/, numbered(avatar)],
  [/^portrait\/(\d+)-(\d)$/, (n, view) => portrait(+n, +view)],
  // All map tiles are the same picture.
  [/^tiles\/\d+\/\d+\/\d+$/, () => drawing('parts/map_tile')],
  [/^cert\/(\d+)$/, numbered(certificate)],
  [/^daysign\/(\d+)$/, numbered(daySign)],
  [/^code\/(\d+)$/, numbered(code)],
  [/^qa\/topic$/, () => cover('topic', 2)],
  [/^store\/ground$/, storeGround],
  [/^ticket\/member$/, memberTicket],
  [/^clip\/journey$/, clipCover],
  [/^pack\/files$/, () => packCover('备考资料库', '讲义、朗读、示范和笔记', hours.spring)],
  [/^pack\/offers$/, () => packCover('正在优惠', '好书好课，趁现在', hours.dawn)],
]

/**
 * Returns the picture for an address of the asset server. It is always an SVG: browsers show it even if its name ends in
 * `.png`. Most pictures are files in `files`, whose paths are their addresses.
 */
export function drawPicture(path: string) {
  const name = path.replace(/^\/assets-server\//, '').replace(/\.\w+$/, '')
  if (drawings.has(`files/${name}`)) return drawing(`files/${name}`)
  for (const [pattern, draw] of families) {
    const found = pattern.exec(name)
    if (found) return draw(...found.slice(1))
  }
  return photo([...name].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % 997, 0))
}

/** For all other addresses: a landscape like a holiday photo. */
const photo = (n: number) => svg(800, 450, landscape(n, pick(lights, n * 3)), 'fill')
