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

/** Homework that a user has handed in: a text with files, or the practice in which they answered the questions. */
interface HandIn {
  id: number
  content: string
  file_url: string[]
  practice?: number
  /** Undefined until the teacher has marked it. */
  marking?: { score: number; remark: string }
}

export interface CampHandIn extends HandIn {
  course: number
}

/** What a user has handed in for a clock-in task. For an exam task, there is one for each attempt. */
export interface ClockIn extends HandIn {
  task: number
  create_time: string
}

/** `parent_id` is the id of the comment that it replies to, or 0. */
export interface Comment {
  id: number
  article_id: number
  parent_id: number
  content: string
  create_time: string
}

/** A coupon that a user owns. Two copies of a coupon have different ids. */
export type CouponInHand = HeldCoupon & { id: number }

export type CouponOrder = ProductCouponOrder & { id: number }

type Row<Path extends keyof UserPaths> = ReturnType<UserPaths[Path]> extends (infer Each)[] ? Each : never

/** Everything that a user owns and has done. When two accounts are merged, these lists are joined. */
const emptyLists = () => ({
  /** Only `rules/ownership.ts` adds products, and decides what they unlock. */
  products: [] as OwnedProduct[],
  cart: [] as CartEntry[],
  orders: [] as ShopOrder[],
  addresses: [] as (Destination & { id: number })[],
  gifts: [] as GiftRecord[],
  certificates: [] as CertificateRecord[],
  /** The ids of products. */
  favourites: [] as number[],
  coupons: [] as CouponInHand[],
  /** The user's orders of coupons. */
  couponOrders: [] as CouponOrder[],
  /** Only `rules/giftPackages.ts` reads these two. */
  giftPackages: [] as ReceivedGift[],
  friendsGifts: [] as FriendsGift[],
  /** The ids of the users who came through this user's invitation. */
  invited: [] as number[],
  /** Only `rules/membership.ts` adds to these, and decides what they unlock. */
  levelTerms: [] as LevelTerm[],
  /** Only `rules/savingsCards.ts` adds to these, and decides what they unlock. */
  cardTerms: [] as CardTerm[],
  redeemed: [] as Redeemed[],
  /** What the user has got for points, the latest first. */
  exchanged: [] as Exchange[],
  points: [] as (Row<'/user/integralLog'> & { type: 'add' | 'minus' })[],
  /** The days on which the user got points for the daily sign-in. */
  signIns: [] as string[],
  /** The days on which the user got points for sharing a product. */
  shares: [] as string[],
  /** The contacts whose QR codes the user has scanned. Scanning happens outside the app. */
  contacts: [] as Contact[],
  /** The tasks whose points the user has claimed, with the day. */
  tasks: [] as { id: number; day: string }[],
  /** Only `rules/balance.ts` adds to it, and calculates the balance from it. */
  balanceLog: [] as WalletLogEntry[],
  storeOrders: [] as TopUpInStore[],
  income: [] as IncomeEntry[],
  withdrawals: [] as Withdrawal[],
  /** The ids of the papers that the user has bought without buying the whole question bank. */
  papers: [] as number[],
  /** The ids of the articles that the user has bought. */
  articles: [] as number[],
  likedArticles: [] as number[],
  comments: [] as Comment[],
  likedComments: [] as number[],
  /** The ids of other users' exam practices that this user likes. */
  likedExams: [] as number[],
  /** The user's classes at the school. Free seats, timetables and reviews are all calculated from bookings. */
  bookings: [] as Booking[],
  /** The cards that pay for classes. Only `rules/heldCards.ts` adds cards or uses them. */
  schoolCards: [] as HeldCard[],
  cardOrders: [] as CardPurchase[],
  /** The user's help with friends' bargains. */
  cuts: [] as Cut[],
  schoolMessages: [] as SchoolMessage[],
  /** The ids of the school's teachers that the user follows. */
  followed: [] as number[],
  /** The user's position in each lesson: the second at which they stopped, and the furthest second. The latest first. */
  studies: [] as { lesson: number; second: number; furthest: number; day: string }[],
  practices: [] as Practice[],
  /** Only `rules/clockIns.ts` adds to it, and decides which tasks are done. */
  clockIns: [] as ClockIn[],
  likedClockIns: [] as number[],
  /** The ids of the notices that the user has read. */
  readNotices: [] as number[],
  /** The homework that the user has handed in for camps. */
  campHomework: [] as CampHandIn[],
  campQuizzes: [] as { course: number; answers: string[]; text: string }[],
  notes: [] as Note[],
  likedNotes: [] as number[],
  collectedQuestions: [] as Collected[],
  /** The anti-forgetting list: questions with the day on which the user added them. */
  antiForgetting: [] as { question_id: number; added: string }[],
  /** For each bank, the chapters that the user last chose for question pushing. */
  pushScopes: [] as { bank: number; chapter_ids: string }[],
  aiVotes: [] as { question_id: number; like_type: 1 | 2 }[],
  corrections: [] as (CorrectionRecord & { question_id: number })[],
})

/** The candidates' chat group, the store's account and its teacher. */
export type Contact = 'group' | 'account' | 'teacher'

/** An order that was paid with points. `parcel` is a shop order with the same products, so that they are shipped as usual. */
export interface Exchange extends IntegralOrderSummary {
  create_time: string
  parcel?: ShopOrder
}

/** A top-up that the user pays through the phone's app store. */
interface TopUpInStore {
  order_no: string
  offer: RechargePackage
  /** The id of the app store's payment, once the store has reported it. */
  transaction?: string
  isCredited: boolean
}

/** An account, with the data that only the server has. */
export interface User {
  /** Only staff accounts have departments. The member level is missing here, because it is calculated on request. */
  record: Omit<UserInfo, 'level' | 'mobile'> & { mobile?: string }
  /** The growth value that the user has collected. */
  growth: number
  password?: string
  /** The chat accounts that can sign in to this account. */
  chats: string[]
  tokens: string[]
  /** After confirming a text-message code, the user may set a new password until this time. */
  mayResetUntil: number
  settings: Partial<PracticeSettings>
  /** The id of the current question bank. */
  bank: number
  /** The id of the default address for parcels, or 0. */
  defaultAddress: number
  /** The question banks in the user's order, and which of them the user has hidden. */
  bankOrder: { id: number; isShown: boolean }[]
  /** The amount in the last preview of an order, in fen. */
  shownAmount?: number
  alipay?: IncomeSummary['alipay']
  isSharer?: boolean
  /** The user wants a reminder of the daily sign-in. */
  isReminded?: boolean
  has: ReturnType<typeof emptyLists>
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
  has: emptyLists(),
  ...more,
})
