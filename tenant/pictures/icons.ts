/*
 * Assigns a drawn picture to each of many image paths and groups them by the ground on which they
 * are shown. Most come from tables in which one style of drawing serves a list of paths, each
 * naming a sign from the glyphs; the rest are drawn one by one. At the end both kinds are brought
 * into the same form, a list of shelves with finished SVG text. All of this happens once, while
 * the module loads, so a table must stand below the constants and functions that it uses.
 */
import { icon, outlined, solid, tile, type GlyphName } from './glyphs.ts'
import { circle, gradient, group, line, path, rect, svg, text, type Shelf } from './svg.ts'

/**
 * One style and the paths that use it; it becomes one shelf. The same path twice within a set is a
 * compile error, but nothing here notices a path that stands in two sets.
 */
interface IconSet {
  /**
   * Passed on unchanged to the shelf. It does not influence the drawing, so the colours in `draw`
   * have to be chosen to suit it.
   */
  ground: Shelf['ground']
  /**
   * `place` is the position in `names`, from 0. Only `tile` uses it, to choose a colour; the other
   * functions simply take one parameter. In the menu set `index_banke` stands at place 8 and so
   * gets the colours of place 0 again. A name inserted there shifts the colours of those after it.
   */
  draw: (glyph: GlyphName, place: number) => string
  /** Each picture's path, without its ending. */
  names: Record<string, GlyphName>
}

/**
 * From dark to pale. `light` also serves as the resting colour of the sort arrows.
 */
const [ink, grey, light] = ['#333a47', '#8b93a1', '#b4bac5']

/** A brown sign on a golden coin, for what members get. */
const golden = (glyph: GlyphName) =>
  svg(
    96,
    96,
    gradient('coin', ['#fff3dc', '#ffd9a3'], 'slant') +
      circle(48, 48, 46, 'url(#coin)') +
      group('translate(20 20) scale(2.333)', solid(glyph, '#9a4a12')),
  )

/**
 * To give a picture another look, move its path to a set with that style; a new combination of
 * ground and style needs a set of its own. Several paths may name the same sign.
 */
