import { gold, hours, scroll, type Hour, type Landmark } from './scrolls.ts'
import { circle, gradient, group, line, path, pick, rect, svg, text } from './svg.ts'

const heading = (x: number, y: number, size: number, words: string, color: string) =>
  text(x, y, size, words, { color, weight: 800, serif: true, spacing: 2 })

/** Looks like a button. The whole picture takes the tap. */
function invitation(x: number, y: number, words: string, color: string) {
  const width = words.length * 22 + 60
  return (
    rect(x, y, width, 44, color, 22) +
    text(x + 22, y + 30, 22, words, { weight: 600 }) +
    line(`M${x + width - 27} ${y + 16}l6 6-6 6`, '#fff', 2.4)
  )
}

/** A banner that leads nowhere has no words for a button. */
type Banner = [above: string, first: string, second: string, button: string, hour: Hour, landmark: Landmark]

const banners: Banner[] = [
  ['导游资格考试 · 无忧班', '从第一道题', '到万里山河', '开始备考', hours.dawn, 'pagodas'],
  ['名师直播 · 考前四十天', '每晚七点', '陪你划重点', '预约直播', hours.night, 'pavilion'],
  ['全科题库 · 逐题精解', '翻过题山', '自有好风景', '去刷题', hours.spring, 'gate'],
  ['写给每一位未来的导游', '读万卷书', '行万里路', '', hours.noon, 'hall'],
  ['打卡督学 · 二十一天', '每天一组题', '日日有长进', '今日打卡', hours.dusk, 'pavilion'],
]

/** By the campus that shows them first. */
const schoolBanners: Banner[] = [
  ['翠湖边的导游教室', '一开口', '就是云南', '', hours.dawn, 'pavilion'],
  ['小班讲解 · 人人上台', '讲给同学听', '再讲给世界听', '', hours.spring, 'pagodas'],
  ['全真模考 · 两位考官', '先在这里紧张', '考场上从容', '', hours.dusk, 'hall'],
  ['晨间开嗓 · 七点半', '山还没醒', '我们先开口', '', hours.noon, 'pagodas'],
  ['从教室到团车', '第一个团', '有人陪你带', '', hours.night, 'gate'],
  ['四川考生班', '蜀道不难', '慢慢讲来', '', hours.spring, 'gate'],
  ['现场考试 · 十二讲', '五分钟', '讲活一座城', '', hours.dawn, 'hall'],
]

const bannerWords = ([above, first, second, , { ink }]: Banner) =>
  text(38, 56, 21, above, { color: ink, weight: 500, spacing: 1.5 }) +
  heading(36, 120, 52, first, ink) +
  heading(36, 184, 52, second, ink)

export function banner(n: number) {
  const chosen = pick(banners, n)
  const [, , , button, hour, landmark] = chosen
  return svg(
    702,
    300,
    scroll(702, 300, hour, { shore: 250, landmark }) +
      bannerWords(chosen) +
      (button && invitation(36, 212, button, hour.accent)),
    'fill',
  )
}

/** A lower one, that leads nowhere. */
export function schoolBanner(n: number) {
  const chosen = pick(schoolBanners, n)
  const [, , , , hour, landmark] = chosen
  return svg(
    702,
    210,
    group('scale(.78)', scroll(900, 270, hour, { shore: 232, landmark })) +
      group('translate(4 2) scale(.88)', bannerWords(chosen)),
    'fill',
  )
}

const camp = () =>
  svg(
    343,
    616,
    scroll(343, 616, hours.dawn, { shore: 560, size: 1.06, landmark: 'pavilion' }) +
      text(30, 62, 22, '笔试训练营', { color: hours.dawn.ink, weight: 500, spacing: 2 }) +
      heading(28, 128, 52, '二十一天', hours.dawn.ink) +
      heading(28, 192, 52, '学完四科', hours.dawn.ink) +
      invitation(28, 222, '立即入营', hours.dawn.accent),
    'fill',
  )

/** A small cell: two lines of words, and a thing in the lower right corner. */
const cell = (title: string, words: string, { sky, ink, accent, far }: Hour, thing: string) =>
  svg(
    343,
    300,
    gradient('ground', [sky[1], sky[0]], 'slant') +
      rect(0, 0, 343, 300, 'url(#ground)') +
      path('M0 300C60 250 110 270 160 244S270 170 343 196V300z', far, 'opacity=".45"') +
      heading(28, 66, 38, title, ink) +
      text(29, 104, 22, words, { color: ink }) +
      circle(50, 150, 21, accent) +
      line('M47 142l8 8-8 8', '#fff', 3) +
      thing,
    'fill',
  )

const talk =
  path(
    'M214 196h84a20 20 0 0 1 20 20v34a20 20 0 0 1-20 20v16l-20-16h-64a20 20 0 0 1-20-20v-34a20 20 0 0 1 20-20z',
    '#fff',
  ) +
  text(272, 249, 40, '答', { color: hours.spring.accent, weight: 800, serif: true, anchor: 'middle' }) +
  path(
    'M156 140h64a22 22 0 0 1 22 22v42a22 22 0 0 1-22 22h-42l-24 18v-18a22 22 0 0 1-20-22v-42a22 22 0 0 1 22-22z',
    hours.spring.accent,
  ) +
  text(188, 200, 46, '问', { color: '#fff', weight: 800, serif: true, anchor: 'middle' }) +
  path('M276 140q3 15 18 18-15 3-18 18-3-15-18-18 15-3 18-18z', '#ffc24d')

