import type { Loose } from '../../src/common/api/records'

/** What a path that creates an order passes to `sell`. */
export interface Sale {
  /** The id of the order, if one is stored. */
  order?: number
  /** The text on the payment screen. */
  subject: string
  /** In yuan. */
  price: Loose
  /** Returns the reason if it can't be bought now. Called for the order, and again when the payment arrives. */
  obstacle?(): string | undefined
  grant(): void
}

/** A sale that the user pays through the phone, not from the balance. */
export interface Bill {
  sale: Sale
  isPaid: boolean
}
