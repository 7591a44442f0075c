/*
 * Draws the coloured grounds, cards and buttons that pages put behind their own texts, and a few
 * finished cards with words. `page`, `card` and `button` all go through `ground`, which fills a
 * gradient, lays an optional `Drawing` over it and cuts both to one outline. The pictures in
 * `panels` are made once, while the module loads, so the helpers they call must be defined above
 * it. `memberCard`, `rankFlag` and `levelStar` draw on each call, from a number.
 */
import { solid, type GlyphName } from './glyphs.ts'
import { circle, glow, gradient, group, line, path, pick, rect, svg, text, type Shelf } from './svg.ts'

/**
 * A tuple rather than `number[]`, so that `...size` can fill the width and height parameters of
 * `rect` and `svg`.
 */
type Size = [width: number, height: number]

/** A light, the sun and the outlines of mountains, all in white, for any coloured ground. */
const mountains = ([width, height]: Size, foot = height) =>
  glow(width * 0.86, height * 0.08, width * 0.5, '#ffffff', 0.3) +
  circle(width * 0.96, 0, width * 0.13, '#fff', 'opacity=".14"') +
  group(
    `translate(0 ${foot}) scale(${width / 750} ${Math.min(height / 300, 1.3)})`,
    path(
      'M0 0V-90C60-150 110-190 160-180S260-70 330-96 440-190 500-196 600-110 660-104 730-150 750-160V400H0z',
      '#fff',
      'opacity=".08"',
    ) +
      path('M0 0V-40C80-80 150-110 230-92S370-20 450-40 610-120 680-104 730-70 750-72V400H0z', '#fff', 'opacity=".08"'),
  )

/**
 * Seven thin beams share a tip above the top edge. Their feet start every sixth of the width, 40
 * to the left: at width 620, the first at −40 and the last at 580. Each foot is 62 wide there, so
 * the outer ones pass the edges and rely on the clip in `ground`.
 */
const rays = ([width, height]: Size) =>
  glow(width / 2, 0, width * 0.6, '#ffffff', 0.45) +
  [0, 1, 2, 3, 4, 5, 6]
    .map((i) =>
      path(`M${width / 2} ${-height * 0.2}L${(i * width) / 6 - 40} ${height}h${width * 0.1}z`, '#fff', 'opacity=".07"'),
    )
    .join('')

/**
 * Each row is x, y, turn and colour, in fixed units that don't grow with the picture. `as const`
 * keeps the rows as tuples, so that each value has its own type when `celebration` takes them
 * apart.
 */
const confetti = [
  [66, 326, 24, '#ffe08a'],
  [168, 304, -38, '#ffffff'],
  [262, 332, 62, '#ffc24d'],
  [386, 310, 30, '#ffe08a'],
  [472, 336, -20, '#ffffff'],
] as const

/** Golden beams from above, and what falls when there is something to celebrate. */
const celebration: Drawing = ([width, height]) =>
  gradient('beam', ['#ffe0a0/0.14', '#ffe0a0/0']) +
  glow(width / 2, -40, width * 0.7, '#ffc86b', 0.55) +
  Array.from({ length: 9 }, (_, beam) => {
    // Beam 4 falls straight down and the others spread evenly to both sides. At width 750 the feet
    // are 255 apart: beam 4 ends at 375, beam 3 at 120 and beam 0 at −645, far outside the
    // picture.
    const foot = (beam - 4) * width * 0.34 + width / 2
    // The tip lies 80 above the top edge, so the beams are already apart where they come into
    // view. The foot is 100 wide, hence the 50 to the left of its middle.
    return path(`M${width / 2} -80L${foot - 50} ${height * 0.8}h100z`, 'url(#beam)')
  }).join('') +
  confetti
    .map(([x, y, turn, color], place) =>
      group(
        `translate(${x} ${y}) rotate(${turn})`,
        place % 3 ? rect(-9, -5, 18, 10, color, 2) : circle(0, 0, 7, color),
        'opacity=".75"',
      ),
    )
    .join('')

