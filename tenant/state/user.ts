import type { Destination } from '../../src/common/api/address'
import type { IntegralOrderSummary } from '../../src/common/api/IntegralProduct'
import type { ProductCouponOrder } from '../../src/common/api/productCoupon'
import type { CorrectionRecord } from '../../src/common/api/question'
import type {
  CertificateRecord,
  GiftRecord,
  HeldCoupon,
  IncomeEntry,
  IncomeSummary,
  OwnedProduct,
  PracticeSettings,
  RedeemedCard,
  RedeemedKind,
  RedeemedLevel,
  RedeemedProducts,
  UserInfo,
  UserPaths,
  Withdrawal,
} from '../../src/common/api/user'
import type { RechargePackage, WalletLogEntry } from '../../src/common/api/wallet'
import type { CartEntry } from './catalogue.ts'
import type { FriendsGift, ReceivedGift } from './coupons.ts'
import type { CardTerm, LevelTerm } from './membership.ts'
import type { ShopOrder } from './order.ts'
import type { Collected, Note, Practice } from './practice.ts'
import type { Booking } from './school.ts'
import type { CardPurchase, Cut, HeldCard, SchoolMessage } from './schoolCards.ts'

/** A line of the list of redeemed codes. */
export type Redeemed = { type: RedeemedKind } & (RedeemedProducts | RedeemedCard | (RedeemedLevel & { days: number }))

/** Written homework, or the practice that questions were answered in. */
interface HandIn {
  id: number
  content: string
  file_url: string[]
  practice?: number
  /** The teacher's. Without one it still waits for him. */
  marking?: { score: number; remark: string }
}

export interface CampHandIn extends HandIn {
  course: number
}

/** What he has clocked in with. An exam that has a mark to pass may take several. */
export interface ClockIn extends HandIn {
  task: number
  create_time: string
}

/** `parent_id` is the comment that it answers, or 0. */
export interface Comment {
  id: number
  article_id: number
  parent_id: number
  content: string
  create_time: string
}

/** One of his coupons. Two copies of a coupon have different ids. */
export type CouponInHand = HeldCoupon & { id: number }

export type CouponOrder = ProductCouponOrder & { id: number }

type Row<Path extends keyof UserPaths> = ReturnType<UserPaths[Path]> extends (infer Each)[] ? Each : never

