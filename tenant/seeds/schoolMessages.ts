import { day } from '../rules/dates.ts'
import type { SchoolMessage } from '../state/schoolCards.ts'

/** A short message opens in a sheet over the list, a long one on a separate page. */
type Row = [daysAgo: number, time: string, title: string, content: string, isLong?: boolean]

const rows: Row[] = [
  [0, '00:05', '今天有课', '您今天约了课，请提前十分钟到教室，在“我的”里签到。'],
  [1, '18:20', '预约成功', '您预约的课程已经排好，上课前一天会再提醒您。'],
  [
    1,
    '09:00',
    '翠湖校区本周六停水',
    `接到物业通知，文林大厦本周六上午八点到下午两点停水。

课程照常进行，请自带饮用水。二楼的洗手间暂停使用，需要的话，请去对面文林街口的公共洗手间，步行两分钟。

下午两点以后恢复正常。给您带来不便，非常抱歉。`,
    true,
  ],
  [2, '12:10', '班课十次卡已到账', '会员卡已经放进您的卡包，预约时选择会员卡支付就能使用。'],
  [3, '20:45', '朋友正在帮您砍价', '再请一位朋友，就能砍到最低价了。'],
  [5, '17:30', '课程评价', '老师想听听您的感受，上完课别忘了写一句评价。'],
  [
    8,
    '10:00',
    '模考前要准备什么',
    `全真模考和现场考试用同一套流程，请按考场的要求准备。

一、带身份证，提前十分钟抽签。
二、准备好十二篇导游词，现场抽一篇，不能看稿。
三、穿方便站立的正装，不戴夸张的首饰。

讲解八分钟，问答五分钟，最后由两位考官当场点评。打分表会发到您的手机上。`,
    true,
  ],
  [12, '16:15', '换教室通知', '晚上的应变问答对练改在302教室，老师和时间不变。'],
  [17, '11:40', '退款已受理', '会员卡退款由校区老师核对，一般在三个工作日内原路退回。'],
  [21, '19:05', '老师更新了空闲时间', '您关注的老师开放了下个月的一对一时段，可以去预约了。'],
  [
    28,
    '08:30',
    '取消课程的新规则',
    `从下个月起，取消课程按新的规则办理。

开课四小时以前取消，费用或次数全部退回；四小时以内取消，按已上课计算。

如果因为生病或者交通中断来不了，请把证明发给校区老师，我们会为您另外安排一次。`,
    true,
  ],
  [35, '14:00', '自习室延长开放', '考前一个月，自习室每天开放到晚上十点半。'],
  [49, '10:10', '欢迎来上课', '第一次来校区，前台会带您认教室，请直接报手机号后四位。'],
]

/** The school's messages to the demo user, the latest first. The four latest are unread. */
export const createSchoolMessages = () =>
  rows.map(([daysAgo, time, title, content, isLong], index): SchoolMessage => ({
    id: 46_001 + index,
    title,
    content,
    create_time: `${day(-daysAgo)} ${time}:00`,
    open_show: isLong ? 0 : 1,
    isRead: index > 3,
  }))
