import type { Destination } from './address'
import { family } from './endpoint'
import type { PracticeType } from './question'
import type { Loose, Maybe, Paging, ProductSummary } from './records'

export interface UserLevel {
  id: Loose
  /** The level's label. */
  level: string
  level_name: string
  /** 1: reached by growth, 2: paid. */
  level_type: Loose
  /** 1: active, 2: the member should renew it. */
  status: Loose
  group_exp: number
  next_growth_value: number
  /** The progress towards the next growth level, in percent. */
  process: number
  /** The last day on which it is valid. */
  end_time?: string
}

export interface UserInfo {
  id: number
  nickname?: string
  /** The name that notes, rankings and reports show. */
  nickname_two?: string
  avatar?: string
  mobile?: Loose
  state?: Loose
  level?: Maybe<UserLevel>
  /** `integral` is the balance of points. */
  base?: { real_name?: string; id_card?: string; birthday?: string; integral?: Loose }
  /** The names of a staff account's departments. */
  department?: string[]
}

/** A product that the signed-in user owns. */
export interface OwnedProduct {
  id: number
  product_id: number
  sale_price: Loose
  /** A line of text below its name. */
  extra: string
  end_time: string
  product: ProductSummary & {
    /** The training camp's period that the user has joined. */
    spe?: Maybe<{ id: number; name: string; stage_str: string }>
  }
}

/** One product of a shop order, in one specification. */
export interface OrderedProduct {
  /** The id of the line in an after-sale request. */
  od_id: number
  /** Null after the tenant has deleted the product. */
  product: (ProductSummary & { open_presale?: Loose; expect_shipping_time?: string }) | null
  attr_id: number
  specs_name: string
  sale_price: Loose
  num: Loose
  img: string
  /** An OrderStatus for this line alone, once it is refunded or exchanged. */
  order_status: Loose
  /** 1 while the line belongs to an after-sale request. */
  is_refund: Loose
  cancomment: Loose
}

export interface Shipment {
  /** The name of the courier company. */
  name: string
  no: string
}

/** The tabs of the order list. */
export type OrderTab = 'all' | 'unpay' | 'unship' | 'unrecive' | 'uncomment' | 'refund'

export interface Order {
  id: number
  order_no: string
  /** One of OrderStatus's codes. */
  status: Loose
  detail: OrderedProduct[]
  gifts: (ProductSummary & { gift_id: number })[]
  order_price: Loose
  shipping_fee: Loose
  /** The price of a membership and of a savings card that were bought with the order. */
  vip_level_fee: Loose
  card_fee: Loose
  discount: Loose
  pay_price: Loose
  create_time: string
  payment_time: string
  /** The shipping time, as a number or a text. 0 before the order is shipped. */
  send_time: Loose
  confirm_time: string
  /** Seconds left to pay. */
  overtime?: number
  user_address?: Maybe<Destination>
  /** Empty before anything has been shipped. */
  express_info?: Maybe<Shipment>
  /** Above 0 when there is an after-sale history. */
  hasrefund: Loose
  /** `hasEntity` is 1 if some lines are physical goods, `allEntity` if all are. */
  hasEntity: Loose
  allEntity: Loose
  is_comment: Loose
  cancomment: Loose
}

/** How the user likes to practise. Always save the whole record, including the fields that the page has no control for. */
export interface PracticeSettings {
  /** 1: white text on black. */
  nightType: number
  nextQuestion: number
  autoAnswer: number
  practiceNum: number
  wrongNum: number
  /** 0: questions in random order, 1: in fixed order. */
  practicetype: number
  /** 0: exam, 1: recite, 2: practise. `wrongPracticemode` has the same codes. */
  practicemode: number
  wrongPracticemode?: number
  gwrongPracticeNum?: number
  /** The ids of the chosen banks, joined by commas. */
  gwrongchooseIds?: string
  forgetPracticeNum?: number
  /** 1: recite, 2: exam. The modes below have the same codes. */
  forgetPracticemode?: number
  weakPracticeNum?: number
  weakPracticemode?: number
  weakchooseIds?: string
  mindPracticeNum?: number
  mindPracticemode?: number
}

export interface CertificateRecord {
  certificate_name: string
  cert_img: string
  create_time: string
}

