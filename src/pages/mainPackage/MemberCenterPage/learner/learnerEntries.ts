import { goPageWithShareId } from '@/common/utils/goPage'
import { callSchools } from '@/common/utils/goService'
import type { PagePath } from '@/routes'
import { openPage, picture, type Entry } from '../parts/memberEntries'

const belongings = (label: string, sign: string, url: PagePath): Entry => ({
  label,
  picture: picture(`common/yueke/${sign}`),
  open: () => openPage(url),
})

export const timetable = belongings(
  '我的课表',
  'my_timetable',
  '/pages/schedulePackage/MyCourseTablePage/MyCourseTablePage',
)

export const ownEntries = [
  timetable,
  belongings('会员卡包', 'my_cards', '/pages/schedulePackage/userCardPackPage/userCardPackPage'),
  belongings('砍价活动', 'my_bargains', '/pages/schedulePackage/barginCenterPage/barginCenterPage'),
  belongings('消息通知', 'my_messages', '/pages/schedulePackage/messagePage/messagePage'),
]

export const orderLists = [
  {
    title: '课程订单',
    holds: '约课购买记录',
    open: () => openPage('/pages/schedulePackage/MyOrderListPage/MyOrderListPage', { status: 0 }),
  },
  {
    title: '会员订单',
    holds: '会员卡课购买记录',
    open: () => openPage('/pages/schedulePackage/MyOrderListPage/MyCardOrdersPage', { status: -1 }),
  },
  {
    title: '砍价订单',
    holds: '限时/砍价订单',
    open: () => openPage('/pages/schedulePackage/MyOrderListPage/MyActivityOrdersPage'),
  },
]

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
    open: () => goPageWithShareId({ url: '/pages/userPackage/MyAboutPage/MyAboutPage', params: { ...about } }),
  },
  {
    label: '意见反馈',
    picture: picture('common/user/icon_feedback'),
    open: () => openPage('/pages/userPackage/MyFeedbackPage/MyFeedformPage'),
  },
  {
    label: '设置',
    picture: picture('common/user/icon_settings'),
    // This is intended: it opens the user's profile, not `SettingPage`.
    open: () => openPage('/pages/userPackage/MyUserInfo/MyUserInfo'),
  },
]