const iconSets: IconSet[] = [
  {
    // a white sign with room around it, for squares in the tenant's colour
    ground: 'main',
    // A margin of 5 makes the grid 34 wide, so the scale is 96 / 34, about 2.82, and the sign
    // takes up about 68 of the 96.
    draw: (glyph) => icon(solid(glyph, '#fff'), 5),
    names: {
      'frontweb/common/user/icon_order': 'order',
      'frontweb/common/user/icon_gift': 'gift',
      'frontweb/common/user/icon_coupon': 'coupon',
      'frontweb/common/user/icon_addr': 'address',
      'frontweb/common/wenda/icon_no_pay': 'lock',
      'frontweb/common/wenda/icon_pay': 'unlock',
      'frontweb/common/yueke/icon_datetime': 'calendar',
      'static/common/icon_010': 'bulb',
    },
  },
  {
    ground: 'main',
    // Without a margin the scale is 4 and the grid fills the whole picture; the default line is
    // 6.8 wide there.
    draw: (glyph) => icon(outlined(glyph, '#fff')),
    names: {
      'frontweb/common/user/icon_set': 'settings',
      'frontweb/common/yueke/index_notice': 'bell',
      'frontweb/common/yueke/index_scan': 'scan',
      'static/common/cart_white': 'cart',
      'static/common/icon_share_01': 'share',
      'static/common/icon_wen': 'question',
      'static/icon/icon_lock': 'lock',
    },
  },
  {
    ground: 'main',
    // The line of 2.6 becomes 10.4 of 96, so that it is still visible when the picture is shown
    // small.
    draw: (glyph) => icon(outlined(glyph, '#fff', { width: 2.6 })),
    names: {
      'frontweb/common/icon_p_01': 'about',
      'frontweb/common/wenda/icon_down': 'down',
      'frontweb/common/wenda/icon_up': 'up',
      'frontweb/icon_white_left': 'left',
      'frontweb/icon_white_right': 'right',
      'static/icon/icon96': 'left',
    },
  },
  {
    ground: 'dark',
    // Drawn as in the white outlines above, but kept apart because a set has just one ground.
    draw: (glyph) => icon(outlined(glyph, '#fff')),
    names: {
      'frontweb/common/wenda/icon_pic': 'picture',
      'static/common/icon_close_white': 'closeRound',
    },
  },
  {
    // coloured tiles for menus; the order keeps neighbours of a menu apart in colour
    ground: 'white',
    draw: tile,
    names: {
      'frontweb/icon_m_kc': 'course',
      'frontweb/icon_m_tk': 'bank',
      'frontweb/index/icon_20': 'camp',
      'frontweb/icon_m_cert': 'certificate',
      'frontweb/icon_m_colls': 'heart',
      'frontweb/index/icon_exam_index': 'exam',
      'frontweb/index/icon_clock_index': 'clock',
      'frontweb/icon_assess': 'assess',
      'frontweb/common/yueke/index_banke': 'class',
      'frontweb/common/yueke/index_sijiao': 'coach',
      'frontweb/common/yueke/index_kebao': 'box',
      'frontweb/common/yueke/index_kaxiang': 'card',
      'frontweb/icon_m_bj': 'class',
      'frontweb/icon_m_gift': 'gift',
      'frontweb/common/yueke/index_huodong': 'activity',
      'frontweb/icon_file': 'file',
      'frontweb/common/user/icon_task_01': 'mine',
      'frontweb/common/user/icon_task_02': 'home',
      'frontweb/common/user/icon_task_05': 'clock',
      'frontweb/common/user/icon_task_06': 'group',
      'frontweb/common/user/icon_task_07': 'bell',
      'frontweb/common/user/icon_task_08': 'service',
      'newimage/icon_head_01': 'wallet',
      'frontweb/icon_m_code': 'code',
      'frontweb/icon_m_double': 'coupon',
      'frontweb/icon_m_income': 'wallet',
      'frontweb/icon_m_share': 'share',
      'frontweb/icon_m_app': 'download',
    },
  },
  {
    // calm menus
    ground: 'white',
    // The tint lies in the bodies only: in `service` it fills the two ear pieces and not the band
    // between them.
    draw: (glyph) => icon(outlined(glyph, ink, { tint: '#e9ecf1' })),
    names: {
      'frontweb/common/user/icon_center': 'member',
      'frontweb/common/user/icon_chuzhi': 'wallet',
      'frontweb/common/user/icon_feedback': 'feedback',
      'frontweb/common/user/icon_settings': 'settings',
      'frontweb/common/user/icon_tel': 'service',
      'frontweb/common/user/icon_us': 'about',
      'frontweb/common/user/icon_yueke': 'calendar',
    },
  },
  {
    ground: 'white',
    // No tint is given, so the ground shows through the bodies.
    draw: (glyph) => icon(outlined(glyph, ink)),
    names: {
      'frontweb/common/answer/caogao': 'pencil',
      'frontweb/common/wenda/icon_upload': 'camera',
      'frontweb/common/wenda/qa_cat': 'category',
      'static/common/dianpu': 'storefront',
      'static/common/icon_answer_card': 'answers',
      'static/common/icon_c_01': 'feedback',
      'static/common/icon_c_03': 'share',
      'static/common/icon_cart': 'cart',
      'static/common/icon_cat': 'category',
      'static/common/icon_cat_10': 'rows',
      'static/common/icon_cat_20': 'category',
      'static/common/icon_cate_02': 'category',
      'static/common/icon_code': 'code',
      'static/common/icon_loc': 'address',
      'static/common/icon_sc': 'star',
      'static/common/icon_tel': 'phone',
      'static/icon/icon15': 'service',
    },
  },
  {
    ground: 'white',
    // The five `static/footer` signs have filled twins ending in `_cover` in a later set. Both
    // must name the same sign, or the shape would change along with the colour.
    draw: (glyph) => icon(outlined(glyph, grey, { width: 2 })),
    names: {
      'frontweb/common/answer/biji': 'pencil',
      'frontweb/common/answer/no-kyw': 'memory',
      'frontweb/common/yueke/icon_addr': 'address',
      'static/common/drag_icon': 'drag',
      'static/footer/home': 'home',
      'static/footer/information': 'information',
      'static/footer/mine': 'mine',
      'static/footer/shop': 'shop',
      'static/footer/study': 'study',
      'static/icon/close': 'close',
      'static/icon/icon28': 'group',
      'static/icon/icon34': 'address',
    },
  },
  {
    ground: 'white',
    // The signs here are bare arrows without a body, so the line width alone decides how strong
    // they look.
    draw: (glyph) => icon(outlined(glyph, light, { width: 2.4 })),
    names: {
      'frontweb/common/icon59': 'right',
      'frontweb/common/user/icon_on_down': 'down',
      'frontweb/common/wenda/icon_single_up': 'up',
      'frontweb/common/yueke/icon_right': 'right',
      'frontweb/icon95': 'right',
      'static/common/calendar_down_more': 'down',
      'static/common/icon_right_03': 'right',
      'static/icon/icon59': 'right',
      'static/icon/icon_enter': 'right',
    },
  },
  {
    // readable over a dimmed page and on a white sheet alike
    ground: 'dark',
    // The cross and the arrow are holes in a grey disc, so whatever lies behind the picture shows
    // through them.
    draw: (glyph) => icon(solid(glyph, '#c3c8d1')),
    names: { 'static/icon/icon_close': 'closeRound', 'static/images/right': 'goRound' },
  },
  {
    ground: 'white',
    // `hash` has no body, so even here it is made of lines; the others are filled shapes with
    // their inner lines left open.
    draw: (glyph) => icon(solid(glyph, '#fa6234')),
    names: {
      'frontweb/common/wenda/qa_hot': 'flame',
      'frontweb/common/wenda/qa_icon': 'hash',
      'static/footer/home_cover': 'home',
      'static/footer/information_cover': 'information',
      'static/footer/mine_cover': 'mine',
      'static/footer/shop_cover': 'shop',
      'static/footer/study_cover': 'study',
      'static/icon/miaosha': 'seckill',
      'static/icon/zhekou_icon': 'discount',
      'static/index/icon_sd': 'saving',
    },
  },
  {
    ground: 'white',
    // The star is the filled partner of the outlined `static/common/icon_sc`. `memory` consists of
    // lines only, so here it differs from its grey partner `no-kyw` in colour and by a slightly
    // thinner line, 1.7 instead of 2.
    draw: (glyph) => icon(solid(glyph, '#ffa224')),
    names: {
      'frontweb/common/answer/kangyiwang': 'memory',
      'static/common/icon_order_unshipping': 'time',
      'static/common/icon_sc_cover': 'star',
    },
  },
  {
    ground: 'white',
    // The tick is cut out of the green disc and takes the colour of the ground.
    draw: (glyph) => icon(solid(glyph, '#21b07a')),
    names: { 'static/common/icon_order_done': 'check' },
  },
  {
    ground: 'cream',
    draw: golden,
    names: {
      'frontweb/icon_cert': 'certificate',
      'frontweb/common/user/icon_on_level': 'member',
      'frontweb/common/user/icon_vip': 'diamond',
      'frontweb/common/user/u-level-01': 'discount',
      'frontweb/common/user/u-level-02': 'truck',
      'frontweb/common/user/u-level-03': 'spark',
      'frontweb/common/user/u-level-04': 'bulb',
      'frontweb/common/user/u-level-05': 'target',
      'frontweb/common/user/u-level-06': 'memory',
      'frontweb/common/user/u-level-07': 'star',
      'frontweb/common/user/u-level-08': 'points',
      'frontweb/common/user/u-level-09': 'coupon',
      'frontweb/common/user/u-level-10': 'course',
      'frontweb/common/user/icon_exam': 'exam',
      'frontweb/common/user/icon_day': 'calendar',
      'frontweb/common/user/icon_wrong': 'wrong',
      'frontweb/common/user/icon_guess': 'question',
      'frontweb/common/user/icon_lower_up': 'trend',
      'frontweb/common/user_rights/icon_right_01': 'discount',
      'frontweb/common/user_rights/icon_right_02': 'truck',
      'frontweb/common/user_rights/icon_right_03': 'bulb',
      'frontweb/common/user_rights/icon_right_07': 'exam',
      'frontweb/common/user_rights/icon_right_08': 'wrong',
      'frontweb/common/user_rights/icon_right_09': 'calendar',
      'frontweb/common/user_rights/icon_right_10': 'question',
    },
  },
  {
    ground: 'cream',
    // The brown of the signs in `golden`, but without a coin behind it, which is why this arrow
    // has a set of its own.
    draw: (glyph) => icon(outlined(glyph, '#9a4a12', { width: 2.4 })),
    names: { 'frontweb/common/user/u_right': 'right' },
  },
]

