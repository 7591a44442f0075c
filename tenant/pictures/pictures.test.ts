// @vitest-environment happy-dom
import { expect, it } from 'vitest'
import { drawings } from './files.ts'
import { drawPicture } from './index.ts'
import { series } from './series.ts'

/**
 * Addresses with numbers or free text, which the list of files can't supply. They include unknown
 * names, a report without most of its parts, and a bar with only its left label. A new kind in
 * `series` joins by itself.
 */
const numbered = [
  ...Object.keys(series).map((kind) => `cover/${kind}-300`),
  ...['poster/course-301/name', `poster/goods-101/${encodeURIComponent('A & <b>')}`],
  ...[
    'report/1/A',
    `report/1/${['甲', '测评', 'SH', 'A & <b>', '你好', '左,右,1,70', '左'].map(encodeURIComponent).join('/')}`,
  ],
  ...['cover/goods-106', 'cover/goods-201', 'cover/unknown-1', 'avatar/10001', 'card/level-9', 'card/savings-1'],
  ...[
    'banner/0',
    'campus/7',
    'cert/4',
    'daysign/20250306',
    'code/1',
    'advert/popup-5',
    'emblem/camp-30',
    'entry/unknown-1',
  ],
  ...[1, 2, 3, 4, 5].flatMap((n) => [`banner/bank-${n}`, `banner/${n}`, `cube/${n}`, `article/${n}`]),
  ...[2, 3].flatMap((view) => [`cover/goods-101-${view}`, `cover/course-301-${view}`, `cover/bank-501-${view}`]),
  ...['cover/ticket-30', 'cover/ticket-30-2', 'poster/invitation-1', 'emblem/coupon-8', 'emblem/unknown-1'],
  ...['frontweb/empty_F5F5F5_cart_icon', 'frontweb/empty_000000_unknown_icon', 'frontweb/newtab/home_on'],
  ...[
    'frontweb/rank_icon_5',
    'frontweb/common/yueke/icon_star_6',
    'frontweb/newtab/unknown',
    'roof/xieshan',
    'cover/pass-3012',
    'portrait/10408-3',
    'banner/school-9',
    'tiles/16/51320/27905',
    'no/such/picture',
  ],
]

it('answers every address with a picture that browsers can show', () => {
  const files = [...drawings].filter((name) => name.startsWith('files/')).map((name) => name.slice('files/'.length))
  const names = [...files, ...numbered]
  // Collects the failing names instead of stopping at the first, so the final comparison prints
  // them all.
  const broken = names.filter((name) => {
    const drawing = drawPicture(`/assets-server/${name}.png`)
    const page = new DOMParser().parseFromString(drawing, 'image/svg+xml')
    // Malformed XML gives a `parsererror` element, not an exception. The pattern finds what still
    // parses: failed arithmetic, missing values and leftover double braces.
    return page.querySelector('parsererror') || /NaN|undefined|{{/.test(drawing)
  })
  expect(broken).toEqual([])
})