/**
 * The circles share one centre and lie on each other, so the white grows towards the middle: 12 %
 * in the outer ring, and about 32 % where all three overlap (1 − 0.88³).
 */
const rings = ([width, height]: Size) =>
  [0.5, 0.36, 0.22].map((r) => circle(width * 0.94, height * 0.1, width * r, '#fff', 'opacity=".12"')).join('')

/** A present, above the page's own words. */
const present: Drawing = ([width]) =>
  glow(width / 2, 150, 260, '#ffffff', 0.9) +
  group(`translate(${width / 2 - 84} 40) scale(7)`, solid('gift', '#ff5a36'))

/**
 * Gets the size so that one drawing can serve several grounds. It returns markup in the ground's
 * own units and may run over the edges, as `ground` cuts it. The ids `ground` and `edge` are
 * taken; a drawing with a gradient needs another one, such as `beam`.
 */
type Drawing = (size: Size) => string
type Direction = 'down' | 'right' | 'slant'

/** A coloured ground for the page's own texts. */
function ground(size: Size, colors: string[], draw?: Drawing, radius = 0, direction?: Direction) {
  // The rectangle has square corners here, because the clip rounds it together with the drawing.
  // Without `?? ''`, a button, which has no drawing, would get the word "undefined" in its markup.
  const content = rect(0, 0, ...size, 'url(#ground)') + (draw?.(size) ?? '')
  // Only the outline of a clip path counts, so its black is never seen. A radius of 0 leaves the
  // corners square.
  const edge = `<clipPath id="edge">${rect(0, 0, ...size, '#000', radius)}</clipPath>`
  return svg(...size, `${edge}${gradient('ground', colors, direction)}<g clip-path="url(#edge)">${content}</g>`, 'fill')
}

/**
 * Always 750 wide, with square corners. Colours that end in `/0` let the picture run out into the
 * page; they repeat the colour before them, so that only the opacity changes on the way. Leaving
 * out `draw` gives rings; a ground without a drawing has to come from `ground` itself.
 */
const page = (height: number, colors: string[], draw: Drawing = rings) => ground([750, height], colors, draw)
/**
 * Always has corners of 24. Cards that need square ones, such as `icon_package_06`, call `ground`
 * directly with a radius of 0.
 */
const card = (width: number, height: number, colors: string[], draw: Drawing = rings, direction: Direction = 'slant') =>
  ground([width, height], colors, draw, 24, direction)
/**
 * Half the height as radius makes both ends half circles: 44 for a height of 88.
 */
const button = (width: number, height: number, colors: string[]) =>
  ground([width, height], colors, undefined, height / 2, 'right')

/** A card that leads somewhere: its own words on the left, a large sign on the right. */
function offer(width: number, title: string, words: string, glyph: GlyphName, colors: string[], ink: string) {
  // Only the sign and the circle move with the width, as they are measured from the right edge:
  // the sign starts at 200 on a card of 312 and at 542 on one of 654. The words start at 28 on
  // both, so they have to be short enough for the narrow card.
  return svg(
    width,
    136,
    gradient('ground', colors, 'slant') +
      rect(0, 0, width, 136, 'url(#ground)', 20) +
      circle(width - 40, 20, 90, '#fff', 'opacity=".25"') +
      text(28, 62, 32, title, { color: ink, weight: 700 }) +
      text(28, 102, 22, words, { color: ink }) +
      group(`translate(${width - 112} 28) scale(3.4)`, solid(glyph, ink), 'opacity=".8"'),
    'fill',
  )
}

/**
 * Used at 312 and 654. Two narrow cards with 30 between them are as wide as one wide card.
 */
const savings = (width: number) =>
  offer(width, '省钱卡', '每周领券 天天省', 'coupon', ['#fff0e6', '#ffd6bd'], '#a8431a')