/** What somebody owns and has done. Merging two accounts joins these lists. */
const nothing = () => ({
  /** Only `rules/ownership.ts` adds to it, or says what it opens. */
  products: [] as OwnedProduct[],
  cart: [] as CartEntry[],
  orders: [] as ShopOrder[],
  addresses: [] as (Destination & { id: number })[],
  gifts: [] as GiftRecord[],
  certificates: [] as CertificateRecord[],
  /** The ids of products. */
  favourites: [] as number[],
  coupons: [] as CouponInHand[],
  /** The orders of coupons that are sold. */
  couponOrders: [] as CouponOrder[],
  /** Only `rules/giftPackages.ts` reads these two. */
  giftPackages: [] as ReceivedGift[],
  friendsGifts: [] as FriendsGift[],
  /** The ids of those who have come by his invitation. */
  invited: [] as number[],
  /** Only `rules/membership.ts` adds to these, or says what they open. */
  levelTerms: [] as LevelTerm[],
  /** As above, for `rules/savingsCards.ts`. */
  cardTerms: [] as CardTerm[],
  redeemed: [] as Redeemed[],
  /** What he has had for points, the latest first. */
  exchanged: [] as Exchange[],
  points: [] as (Row<'/user/integralLog'> & { type: 'add' | 'minus' })[],
  /** The days on which he has signed in for points, and those on which he has shared a product. */
  signIns: [] as string[],
  shares: [] as string[],
  /** Whose codes he has scanned, which happens outside the app. */
  contacts: [] as Contact[],
  /** The tasks whose points he has claimed, and on which day. */
  tasks: [] as { id: number; day: string }[],
  /** Only `rules/balance.ts` adds to it, and says what it comes to. */
  balanceLog: [] as WalletLogEntry[],
  storeOrders: [] as TopUpInStore[],
  income: [] as IncomeEntry[],
  withdrawals: [] as Withdrawal[],
  /** The ids of the papers that were bought alone. */
  papers: [] as number[],
  /** The ids of the articles that were bought. */
  articles: [] as number[],
  likedArticles: [] as number[],
  comments: [] as Comment[],
  likedComments: [] as number[],
  /** The ids of the exams' practices that he likes. */
  likedExams: [] as number[],
  /** His classes at the school. Seats, timetables and reviews all follow from them. */
  bookings: [] as Booking[],
  /** What he pays his classes with. Only `rules/heldCards.ts` adds to it, or takes from it. */
  schoolCards: [] as HeldCard[],
  cardOrders: [] as CardPurchase[],
  /** What he has done for his friends' bargains. */
  cuts: [] as Cut[],
  schoolMessages: [] as SchoolMessage[],
  /** The ids of the school's teachers whom he follows. */
  followed: [] as number[],
  /** How far he has come in which lesson: the second at which he left it, and the furthest. The latest first. */
  studies: [] as { lesson: number; second: number; furthest: number; day: string }[],
  practices: [] as Practice[],
  /** Only `rules/clockIns.ts` adds to it, or says what is done. */
  clockIns: [] as ClockIn[],
  likedClockIns: [] as number[],
  /** The ids of the notices that he has read. */
  readNotices: [] as number[],
  /** What he has handed in for the courses of his camps. */
  campHomework: [] as CampHandIn[],
  campQuizzes: [] as { course: number; answers: string[]; text: string }[],
  notes: [] as Note[],
  likedNotes: [] as number[],
  collectedQuestions: [] as Collected[],
  /** The anti-forgetting list, each question with the day on which it was put there. */
  keptInMind: [] as { question_id: number; added: string }[],
  /** The chapters of a bank that he has last had questions pushed from. */
  pushScopes: [] as { bank: number; chapter_ids: string }[],
  aiVotes: [] as { question_id: number; like_type: 1 | 2 }[],
  corrections: [] as (CorrectionRecord & { question_id: number })[],
})

/** The candidates' chat group, the store's account and its teacher. */
export type Contact = 'group' | 'account' | 'teacher'

/** An order that was paid for with points. What it holds of the store's own goods and courses travels as a shop order. */
export interface Exchange extends IntegralOrderSummary {
  create_time: string
  parcel?: ShopOrder
}

/** A top-up that is paid through the phone's store. */
interface TopUpInStore {
  order_no: string
  offer: RechargePackage
  /** The store's payment for it, once it has told of one. */
  transaction?: string
  isCredited: boolean
}

/** Somebody who has an account, with what only the server knows of him. */
export interface User {
  /** Staff accounts, and only they, have departments. The level is worked out when it is asked for. */
  record: Omit<UserInfo, 'level' | 'mobile'> & { mobile?: string }
  /** The growth value that he has collected. */
  growth: number
  password?: string
  /** The chat accounts that sign in to this one. */
  chats: string[]
  tokens: string[]
  /** Until when he may set a new password, having read a code on his phone. */
  mayResetUntil: number
  settings: Partial<PracticeSettings>
  /** The id of his current question bank. */
  bank: number
  /** The id of the address that his parcels go to, or 0. */
  defaultAddress: number
  /** The banks as he has last sorted and hidden them. */
  bankOrder: { id: number; isShown: boolean }[]
  /** What the last preview of an order told him to pay, in fen. */
  shownAmount?: number
  alipay?: IncomeSummary['alipay']
  isSharer?: boolean
  /** He wants to be reminded of signing in. */
  isReminded?: boolean
  has: ReturnType<typeof nothing>
}

export const createUser = (record: User['record'], more?: Partial<User>): User => ({
  record: { nickname_two: record.nickname, ...record },
  chats: [],
  tokens: [],
  mayResetUntil: 0,
  settings: {},
  growth: 0,
  bank: 0,
  defaultAddress: 0,
  bankOrder: [],
  has: nothing(),
  ...more,
})
