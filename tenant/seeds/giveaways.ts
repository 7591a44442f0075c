import { day } from '../rules/dates.ts'
import type { Giveaway } from '../state/catalogue.ts'

/** Users who join a chat group get these products for free. The last activity is over. */
export const createGiveaways = (): Giveaway[] => [
  { id: 1, product: 317, name: '进备考群，免费学《考前七天划重点》', lastDay: day(30) },
  { id: 2, product: 503, name: '进面试群，送三个月问答题库', lastDay: day(30) },
  { id: 3, product: 902, name: '进面试群，免费参加开口营', lastDay: day(30) },
  { id: 5, product: 1010, name: '进云南考生群，免费考《云南导游基础知识》', lastDay: day(30) },
  { id: 4, product: 318, name: '进法规群，免费学案例解析', lastDay: day(-1) },
]

const [{ id, product }] = createGiveaways()

/** The page that the link in the first activity's group opens. */
export const giveawayPage = `/pages/shopPackage/ShopDetailPage/ShopDetailPage?id=${product}&join_chat_study_activity_id=${id}`
