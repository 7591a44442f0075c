import { day } from '../rules/dates.ts'
import type { Giveaway } from '../state/catalogue.ts'

/** The join-the-group activities: for a course, a bank, a camp and an exam, and one that is over. */
export const createGiveaways = (): Giveaway[] => [
  { id: 1, product: 317, name: '进备考群，免费学《考前七天划重点》', lastDay: day(30) },
  { id: 2, product: 503, name: '进面试群，送三个月问答题库', lastDay: day(30) },
  { id: 3, product: 902, name: '进面试群，免费参加开口营', lastDay: day(30) },
  { id: 5, product: 1010, name: '进云南考生群，免费考《云南导游基础知识》', lastDay: day(30) },
  { id: 4, product: 318, name: '进法规群，免费学案例解析', lastDay: day(-1) },
]

const [{ id, product }] = createGiveaways()

/** Where the link leads that the first one's group is sent. */
export const giveawayPage = `/pages/shopPackage/ShopDetailPage/ShopDetailPage?id=${product}&join_chat_study_activity_id=${id}`
