import type { AdvicePaths } from '../../src/common/api/advice'
import type { LinkRecord, NavEntry, TenantSettings, TextSetting } from '../../src/common/api/indexFamily'
import type { PageTemplate } from '../../src/common/api/pageTemplate'
import type { CouponSummary } from '../../src/common/api/records'
import type { RechargePackage } from '../../src/common/api/wallet'
import type { Bill } from './bill.ts'
import type { Giveaway, PointsGoods, PointsTask, Ware } from './catalogue.ts'
import type { GiftPackage, Invitation, SoldCoupon } from './coupons.ts'
import type { Library } from './library.ts'
import type { Level, SavingsCard } from './membership.ts'
import type { School } from './school.ts'
import type { Redeemed, User } from './user.ts'

/** All data of one tenant. Put everything here that a request can change. Otherwise one test would change another's data. */
export interface World {
  newId(): number
  settings: TenantSettings
  longTexts: Record<TextSetting, string>
  navigation: NavEntry[]
  home: PageTemplate
  /** By the ids in the navigation list. */
  customPages: Record<number, PageTemplate | undefined>
  advert: LinkRecord | false
  popups: Record<number, LinkRecord[]>
  users: User[]
  school: School
  library: Library
  catalogue: readonly Ware[]
  /** The pieces in stock, by the ids of the specifications. */
  stock: Map<number, number>
  giveaways: Giveaway[]
  coupons: CouponSummary[]
  /** No list shows these coupons. Only users with the link can claim them. */
  sharedCoupons: CouponSummary[]
  soldCoupons: readonly SoldCoupon[]
  invitations: readonly Invitation[]
  giftPackages: readonly GiftPackage[]
  /** Orders from outside shops that can still be exchanged for a gift package: their amounts, by order number. */
  outsideOrders: Map<string, number>
  pointsGoods: PointsGoods[]
  pointsTasks: readonly PointsTask[]
  rechargePackages: RechargePackage[]
  levels: readonly Level[]
  savingsCards: readonly SavingsCard[]
  /** What each unused redeem code gives. */
  redeemCodes: Map<string, Redeemed>
  /** By the payment text that the phone received. */
  bills: Map<string, Bill>
  advice: (Parameters<AdvicePaths['/advice/add']>[0] & { user_id: number; create_time: string })[]
  /** The last text message to each phone number. */
  messages: Map<string, { code: string; scene: string }>
  /** The text-message codes that are still valid, by phone number and purpose. */
  codes: Map<string, { code: string; until: number }>
}