/** A flame in its own colours, for counts of buyers and learners. */
const flame = svg(
  96,
  96,
  gradient('fire', ['#ff9a3d', '#ff4b3a']) +
    path('M50 8c3 15 26 24 26 49a28 28 0 0 1-56 0c0-11 5-19 11-25 1 7 3 11 8 13-2-15 2-28 11-37z', 'url(#fire)') +
    path('M50 46c2 8 11 11 11 22a13 13 0 0 1-26 0c0-9 11-12 15-22z', '#ffe08a'),
)

/** Bars that dance while a lesson is on air, unless the phone asks for less movement. */
const onAir = svg(
  52,
  52,
  `<style>path{transform-origin:0 44px;animation:a .9s ease-in-out infinite alternate}path+path{animation-delay:-.5s}path+path+path{animation-delay:-.2s}@keyframes a{from{transform:scaleY(.3)}}@media(prefers-reduced-motion:reduce){path{animation:none}}</style>` +
    path('M8 10h8v34H8z', '#fff') +
    path('M22 18h8v26h-8z', '#fff') +
    path('M36 6h8v38h-8z', '#fff'),
)

/** The arrows beside a column that can be sorted. */
const sortArrows = (up: string, down: string) =>
  svg(48, 48, path('M24 8l11 13H13z', up) + path('M24 40l11-13H13z', down))