/** A product that came free with a purchase. The user claims it as a separate order. */
export interface GiftRecord {
  id: number
  product: ProductSummary
  specs?: Maybe<{ id: number; name: string }>
  can_receive: Loose
  is_receive: Loose
  /** Empty when the gift doesn't expire. */
  receive_end_time: string
}

export interface FavouriteRecord {
  id: number
  product_type: Loose
  product: ProductSummary
}

export type CouponTab = 'wait' | 'use' | 'expire'

/** A coupon in the user's wallet. */
export interface HeldCoupon {
  /** 0 if the coupon came with a coupon pack that the user bought. `order_id` is the order of that pack. */
  coupon_id: number
  order_id?: number
  coupon_name: string
  discount_type: Loose
  discount_amount: Loose
  min_pay_amount: Loose
  rang_name: string
  /** Only for a coupon that is limited to these products. */
  products?: ProductSummary[]
  status_str: string
  tab_type: CouponTab
  valid_end_time: string
}

/** What a redeem code gives: 1 products, 2 a savings card, 3 a member level. */
export type RedeemedKind = 1 | 2 | 3

/** What a redeem code has given. */
export interface RedeemedProducts {
  course: { product: ProductSummary; name: string }[]
  use_time: string
  code: string
}
export interface RedeemedCard {
  card_id: number
  img: string
  card: { name: string; period_validity: Loose }
  use_time: string
  /** The redeem code. */
  password: string
}
export interface RedeemedLevel {
  level_id: number
  img: string
  level: { name: string }
  valid_date: string
  use_time: string
  password: string
}

/** The current after-sale request for an order, or the last one. */
export interface RefundRecord {
  id: number
  refund_no: string
  /** REFUND: money back without a return, BARTER: exchange, anything else: return the goods for money. */
  type: string
  /** One of RefundStatus's codes. */
  refund_status: Loose
  money: Loose
  reason: string
  create_time: string
  /** Seconds left for the buyer's next step. */
  morerefundbacktime: number
  is_agree: Loose
  refund_address_id?: Loose
  back_address?: string
  back_name?: string
  back_phone?: string
  return_shipping?: Maybe<{ express: string; number: string }>
}

export interface PastRefund {
  refund_no: string
  create_time: string
  typename: string
  money: Loose
  reason: string
  refund_status_name: string
  /** 1 when the tenant has decided. */
  platform: Loose
  refund_time: string
  refuse_reason: string
  refuse_time: string
}

export interface PromotedProduct extends ProductSummary {
  /** What the sharer earns per sale, in yuan and in percent of the price. */
  share_money: Loose
  share_rate: Loose
}

export interface IncomeSummary {
  /** The amount that the user can withdraw. */
  amount: Loose
  total_amount: Loose
  get_amount: Loose
  frozen_amount: Loose
  alipay?: Maybe<{ real_name: string; alipay_no: string }>
}

export interface IncomeEntry {
  id: number
  source: string
  remark: string
  rate: Loose
  create_time: string
  amount: Loose
  /** 1 once the user can withdraw it. */
  status: Loose
}

export interface Withdrawal {
  id: number
  /** 0: under review, 1 or 4: agreed, 3: paid, otherwise: refused. */
  audit_status: Loose
  remark: string
  create_time: string
  price: Loose
}

export interface NoteRecord {
  id: number
  content: string
  create_time: string
  question_id: number
  practice_id: number
  /** Its `question` is rich text. */
  question: { question: string }
}

export interface UserPaths {
  '/user/personalTalentData': () => UserInfo
  '/user/bindPushClientid': (sent: {
    deviceModel: string
    deviceBrand: string
    appVersion: string
    push_clientid?: string
  }) => unknown
  /** Fields that are left out don't change. */
  '/user/userInfoEdit': (sent: {
    name?: string
    img?: string
    real_name?: string
    id_card?: string
    birthday?: string
  }) => unknown
  /** Returns an empty record if the user has never saved any. */
  '/user/userSetting': (
    sent: { set_type: 'get' } | { set_type: 'set'; setting: PracticeSettings },
  ) => Partial<PracticeSettings>
  /** The id of the user's current question bank, or 0. */
  '/user/getLastQuestionId': () => Loose

