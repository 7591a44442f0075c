import { bust } from './people.ts'
import { landscape, lights, type Light } from './scenery.ts'
import { circle, glow, gradient, group, line, path, pick, rect, svg, text } from './svg.ts'

interface Series {
  draw: (n: number, light: Light) => string
  /** What stands small over the title, and the title, in the order of the products' ids. */
  titles: [string, string][]
}

const field = ({ sky, bright }: Light) =>
  gradient('field', sky, 'slant') +
  rect(0, 0, 800, 450, 'url(#field)') +
  glow(400, 200, 360, bright, 0.2) +
  circle(760, 20, 150, '#fff', 'opacity=".08"') +
  circle(30, 440, 130, '#fff', 'opacity=".08"')

/** Answer sheets at both sides. */
function papers(n: number, light: Light) {
  const sheet = (x: number, y: number, turn: number) =>
    group(
      `translate(${x} ${y}) rotate(${turn})`,
      rect(6, 8, 190, 260, light.near, 14, 'opacity=".3"') +
        rect(0, 0, 190, 260, '#fff', 14) +
        line('M24 34h90', light.sky[0], 12) +
        [0, 1, 2, 3]
          .map((row) =>
            [0, 1, 2, 3]
              .map((i) => circle(34 + i * 40, 78 + row * 44, 13, i === (row * 3 + n) % 4 ? light.sky[0] : '#e3e7ee'))
              .join(''),
          )
          .join(''),
    )
  const pencil = group(
    'translate(560 300) rotate(38)',
    rect(0, 0, 18, 150, '#ffc94d', 3) + path('M0 150h18l-9 28z', '#f4dfbf') + rect(0, -18, 18, 22, '#ff9d8a', 4),
  )
  return field(light) + sheet(-36, 216, -12) + sheet(642, 190, 10) + pencil
}

/** A teacher beside the title. */
const teacher = (n: number, light: Light) =>
  field(light) +
  circle(694, 330, 128, light.bright, 'opacity=".25"') +
  group('translate(584 230) scale(1.1)', bust(n)) +
  [0, 1, 2, 3, 4]
    .map((i) =>
      line(`M${56 + i * 24} ${378 - [18, 36, 24, 44, 14][i]}v${[36, 72, 48, 88, 28][i]}`, '#fff', 9, 'opacity=".35"'),
    )
    .join('')