/** The first character of a channel's name, in place of its trademark. */
const channel = (letter: string) =>
  svg(
    96,
    96,
    rect(0, 0, 96, 96, '#fff0e6', 26) + text(48, 66, 50, letter, { anchor: 'middle', color: '#c2452a', weight: 700 }),
  )

/** The ring around an avatar 120 of 170 wide, with a crown. */
const avatarFrame = (colors: string[], crown: string) =>
  svg(
    170,
    170,
    gradient('metal', colors, 'slant') +
      circle(85, 85, 63, 'none', 'stroke="url(#metal)" stroke-width="7"') +
      group(
        'translate(85 27)',
        path('M-22 6l-5-22 13 9L0-22 14-7l13-9-5 22z', crown, 'stroke="#fff" stroke-width="3" stroke-linejoin="round"'),
      ) +
      rect(57, 138, 56, 22, 'url(#metal)', 11, 'stroke="#fff" stroke-width="3"') +
      text(85, 154, 15, 'VIP', { anchor: 'middle', weight: 800, spacing: 1 }),
  )

/**
 * A pale full ring with a darker quarter on it, from the top at 30 6 to the right at 54 30. Both
 * have a radius of 24 and a width of 5, so they cover each other exactly and reach 26.5 from the
 * middle, inside the 60 × 60 in which they are wrapped below.
 */
const spinner =
  circle(30, 30, 24, 'none', 'stroke="#e4e7ec" stroke-width="5"') + line('M30 6a24 24 0 0 1 24 24', '#9aa2b0', 5)
/**
 * The white disc has to come first: eyes and mouth are holes in the yellow sign, and the disc
 * makes them white on every ground. The sign is scaled to 88 and moved by 4, which centres it in
 * 96.
 */
const smile = circle(48, 48, 46, '#fff') + group('translate(4 4) scale(3.667)', solid('smile', '#ffb82e'))

/**
 * Pictures that are more than one sign in one style, written directly as shelves. Shared ones such
 * as `flame` are a single string used under several paths, so a change to it reaches them all. For
 * `sortArrows` the orange argument marks the active direction: the second one, pointing down, in
 * `icon_lower1`, and the first in `icon_upper1`.
 */
const drawn: Shelf[] = [
  {
    ground: 'white',
    pictures: {
      'frontweb/common/goods/icon_hot': flame,
      'frontweb/common/report/icon_hot': flame,
      'frontweb/common/wenda/icon_fire': flame,
      'frontweb/common/yueke/card_hot': flame,
      'static/common/icon_hot': flame,
      'static/images/icon_price': sortArrows(light, light),
      'static/images/icon_lower1': sortArrows(light, '#fa6234'),
      'static/images/icon_upper1': sortArrows('#fa6234', light),
      'frontweb/icon/icon115': svg(60, 60, spinner),
      'frontweb/common/icon_level_circle': svg(96, 96, circle(48, 48, 44, '#ffc24d') + circle(48, 48, 24, '#ff4747')),
      'frontweb/common/package/icon-taobao': channel('淘'),
      'frontweb/common/package/icon-jd': channel('京'),
      'frontweb/common/package/icon-pdd': channel('拼'),
      'frontweb/common/package/icon-dy': channel('抖'),
      'frontweb/common/package/icon-xhs': channel('书'),
      'frontweb/common/package/icon-kuaishou': channel('快'),
      'newimage/icon_ks': channel('快'),
      'newimage/icon_dy': channel('抖'),
      'newimage/icon_wx': channel('微'),
      'static/common/footer_logo': icon(solid('diamond', '#c4c8d0')),
    },
  },
  {
    ground: 'main',
    pictures: {
      'static/common/living': onAir,
      'frontweb/common/user/icon_star': icon(solid('star', '#ffe49a')),
      'frontweb/common/user/icon_level_header': avatarFrame(['#ffe6b0', '#f2b04a', '#ffdf9e'], '#f5ad35'),
      'frontweb/common/user/icon_level_header2': avatarFrame(['#eef1f6', '#a9b3c4', '#dfe4ec'], '#a9b3c4'),
      'frontweb/common/package/icon_share_star': icon(solid('star', '#ffd34d')),
      'frontweb/common/share/icon_smile': svg(96, 96, smile),
    },
  },
]

/**
 * Each set keeps its ground, and its signs are replaced by their drawings under the same paths:
 * the first entry of the first set becomes `draw('order', 0)`. `Object.entries` gives the paths in
 * the order in which they are written, which makes `place` dependable. The shelves in `drawn`
 * already have this form and follow unchanged.
 */
export const icons: Shelf[] = [
  ...iconSets.map(({ ground, draw, names }) => ({
    ground,
    pictures: Object.fromEntries(Object.entries(names).map(([name, glyph], place) => [name, draw(glyph, place)])),
  })),
  ...drawn,
]
