import { apiArticleDetail } from '@/common/api/article'
import { apiProductCouponOrderDetail } from '@/common/api/productCoupon'
import { AccessCode, apiQuestionPaperInfo } from '@/common/api/questionBank'
import type { Loose } from '@/common/api/records'
import { apiScheduleOrderDetail } from '@/common/api/ScheduleOrder'
import { CouponOrderStatus, OrderStatus } from '@/common/api/statuses'
import { apiUserOrderDetail } from '@/common/api/user'
import { apiVipLevelList } from '@/common/api/vipLevel'
import { apiWalletLog } from '@/common/api/wallet'
import { paymentOf } from '@/common/order/schoolPayment'
import { aboveZero, isValue, listOf, sameId, unlessEmpty } from '@/common/utils/loose'

/** Names what the user buys among the sales of one kind, such as `{ level: 4 }`. */
export interface Subject {
  /** An order that already exists. */
  order?: Loose
  cart?: Loose
  product?: Loose
  specs?: Loose
  class?: Loose
  date?: Loose
  activity?: Loose
  cardItem?: Loose
  bargain?: Loose
  coupon?: Loose
  article?: Loose
  paper?: Loose
  level?: Loose
  savingsCard?: Loose
}

export interface Bought {
  subject: Subject
  /** Empty until the server has created the order. */
  order_id: Loose
  /** The `possession` before the order. */
  before?: string
}

interface Rules {
  /** Where the user sees what they have bought. */
  recordedIn: string
  /** For sales whose order the app can't look up: what the user has now. A purchase changes it. */
  possession?: (subject: Subject) => Promise<string>
  /** Asks the server whether it knows that the user has paid. */
  isPaid: (bought: Bought) => Promise<boolean>
}

/** Whether the user has the level or the savings card, and its last day. Empty if the server doesn't say it. */
async function memberTerm({ level, savingsCard }: Subject) {
  const { list, cards } = await apiVipLevelList()
  const term =
    listOf(list).find(({ id }) => sameId(id, level))?.user_info ??
    listOf(cards).find(({ id }) => sameId(id, savingsCard))
  return term ? `${term.open} ${term.end_time}` : ''
}

/** The latest additions to the balance. The balance itself proves nothing: the user may have spent money since. */
const latestTopUps = async () =>
  listOf(await apiWalletLog({ type: 'add', page: 1, limit: 10 }))
    .map((row) => JSON.stringify(row))
    .join()

/** Whether the user has something new since the order. An empty answer of the server proves nothing. */
const hasGained = (now: string, before?: string) => now !== '' && now !== before

/**
 * How the app learns from the server whether a purchase is paid. When the phone has dropped the app during a payment, the page that
 * sold the product is gone. So these functions use nothing but the purchase.
 */
export const saleKinds = {
  order: {
    recordedIn: '我的订单',
    // All codes above 0 belong to paid orders, except that of a closed one.
    async isPaid({ order_id: id }) {
      const status = unlessEmpty(await apiUserOrderDetail({ id }))?.status
      return aboveZero(status) && !isValue(status, OrderStatus.closed)
    },
  },
  /** A class, membership cards or a bargain. The ids of these orders are separate from those in the shop. */
  schoolOrder: {
    recordedIn: '我的订单',
    async isPaid({ order_id }) {
      const order = unlessEmpty(await apiScheduleOrderDetail({ order_id }))
      return aboveZero(order?.status) && paymentOf(order!) !== 'unpaid'
    },
  },
  coupon: {
    recordedIn: '我的优惠券',
    isPaid: async ({ order_id: id }) =>
      isValue((await apiProductCouponOrderDetail({ id })).status, CouponOrderStatus.paid),
  },
  article: {
    recordedIn: '文章',
    isPaid: async ({ subject }) => aboveZero((await apiArticleDetail({ id: subject.article })).open_show),
  },
  paper: {
    recordedIn: '试卷',
    isPaid: async ({ subject }) => isValue((await apiQuestionPaperInfo({ id: subject.paper })).power, AccessCode.open),
  },
  membership: {
    recordedIn: '会员中心',
    possession: memberTerm,
    isPaid: async ({ subject, before }) => hasGained(await memberTerm(subject), before),
  },
  topUp: {
    recordedIn: '交易记录',
    possession: latestTopUps,
    isPaid: async ({ before }) => hasGained(await latestTopUps(), before),
  },
} satisfies Record<string, Rules>

export type SaleKind = keyof typeof saleKinds

export const rulesOf = (kind: SaleKind): Rules => saleKinds[kind]
