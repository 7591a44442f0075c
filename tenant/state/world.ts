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

/** All that one tenant knows. Whatever a request changes lies in here, or one errand would meet another's doings. */
export interface World {
  newId(): number
  settings: TenantSettings
  longTexts: Record<TextSetting, string>
  navigation: NavEntry[]
  home: PageTemplate
  /** By the ids that the navigation list names. */
  customPages: Record<number, PageTemplate | undefined>
  advert: LinkRecord | false
  popups: Record<number, LinkRecord[]>
  users: User[]
  school: School
  library: Library
  catalogue: readonly Ware[]
  /** The pieces that are left of goods, by the ids of their specifications. */
  stock: Map<number, number>
  giveaways: Giveaway[]
  coupons: CouponSummary[]
  /** They stand in no list: only who has their link can claim them. */
  sharedCoupons: CouponSummary[]
  soldCoupons: readonly SoldCoupon[]
  invitations: readonly Invitation[]
  giftPackages: readonly GiftPackage[]
  /** By their numbers, what the orders in outside shops came to that may yet be exchanged for a gift package. */
  outsideOrders: Map<string, number>
  pointsGoods: PointsGoods[]
  pointsTasks: readonly PointsTask[]
  rechargePackages: RechargePackage[]
  levels: readonly Level[]
  savingsCards: readonly SavingsCard[]
  /** What each unused code gives. */
  redeemCodes: Map<string, Redeemed>
  /** By the text that the phone was given to pay them. */
  bills: Map<string, Bill>
  advice: (Parameters<AdvicePaths['/advice/add']>[0] & { user_id: number; create_time: string })[]
  /** The last text message to each phone number. */
  messages: Map<string, { code: string; scene: string }>
  /** The codes that are still good, by number and purpose. */
  codes: Map<string, { code: string; until: number }>
}
