import type { NavEntry } from '../../src/common/api/indexFamily'
import { discoverId } from './discoverTemplate.ts'

type Tab = [name: string, page: string, id: number, icon: string, param?: number]

const home: Tab = ['首页', 'NewHomePage/NewHomePage', 1, 'home']
const bank: Tab = ['题库', 'StudyCenterPage/StudyCenterPage', 3, 'study']
const discover: Tab = ['发现', 'NewHomePage/NewCustomPage', discoverId, 'compass', discoverId]
const mine: Tab = ['我的', 'MemberCenterPage/MemberCenterPage', 5, 'mine']

const tabSets = {
  shop: [home, bank, ['商城', 'ShopCenterPage/ShopCenterPage', 2, 'shop'], discover, mine],
  articles: [home, bank, ['资讯', 'InformationCenterPage/InformationCenterPage', 4, 'information'], discover, mine],
  booking: [
    ['首页', 'NewHomePage/CourseHomePage', 1, 'home'],
    ['约课', 'ScheduleCenterPage/ScheduleCenterPage', 8, 'calendar'],
    ['买课', 'BuyCourseCenterPage/BuyCourseCenterPage', 18, 'card'],
    ['我的', 'MemberCenterPage/CourseMemberCenterPage', 5, 'mine'],
  ],
} satisfies Record<string, Tab[]>

export type TabSet = keyof typeof tabSets

/** The entries of the tab bar, from left to right. */
export const navigation = (tabs: TabSet, selected_color: string): NavEntry[] =>
  (tabSets[tabs] as Tab[]).map(([name, page, id, icon, page_param]) => ({
    name,
    page: { path_url: `/pages/mainPackage/${page}`, id },
    selected_color,
    not_selected_color: '#999999',
    selected_icon1: `${icon}_on.png`,
    not_selected_icon1: `${icon}.png`,
    ...(page_param && { page_param }),
  }))
