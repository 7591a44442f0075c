import { campus, opening, popup } from './adverts.ts'
import { bankBanner } from './bankBanners.ts'
import { bookingPictures, classPass, mapTile, portrait } from './booking.ts'
import { cover, furtherView, series } from './covers.ts'
import { emblem } from './emblems.ts'
import { isGlyph, stencil, tile } from './glyphs.ts'
import { couponPoster, invitationPoster } from './festive.ts'
import { goodsPicture } from './goods.ts'
import {
  banner,
  clipCover,
  couponTicket,
  cubePicture,
  memberTicket,
  packCover,
  schoolBanner,
  ticketGuide,
} from './homeBanners.ts'
import { icons } from './icons.ts'
import { emptyState, illustration } from './illustrations.ts'
import { invitationPictures } from './invitation.ts'
import { logos } from './logos.ts'
import { levelStar, memberCard, panels, rankFlag } from './panels.ts'
import { certificate, code, daySign, notice, outline, poster } from './papers.ts'
import { avatar, nobody } from './people.ts'
import { reportPictures, reportPoster } from './reports.ts'
import { hall } from './roofs.ts'
import { landscape, lights } from './scenery.ts'
import { articlePicture, hours, storeGround } from './scrolls.ts'
import { pick, svg, type Shelf } from './svg.ts'

const single: Shelf = {
  ground: 'white',
  pictures: {
    'frontweb/icon114': illustration('error', '#8b93a1'),
    'icon/icon61': illustration('signIn', '#fa6234'),
    'frontweb/common/package/empty': illustration('coupon', '#ff8a3c'),
    'avatar/default': nobody(),
    'qa/answerer': avatar(7),
    'qa/question': outline(),
    'qa/topic': cover('topic', 2),
    'advert/opening': opening(),
    'store/ground': storeGround(),
    'poster/coupon': couponPoster(),
    'ticket/member': memberTicket(),
    'clip/journey': clipCover(),
    'pack/files': packCover('备考资料库', '讲义、朗读、示范和笔记', hours.spring),
    'pack/offers': packCover('正在优惠', '好书好课，趁现在', hours.dawn),
    'camp/notice': notice(),
  },
}

/** The pictures that have a name of their own. */
export const shelves = [...icons, logos, ...panels, invitationPictures, reportPictures, bookingPictures, single]

const named = Object.assign({}, ...shelves.map(({ pictures }) => pictures)) as Record<string, string>

const known = (kind: string) => (Object.hasOwn(series, kind) ? kind : 'course')

/** By the words that products' covers begin with; whatever else there is has a series of covers. */
const ownCovers: Record<string, ((id: number) => string) | undefined> = {
  goods: goodsPicture,
  ticket: couponTicket,
  pass: classPass,
}

const productPicture = (kind: string, id: string) => ownCovers[kind]?.(+id) ?? cover(known(kind), +id)

const numbered = (draw: (n: number) => string) => (n: string) => draw(+n)

/** Pictures that come in kinds and numbers; the drawing gets what the brackets find. */
const families: [RegExp, (...found: string[]) => string][] = [
  [/^frontweb\/empty_([0-9A-F]{6})_(\w+)_icon$/, emptyState],
  [/^frontweb\/newtab\/([a-z]+)(_on)?$/i, (name, on) => stencil(isGlyph(name) ? name : 'category', !!on)],
  [/^frontweb\/rank_icon_(\d)$/, numbered(rankFlag)],
  [/^frontweb\/common\/yueke\/icon_star_(\d)$/, numbered(levelStar)],
  // a menu's entries by their signs and places, which give them different colours: entry/camp-1.png, entry/live-2.png
  [/^entry\/([a-z]+)-(\d+)$/i, (name, place) => tile(isGlyph(name) ? name : 'category', +place)],
  [/^emblem\/([a-z]+)-(\d+)$/i, (name, place) => emblem(name, +place)],
  [/^cover\/([a-z]+)-(\d+)$/, productPicture],
  [/^poster\/invitation-(\d+)$/, numbered(invitationPoster)],
  // behind the name of its cover stands the product's own
  [
    /^poster\/([a-z]+)-(\d+)\/(.+)$/,
    (kind, id, name) => poster(productPicture(kind, id), +id, decodeURIComponent(name)),
  ],
  [/^report\/(\d+)\/(.+)$/, (id, parts) => reportPoster(+id, parts.split('/').map(decodeURIComponent))],
  [/^cover\/goods-(\d+)-(\d)$/, (id, view) => goodsPicture(+id, +view)],
  [/^cover\/ticket-(\d+)-2$/, numbered(ticketGuide)],
  [/^cover\/([a-z]+)-(\d+)-(\d)$/, (kind, id, view) => furtherView(known(kind), +id, +view)],
  [/^card\/([a-z]+)-(\d+)$/, (kind, id) => memberCard(kind, +id)],
  [/^banner\/(\d+)$/, numbered(banner)],
  [/^banner\/bank-(\d+)$/, numbered(bankBanner)],
  [/^banner\/school-(\d+)$/, numbered(schoolBanner)],
  [/^cube\/(\d+)$/, numbered(cubePicture)],
  [/^article\/(\d+)$/, numbered(articlePicture)],
  [/^advert\/popup-(\d+)$/, numbered(popup)],
  [/^campus\/(\d+)$/, numbered(campus)],
  [/^avatar\/(\d+)$/, numbered(avatar)],
  [/^portrait\/(\d+)-(\d)$/, (n, view) => portrait(+n, +view)],
  // every place looks the same: zoom, column and row of a tile don't matter
  [/^tiles\/\d+\/\d+\/\d+$/, mapTile],
  [/^cert\/(\d+)$/, numbered(certificate)],
  [/^daysign\/(\d+)$/, numbered(daySign)],
  [/^roof\/(wudian|xieshan|cuanjian)$/, hall],
  [/^code\/(\d+)$/, numbered(code)],
]

/** What the asset server answers for an address: an SVG, which browsers also show under a name that ends in `.png`. */
export function drawPicture(path: string) {
  const name = path.replace(/^\/assets-server\//, '').replace(/\.\w+$/, '')
  if (Object.hasOwn(named, name)) return named[name]
  for (const [pattern, draw] of families) {
    const found = pattern.exec(name)
    if (found) return draw(...found.slice(1))
  }
  return photo([...name].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % 997, 0))
}

/** Any other picture is a holiday's. */
const photo = (n: number) => svg(800, 450, landscape(n, pick(lights, n * 3)), 'fill')