const points = (width: number) =>
  offer(width, '积分中心', '签到赚分 兑好礼', 'points', ['#fff7de', '#ffe4a3'], '#8f5c0c')

/** What stands behind the white label of an exam's or clock-in's tile; the tile has its own colour. */
const tile = (glyph: GlyphName) =>
  svg(
    200,
    200,
    gradient('shade', ['#ffffff/0.22', '#ffffff/0', '#000000/0.12'], 'slant') +
      rect(0, 0, 200, 200, 'url(#shade)') +
      circle(176, 30, 64, '#fff', 'opacity=".1"') +
      group('translate(84 88) rotate(-10 60 60) scale(5.2)', solid(glyph, '#fff'), 'opacity=".18"') +
      line('M84 152h32', '#fff', 5, 'opacity=".75"'),
    'fill',
  )

/** The fold in the corner of a ticket that carries "含 n 张". */
const ribbon = svg(
  120,
  120,
  gradient('ribbon', ['#ff9a4d', '#ff5a36'], 'slant') + path('M20 0h46l54 54v46z', 'url(#ribbon)'),
)

/**
 * The white panel is centred (115 + 520 / 2 = 375) and stays empty below the captions. The fade to
 * white starts at 930, exactly where the panel ends.
 */
const sheetWithCode = svg(
  750,
  1000,
  gradient('ground', ['#ff8f5e', '#ffc9a8']) +
    rect(0, 0, 750, 1000, 'url(#ground)') +
    mountains([750, 420], 400) +
    gradient('foot', ['#ffffff/0', '#ffffff']) +
    rect(0, 930, 750, 70, 'url(#foot)') +
    text(375, 150, 60, '加入班级服务群', { anchor: 'middle', weight: 800, spacing: 4 }) +
    text(375, 208, 30, '班主任督学 · 资料共享 · 直播提醒', { anchor: 'middle' }) +
    rect(115, 290, 520, 640, '#fff', 36) +
    text(375, 390, 32, '长按识别二维码', { anchor: 'middle', color: '#333a47', weight: 600 }) +
    text(375, 436, 24, '添加老师 备注姓名与考区', { anchor: 'middle', color: '#8b93a1' }),
  'whole',
)

/**
 * The blue head is two rectangles. The first is rounded at all four corners; the second, 18 high,
 * squares the lower ones, and both end at y 78. The tick is in a group of its own and repeats the
 * turn, or it would stand askew on the sheet.
 */
const calendar = svg(
  260,
  200,
  group(
    'rotate(6 130 100)',
    rect(60, 34, 150, 140, '#fff', 18) +
      rect(60, 34, 150, 44, '#3aa7e6', 18) +
      rect(60, 60, 150, 18, '#3aa7e6') +
      line('M98 22v26M172 22v26', '#1f7fb8', 10),
  ) +
    group('rotate(6 130 100)', line('M104 124l22 22 42-46', '#ffb02e', 14)) +
    circle(36, 70, 9, '#fff', 'opacity=".8"') +
    circle(236, 150, 7, '#fff', 'opacity=".8"'),
)

/** An example of what the members' assistant says to an answer. It fits an explanation and a marking alike. */
function assistant([asked, given]: [string, string], [good, missing]: [string, string], color: string) {
  const ink = '#333a47'
  // `y` is the baseline of the words, and the disc is centred 8 above it. `sign` is a path in
  // absolute units, so it doesn't follow `y`: the tick for 238 is drawn around 230 and the plus
  // for 280 around 272. Whoever moves a remark has to change both.
  const remark = (y: number, sign: string, words: string, tint: string) =>
    circle(66, y - 8, 14, tint, 'opacity=".14"') + line(sign, tint, 3.4) + text(92, y, 24, words, { color: ink })
  // The answer's bubble grows to the left from a fixed right edge at 626. It takes 24 for each
  // character, the full width of a Chinese one at this size, and 40 for the margins: 12 characters
  // give 328, so it starts at 298. The text ends at 606, which leaves 20 on the right.
  return svg(
    654,
    330,
    gradient('ground', ['#fff6ea', '#ffeedd'], 'slant') +
      rect(0, 0, 654, 330, 'url(#ground)', 20) +
      text(28, 52, 24, asked, { color: '#7a5a3c' }) +
      rect(626 - given.length * 24 - 40, 74, given.length * 24 + 40, 60, color, 18) +
      text(606, 113, 24, given, { anchor: 'end' }) +
      rect(28, 154, 598, 148, '#fff', 18) +
      group('translate(46 170) scale(1.5)', solid('spark', color)) +
      text(92, 198, 24, 'AI 助教', { color, weight: 700 }) +
      remark(238, 'M60 230l5 5 8-10', good, '#21b07a') +
      remark(280, 'M66 265v14M59 272h14', missing, color),
  )
}

