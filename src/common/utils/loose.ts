/** The server sends the same code as 1 or as "1", and leaves fields out. These functions accept both. */

export const isValue = (value: unknown, code: number) => value !== '' && value !== null && Number(value) === code

/** Whether a flag from the server is on. */
export const isOne = (value: unknown) => isValue(value, 1)

export const aboveZero = (value: unknown) => Number(value) > 0

/** A missing price doesn't mean that it is free. */
export const isFreePrice = (price: unknown) => unlessEmpty(price) !== undefined && !aboveZero(price)

/** The value as a number, or 0 if it isn't one. */
export const asNumber = (value: unknown) => Number(value) || 0

/** Compare amounts by this text, because the server may send the same amount as 20 or as "20.00". Never show it. */
export function amountKey(amount: unknown) {
  const number = Number(amount ?? 0)
  return String(Number.isNaN(number) ? amount : number)
}

/** Finds the row for a code from the server. A record is searched by its keys, an array by its positions. */
export const atCode = <Row>(table: { [code: number]: Row | undefined }, code: unknown) =>
  code === '' || code === null ? undefined : table[Number(code)]

/** Compares ids that may be numbers or strings. Two missing ids aren't the same. */
export const sameId = (a: unknown, b: unknown) => a !== undefined && a !== null && String(a) === String(b)

/** The rows of a list without its empty entries. The result is empty if the server has sent no list. */
export const listOf = <Row>(rows?: (Row | null | undefined)[] | null | '' | false) =>
  Array.isArray(rows) ? rows.filter((row): row is Row => !!row) : []

/**
 * Returns the answer, or undefined if the server has sent an empty one. Whatever the path's type says, that can be null, false,
 * "", [] for a missing record, or {} for a list without rows.
 */
export function unlessEmpty<Answer>(answer: Answer) {
  const isEmpty = typeof answer === 'object' ? !Object.keys(answer ?? {}).length : !answer && answer !== 0
  return isEmpty ? undefined : (answer as Exclude<Answer, null | false | '' | []>)
}
