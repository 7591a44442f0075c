import type { Loose } from '../../src/common/api/records'

/** What a create call hands to the cashier. */
export interface Sale {
  /** The id of the order that it is, where one is kept. */
  order?: number
  /** What the payment screen calls it. */
  subject: string
  /** In yuan. */
  price: Loose
  /** Why it can't be bought now, if it can't. Asked at the order, and again when the money comes. */
  obstacle?(): string | undefined
  grant(): void
}

/** A sale whose money is to come through the phone. */
export interface Bill {
  sale: Sale
  isPaid: boolean
}
