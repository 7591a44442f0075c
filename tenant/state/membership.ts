import type { MemberLevel } from '../../src/common/api/vipLevel'

/** A member level. Only one that is bought has a yearly price, and lowers others: to so many tenths. */
export interface Level extends MemberLevel {
  price?: number
  discount?: number
}

/** `renewal_price` is for who has one already. */
export interface SavingsCard {
  id: number
  name: string
  price: number
  renewal_price: number
}
