import type { LiveHour } from '../state/live.ts'

const teacher = (nickname: string, picture: number) => ({ nickname, avatar: `/assets-server/avatar/${picture}.png` })

const lin = teacher('林老师', 10104)
const duan = teacher('段老师', 10107)

type Row = [
  product: number,
  day: number,
  hour: number | undefined,
  title: string,
  more?: Partial<Pick<LiveHour, 'teacher' | 'ending' | 'isOthers' | 'minutes'>>,
]

const rows: Row[] = [
  [601, -35, 19, '开班仪式：四十天怎么安排', { teacher: lin }],
  [601, -12, 19, '政策与法律法规：旅游法的十个期限', { teacher: lin }],
  [601, -5, 19, '导游业务：从接站到送站', { teacher: duan }],
  [601, -1, 9, '晨读：云南民族民俗', { teacher: duan, ending: 'processing' }],
  [601, -1, 14, '答疑：法律法规案例题', { ending: 'cancelled' }],
  [601, -1, 16, '真题讲评：多项选择题', { teacher: duan, ending: 'overrun' }],
  [601, -1, 19, '全国导游基础知识：一条时间线串起历史文化常识，再用二十道真题检验你记住了多少', { teacher: lin }],
  [601, 0, undefined, '线上自习室：做错题，随时问老师', { teacher: lin, minutes: 120 }],
  [601, 0, 7, '晨读：导游词名篇', { teacher: duan, minutes: 40 }],
  [601, 0, 20, '地方导游基础知识：山川与名胜', { teacher: duan }],
  [601, 1, 19, '全真模考讲评', { teacher: lin }],
  [601, 4, 19, '考前划重点：法律法规', { teacher: lin }],
  [601, 11, 19, '考前划重点：导游业务'],
  [601, 33, 19, '考前动员：带什么，怎么答', { teacher: lin }],
  [602, -2, 15, '第一组：景点讲解', { teacher: duan }],
  [602, 0, 18, '第二组：应变问答', { teacher: duan, isOthers: true }],
  [602, 1, 15, '第一组：应变问答', { teacher: duan }],
  [603, 2, 20, '报名条件与材料，一次说清', { teacher: lin }],
  [604, 3, 20, '新旧条文对照', { teacher: lin }],
]

export const liveHours = rows.map(([product, day, hour, title, more], index): LiveHour => {
  const id = 6101 + index
  return { id, room: 78_000_000 + id, product, title, day, hour, minutes: 90, ending: 'recorded', ...more }
})
