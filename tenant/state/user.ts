import type { CorrectionRecord, PracticeLogRecord } from '../../src/common/api/question'
import type {
  CertificateRecord,
  GiftRecord,
  HeldCoupon,
  IncomeEntry,
  IncomeSummary,
  NoteRecord,
  OwnedProduct,
  PracticeSettings,
  RedeemedCard,
  RedeemedLevel,
  RedeemedProducts,
  UserInfo,
  UserPaths,
  Withdrawal,
} from '../../src/common/api/user'
import type { ShopOrder } from './order.ts'

/** A line of the list of redeemed codes. */
export type Redeemed = { type: 1 | 2 | 3 } & (RedeemedProducts | RedeemedCard | RedeemedLevel)

/** A practice in a question bank, with the minutes that it took. */
export type Practice = PracticeLogRecord & { product_id: number; practice_type: string; minutes: number }

type Row<Path extends keyof UserPaths> = ReturnType<UserPaths[Path]> extends (infer Each)[] ? Each : never

/** What somebody owns and has done. Merging two accounts joins these lists. */
const nothing = () => ({
  products: [] as OwnedProduct[],
  orders: [] as ShopOrder[],
  gifts: [] as GiftRecord[],
  certificates: [] as CertificateRecord[],
  /** The ids of products. */
  favourites: [] as number[],
  coupons: [] as HeldCoupon[],
  redeemed: [] as Redeemed[],
  points: [] as (Row<'/user/integralLog'> & { type: 'add' | 'minus' })[],
  income: [] as IncomeEntry[],
  withdrawals: [] as Withdrawal[],
  practices: [] as Practice[],
  notes: [] as (NoteRecord & { product_id: number })[],
  collectedQuestions: [] as (Row<'/user/myQuestionCollect'> & { product_id: number })[],
  corrections: [] as CorrectionRecord[],
})

/** Somebody who has an account, with what only the server knows of him. */
export interface User {
  /** Staff accounts, and only they, have departments. */
  record: UserInfo
  password?: string
  /** The chat accounts that sign in to this one. */
  chats: string[]
  tokens: string[]
  /** Until when he may set a new password, having read a code on his phone. */
  mayResetUntil: number
  settings: Partial<PracticeSettings>
  /** The id of his current question bank. */
  bank: number
  /** The yuan in his wallet, none unless set. */
  balance?: string
  alipay?: IncomeSummary['alipay']
  isSharer?: boolean
  has: ReturnType<typeof nothing>
}

export const createUser = (record: UserInfo, more?: Partial<User>): User => ({
  record,
  chats: [],
  tokens: [],
  mayResetUntil: 0,
  settings: {},
  bank: 0,
  has: nothing(),
  ...more,
})
