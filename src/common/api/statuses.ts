/**
 * The codes of the tenants' servers for the status of a record. The demo's server imports them, too, so this file must not import the
 * app.
 */

/** The status of an `Order` in the shop. A line of it has a status only once it is refunded or exchanged. */
export const OrderStatus = {
  unpaid: 0,
  toShip: 1,
  partlyShipped: 2,
  shipped: 3,
  done: 4,
  closed: 5,
  afterSaleRequested: 6,
  afterSaleUnderWay: 7,
  refunded: 8,
  exchanged: 9,
  /** The price was paid back as a reward for clocking in. */
  clockInReward: 10,
} as const
export type OrderStatus = (typeof OrderStatus)[keyof typeof OrderStatus]
export type OrderStatusName = keyof typeof OrderStatus

/** With these statuses, the buyer can request an after-sale service. */
export const returnableStatuses: OrderStatusName[] = ['toShip', 'partlyShipped', 'shipped', 'done']

/** The status of a `RefundRecord`, the after-sale request for an order. */
export const RefundStatus = {
  withdrawn: 0,
  requested: 1,
  refunded: 2,
  refused: 3,
  /** The buyer has to send the goods back. */
  returnAgreed: 108,
  returnSent: 110,
  returnArrived: 113,
  /** The new goods are on their way to the buyer. */
  exchangeSent: 114,
  exchanged: 115,
} as const
export type RefundStatus = (typeof RefundStatus)[keyof typeof RefundStatus]

/** The status of a `ProductCouponOrder`. */
export const CouponOrderStatus = { paid: 1, refunded: 3 } as const

/**
 * The status of every order at a school: booked classes, membership cards and activities. The steps of a booking must stand here in
 * their order, because the demo's server gives a pack the status of its class that is furthest behind. A paid order needs a code
 * above 0.
 */
export const ScheduleOrderStatus = {
  /** Not paid yet. For a bargain, friends can still cut the price. */
  unpaid: 0,
  /** A booked class now waits for the learner to sign in. */
  paid: 1,
  /** The learner has signed in to the class and can review it. */
  toReview: 2,
  done: 3,
  /** The learner has asked the school to cancel the class. */
  cancelRequested: 6,
  missed: 7,
  refunded: 8,
  /** The learner has cancelled the order before paying. */
  cancelled: 9,
} as const
export type ScheduleOrderStatus = (typeof ScheduleOrderStatus)[keyof typeof ScheduleOrderStatus]

/** Whether an order at a school with this status is unpaid, paid or refunded. */
export const schoolPayments: Record<ScheduleOrderStatus, 'unpaid' | 'paid' | 'refunded'> = {
  [ScheduleOrderStatus.unpaid]: 'unpaid',
  [ScheduleOrderStatus.paid]: 'paid',
  [ScheduleOrderStatus.toReview]: 'paid',
  [ScheduleOrderStatus.done]: 'paid',
  [ScheduleOrderStatus.cancelRequested]: 'paid',
  [ScheduleOrderStatus.missed]: 'paid',
  [ScheduleOrderStatus.refunded]: 'refunded',
  [ScheduleOrderStatus.cancelled]: 'unpaid',
}

/** The status of a `BookingRefund`, the request to cancel a booked class. */
export const BookingRefundStatus = { requested: 0, agreed: 1, refused: 2, withdrawn: 3 } as const
export type BookingRefundStatus = (typeof BookingRefundStatus)[keyof typeof BookingRefundStatus]
