import type { CartLine } from '@/common/api/cart'

export type Step = 1 | -1

export interface Limits {
  stock: number
  /** How far the dialog steps up. The line's own stepper doesn't know it. */
  bound: number
}

const limit = (value: unknown) => {
  const number = parseInt(String(value))
  return Number.isNaN(number) ? Infinity : Math.max(number, 0)
}

/** What the server leaves out sets no limit: it refuses for itself what is too much. */
export const limitsOf = ({ specs, quantity }: Pick<CartLine, 'specs' | 'quantity'>): Limits => ({
  stock: limit(specs?.[0]?.stock_num),
  bound: limit(quantity),
})

/** Where a line's "-" or "+" leads, or why it leads nowhere. A line above its stock comes down to it on "+". */
export function stepLine(number: number, by: Step, stock: number): { number: number } | { refusal: string } {
  if (by < 0) return number > 1 ? { number: number - 1 } : { refusal: '数量不能再减少了哦' }
  return number === stock || !stock ? { refusal: '超出库存数量' } : { number: Math.min(number + 1, stock) }
}

/** What the dialog's field holds after its "-" or "+": a whole number from 1, whatever was typed before. */
export function stepTyped(text: string, by: Step, { stock, bound }: Limits) {
  const typed = Number(text)
  if (!Number.isFinite(typed) || typed < 1) return 1
  if (by < 0) return Math.max(Math.ceil(typed) - 1, 1)
  const whole = Math.floor(typed)
  return whole >= bound || !stock ? whole : Math.min(whole + 1, stock)
}

/** The quantity that a text stands for, if it is one. How many are too many is for the server to say. */
export function typedQuantity(text: string) {
  const number = /^\d+$/.test(text.trim()) ? Number(text) : 0
  return number >= 1 && Number.isSafeInteger(number) ? number : undefined
}