/**
 * Has no ground, only white shapes. The mountains stand at 580 but their outlines go on 400 × 1.3
 * = 520 below that, past the bottom at 680, so no lower edge shows.
 */
const header = (fit: 'fill' | 'fillFromTop') => svg(750, 680, mountains([750, 680], 580), fit)
const [red, green] = [
  ['#ff8a5c', '#ff4747'],
  ['#16b399', '#44e7ba'],
]

/**
 * The shelves are sorted by the colour of the texts that pages write on them. A new picture
 * belongs where its gradient leaves those texts readable.
 */
export const panels: Shelf[] = [
  {
    // white on nothing: the colour behind shows, and a bar that stays while the page scrolls continues the header's top
    ground: 'main',
    pictures: {
      'frontweb/common/user/icon_user_bgc': header('fill'),
      'frontweb/common/user/top_bgc': header('fillFromTop'),
      'frontweb/common/wenda/main_bg': header('fillFromTop'),
      'frontweb/common/wenda/main_bg3': header('fillFromTop'),
      'frontweb/common/yueke/index_top_bgc': header('fillFromTop'),
      'frontweb/common/bgc_exam_pic': tile('exam'),
      'frontweb/common/bgc_clock_pic': tile('clock'),
      'frontweb/common/pack/bgc_source_pic': tile('course'),
      'frontweb/common/pack/top_bgc': svg(750, 480, mountains([750, 480], 400), 'fill'),
    },
  },
  {
    // texts on these are brown
    ground: 'cream',
    pictures: {
      'frontweb/common/user/icon_level_bgc': card(702, 120, ['#fff3df', '#ffd8a2']),
      'frontweb/common/user/package_bgc': page(560, ['#ffe3bf', '#fff2e2', '#fff2e2/0']),
      'frontweb/common/user/user_center_bgc': page(720, ['#ffdfb4', '#fff2e2', '#fff2e2/0']),
      'frontweb/common/user/user_center_bgc2': page(720, ['#dfe6f4', '#f3f5fa', '#f3f5fa/0']),
      'frontweb/common/user/user_center_bgc3': page(720, ['#ffd3c4', '#fff0e8', '#fff0e8/0']),
      'frontweb/common/user/user_card_bgc': page(720, ['#ffd2c0', '#fff2e2', '#fff2e2/0']),
      'frontweb/common/user/card_item_bgc_1_1': card(670, 300, ['#fff0d4', '#f9cd8e'], mountains),
      'frontweb/common/user/card_item_bgc_1_2': card(670, 300, ['#eff3fb', '#bccae4'], mountains),
      'frontweb/common/user/card_item_bgc_1_3': card(670, 300, ['#ffe9df', '#f8b79c'], mountains),
      'frontweb/common/user/card_item_bgc_2_1': card(670, 300, ['#ffe9bf', '#f2b763'], mountains),
      'frontweb/common/user/card_item_bgc_2_2': card(670, 300, ['#e4ebf8', '#a4b8dc'], mountains),
      'frontweb/common/user/card_item_bgc_2_3': card(670, 300, ['#ffdccf', '#f29c7c'], mountains),
      'frontweb/common/package/icon_package_05': card(654, 150, ['#fff2d6', '#ffe1a6']),
      'frontweb/common/package/icon_package_06': ground([654, 150], ['#ffe9c8', '#f9cd92'], rings, 0, 'slant'),
      'frontweb/common/user/icon_day_card': svg(
        360,
        60,
        text(180, 44, 38, '每日领券 天天省钱', { anchor: 'middle', color: '#e2432f', weight: 800, spacing: 2 }),
      ),
    },
  },
  {
    // texts on these are white
    ground: 'white',
    pictures: {
      'frontweb/bgc_package': page(1334, ['#f8322f', '#ff5a45', '#ff7a4d', '#ff7a4d/0'], celebration),
      'frontweb/common/package/icon_package_07': page(110, ['#ff5250', '#ff9252']),
      'frontweb/common/package/icon_share_01': ground([702, 110], red, rings, 0, 'slant'),
      'frontweb/common/package/icon_share_05': card(620, 760, red, rays, 'down'),
      'frontweb/common/package/icon_share_bg2': card(620, 960, red, rays, 'down'),
      'frontweb/common/package/icon_share_btn': button(600, 88, red),
      'frontweb/common/package/icon_share_btn2': button(480, 88, ['#ffc23d', '#ff8f24']),
      'frontweb/common/package/package_icon_sucess': card(600, 640, red, rays, 'down'),
      'frontweb/common/package/package_icon_sucess_02': card(600, 560, red, rays, 'down'),
      'frontweb/common/points/coupon_bgc': page(420, red, mountains),
      'frontweb/common/points/member_bgc': page(360, ['#5a5178', '#262238'], mountains),
      'frontweb/common/report/icon_02': card(702, 110, green),
      'frontweb/common/report/icon_bg_02': card(702, 110, green),
      'frontweb/common/share/share_bg2': button(400, 80, ['#2ec0ff', '#0a9cf0']),
      'frontweb/common/share/share_btn': button(670, 96, ['#ffb52e', '#ff7a1f']),
      'frontweb/common/share/share_user_bg': page(1100, ['#00b0ff', '#36c3ff', '#dff5ff'], mountains),
      'frontweb/common/user/card_item_bgc': card(670, 300, ['#ff7a55', '#f0402f'], mountains),
      'frontweb/common/user/level_doing': button(140, 44, ['#ffb35c', '#ff8636']),
      'static/common/right_num': ribbon,
    },
  },
  {
    // texts on these are dark, or they have their own
    ground: 'white',
    pictures: {
      'frontweb/common/bgc_camp_wechat': sheetWithCode,
      'frontweb/common/goods/icon_work_bg': card(600, 720, ['#ffcdb3', '#ffffff', '#ffffff'], present, 'down'),
      'frontweb/common/icon_day_clock': calendar,
      'frontweb/common/package/bgc_package_02': ground([702, 480], ['#ffeadb', '#ffffff']),
      'frontweb/common/package/bgc_package_03': ground([702, 220], ['#ffeadb', '#ffffff']),
      'frontweb/common/package/bgc_package_04': ground([702, 100], ['#ffe0c4', '#fff3e4'], rings, 0, 'slant'),
      'frontweb/common/package/icon_share_bg': page(1334, ['#ffe2c0', '#fff6e9', '#fff6e9']),
      'frontweb/common/user/icon_card_bgc': savings(312),
      'frontweb/common/user/icon_card_bgc2': savings(654),
      'frontweb/common/user/icon_point_bgc': points(312),
      'frontweb/common/user/icon_point_bgc2': points(654),
      'frontweb/common/user/icon_vip_bgc_01': assistant(
        ['接团之前，地陪要做哪些准备？', '先看接待计划，再联系司机'],
        ['抓住了“熟悉计划”这个要点', '还要落实房间、用餐和门票'],
        '#ff7329',
      ),
      'frontweb/common/user/icon_vip_bgc_02': assistant(
        ['请用一句话介绍石林。', '石林是典型的喀斯特地貌'],
        ['说对了成因，用词准确', '加上“世界自然遗产”更完整'],
        '#7a4bff',
      ),
      'frontweb/common/user/icon_white_bgc': page(60, ['#ffffff', '#ffffff']),
      // on a tint of the tenant's colour
      'frontweb/common/wenda/icon_ask_bg': card(690, 238, ['#ffffff/0.7', '#ffffff/0']),
      'frontweb/common/wenda/main_bg2': page(720, ['#ffffff/0', '#f8f8f8/0.7', '#f8f8f8', '#f8f8f8']),
      'frontweb/common/wenda/qa_active': svg(48, 12, line('M6 6h36', '#ffc24d', 8)),
    },
  },
]