  /** Sets a new password with a code that `/login/sendCode` has sent. */
  '/user/forgetPwd': (sent: { mobile: string; yzcode: string; password: string; repassword: string }) => unknown
  /** Sends a code to the account's own phone. */
  '/user/sendCode': () => unknown
  /** Checks this code, and then allows one `/user/resetPwd`. */
  '/user/checkResetPwdCode': (sent: { code: string }) => unknown
  '/user/resetPwd': (sent: { password: string; repassword: string }) => unknown
  /**
   * `check` binds the number and returns 2. If another account has the number, it returns 1, and `bind` then merges the two
   * accounts.
   */
  '/user/bindMobile': (sent: { mobile: string; yzcode: string; type: 'check' | 'bind' }) => Loose

  '/user/myProduct': (sent: Paging & { type: Loose; keyword?: string }) => OwnedProduct[]
  '/user/myCertificate': (sent: Paging) => { total: number; data: CertificateRecord[] }
  '/user/myGift': (sent: Paging) => GiftRecord[]
  /** `address_id` is 0 if nothing is shipped. */
  '/user/receiveGift': (sent: { id: Loose; address_id: Loose }) => unknown
  '/user/myCollectProduct': (sent: Paging & { type?: Loose }) => FavouriteRecord[]
  /** Adds a product to the favourites, or removes it. */
  '/user/editCollect': (sent: { product_id: Loose; type: Loose }) => unknown

  '/user/orderList': (sent: Paging & { status: OrderTab }) => Order[]
  /**
   * With `show_refund_text` 1, also returns the reasons for a refund and the maximum amount. With 2, also returns the current
   * after-sale request.
   */
  '/user/orderDetail': (sent: { id: Loose; show_refund_text?: 1 | 2 }) => Order & {
    refundtext?: string[]
    can_refund_money?: Loose
    refund?: Maybe<RefundRecord>
  }
  '/user/cancelreson': () => string[]
  '/user/cancelOrder': (sent: { order_id: Loose; text?: string }) => unknown
  '/user/confirmReceiving': (sent: { order_id: Loose }) => unknown
  '/user/expressQuery': (sent: { order_id: Loose }) => { status: string; time: string; content: string }[]
  '/user/creatEvaluate': (sent: {
    order_id: Loose
    content: (OrderedProduct & { descscore: number; shippscore: number; servicescore: number; content: string })[]
  }) => unknown

  '/user/chooseRefundData': (sent: { order_id: Loose; selids: number[] }) => { refund_money: Loose }
  '/user/applyRefund': (sent: {
    order_id: Loose
    selids: number[]
    /** 1: money back without a return, 2: return the goods for money, 3: exchange. */
    type: 1 | 2 | 3
    reason?: string
    explain: string
    money: Loose
    reason_img: string[]
  }) => unknown
  /** The names of the couriers by their codes. */
  '/user/expresslist': () => Record<string, string>
  '/user/addrefundNumber': (sent: { refund_id: Loose; express: string; number: string }) => unknown
  '/user/revokeRefund': (sent: { order_id: Loose }) => unknown
  '/user/refundList': (sent: { order_id: Loose }) => PastRefund[]

  '/user/myCoupon': (sent: Paging & { status: CouponTab }) => HeldCoupon[]
  '/user/receiveCoupon': (sent: { coupon_id: Loose; number: Loose }) => unknown
  '/user/markingCode': (sent: { code: string }) => unknown
  /** A row may also have the keys of the other kinds, such as `card: null`. */
  '/user/codeLog': (sent: Paging & { type: RedeemedKind }) => (RedeemedProducts | RedeemedCard | RedeemedLevel)[]
  '/user/integralLog': (
    sent: Paging & { type: 'add' | 'minus' },
  ) => { name: string; remark: string; create_time: string; integral: Loose }[]

  '/user/sharerUserApply': () => unknown
  '/user/myPromotion': (sent: { product_type: Loose }) => PromotedProduct[]
  '/user/incomeIndex': () => IncomeSummary
  '/user/incomeLog': (sent: Paging) => IncomeEntry[]
  '/user/incomeWithdrawalLog': (sent: Paging) => Withdrawal[]
  '/user/incomeWithdrawal': (sent: { name: string; extra_info: string; pay_type: 2; amount: Loose }) => unknown

