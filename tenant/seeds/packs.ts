import type { LessonFileType } from '../../src/common/api/productDetail'
import type { PackRecord } from '../../src/common/api/ResourcePack'
import { packTypes, type Pack, type PackEntry } from '../state/pack.ts'

const [gold, diamond] = [4, 5]

const notes = (name: string) =>
  `<h3>${name}</h3><p>把它抄在一张卡片上，排队、等车的时候看一眼。</p>` +
  '<ul><li>先看标题，自己说出内容，再往下读。</li><li>说不出的那一条折个角，晚上再来一遍。</li></ul>' +
  '<p><img src="/assets-server/article/3.png" alt=""></p><p>连着三天都说得出，就可以换下一张了。</p>'

const addresses: Record<LessonFileType, (id: number) => string> = {
  word: (id) => `/assets-server/document/handout-${id}.pdf`,
  audio: (id) => `/assets-server/lesson/${id}.mp3`,
  video: (id) => `/assets-server/lesson/${id}.mp4`,
  live_video: () => '',
  text: () => '',
}

/** Enough files for three pages of the list. */
const files: [type: LessonFileType, name: string, level?: number][] = [
  ['word', '四科框架一页纸'],
  ['audio', '石林导游词朗读'],
  ['video', '大理古城讲解示范'],
  ['text', '旅游法里的十个期限'],
  ['live_video', '考前答疑回放：报名与准考证'],
  ['word', '面试评分标准与常见扣分点', gold],
  ['audio', '法规口诀带背', gold],
  ['video', '接站服务全流程演示：从核对团队信息、举旗候客到清点行李、登车致欢迎词', gold],
  ['text', '云南少数民族节日表', gold],
  ['live_video', '模拟面试点评回放', gold],
  ['word', '主观题答题模板', diamond],
  ['audio', '英语导游词跟读', diamond],
  ['video', '名师一对一改讲解', diamond],
  ['text', '考前三天押题清单', diamond],
  ['live_video', '命题人思路解读回放', diamond],
  ['word', '历年分数线与通过率'],
  ['audio', '普通话易错音'],
  ['video', '丽江古城讲解示范'],
  ['text', '茶马古道小史'],
  ['live_video', '新导游经验分享回放'],
  ['word', '云南十大景点导游词', gold],
  ['audio', '欢迎词与欢送词范例', gold],
  ['video', '游客走失怎么办', gold],
  ['text', '古建筑屋顶等级', gold],
  ['word', '考试当天物品清单'],
]

/** The length of the asset server's video and sound. */
const seconds = 180

const fileOf = ([file_type, name, level]: (typeof files)[number], index: number): PackEntry => {
  const id = 130201 + index
  const content = file_type === 'text' ? notes(name) : ''
  const isPlayed = ['audio', 'video'].includes(file_type)
  return {
    id,
    level,
    file: { name, file_type, seconds: isPlayed ? seconds : 0, url: addresses[file_type](id), content },
  }
}

const products = (...ids: number[]) => ids.map((id): PackEntry => ({ id }))

const pack = (
  id: number,
  [name, desc]: [string, string],
  entries: PackEntry[],
  record?: Partial<PackRecord>,
): Pack => ({
  id,
  record: { name, desc, cover_img: '', page_background: '', showimgtype: 0, pack_type: 1, ...record },
  entries,
})

const sheets = [
  { id: 130101 },
  { id: 130102 },
  { id: 130103, level: gold },
  { id: 130104, level: diamond },
  { id: 130105 },
]

export const packs = [
  pack(1301, ['考点习题单', '一张单子练透一个考点，十分钟一轮'], sheets, {
    page_background: '#2F8F83',
    pack_type: packTypes.questionSheets,
  }),
  pack(1302, ['备考资料库', '讲义、朗读、示范和笔记'], files.map(fileOf), {
    cover_img: '/assets-server/pack/files.png',
    pack_type: packTypes.files,
  }),
  pack(1303, ['新手第一周', '先免费试，再决定买什么'], products(308, 504, 903, 1003, 101, 603)),
  pack(1304, ['正在优惠', '好书好课，趁现在'], products(302, 102, 305, 105, 201, 701, 127), {
    cover_img: '/assets-server/pack/offers.png',
    showimgtype: 1,
  }),
  pack(1305, ['面试加油站', '讲得出，也答得上'], products(305, 306, 312, 313, 322, 602), {
    page_background: '#6B5BD2',
    showimgtype: 2,
  }),
  pack(1306, ['测一测，练一练', '看看自己走到哪一步了'], products(1001, 1002, 1003, 1101, 1201, 801, 901), {
    showimgtype: 3,
  }),
]
