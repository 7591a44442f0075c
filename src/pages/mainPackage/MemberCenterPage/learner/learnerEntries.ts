import { goPageWithShareId } from '@/common/utils/goPage'
import { callSchools } from '@/common/utils/goService'
import { openPage, picture, type Entry } from '../parts/memberEntries'

const belongings = (label: string, sign: string, page: string): Entry => ({
  label,
  picture: picture(`common/yueke/${sign}`),
  open: () => openPage(`schedulePackage/${page}/${page}`),
})

export const ownEntries = [
  belongings('我的课表', 'my_timetable', 'MyCourseTablePage'),
  belongings('会员卡包', 'my_cards', 'userCardPackPage'),
  belongings('砍价活动', 'my_bargains', 'barginCenterPage'),
  belongings('消息通知', 'my_messages', 'messagePage'),
]

const orders = 'schedulePackage/MyOrderListPage'

export const orderLists = [
  { title: '课程订单', holds: '约课购买记录', open: () => openPage(`${orders}/MyOrderListPage`, { status: 0 }) },
  { title: '会员订单', holds: '会员卡课购买记录', open: () => openPage(`${orders}/MyCardOrdersPage`, { status: -1 }) },
  { title: '砍价订单', holds: '限时/砍价订单', open: () => openPage(`${orders}/MyActivityOrdersPage`) },
]

const user = '/pages/userPackage'
const about = { title: '关于我们', keytype: 'about_us' }

export const services: Entry[] = [
  {
    label: '联系客服',
    picture: picture('common/user/icon_tel'),
    open: callSchools,
  },
  {
    label: '关于我们',
    picture: picture('common/user/icon_us'),
    open: () => goPageWithShareId({ url: `${user}/MyAboutPage/MyAboutPage`, params: { ...about } }),
  },
  {
    label: '意见反馈',
    picture: picture('common/user/icon_feedback'),
    open: () => goPageWithShareId({ url: `${user}/MyFeedbackPage/MyFeedformPage` }),
  },
  {
    label: '设置',
    picture: picture('common/user/icon_settings'),
    open: () => goPageWithShareId({ url: `${user}/MyUserInfo/MyUserInfo` }),
  },
]