/** The corners of a chart of six abilities, each at its distance from the middle. */
const corners = (reaches: number[]) =>
  reaches.map((reach, i) =>
    [Math.sin((i * Math.PI) / 3), -Math.cos((i * Math.PI) / 3)].map((part) => Math.round(part * reach)),
  )

const polygon = (reaches: number[]) => `M${corners(reaches).join('L')}z`
const abilities = [60, 44, 58, 36, 54, 46]

const chart = group(
  'translate(238 204)',
  path(polygon(Array(6).fill(74)), '#fff', 'stroke="#fff" stroke-width="12" stroke-linejoin="round"') +
    line([66, 44, 22].map((reach) => polygon(Array(6).fill(reach))).join(''), hours.noon.sky[0], 2) +
    path(polygon(abilities), hours.noon.accent, 'opacity=".3"') +
    line(polygon(abilities), hours.noon.accent, 3) +
    corners(abilities)
      .map(([x, y]) => circle(x, y, 5, gold, `stroke="${hours.noon.accent}" stroke-width="2"`))
      .join(''),
)

const cells = [
  camp,
  () => cell('面试题库', '规范、应变、综合问答', hours.spring, talk),
  () => cell('能力测评', '你适合做导游吗', hours.noon, chart),
]

/** The cells of a picture cube: a tall one, and the two beside it. */
export const cubePicture = (n: number) => pick(cells, n)()

const ticketOutline =
  'M-170-120h340a20 20 0 0 1 20 20v116a20 20 0 0 0 0 40v44a20 20 0 0 1-20 20h-340a20 20 0 0 1-20-20V56a20 20 0 0 0 0-40v-116a20 20 0 0 1 20-20z'

/** A ticket over mountains. It stays whole where a card crops its picture to a square. */
function ticket(large: string, unit: string, words: string, hour: Hour) {
  const { accent } = hour
  const face =
    group('translate(0 10)', path(ticketOutline, hour.near[0], 'opacity=".16"')) +
    path(ticketOutline, '#fffdf7') +
    line('M-150 36h300', accent, 3, 'stroke-dasharray="1 12" opacity=".5"') +
    text(0, 2, 116, `${large}<tspan font-size="48" dx="6">${unit}</tspan>`, {
      color: accent,
      weight: 800,
      anchor: 'middle',
    }) +
    text(0, 94, 38, words, { color: '#5c4a42', weight: 600, anchor: 'middle', spacing: 8 })
  const view = scroll(800, 450, hour, { shore: 400, size: 1.5, landmark: 'none' })
  return svg(800, 450, view + group('translate(400 220)', face), 'fill')
}

const ticketHours: Record<number, Hour | undefined> = {
  5: hours.noon,
  15: hours.spring,
  20: hours.spring,
  40: hours.dusk,
  50: hours.dusk,
  80: hours.noon,
  100: hours.noon,
  200: hours.dusk,
  500: hours.night,
}

const hourOf = (amount: number) => ticketHours[amount] ?? hours.dawn

export const couponTicket = (amount: number) => ticket(String(amount), '元', '优惠券', hourOf(amount))

/** How a coupon that is sold is used. */
export function ticketGuide(amount: number) {
  const { ink, accent, sky } = hourOf(amount)
  const step = (x: number, number: string, words: string) =>
    circle(x, 250, 62, '#fffdf7') +
    text(x, 274, 68, number, { anchor: 'middle', color: accent, weight: 800 }) +
    text(x, 362, 32, words, { anchor: 'middle', color: ink, weight: 600 })
  return svg(
    800,
    450,
    gradient('ground', sky, 'slant') +
      rect(0, 0, 800, 450, 'url(#ground)') +
      text(400, 124, 60, `${amount}元券，买了就能用`, { anchor: 'middle', color: ink, weight: 800, serif: true }) +
      line('M240 250h70M490 250h70', accent, 6, 'stroke-dasharray="1 14"') +
      step(160, '1', '下单购买') +
      step(400, '2', '券到账') +
      step(640, '3', '结算抵扣'),
    'fill',
  )
}

export const memberTicket = () => ticket('VIP', '', '会员体验卡', hours.night)

/** The clip's cover is its first picture. */
export const clipCover = () =>
  svg(
    960,
    540,
    scroll(960, 540, hours.dawn, { shore: 450, size: 1.6 }) +
      text(66, 112, 28, '导游资格考试 · 开学第一课', { color: hours.dawn.ink, weight: 500, spacing: 3 }) +
      heading(62, 200, 72, '把山河', hours.dawn.ink) +
      heading(62, 288, 72, '讲给你听', hours.dawn.ink),
    'fill',
  )

/** A resource pack's cover. Its page shows the pack's name nowhere else. */
export const packCover = (name: string, description: string, hour: Hour) =>
  svg(
    800,
    450,
    scroll(800, 450, hour, { shore: 370, size: 1.4 }) +
      heading(48, 140, 68, name, hour.ink) +
      text(52, 194, 28, description, { color: hour.ink, weight: 500, spacing: 2 }),
    'fill',
  )