  '/user/myNote': (
    sent: Paging & { product_id: Loose; time_type: 0 | '' | 'week' | 'month'; sort: 'desc' | 'asc' },
  ) => NoteRecord[]
  '/user/deleteNote': (sent: { note_id: Loose }) => unknown
  '/user/myQuestionCollect': (sent: { product_id?: Loose; type?: Loose }) => {
    question_id: number
    title: string
    target_id: Loose
    practice_id: Loose
    practice_type: PracticeType
  }[]
}

const endpoint = family<UserPaths>()

export const apiUserMyCollectProduct = endpoint('/user/myCollectProduct', { login: false })
export const apiUserEditCollect = endpoint('/user/editCollect', { changes: true })
export const apiUserOrderList = endpoint('/user/orderList')
export const apiUserCancelOrder = endpoint('/user/cancelOrder', { changes: true, delay: 2000 })
export const apiUserConfirmReceiving = endpoint('/user/confirmReceiving', { changes: true, delay: 2000 })
export const apiUserOrderDetail = endpoint('/user/orderDetail', { login: false })
export const apiUserCancelreson = endpoint('/user/cancelreson')
export const apiUserChooseRefundData = endpoint('/user/chooseRefundData')
export const apiUserExpresslist = endpoint('/user/expresslist')
export const apiUserRefundList = endpoint('/user/refundList', { delay: 2000 })
export const apiUserMyCoupon = endpoint('/user/myCoupon')
export const apiUserMyGift = endpoint('/user/myGift')
export const apiUserMyCertificate = endpoint('/user/myCertificate')
export const apiUserMyProduct = endpoint('/user/myProduct')
export const apiUserMyNote = endpoint('/user/myNote')
export const apiUserIncomeLog = endpoint('/user/incomeLog')
export const apiUserIncomeWithdrawalLog = endpoint('/user/incomeWithdrawalLog')
export const apiUserIntegralLog = endpoint('/user/integralLog')
export const apiUserMyPromotion = endpoint('/user/myPromotion')
export const apiUserIncomeIndex = endpoint('/user/incomeIndex')
export const apiUserReceiveCoupon = endpoint('/user/receiveCoupon', { changes: true })
export const apiUserCodeLog = endpoint('/user/codeLog')
export const apiUserBindMobile = endpoint('/user/bindMobile', { changes: true })
export const apiUserGetLastQuestionId = endpoint('/user/getLastQuestionId', { login: false })
export const apiUserUserSetting = endpoint('/user/userSetting', { login: false })
export const apiUserSharerUserApply = endpoint('/user/sharerUserApply', { advice: '请再申请一次' })
export const apiUserAddrefundNumber = endpoint('/user/addrefundNumber', { changes: true, delay: 2000 })
export const apiUserApplyRefund = endpoint('/user/applyRefund', { delay: 2000, recordedIn: '订单详情' })
export const apiUserBindPushClientid = endpoint('/user/bindPushClientid', { changes: false, mask: false })
export const apiUserCheckResetPwdCode = endpoint('/user/checkResetPwdCode', { advice: '请重新获取验证码' })
export const apiUserCreatEvaluate = endpoint('/user/creatEvaluate', {
  advice: '评价可能已经发布，请返回查看',
  delay: 2000,
})
export const apiUserDeleteNote = endpoint('/user/deleteNote', { changes: true })
export const apiUserExpressQuery = endpoint('/user/expressQuery')
export const apiUserForgetPwd = endpoint('/user/forgetPwd', { advice: '请用新密码登录试试', login: false })
export const apiUserIncomeWithdrawal = endpoint('/user/incomeWithdrawal', { recordedIn: '提现明细' })
export const apiUserMarkingCode = endpoint('/user/markingCode', { recordedIn: '兑换记录' })
export const apiUserMyQuestionCollect = endpoint('/user/myQuestionCollect')
export const apiUserPersonalTalentData = endpoint('/user/personalTalentData')
export const apiUserReceiveGift = endpoint('/user/receiveGift', { recordedIn: '我的赠品' })
export const apiUserResetPwd = endpoint('/user/resetPwd', { advice: '请用新密码重新登录试试' })
export const apiUserRevokeRefund = endpoint('/user/revokeRefund', { changes: true, delay: 2000 })
export const apiUserSendCode = endpoint('/user/sendCode', { changes: false })
export const apiUserUserInfoEdit = endpoint('/user/userInfoEdit', { advice: '请再保存一次' })