/**
 * Names for single ids; `undefined` in the type makes callers provide a name for the others.
 */
const savingsCards: Record<number, string | undefined> = { 4: '考前冲刺卡' }

/** The cards that a shop gives out: `card/level-<id>.png`, `card/savings-<id>.png`. */
export function memberCard(kind: string, id: number) {
  // Any other kind is drawn as a level.
  const isSavings = kind === 'savings'
  const name = isSavings
    ? (savingsCards[id] ?? '考证省钱卡')
    : pick(['见习会员', '进阶会员', '资深会员', '黄金会员', '钻石会员'], id)
  // Savings cards are decided first, so a savings card with id 5 stays orange. Only level 5 gets
  // the dark ground, and with it a light ink, since the brown of the other levels would be hard to
  // read there.
  const [colors, ink] = isSavings
    ? [['#ff8a5e', '#ee3f2e'], '#fff']
    : id === 5
      ? [['#4b4468', '#262238'], '#ffe1b0']
      : [['#ffe9bf', '#f2b763'], '#7a3e0e']
  // `mountains` stands on the bottom edge here, as no `foot` is given. For this size it is scaled
  // by 640 / 750 ≈ 0.85 across and 360 / 300 = 1.2 upwards, still under its limit of 1.3.
  const size: Size = [640, 360]
  return svg(
    ...size,
    gradient('ground', colors, 'slant') +
      rect(0, 0, ...size, 'url(#ground)') +
      mountains(size) +
      text(48, 104, 52, name, { color: ink, weight: 800, spacing: 2 }) +
      text(48, 152, 26, '会员尊享省钱特权福利', { color: ink }) +
      group('translate(500 36) scale(4)', solid(isSavings ? 'coupon' : 'member', ink)),
    'fill',
  )
}

