import type { CartLine } from '@/common/api/cart'

export type Step = 1 | -1

export interface Limits {
  stock: number
  /** The highest number that "+" reaches in the dialog. The "+" of the line ignores it. */
  bound: number
}

const limit = (value: unknown) => {
  const number = parseInt(String(value))
  return Number.isNaN(number) ? Infinity : Math.max(number, 0)
}

/** A missing field means no limit. The server refuses a quantity that is too high. */
export const limitsOf = ({ specs, quantity }: Pick<CartLine, 'specs' | 'quantity'>): Limits => ({
  stock: limit(specs?.[0]?.stock_num),
  bound: limit(quantity),
})

/**
 * The quantity after a tap on "-" or "+" of a line, or why it can't change. If the line has more pieces than the stock, "+"
 * reduces it to the stock.
 */
export function stepLine(number: number, by: Step, stock: number): { number: number } | { refusal: string } {
  if (by < 0) return number > 1 ? { number: number - 1 } : { refusal: '数量不能再减少了哦' }
  return number === stock || !stock ? { refusal: '超出库存数量' } : { number: Math.min(number + 1, stock) }
}

/** The number in the dialog after a tap on "-" or "+". It is a whole number from 1, whatever the user has typed. */
export function stepTyped(text: string, by: Step, { stock, bound }: Limits) {
  const typed = Number(text)
  if (!Number.isFinite(typed) || typed < 1) return 1
  if (by < 0) return Math.max(Math.ceil(typed) - 1, 1)
  const whole = Math.floor(typed)
  return whole >= bound || !stock ? whole : Math.min(whole + 1, stock)
}

/** The quantity that the user has typed, or undefined if the text isn't one. The server checks the upper limit. */
export function typedQuantity(text: string) {
  const number = /^\d+$/.test(text.trim()) ? Number(text) : 0
  return number >= 1 && Number.isSafeInteger(number) ? number : undefined
}