/** The covers of the shop's products: `cover/<kind>-<id>.png`, the last two digits of the id choose the title. */
export const series: Record<string, Series> = {
  course: {
    draw: landscape,
    titles: [
      ['笔试科目一', '政策法规'],
      ['笔试科目二', '导游业务'],
      ['笔试科目三', '全国基础'],
      ['笔试科目四', '云南基础'],
      ['现场考试', '景点讲解'],
      ['现场考试', '应变问答'],
      ['外语导游', '英语口试'],
      ['零基础', '备考入门'],
      ['一百个', '高频考点'],
      ['速记课', '历史文化'],
      ['一本通', '民族民俗'],
      ['讲解示范', '石林昆明'],
      ['讲解示范', '大理丽江'],
      ['发声训练', '普通话课'],
      ['三十天', '备考规划'],
      ['近五年', '真题讲评'],
      ['考前七天', '划重点'],
      ['案例解析', '旅游合同'],
      ['地陪 全陪 领队', '服务程序'],
      ['十讲', '古建园林'],
      ['笔试科目四', '四川基础'],
      ['讲解示范', '版纳迪庆'],
      ['从接站到送站', '首次带团'],
      ['带团实务', '旅途急救'],
      ['带团实务', '研学旅行'],
    ],
  },
  class: {
    draw: landscape,
    titles: [
      ['四科联报', '笔试全程班'],
      ['小班教学', '面试特训班'],
      ['笔试 + 面试', '无忧取证班'],
      ['考前一个月', '笔试冲刺班'],
      ['外语导游', '英语面试班'],
    ],
  },
  bank: {
    draw: papers,
    titles: [
      ['全科', '智能题库'],
      ['地方导游', '云南题库'],
      ['面试', '知识问答'],
      ['免费', '入门体验'],
    ],
  },
  live: {
    draw: teacher,
    titles: [
      ['考前四十天', '冲刺直播'],
      ['一对六', '模拟面试'],
      ['公开课', '报考答疑'],
      ['直播解读', '新修法规'],
    ],
  },
  bundle: {
    draw: landscape,
    titles: [
      ['教材 + 题库 + 课程', '笔试通关'],
      ['课程 + 题库', '面试通关'],
      ['导基 + 讲解示范', '云南考生'],
    ],
  },
  set: {
    draw: papers,
    titles: [
      ['章节题集', '法律法规'],
      ['情景题集', '导游业务'],
    ],
  },
  camp: {
    draw: landscape,
    titles: [
      ['二十一天', '笔试训练营'],
      ['十四天', '面试开口营'],
      ['七天', '入门体验营'],
      ['七天', '法规背诵营'],
      ['七天', '真题刷题营'],
      ['七天', '导游词写作'],
      ['七天', '英语口语营'],
      ['七天', '历史文化营'],
      ['七天', '云南导基营'],
      ['七天', '应变问答营'],
      ['七天', '考前押题营'],
      ['七天', '新导游上岗'],
    ],
  },
  exam: {
    draw: papers,
    titles: [
      ['全国统考', '全真模考一'],
      ['全国统考', '全真模考二'],
      ['入学测试', '摸底考试'],
      ['课程考核', '结业考试'],
      ['老师批阅', '导游词写作'],
      ['老师批阅', '应变问答'],
      ['单科测验', '法律法规'],
      ['单科测验', '导游业务'],
      ['单科测验', '全国导基'],
      ['单科测验', '云南导基'],
      ['考前一周', '最后一卷'],
      ['三分钟', '每日小测'],
      ['面试', '综合知识'],
      ['新导游', '上岗考核'],
    ],
  },
  clock: {
    draw: landscape,
    titles: [
      ['每日打卡', '每天一组题'],
      ['每日打卡', '导游词晨读'],
      ['二十一天', '法规考点'],
      ['每天一个', '业务情景'],
      ['一天一个朝代', '历史时间线'],
      ['一天一片', '云南地图'],
      ['三十天', '开口讲解'],
      ['每天一问', '应变问答'],
      ['每天跟读', '普通话'],
      ['越做越少', '错题重做'],
      ['六点半', '早起背书'],
      ['最后七天', '考前冲刺'],
    ],
  },
  assess: {
    draw: papers,
    titles: [
      ['六个维度', '职业能力'],
      ['小测评', '学习习惯'],
      ['故事还是条理', '讲解风格'],
      ['风浪来的时候', '带团抗压'],
      ['只有一分钟', '专注力'],
      ['大团还是小团', '团型适合度'],
      ['一天怎么过', '时间安排'],
      ['考试之前', '考前心态'],
      ['先说还是先听', '沟通方式'],
      ['中文还是外语', '报考方向'],
      ['第一反应', '应变能力'],
      ['画面还是声音', '记忆方式'],
    ],
  },
  lesson: {
    draw: landscape,
    titles: [
      ['开口就像导游', '景点讲解'],
      ['晨间一小时', '发声正音'],
      ['情景对练', '应变问答'],
      ['两位考官', '全真模考'],
      ['全程英文', '英语口试'],
      ['带着实物讲', '民族民俗'],
      ['从接站到送别', '带团礼仪'],
      ['开放自习', '错题互讲'],
      ['一对一', '打磨讲解词'],
      ['一对一', '面试模考'],
      ['一对一', '发声矫正'],
      ['一对一', '英语讲解'],
      ['十二讲', '面试通关'],
      ['连上七天', '新导游上岗'],
      ['每周一次', '笔试精讲'],
      ['八讲八景', '英语口试'],
      ['走进景区', '石林九乡'],
      ['十天跟车', '滇西踩线'],
    ],
  },
  activity: {
    draw: landscape,
    titles: [
      ['限时组合', '双人同行'],
      ['班课 + 私教', '面试冲刺'],
      ['开学季', '学期组合'],
      ['晨课 + 模考', '早起拿证'],
    ],
  },
  bargain: {
    draw: teacher,
    titles: [
      ['请朋友砍一刀', '班课十次卡'],
      ['请朋友砍一刀', '全真模考'],
      ['请朋友砍一刀', '私教体验'],
    ],
  },
  topic: {
    draw: teacher,
    titles: [['忘词也不慌', '越讲越顺']],
  },
}

/** A title that stays inside when a card crops its picture to a square. */
function title(above: string, words: string) {
  const size = Math.min(96, 400 / [...words].length)
  return (
    text(400, 128, 34, above, { anchor: 'middle', weight: 600, spacing: 8 }) +
    text(400, 190 + size * 0.42, size, words, { anchor: 'middle', weight: 800, spacing: 2 }) +
    line('M376 266h48', '#fff', 6, 'opacity=".7"')
  )
}

/** A cover's contents on 800 × 450. */
function coverArt(kind: string, id: number) {
  const { draw, titles } = series[kind]
  // each kind starts with another landscape, so that a list of mixed kinds isn't of one colour
  const place = id + 3 * Object.keys(series).indexOf(kind)
  return draw(place, pick(lights, place)) + title(...pick(titles, id % 100))
}

export const cover = (kind: string, id: number) => svg(800, 450, coverArt(kind, id), 'fill')

const studying: Series['titles'] = [
  ['紧扣新大纲', '考点讲透'],
  ['从第一课到导游证', '一路同行'],
]

const practising: Series['titles'] = [
  ['做一道 懂一道', '逐题解析'],
  ['碎片时间', '随时开练'],
]

const asking: Series['titles'] = [
  ['没有对错', '选最像你的'],
  ['看清自己', '再选方向'],
]

/** The pictures that follow a cover on its product's page, from 2 on. */
export function furtherView(kind: string, id: number, view: number) {
  const { draw } = series[kind]
  const place = id + 3 * Object.keys(series).indexOf(kind) + view - 1
  const art = view === 2 ? (draw === papers ? papers : teacher) : landscape
  const words = pick(kind === 'assess' ? asking : draw === papers ? practising : studying, view - 1)
  return svg(800, 450, art(place, pick(lights, place)) + title(...words), 'fill')
}
