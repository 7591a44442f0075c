import { hours, scroll, type Hour, type Landmark } from './scrolls.ts'
import { group, line, pick, rect, svg, text } from './svg.ts'

const heading = (x: number, y: number, size: number, words: string, color: string) =>
  text(x, y, size, words, { color, weight: 800, serif: true, spacing: 2 })

/** Looks like a button, but the whole banner can be tapped. */
function invitation(x: number, y: number, words: string, color: string) {
  const width = words.length * 22 + 60
  return (
    rect(x, y, width, 44, color, 22) +
    text(x + 22, y + 30, 22, words, { weight: 600 }) +
    line(`M${x + width - 27} ${y + 16}l6 6-6 6`, '#fff', 2.4)
  )
}

/** `button` is empty for a banner without a link. */
type Banner = [above: string, first: string, second: string, button: string, hour: Hour, landmark: Landmark]

const banners: Banner[] = [
  ['导游资格考试 · 无忧班', '从第一道题', '到万里山河', '开始备考', hours.dawn, 'pagodas'],
  ['名师直播 · 考前四十天', '每晚七点', '陪你划重点', '预约直播', hours.night, 'pavilion'],
  ['全科题库 · 逐题精解', '翻过题山', '自有好风景', '去刷题', hours.spring, 'gate'],
  ['写给每一位未来的导游', '读万卷书', '行万里路', '', hours.noon, 'hall'],
  ['打卡督学 · 二十一天', '每天一组题', '日日有长进', '今日打卡', hours.dusk, 'pavilion'],
]

/** In the order of the campuses that show them first. */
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

/** A less tall banner without a link. */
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

/** The tall cell of a picture cube. */
export const campCell = () =>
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

/** The video's cover, which looks like its first frame. */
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

/** A resource pack's cover. It needs the pack's name, because the pack's page shows the name nowhere else. */
export const packCover = (name: string, description: string, hour: Hour) =>
  svg(
    800,
    450,
    scroll(800, 450, hour, { shore: 370, size: 1.4 }) +
      heading(48, 140, 68, name, hour.ink) +
      text(52, 194, 28, description, { color: hour.ink, weight: 500, spacing: 2 }),
    'fill',
  )