/** The flag of a place in the best-seller list; the page writes "TOP" and the number on it. */
export function rankFlag(place: number) {
  // The limit of 4 gives every place from the fourth on the same grey: place 9 is picked as 4.
  const colors = pick(
    [
      ['#ffc043', '#ff8f1f'],
      ['#bccbe0', '#8398b8'],
      ['#e8ab7c', '#c47a45'],
      ['#b3bac7', '#8d96a6'],
    ],
    Math.min(place, 4),
  )
  // Only the upper left corner is round. The lower edge is notched, with its middle at y 52 and
  // its tips near 64. The second path repeats the round corner and lays a light strip, 8 high,
  // along the top and down the left side.
  return svg(
    54,
    64,
    gradient('metal', colors) +
      path('M0 14A14 14 0 0 1 14 0h40v62a2 2 0 0 1-3 1.7L27 52 3 63.7A2 2 0 0 1 0 62z', 'url(#metal)') +
      path('M0 14A14 14 0 0 1 14 0h40v8H20A20 20 0 0 0 0 28z', '#fff', 'opacity=".18"'),
  )
}

/** The star beside a teacher's level. */
export const levelStar = (level: number) =>
  svg(48, 48, group('scale(2)', solid('star', pick(['#8fa3bf', '#4f9bff', '#ffa224', '#ff5a4d'], level))))
